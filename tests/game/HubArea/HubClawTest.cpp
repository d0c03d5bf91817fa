/*
 * Follows the hub's claw as it sets down one thing, takes up the next and fetches the first again.
 * Requests made while it is busy wait in a queue and are carried out in order. Callbacks add to
 * one string, which records which thing reached which step and when.
 */
#include <gmock/gmock.h>

#include "engine/content/Template.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "game/Animation/Types.h"
#include "game/HubArea/House/ClawController.h"
#include "game/HubArea/Types.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::Vec3;
using HubArea::ClawController;

TEST(HubClaw, SetsThingsDownOneAfterTheOtherAndFetchesThem) {
    engine::Drawing::Register();
    engine::Effects::Register();
    Animation::RegisterTypes();
    HubArea::RegisterTypes();
    auto& claw = engine::Assets::Open<engine::Template>("templates/hub/HubClaw")->Copy<ClawController>();
    Object& box = Object::Create("box");
    Object& bag = Object::Create("bag");
    std::string told;
    // Captures the string by reference but the word by copy, because the word is a temporary that
    // is gone when the callback runs.
    const auto tell = [&](const std::string& word) {
        return ClawController::Notice(&claw, [&, word](Object& thing) { told += thing.Name() + word; });
    };

    constexpr Vec3 PLACE{3, 0, 9};
    constexpr Vec3 OFFSET{0, 2, 0};
    EXPECT_TRUE(
        claw.TryPlaceObject(box, PLACE, OFFSET, tell(" comes, "), tell(" is left. "), tell(" stands, "), 3));
    EXPECT_EQ(claw.SortingOrder(), 3);
    // False means that the claw is busy, not that the request is lost: the bag comes once the box
    // has been left.
    EXPECT_FALSE(
        claw.TryPlaceObject(bag, PLACE, OFFSET, tell(" comes, "), tell(" is left. "), tell(" stands, "), 3));
    EXPECT_FALSE(
        claw.TryPickUpObject(box, OFFSET, tell(" is fetched, "), tell(" is gone."), tell(" rises, ")));
    // The box is moved to the claw's height within the call, so it isn't seen standing at its old
    // place.
    EXPECT_GT(box.GetTransform().Position().y, 5);
    tests::RunSeconds(1.1f);
    EXPECT_EQ(told, "box comes, box stands, ");
    tests::RunSeconds(1.5f);
    EXPECT_EQ(told, "box comes, box stands, box is left. bag comes, ");
    EXPECT_EQ(box.GetTransform().Position(), PLACE);
    EXPECT_EQ(claw.SortingOrder(), 1);

    constexpr Vec3 ELSEWHERE{-5, 0, 9};
    // The box moves while its pick-up is still waiting. The claw must look for it when its turn
    // comes, not remember the place from the call.
    box.GetTransform().SetPosition(ELSEWHERE);
    // The bag vanishes while the claw is busy with it; the queue has to go on to the box all the
    // same.
    bag.DestroyNow();
    tests::RunSeconds(2.5f);
    EXPECT_EQ(claw.GetTransform().Position(), ELSEWHERE + OFFSET);
    tests::RunSeconds(2);
    EXPECT_THAT(told, testing::EndsWith("box is fetched, box rises, box is gone."));
    // A fetched thing is switched off, not destroyed, and can be used again.
    EXPECT_FALSE(box.IsActive());
}
