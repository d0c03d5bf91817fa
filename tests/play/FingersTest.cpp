#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/interface/PointerEvents.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Input/InputManager.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "tests/play/ToysPlay.h"

using namespace HubArea;

namespace {

using engine::Vec2;
using engine::Random::Between;
using tests::FindInScene;

/// A child looks around in Home and taps on this and that, while a pet plays in each of the four toys.
struct FingersTest : tests::ToysPlay {
    static constexpr int TOYS = 4;

    FingersTest() {
        for (int i = 0; i < TOYS / 2; ++i) {
            play.SavedPets().AddAdult(PombitType::Momo);
            play.SavedPets().AddBlob(PombitType::Momo);
        }
        Enter(HubAreaType::Home,
              {ToyType::Cactus, ToyType::Speaker, ToyType::Trampoline, ToyType::Treadmill});
        FindInScene<InputManager>().OccupiableObjectHandler().TouchStarted.Subscribe(
            &Toys(), [this](const OccupiableObject& toy, engine::Vec3) { taps += toy.IsOccupied() ? 1 : 0; });
    }
    ~FingersTest() override { EXPECT_EQ(engine::LoggedErrors(), 0); }

    /// The one in the toy of this number.
    CharControllerBase& Pet(int number) const { return *play.Pets()[static_cast<size_t>(number)]; }

    /// When it is full, all go home.
    static void EmptyBattery() { SavedData::SavedDataManager::Instance().HubData().energy.SetEnergy(0); }

    /// Looks at a toy and sees to it that its pet plays there.
    Toys::ToyBase& Visit(int number) {
        constexpr int PATIENCE = 20;
        Toys::ToyBase& toy = Toy(number);
        EmptyBattery();
        LookAt(toy);
        for (int i = 0; i < PATIENCE && !toy.IsOccupied(); ++i) {
            Pet(number).ClearRestrictedActions();
            Toys().TrySeat(Pet(number), toy);
            Pet(number).SetRestrictedActions(ActionRestriction::CanOccupyToy);
            play.driver.Run(1);
        }
        return toy;
    }

    static engine::Collider* FindUnder(Vec2 point, const engine::ColliderFilter& filter) {
        constexpr float REACH = 30;
        return engine::Colliders::FindNearest(engine::Camera::Main()->ScreenRay(point), REACH, filter)
            .collider;
    }
    static bool IsFreeFloor(Vec2 point) {
        return !engine::PointerEvents::HitAt(point).isInterface &&
               !FindUnder(point, {engine::CollisionLayers::All().Without(engine::CollisionLayer::Areas)});
    }
    static bool IsPetNear(Vec2 point) {
        constexpr float FINGER = 0.065f;
        for (const float distance : {0.0f, FINGER / 2, FINGER}) {
            for (float angle = 0; angle < 360; angle += 30) {
                const Vec2 way(std::cos(glm::radians(angle)), std::sin(glm::radians(angle)));
                if (FindUnder(point + way * distance * engine::Screen::Size().y, TouchTags::CHARACTER)) {
                    return true;
                }
            }
        }
        return false;
    }
    /// On the toy, but not on its pet.
    static Vec2 FindPlaceBesidePet(const Toys::ToyBase& toy) {
        constexpr int MANY = 10'000;
        for (int i = 0; i < MANY; ++i) {
            const Vec2 place = PlaceOf(toy) + Vec2(Between(-200, 200), Between(-200, 200));
            const engine::Collider* found = FindUnder(place, TouchTags::OCCUPIABLE_OBJECT);
            if (found && found->Get<Toys::ToyBase>() == &toy && !IsPetNear(place) &&
                !engine::PointerEvents::HitAt(place).isInterface) {
                return place;
            }
        }
        throw std::runtime_error("the pet covers all of its toy");
    }

    int taps = 0;  // that a toy with a pet has felt
};

}  // namespace

TEST_F(FingersTest, ASwipeThatBeginsOnAToyMovesTheCamera) {
    constexpr float FRAME = engine::Time::STEP;
    const auto& camera = FindInScene<CameraMove>();
    int moves = 0;
    for (int i = 0; i < 100; ++i) {
        const Toys::ToyBase& toy = Visit(i % TOYS);
        const Vec2 start = FindPlaceBesidePet(toy);
        const float side = start.x < PlaceOf(Pet(i % TOYS)).x ? -1.0f : 1.0f;
        const float way = side * Between(200, 500);
        const auto frames = static_cast<int>(Between(8, 40));
        const float before = camera.GetCameraPos().x;
        int framesOnFloor = 0;
        play.driver.Press(start);
        for (int frame = 1; frame <= frames; ++frame) {
            const Vec2 place = start + Vec2(way * static_cast<float>(frame) / static_cast<float>(frames), 0);
            framesOnFloor += IsFreeFloor(place);
            play.driver.MoveTo(place, FRAME);
        }
        ASSERT_FALSE(FindInScene<InputManager>().IsDragging()) << i;
        play.driver.Release();
        ASSERT_TRUE(toy.IsOccupiedByChar(Pet(i % TOYS))) << i;
        if (framesOnFloor > 2) {
            ++moves;
            EXPECT_NE(camera.GetCameraPos().x, before) << i;
        }
    }
    EXPECT_GT(moves, 50);
    std::cout << moves << " of 100 swipes moved the camera\n";
}

// From one toy to its neighbour and back.
TEST_F(FingersTest, ATapThatSlidesReachesItsToy) {
    for (int i = 0; i < 100; ++i) {
        const int pair = i < 50 ? 0 : 2;
        if (i % 50 == 0) {
            const float middle =
                Visit(pair).GetTransform().Position().x / 2 + Visit(pair + 1).GetTransform().Position().x / 2;
            FindInScene<CameraMove>().MoveCameraToX(middle);
            play.driver.Run(2);
        }
        const int number = pair + i % 2;
        const Toys::ToyBase& toy = Toy(number);
        const Vec2 start = i % 4 < 2 ? FindPlaceBesidePet(toy) : PlaceOf(Pet(number));
        const float angle = glm::radians(Between(0, 360));
        const float way = Between(0, 0.1f) * engine::Screen::Size().y;
        taps = 0;
        EmptyBattery();
        play.driver.Press(start);
        play.driver.MoveTo(start + way * Vec2(std::cos(angle), std::sin(angle)), 0.15f);
        play.driver.Release();
        EXPECT_EQ(taps, 1) << i;
        ASSERT_TRUE(toy.IsOccupiedByChar(Pet(number))) << i << ", after " << way << " pixels";
        play.driver.Run(0.35f);
    }
}

TEST_F(FingersTest, AQuickSlipBesideAPetLeavesItInItsToy) {
    const float height = engine::Screen::Size().y;
    for (int i = 0; i < TOYS; ++i) {
        const Toys::ToyBase& toy = Visit(i);
        const Vec2 beside = PlaceOf(Pet(i)) + Vec2(0.09f * height, 0);
        play.driver.Press(beside);
        play.driver.MoveTo(beside + Vec2(0.05f * height, 0), engine::Time::STEP);
        play.driver.Release();
        EXPECT_TRUE(toy.IsOccupiedByChar(Pet(i))) << i;
    }
}

TEST_F(FingersTest, WhoStandsHiddenBehindAToyIsNotMeant) {
    Visit(0);
    CharControllerBase& hidden = Pet(1);
    Toys().EndToyInteraction(hidden, true);
    hidden.StopAndPauseMove(true);
    hidden.GetTransform().SetPosition(Toy(0).GetTransform().Position() + engine::Vec3(0, 0, 1));
    play.driver.Run(0.1f);
    play.driver.Press(PlaceOf(hidden));
    play.driver.MoveTo(PlaceOf(hidden) + Vec2(300, -100), 0.5f);
    EXPECT_EQ(Pet(0).CurrentState(), CharState::Drag);
    play.driver.Release();
}
