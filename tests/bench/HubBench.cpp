#include <benchmark/benchmark.h>

#include "engine/base/Random.h"
#include "game/HubArea/Grid/GridPathFinding.h"

/// What the life of a hub full of pets costs.
namespace {

using namespace HubArea;

constexpr int PETS = 45;

/// A way across the floor, from anywhere to anywhere, between all the pets.
void FindWay(benchmark::State& state) {
    const auto bounds = std::make_shared<GridBounds>();
    bounds->minMoveX = -28;
    bounds->maxMoveX = 28;
    bounds->maxMoveZ = 10;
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
