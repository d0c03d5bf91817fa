/*
 * Covers the hub's grid at three levels: the path search, the cells and the system that works with
 * places in the world. Small floors are drawn as text, which Floor turns into cells and back, so a
 * drawing can be both the input and the expected answer. Random floors are compared with a plain
 * search that visits whatever can be reached. The last fixture loads real bounds and a camera,
 * since some places are chosen by whether they are in view.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/content/FieldReader.h"
#include "engine/content/Types.h"
#include "engine/objects/Transform.h"
#include "game/HubArea/Grid/GridSystem.h"

using engine::Vec3;
using glm::ivec2;

namespace {

using namespace HubArea;

// Leaves the lower limits at their defaults; a test that needs others sets them on the result.
engine::AssetRef<GridBounds> Bounds(float maxMoveX, float maxMoveZ, engine::Vec2 spacing = {1, 1}) {
    auto bounds = std::make_shared<GridBounds>();
    bounds->maxMoveX = maxMoveX;
    bounds->maxMoveZ = maxMoveZ;
    bounds->spacing = spacing;
    return bounds;
}

/// A floor as a drawing, with the front edge below: # is blocked, - may only be crossed, o is taken. A pet
/// wants to go from S to T, or to t, which is taken. The numbers are its steps.
class Floor {
public:
    // The limits are inclusive, so a drawing seven letters wide needs a maximum of 6. There are no
    // small bounds, which makes these the ones in use for any number of pets.
    explicit Floor(std::vector<std::string> drawing)
        : lines(std::move(drawing)),
          cells(nullptr,
                Bounds(static_cast<float>(lines[0].size() - 1), static_cast<float>(lines.size() - 1))) {
        for (const Cell& cell : cells.Cells()) {
            char& letter = At(cell.position);
            // Digits are the expected steps. They become free floor here, or the search would be
            // given its own answer; Walk has to write them again.
            letter = std::isdigit(letter) ? '.' : letter;
            start = letter == 'S' ? cell.position : start;
            target = letter == 'T' || letter == 't' ? cell.position : target;
            // The pet itself takes up its first cell, so the search must be able to start from a
            // taken one.
            cells.TrySetCellState(cell.position, letter == 'o' || letter == 't' || letter == 'S');
            cells.TrySetCellType(cell.position, letter == '#'   ? CellType::NonWalkable
                                                : letter == '-' ? CellType::Restricted
                                                                : CellType::Walkable);
        }
    }

    // Restricted stands only in the first mask, NonWalkable in both, so restricted cells may lie
    // on the way. The vector is a copy, but its pointers lead to this floor's cells and must not
    // outlive it.
    std::vector<const Cell*> FindWay() const {
        GridPathFinding paths(cells);
        paths.TryCalculatePath(start, target, CellType::Restricted | CellType::NonWalkable,
                               CellType::NonWalkable);
        return paths.Path();
    }

    std::vector<std::string> Walk() {
        // Raised before it is written, so the first cell after S gets 1; the way doesn't contain S
        // itself. Cells that aren't free floor keep their letter but still count. One digit per
        // cell limits this to nine steps.
        char step = '0';
        for (const Cell* cell : FindWay()) {
            ++step;
            if (At(cell->position) == '.') {
                At(cell->position) = step;
            }
        }
        return lines;
    }

    // The drawing's last line is row 0 of the grid: with three lines, y = 0 reads lines[2] and y =
    // 2 reads lines[0].
    char& At(ivec2 cell) {
        return lines[lines.size() - 1 - static_cast<size_t>(cell.y)][static_cast<size_t>(cell.x)];
    }

    // Has to be declared before the cells, whose bounds are measured from it in the initialiser
    // list.
    std::vector<std::string> lines;
    GridCells cells;
    ivec2 start{0};
    ivec2 target{0};
};

}  // namespace

TEST(GridPathFinding, GoesRoundWhatStandsInTheWay) {
    const std::vector<std::string> walks[] = {
        {"S1#3T",  //
         ".#-#.",  // over what may be crossed
         "..o.."},
        {"S#",  // between two corners
         "#T"},
        {"S12t"},  // as near as it gets
        {"S.#T",   // no way
         "..#."},
    };
    for (const std::vector<std::string>& walk : walks) {
        // A drawing is right when it comes back unchanged. In the first one the second step falls
        // on the dash, so 1 is followed by 3. The one without a way has no digits, which means
        // that the path is empty.
        EXPECT_EQ(Floor(walk).Walk(), walk);
    }
}

TEST(GridPathFinding, FindsAWayWheneverThereIsOne) {
    engine::Random::Seed(3);
    for (int i = 0; i < 300; ++i) {
        std::vector<std::string> drawing(6, std::string(12, '.'));
        for (std::string& line : drawing) {
            // Half of the letters are free floor; blocked, taken and restricted ones come in a
            // sixth each.
            std::ranges::generate(line, [] { return "...#o-"[engine::Random::Below(6)]; });
        }
        // Set after the random letters, so both corners exist on each floor whatever was drawn
        // there.
        drawing[0][0] = 'S';
        drawing[5][11] = 'T';
        Floor floor(drawing);

        // All cells that can be reached, step by step.
        std::vector<const Cell*> reached{floor.cells.TryGetCell(floor.start)};
        // The list is both the queue and the record of what was seen. It grows during the loop, so
        // it is walked by index; an iterator could become invalid with push_back. The start is put
        // in untested because it is taken.
        for (size_t next = 0; next < reached.size(); ++next) {
            for (const Cell* cell : reached[next]->neighbours) {
                if (!cell->isOccupied && cell->type != CellType::NonWalkable &&
                    std::ranges::find(reached, cell) == reached.end()) {
                    reached.push_back(cell);
                }
            }
        }
        const Cell* target = floor.cells.TryGetCell(floor.target);
        const std::vector<const Cell*> way = floor.FindWay();
        // Both directions are checked: no path may be missing where there is a way, and none may
        // be made up where there isn't.
        EXPECT_EQ(way.empty(), std::ranges::find(reached, target) == reached.end());
        const Cell* from = reached.front();
        for (const Cell* to : way) {
            // Every step must lead to a neighbour of the cell before it, so the path has no jumps.
            // Its length is not compared with the shortest one.
            EXPECT_TRUE(std::ranges::find(from->neighbours, to) != from->neighbours.end());
            EXPECT_TRUE(std::ranges::find(reached, to) != reached.end());
            from = to;
        }
        EXPECT_EQ(from, way.empty() ? reached.front() : target);
    }
}

// Up to 44 pets the second bounds are used, from 45 on the first, finer ones. The change builds
// new cells and is announced once.
TEST(GridCells, AreMadeAnewForManyPets) {
    auto small = Bounds(8, 3.2f);
    small->minMoveX = -7.9f;
    GridCells cells(small, Bounds(4, 2, {2, 2}));
    engine::Tracked owner;
    int generations = 0;
    cells.NewGridGenerated.Subscribe(&owner, [&] { ++generations; });
    cells.TrySetCellState({1, 1}, true);

    cells.UpdateCurrentGridSize(44);
    EXPECT_EQ(generations, 0);
    EXPECT_EQ(cells.Cells().size(), 3u * 2u);
    // Positions count in cells, not units: with a spacing of 2, x = 1 is 0.5 and becomes 0, z = 3
    // is 1.5 and becomes 2. Row 2 lies outside this grid of two rows, so the result isn't limited
    // to existing cells.
    EXPECT_EQ(cells.GetCellPosition({1, 0, 3}), ivec2(0, 2));  // halves go to the even side
    cells.UpdateCurrentGridSize(45);
    cells.UpdateCurrentGridSize(46);
    EXPECT_EQ(generations, 1);
    // Columns run from -7 to 8 and rows from 0 to 4, as both -7.9 and 3.2 are rounded up.
    EXPECT_EQ(cells.Cells().size(), 16u * 5u);
    EXPECT_EQ(cells.Cells().front().position, ivec2(-7, 0));
    // The cell taken before the change is not carried over. Whoever stands on the floor has to
    // take its cell again after NewGridGenerated.
    EXPECT_EQ(cells.GetCellsCount(true), 0);
    EXPECT_EQ(cells.GetWorldPosition(cells.GetCellPosition({-2.4f, 0, 2.6f}), 1), Vec3(-2, 1, 3));
}

TEST(GridCells, LetManyPetsStrollFurther) {
    auto bounds = std::make_shared<GridBounds>(*Bounds(9, 1));
    bounds->strollArea = {{4, 0}, {2.5f, 1}};
    bounds->strollGrowth = 0.5f;
    GridCells cells(nullptr, bounds);
    const auto countColumns = [&](int pets) {
        cells.UpdateCurrentGridSize(pets);
        return std::ranges::count_if(cells.Cells(), [&](const Cell& cell) {
            // Only the front row is counted, which turns the number of cells into a number of
            // columns.
            return cell.position.y == 0 && cells.IsForStrolls(cell.position);
        });
    };
    EXPECT_EQ(countColumns(0), 3);
    EXPECT_EQ(countColumns(4), 7);
}

TEST(GridCells, FindTheNearestFreeOne) {
    const Floor floor({".......",  //
                       "...o..#",  //
                       "..oto..",  //
                       "...o..."});
    const GridCells& cells = floor.cells;
    // Its four direct neighbours are taken, and the four diagonal ones are equally far away.
    EXPECT_EQ(cells.GetNearestEmptyCellPosition(floor.target), ivec2(4, 2));  // the right side comes first
    // The distance of 2.5 rules out the cells close by; the one found is three columns to the
    // right.
    EXPECT_EQ(cells.GetNearestEmptyCellPosition(floor.target, CellType::Walkable, 2.5f), ivec2(6, 1));
    // Only cells nearly straight to the left pass the 0.9, read as a cosine. The diagonal (2, 2)
    // has about 0.71 and is left out, though it is nearer than (1, 1).
    EXPECT_EQ(
        cells.GetNearestEmptyCellPosition(floor.target, CellType::Walkable, 0, engine::Vec2(-1, 0), 0.9f),
        ivec2(1, 1));
    EXPECT_EQ(cells.GetNearestEmptyCellPosition(floor.target, CellType::NonWalkable), ivec2(6, 2));
    // Failure gives (0, 0), which is also a real, free cell on this floor, so the caller can't
    // tell the two apart by the result.
    EXPECT_EQ(cells.GetNearestEmptyCellPosition(floor.target, CellType::Restricted), ivec2(0));  // none
}

namespace {

/// A floor of 41 x 10 units, seen by the hub's camera, with a box at its back wall.
struct GridSystemTest : testing::Test {
    GridSystem& grid = engine::Object::Create("grid").Add<GridSystem>();
    engine::Camera& camera = engine::Object::Create("camera").Add<engine::Camera>();

    GridSystemTest() {
        camera.GetTransform().SetPosition({0, 10.8f, 1.2f});
        camera.GetTransform().SetEuler({45, 0, 0});
        // The bounds' types must be known before ReadFields opens the asset by its path, and the
        // fields must be filled before Init uses them.
        engine::Types::Register<GridBounds, DragBoundDataHolder>("HubArea");
        engine::FieldReader("grid", "")
            .ReadFields(engine::ParseJson(R"({
            "gridBoundsSmall": null, "gridBoundsBig": "data/grid/GridBoundsBig", "dragBounds": null })"),
                        grid);
        grid.Init(camera);
    }

    GridCells& Cells() { return grid.GetGridCells(); }
    ivec2 CellAt(Vec3 place) { return Cells().GetCellPosition(place); }
};

}  // namespace

TEST_F(GridSystemTest, LeadsPetsOverTheFloor) {
    const Vec3 start(-3, 0, 7);
    const Vec3 target(4.2f, 0.5f, 9.1f);
    Cells().TrySetCellState(CellAt(start), true);
    const GridPath* path =
        grid.TryCalculatePath(start, target, 0, CellType::NonWalkable, CellType::NonWalkable);
    ASSERT_TRUE(path);
    // The path starts and ends at the exact places that were asked for, not at the middle of their
    // cells.
    EXPECT_EQ(path->points.front(), start);
    EXPECT_EQ(path->points.back(), target);
    EXPECT_EQ(path->targetCell, CellAt(target));

    // A taken target is replaced by a free cell nearby. The path then ends there, and targetCell
    // names that cell, so the caller should reserve it rather than the one asked for.
    Cells().TrySetCellState(CellAt(target), true);
    path = grid.TryCalculatePath(start, target, 0, CellType::NonWalkable, CellType::NonWalkable);
    ASSERT_TRUE(path);
    EXPECT_LT(glm::distance(path->points.back(), target), 3.5f);
    EXPECT_EQ(CellAt(path->points.back()), path->targetCell);

    // A target off the floor gives no path at all, while a start off the floor is accepted.
    EXPECT_FALSE(grid.TryCalculatePath(start, {90, 0, 9}, 0, CellType::NonWalkable, CellType::NonWalkable));
    path = grid.TryCalculatePath({29.8f, 0, 9}, target, 0, CellType::NonWalkable, CellType::NonWalkable);
    ASSERT_TRUE(path);  // back onto the floor first
    EXPECT_TRUE(Cells().TryGetCell(path->targetCell));
}

TEST_F(GridSystemTest, FindsPlacesForPets) {
    // The places are random, so one round would prove little.
    for (int i = 0; i < 100; ++i) {
        const Vec3 unseen = Cells().GetWorldPosition(grid.GetRandomNonRestrictedOffScreenCellPosition());
        const Vec3 seen = camera.WorldToViewport(unseen);
        // The viewport runs from 0 to 1, so the place has to lie beyond its left or right side;
        // height is not looked at.
        EXPECT_TRUE(seen.x < 0 || seen.x > 1) << seen.x;

        const Vec3 pet(0, 0, 10);
        const ivec2 right =
            grid.GetRandomNonRestrictedCellPositionLimitAngle(pet, {3, 8}, 70, Enums::Directions::Right);
        // Three units away at 70 degrees from the right is still about 1 to the right, as 3 * cos
        // 70° is 1.03.
        EXPECT_GT(Cells().GetWorldPosition(right).x, 0);
    }
    const std::vector<Vec3> pair =
        grid.TryGetEmptyPositionsInLine({0, 0, 8}, true, CellType::Walkable, 1, 3, 2);
    // Fewer places can come back than were asked for, so the size is checked before the two are
    // compared.
    ASSERT_EQ(pair.size(), 2u);
    EXPECT_EQ(std::abs(pair[0].x - pair[1].x), 2);
}
