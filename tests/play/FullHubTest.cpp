#include <gtest/gtest.h>

#include <map>

#include "engine/content/Json.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "tests/Folder.h"
#include "tests/content/ToyAreas.h"
#include "tests/play/HubPlay.h"

namespace {

using engine::Vec3;
using Enums::HubAreaType;
using HubArea::CharControllerBase;
using HubArea::GridSize;
using tests::HubPlay;

/// An area with many pets of all kinds, and nobody who touches them.
struct FullHub : testing::TestWithParam<HubAreaType> {
    ~FullHub() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    void Enter(size_t petCount) {
        SavedData::CharsSavedDataManagerBase& saved = HubPlay::SavedPets(GetParam());
        const auto kinds = saved.AreaPombits();
        for (size_t i = 0; i < petCount; ++i) {
            const Enums::PombitType kind = kinds[i % kinds.size()];
            i / kinds.size() % 2 == 0 ? saved.AddBlob(kind) : saved.AddAdult(kind);
        }
        play.Enter(GetParam());
        ASSERT_EQ(HubPlay::Pets().size(), petCount);
        ExpectElbowRoom();
    }

    static void ExpectElbowRoom() {
        const Vec3 chest = Playthrough::Driver::Find("DecorationBox")->GetTransform().Position();
        std::vector<Vec3> places;
        for (const CharControllerBase* pet : HubPlay::Pets()) {
            if (pet->CurrentState() == HubArea::CharState::Idle) {
                const Vec3 place = pet->GetTransform().Position();
                EXPECT_TRUE(std::ranges::none_of(places, [&](Vec3 other) {
                    return glm::distance(place, other) < 0.3f;
                })) << pet->Name();
                const Vec3 way = place - chest;
                EXPECT_FALSE(std::abs(way.x) < 1 && way.z > 0 && way.z < 1.5f)
                    << pet->Name() << " is hidden by the chest";
                places.push_back(place);
            }
        }
    }

    static GridSize Cells() {
        return HubPlay::Pets().front()->Services().gridSystem.GetGridCells().CurrentGridSize();
    }

    /// Seats lie at the walls, and whoever jumps there comes higher.
    static bool IsOnFloor(const CharControllerBase& pet) {
        using enum HubArea::CharState;
        const HubArea::CharState state = pet.CurrentState();
        return state != InOccupiedObject && state != Jump && state != JumpOutOfObject;
    }

    void LeaveAlone(int minutes) {
        struct Life {
            Vec3 start;
            bool hasMoved = false;
            HubArea::IntentionType intention{};
            int secondsWithIt = 0;
        };
        std::map<const CharControllerBase*, Life> lives;
        for (const CharControllerBase* pet : HubPlay::Pets()) {
            lives[pet].start = pet->GetTransform().Position();
        }
        for (int second = 0; second < minutes * 60; ++second) {
            play.driver.Run(1);
            for (auto& [pet, life] : lives) {
                const Vec3 place = pet->GetTransform().Position();
                const float room = IsOnFloor(*pet) ? 5.5f : 8;
                ASSERT_TRUE(std::abs(place.x) <= 30 && std::abs(place.z - 10) <= room)
                    << pet->Name() << " at " << place.x << ", " << place.z << ", "
                    << engine::NameOf(pet->CurrentState());
                life.hasMoved |= glm::distance(place, life.start) > 1 || pet->IsPlacedInOccupiableObject();
                life.secondsWithIt =
                    pet->GetCurrentIntention() == life.intention ? life.secondsWithIt + 1 : 0;
                life.intention = pet->GetCurrentIntention();
                EXPECT_TRUE(life.intention == HubArea::IntentionType::None || life.secondsWithIt < 180)
                    << pet->Name() << " " << engine::NameOf(life.intention);
            }
        }
        for (const auto& [pet, life] : lives) {
            EXPECT_TRUE(life.hasMoved) << pet->Name();
        }
    }

    /// From any other one. Nobody walks through toys and boxes.
    static void ExpectWayToEveryPlace() {
        const HubArea::GridCells& cells = HubPlay::Pets().front()->Services().gridSystem.GetGridCells();
        std::vector<const HubArea::Cell*> reached{cells.GetEmptyCell()};
        for (size_t i = 0; i < reached.size(); ++i) {
            for (const HubArea::Cell* next : reached[i]->neighbours) {
                if (next->type != HubArea::CellType::NonWalkable &&
                    std::ranges::find(reached, next) == reached.end()) {
                    reached.push_back(next);
                }
            }
        }
        for (const HubArea::Cell& cell : cells.Cells()) {
            EXPECT_TRUE(cell.type != HubArea::CellType::Walkable ||
                        std::ranges::find(reached, &cell) != reached.end())
                << "column " << cell.position.x << ", row " << cell.position.y;
        }
    }

    void UnlockAllToys() const {
        for (const engine::Json& toy : tests::ToyDataOf(GetParam())) {
            const auto type = engine::EnumFromName<Enums::ToyType>(toy.at("type").get<std::string>());
            SavedData::SavedDataManager::Instance().HubData(GetParam()).toys.UnlockToy(type.value());
        }
    }

    static HubArea::PombitsManager& Manager() { return tests::FindInScene<HubArea::PombitsManager>(); }
    Enums::PombitType LastKind() const { return HubPlay::SavedPets(GetParam()).AreaPombits().back(); }

    void MergeTwoBabies() {
        std::vector<CharControllerBase*> babies;
        std::ranges::copy_if(HubPlay::Pets(), std::back_inserter(babies), [&](const CharControllerBase* pet) {
            return pet->pombitType == LastKind() && pet->GetCharType() == Enums::CharType::Blob;
        });
        ASSERT_TRUE(Manager().MergePombits(*babies[0], *babies[1], nullptr, nullptr));
        play.driver.Run(1);
    }

    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play{folder};
};

}  // namespace

TEST_P(FullHub, KeepsTwentyMovingForTenMinutes) {
    Enter(20);
    LeaveAlone(10);
}

// From so many on the floor has small cells.
TEST_P(FullHub, KeepsFortyFiveMovingWhileTheFloorChanges) {
    Enter(45);
    EXPECT_EQ(Cells(), GridSize::Small);
    LeaveAlone(4);
    MergeTwoBabies();
    ASSERT_EQ(HubPlay::Pets().size(), 44);
    EXPECT_EQ(Cells(), GridSize::Big);
    LeaveAlone(3);
    Manager().SpawnBlobFromCapsule(LastKind(), {0, 0, 9});
    EXPECT_EQ(Cells(), GridSize::Small);
    LeaveAlone(3);
}

TEST_P(FullHub, LeavesAWayBetweenAllItsToys) {
    UnlockAllToys();
    Enter(44);
    ExpectWayToEveryPlace();
    Manager().SpawnBlobFromCapsule(LastKind(), {0, 0, 9});
    ASSERT_EQ(Cells(), GridSize::Small);
    ExpectWayToEveryPlace();
}

INSTANTIATE_TEST_SUITE_P(InEachArea, FullHub,
                         testing::Values(HubAreaType::Home, HubAreaType::Yard, HubAreaType::Beach,
                                         HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });
