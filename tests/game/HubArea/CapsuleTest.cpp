/*
 * Plays the life of a hub capsule from its template: it waits for its timer, reacts to taps,
 * opens, and is then filled again. Place sets up the capsule for a spot, RunSeconds lets it live
 * for a while, and the tests read its state from the drawn parts: the arrow's alpha and the name
 * of the running animation. The same object serves several spots within a test, so anything left
 * over from the one before would show.
 */
#include <gmock/gmock.h>

#include "engine/colliders/Colliders.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/Types.h"
#include "game/SkinManagement/Types.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Time::UtcNow;

namespace {

struct CapsuleTest : tests::InterfaceStage {
    HubArea::CapsuleController* capsule = nullptr;

    CapsuleTest() {
        // The fixture is built anew for each test, while a static local is initialised only once;
        // this keeps the types from being registered again.
        [[maybe_unused]] static const bool areTypesKnown =
            (engine::Colliders::Register(), SkinManagement::RegisterTypes(), HubArea::RegisterTypes(), true);
        // A fixed start time makes the timers the same on each run; Place counts its ten seconds
        // from the current engine time.
        engine::Time::SetUtcNow(engine::DateTime::FromParts(2026, 12, 22, 10));
        capsule = &engine::Assets::Open<engine::Template>("templates/house/CharCapsule")
                       ->Copy<HubArea::CapsuleController>();
    }

    /// It can be opened in ten seconds.
    HubArea::House::CapsuleHandler& Place(int maxStage, Enums::PombitType kind = Enums::PombitType::Lulu) {
        SavedData::CapsuleSpotData spot;
        spot.capsuleType = kind;
        spot.timerStart = UtcNow();
        spot.timerEnd = UtcNow().AddSeconds(10);
        capsule->Init(spot, 2, maxStage, true);
        return capsule->Handler();
    }

    // Runs sixty frames for a second. The capsule is updated by hand after each of them, so
    // running frames alone would not be enough here.
    void RunSeconds(int seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            tests::RunFrames(1);
            capsule->UpdateManually();
        }
    }

    // The arrow is a child that fades, so it counts as shown only when it is nearly opaque.
    bool IsArrowShown() const {
        return capsule->Owner().FindChild("hintArrow")->Get<engine::SpriteRenderer>()->color.a > 0.9f;
    }

    // Reads the entry on track 0, which has to be playing something when this is called.
    std::string Movement() const {
        const auto entry =
            capsule->Owner().FindChild("drawing")->Get<engine::SkeletonRenderer>()->Animations().Current(0);
        return entry->animation->Name();
    }
};

}  // namespace

TEST_F(CapsuleTest, WaitsForItsTimeAndGrowsLivelierWithEveryTap) {
    HubArea::House::CapsuleHandler& handler = Place(5);
    RunSeconds(9);
    EXPECT_FALSE(IsArrowShown());
    EXPECT_EQ(Movement(), "Idle02");
    // Nine seconds were too few; with these three it is twelve, past the end of the timer at ten.
    RunSeconds(3);
    EXPECT_TRUE(IsArrowShown());
    EXPECT_EQ(Movement(), "Idle01");  // it looks out

    std::vector<std::string> movements;
    // With five stages there are four raises, so the capsule starts in the first one. The loop
    // ends when TryIncreaseStage refuses, and two raises share the same movement.
    while (handler.TryIncreaseStage()) {
        movements.push_back(Movement());
    }
    EXPECT_THAT(movements, testing::ElementsAre("Click01", "Click02", "Click02", "Click03"));
    EXPECT_FALSE(handler.CanIncreaseStage());

    int opened = 0;
    handler.OpenCapsule(nullptr, {capsule, [&] { ++opened; }});
    EXPECT_TRUE(handler.IsCapsuleBeingOpened());
    EXPECT_FALSE(capsule->IsInteractableColliderEnabled());
    RunSeconds(2);
    // The callback has to come just once, although frames go on after the opening, and by then the
    // capsule has switched itself off.
    EXPECT_EQ(opened, 1);
    EXPECT_FALSE(capsule->Owner().IsActive());

    Place(1);  // the next one on the same spot
    // Three of the new ten seconds: the capsule has to be active again, asleep and without its
    // arrow, as if it had not been opened before.
    RunSeconds(3);
    EXPECT_TRUE(capsule->Owner().IsActive());
    EXPECT_EQ(Movement(), "Idle02");
    EXPECT_FALSE(IsArrowShown());
}

TEST_F(CapsuleTest, LetsALionSleepLoudlyAndHatchWithARoar) {
    HubArea::House::CapsuleHandler& handler = Place(1, Enums::PombitType::Koko);
    std::vector<Sound::CapsuleSounds> noises;
    handler.MadeNoise.Subscribe(capsule, [&](Sound::CapsuleSounds noise) { noises.push_back(noise); });
    RunSeconds(5);
    EXPECT_EQ(Movement(), "Idle02Koko");
    // The timer has run for five of ten seconds, so the bounce must not wake it.
    handler.Bounce();
    RunSeconds(1);
    EXPECT_EQ(Movement(), "Idle02Koko");  // it sleeps on
    EXPECT_THAT(noises, testing::Contains(Sound::CapsuleSounds::Snore));

    RunSeconds(5);
    // The snoring so far is dropped, so the list below holds just what the opening adds. Eleven
    // seconds have passed by now, and the capsule is ready.
    noises.clear();
    handler.OpenCapsule(nullptr, {capsule, [] {}});
    RunSeconds(2);
    EXPECT_THAT(noises, testing::ElementsAre(Sound::CapsuleSounds::Roar));
    EXPECT_FALSE(capsule->Owner().IsActive());

    // Place falls back to Lulu here, so the sleeping movement has to lose its Koko variant as
    // well.
    Place(1);  // nothing of it is left for the next one
    RunSeconds(4);
    EXPECT_EQ(Movement(), "Idle02");
}
