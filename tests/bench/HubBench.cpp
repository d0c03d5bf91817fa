#include <benchmark/benchmark.h>

#include "engine/base/Random.h"
#include "game/HubArea/Grid/GridPathFinding.h"
#include "game/HubArea/Types.h"

/// What the life of a hub full of pets costs.
namespace {

using namespace HubArea;

constexpr int PETS = 45;

/// A way across the floor, from anywhere to anywhere, between all the pets.
void FindWay(benchmark::State& state) {
    HubArea::RegisterTypes();
    const auto bounds = engine::Assets::Open<GridBounds>("data/grid/GridBoundsSmall");
    GridCells cells(bounds, bounds);
    for (int i = 0; i < PETS; ++i) {
        cells.TrySetCellState(cells.GetRandomCellPosition(), true);
    }
    GridPathFinding paths(cells);
    for (auto _ : state) {
        paths.TryCalculatePath(cells.GetRandomCellPosition(), cells.GetRandomCellPosition(),
                               CellType::Restricted | CellType::NonWalkable, CellType::NonWalkable);
        benchmark::DoNotOptimize(paths.Path());
    }
}
BENCHMARK(FindWay)->Unit(benchmark::kMicrosecond);

}  // namespace
