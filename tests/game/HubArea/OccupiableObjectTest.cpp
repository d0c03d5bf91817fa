/*
 * Seats pets from a template on an object with two slots and follows them through sitting down,
 * being put back and leaving; a second test draws a small grid as text to see which cells an area
 * takes. MakeSwing registers the engine and game types, so it has to run before MakePet opens its
 * template. Swing supplies what the base class leaves to it: when it counts as full, and what
 * follows a pet's leaving.
 */
#include "game/HubArea/Chars/OccupiableObject.h"

#include <gmock/gmock.h>

#include "engine/colliders/Colliders.h"
#include "engine/content/FieldReader.h"
#include "engine/content/Template.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/skeleton/Skeletons.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/RestrictedArea.h"
#include "game/Types.h"
#include "tests/engine/Stage.h"

using engine::Vec3;
using HubArea::CharControllerBase;
using HubArea::Entry;

namespace {

/// Has room for two pets, and lets nobody back in for half a second.
class Swing : public HubArea::OccupiableObject {
public:
    // One taken slot is not enough: with the left seat in use and the right one free this is still
    // false.
    bool IsOccupied() const override { return !IsAnySlotEmpty(); }
    // The base class lets go of the pet first, and only then does the time begin in which it
    // counts as a recent occupant.
    void StopInteraction(CharControllerBase& pet, bool immediately) override {
        OccupiableObject::StopInteraction(pet, immediately);
        BeginUnoccupancySequence(pet, 0.5f);
    }

    FIELDS(Swing, HubArea::OccupiableObject)
};

Swing& MakeSwing() {
    engine::Drawing::Register();
    engine::Skeletons::Register();
    engine::Effects::Register();
    engine::Colliders::Register();
    Game::RegisterTypes();
    engine::Object& object = engine::Object::Create("swing");
    // Stays inactive until the slots have been read, so the swing doesn't become active without
    // them.
    object.SetActive(false);
    // The seats need the names that the slots below give as their targets, and must exist before
    // those fields are read.
    for (const float x : {-1.0f, 1.0f}) {
        engine::Object& seat = engine::Object::Create(x < 0 ? "left" : "right", &object);
        seat.GetTransform().SetPosition({x, 1, 10});
    }
    auto& swing = object.Add<Swing>();
    engine::FieldReader("swing", "", &object)
        .ReadField("slots", engine::ParseJson(R"([
            { "name": "left", "type": "Main", "target": "left", "resetTransformOnResume": true },
            { "name": "right", "type": "Secondary", "target": "right" }
        ])"),
                   swing);
    object.SetActive(true);
    return swing;
}

CharControllerBase& MakePet() {
    engine::Object& pet = engine::Assets::Open<engine::Template>("templates/pets/Adult")->Copy();
    // Neither place nor scale matches a seat's, so the test can tell that sitting down sets both:
    // (5, 0, 8) becomes (-1, 1, 10), and scale 2 becomes 1.
    pet.GetTransform().SetPosition({5, 0, 8});
    pet.GetTransform().SetScale(2);
    return *pet.Get<CharControllerBase>();
}

}  // namespace

TEST(OccupiableObject, SeatsPetsAndKeepsThemOutForAWhile) {
    Swing& swing = MakeSwing();
    CharControllerBase& first = MakePet();
    CharControllerBase& second = MakePet();

    swing.BeginInteraction(first);
    EXPECT_EQ(swing.TryGetChar(Entry::Main), &first);
    EXPECT_EQ(first.GetTransform().Position(), Vec3(-1, 1, 10));
    EXPECT_EQ(first.GetTransform().LocalScale(), Vec3(1));
    EXPECT_EQ(swing.TryGetTargetOfEmptySlot(), Vec3(1, 1, 10));
    swing.BeginInteraction(second);
    EXPECT_EQ(swing.TryGetChar(Entry::Secondary), &second);
    EXPECT_EQ(swing.TryGetTargetOfEmptySlot(), std::nullopt);

    // Both are moved off their seats, but only the left slot has resetTransformOnResume, so only
    // the first pet is brought back.
    first.GetTransform().SetPosition({0, 3, 10});
    second.GetTransform().SetPosition({0, 3, 10});
    swing.ReinitializeState();
    EXPECT_EQ(first.GetTransform().Position(), Vec3(-1, 1, 10));
    EXPECT_EQ(second.GetTransform().Position(), Vec3(0, 3, 10));

    swing.StopInteraction(first, false);
    EXPECT_FALSE(swing.IsOccupiedByChar(first));
    EXPECT_EQ(first.GetTransform().Position(), Vec3(-1, 1, 10));
    // After 0.4 s the half second is still running; the next 0.2 s make it 0.6 s, which is past
    // the end.
    tests::RunSeconds(0.4f);
    EXPECT_TRUE(swing.WasRecentlyOccupiedByChar(first));
    tests::RunSeconds(0.2f);
    EXPECT_FALSE(swing.WasRecentlyOccupiedByChar(first));

    // Another one who leaves, or comes, ends the time of the first.
    swing.BeginInteraction(first);
    swing.StopInteraction(first, false);
    // No frame runs from here on, so the first pet's time can't simply have run out; the second
    // one's leaving has to end it.
    swing.StopInteraction(second, false);
    EXPECT_FALSE(swing.WasRecentlyOccupiedByChar(first));
    swing.BeginInteraction(first);
    EXPECT_FALSE(swing.WasRecentlyOccupiedByChar(second));
}

TEST(RestrictedArea, BlocksTheMiddleRowsOfAnObject) {
    auto bounds = std::make_shared<HubArea::GridBounds>();
    bounds->maxMoveX = 5;
    bounds->maxMoveZ = 5;
    HubArea::GridCells cells(bounds, bounds);
    // The area begins at (0.5, 0.5) and is 3 wide and 4 high, so it covers x from 1 to 3 and y
    // from 1 to 4. With 2 as the last argument, rows 1 and 2 are drawn as '#' and rows 3 and 4 as
    // '-'.
    HubArea::MarkRestrictedArea(cells, {{0.5f, 0.5f}, {3, 4}}, 2);
    std::string drawing;
    // Goes from the top row down, so that the text shows y growing upwards. Both ends are
    // inclusive: a largest index of 5 gives six rows and six columns.
    for (int y = 5; y >= 0; --y) {
        for (int x = 0; x <= 5; ++x) {
            const HubArea::CellType type = cells.TryGetCell({x, y})->type;
            drawing += type == HubArea::CellType::Walkable     ? '.'
                       : type == HubArea::CellType::Restricted ? '-'
                                                               : '#';
        }
        drawing += '\n';
    }
    EXPECT_EQ(drawing,
              "......\n"
              ".---..\n"
              ".---..\n"
              ".###..\n"
              ".###..\n"
              "......\n");
}
