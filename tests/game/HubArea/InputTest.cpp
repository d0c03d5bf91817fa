/*
 * Simulates fingers on the hub's screen and checks what counts as a tap, a purchase or a look
 * around. The fixture builds the camera, canvas and input manager, puts a touchable box in the
 * middle of the view and switches the input on. Touches are set first and take effect in the next
 * frame, when the engine runs and then the input manager is updated. The thing's own notes show
 * what it felt, while the counters show what the handlers reported, and the two can differ.
 */
#include "game/HubArea/Input/InputManager.h"

#include <gmock/gmock.h>

#include "engine/app/Screen.h"
#include "engine/colliders/BoxCollider.h"
#include "engine/content/FieldReader.h"
#include "engine/interface/Image.h"
#include "tests/engine/Stage.h"

using engine::Vec2;
using HubArea::InputManager;

namespace {

/// Notes what the finger does to it.
class Thing : public HubArea::InteractableWorldObject {
public:
    std::string felt;

    void OnTouchStart() override { felt += "down "; }
    void OnTouchEnd() override { felt += "up "; }

    FIELDS(Thing, HubArea::InteractableWorldObject)
};

/// A gift that is never drawn.
class Gift : public HubArea::Toys::GiftBox {
public:
    void OnTouchStart() override {}
    void OnTouchEnd() override {}

    FIELDS(Gift, HubArea::Toys::GiftBox)
};

struct HubInput : testing::Test {
    InputManager& input;
    Thing& house;
    int taps = 0;
    const Vec2 onHouse{640, 360};
    const Vec2 onGround{200, 360};

    // The input must exist before the house, whose position on the screen depends on its camera;
    // the order follows from the declarations above.
    HubInput() : input(MakeInput()), house(MakeHouse()) {
        input.HouseHandler().TouchEnded.Subscribe(&input,
                                                  [this](HubArea::InteractableWorldObject&) { ++taps; });
        input.ToggleInput(true);
        Run(1);  // the first click needs some time to pass
    }

    static InputManager& MakeInput() {
        engine::Screen::SetSize({1280, 720});
        engine::Object& hub = engine::Object::Create("hub");
        // The hub stays off while it is put together, so nothing in it becomes active with empty
        // fields. It is switched on before Init.
        hub.SetActive(false);
        engine::FieldReader reader("hub", "", &hub);
        hub.Add<engine::Camera>();
        reader.ReadFields(engine::ParseJson(R"({ "camera": "." })"), hub.Add<HubArea::CameraMove>());
        auto bounds = std::make_shared<HubArea::HubCameraBoundsData>();
        bounds->cameraBoundXLeft = -30;
        bounds->cameraBoundXRight = 30;
        hub.Get<HubArea::CameraMove>()->Init(bounds);
        engine::Object::Create("fade", &hub).SetActive(false);
        hub.FindChild("fade")->Add<HubArea::WorldFade>();
        engine::Object::Create("canvas", &hub, std::make_unique<engine::RectTransform>())
            .Add<engine::Canvas>();
        auto& made = hub.Add<InputManager>();
        reader.ReadFields(
            engine::ParseJson(R"({ "mainCamera": ".", "mainCanvas": "canvas", "worldFade": "fade" })"), made);
        hub.SetActive(true);
        made.Init();
        return made;
    }

    static Thing& MakeHouse() { return Make<Thing>("House", engine::CollisionLayer::Toys); }
    // Makes a cube of 4 units, ten units ahead, which onHouse hits. The layer and the tag are set
    // while the object is still off, so they are in place when the collider becomes active.
    template <class Kind>
    static Kind& Make(const char* tag, engine::CollisionLayer layer) {
        engine::Object& object = engine::Object::Create(tag);
        object.SetActive(false);
        object.tag = tag;
        object.GetTransform().SetPosition({0, 0, 10});
        auto& box = object.Add<engine::BoxCollider>();
        box.layer = layer;
        box.size = engine::Vec3(4);
        auto& made = object.Add<Kind>();
        object.SetActive(true);
        return made;
    }

    void Run(float seconds) {
        // Rounded, since the division may come out just below a whole number and would then lose a
        // frame.
        for (int i = 0; i < std::lround(seconds / engine::Time::STEP); ++i) {
            RunFrame();
        }
    }
    void RunFrame() {
        tests::RunFrames(1);
        // Comes after the engine's frame, so the manager sees the touches of this frame and not of
        // the last one.
        input.UpdateManually();
    }
    void Press(Vec2 point) {
        engine::Touches::Down(0, point);
        RunFrame();
    }
    void Move(Vec2 from, Vec2 way, int frames) {
        for (int i = 1; i <= frames; ++i) {
            // Spreads the way evenly and ends exactly on it: the last share is frames / frames =
            // 1.
            engine::Touches::Move(0, from + way * (static_cast<float>(i) / static_cast<float>(frames)));
            RunFrame();
        }
    }
    void Release() {
        engine::Touches::Up(0);
        RunFrame();
        Run(0.3f);  // so that the next press is a click
    }
    float CameraX() { return input.Get<HubArea::CameraMove>()->GetCameraPos().x; }
};

}  // namespace

TEST_F(HubInput, KnowsATapFromALookAround) {
    Press(onHouse);
    EXPECT_EQ(house.felt, "down ");
    Release();
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(house.felt, "down up ");

    const float start = CameraX();
    Press(onHouse);
    // The same 60 pixels are a swipe in 5 frames and still a tap in 20 below, so speed decides
    // here. The house is released either way, but only a tap is reported. The camera moves against
    // the finger, to the right.
    Move(onHouse, {-60, 0}, 5);
    Release();
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(house.felt, "down up down up ");
    EXPECT_GT(CameraX(), start);

    // A finger that slips slowly still means the house.
    Press(onHouse);
    Move(onHouse, {-60, 0}, 20);
    Release();
    EXPECT_EQ(taps, 2);

    // On a slow phone most of a swipe comes together with its end.
    Press(onHouse);
    Move(onHouse, {-40, 0}, 1);
    // No frame runs between this move and the release, so both arrive together. The last stretch
    // must still count, or the swipe would pass for a tap.
    engine::Touches::Move(0, onGround);
    Release();
    EXPECT_EQ(taps, 2);

    // A touch belongs to what it started on; ending on the house is not enough.
    Press(onGround);
    Move(onGround, onHouse - onGround, 5);
    Release();
    EXPECT_EQ(taps, 2);
}

TEST_F(HubInput, BuysOnlyWithAFingerThatStays) {
    struct Case {
        Vec2 start;
        Vec2 way;
        int frames;
        bool isPurchase;
    };
    Make<Gift>("GiftBox", engine::CollisionLayer::GiftBoxes);
    // The middle of the upper edge on the box's front side: 2 above its centre and 2 nearer than
    // 10.
    const Vec2 upperEdge(input.Get<engine::Camera>()->WorldToScreen({0, 2, 8}));
    int purchases = 0;
    input.GiftBoxHandler().TouchEnded.Subscribe(&input, [&](HubArea::Toys::GiftBox&) { ++purchases; });
    // Unlike a tap on the house, a purchase depends on distance: 40 pixels pass even when quick,
    // 60 fail even when slow. In the last case 40 are too many because the finger starts 10 below
    // the edge and ends 30 above it, off the gift.
    for (const Case& each :
         {Case{onHouse, {0, 0}, 1, true}, Case{onHouse, {-40, 0}, 20, true}, Case{onHouse, {-40, 0}, 2, true},
          Case{onHouse, {-60, 0}, 20, false}, Case{onHouse, {0, 60}, 60, false},
          Case{upperEdge - Vec2(0, 10), {0, 40}, 20, false}}) {
        const int before = purchases;
        const float camera = CameraX();
        Press(each.start);
        Move(each.start, each.way, each.frames);
        Release();
        EXPECT_EQ(purchases - before, each.isPurchase) << each.way.x << ", " << each.way.y;
        // The camera has to stay exactly still when something is bought; in the other cases it may
        // move or not.
        EXPECT_TRUE(CameraX() == camera || !each.isPurchase);
    }
}

TEST_F(HubInput, ReachesNothingWhileItIsOffOrBehindTheInterface) {
    input.ToggleInput(false);
    Press(onHouse);
    Release();
    EXPECT_EQ(house.felt, "");

    // Whoever hears of the touch may switch the input off.
    input.ToggleInput(true);
    // Switches the input off in the middle of its own touch handling. The house must then get its
    // release at once, or it would stay pressed, since later events no longer reach it.
    input.HouseHandler().TouchStarted.Subscribe(
        &input, [this](HubArea::InteractableWorldObject&, engine::Vec3) { input.ToggleInput(false); });
    Press(onHouse);
    EXPECT_EQ(house.felt, "down up ");
    Release();
    Press(onHouse);
    Release();
    EXPECT_EQ(house.felt, "down up ");

    input.ToggleInput(true);
    engine::Object& canvas = *input.Owner().FindChild("canvas");
    // An image on the canvas in the middle of the screen covers the house, so the touch must end
    // at the interface.
    auto& button = engine::Object::Create("button", &canvas, std::make_unique<engine::RectTransform>())
                       .Add<engine::Image>();
    tests::RunFrames(1);
    Press(onHouse);
    Release();
    EXPECT_EQ(house.felt, "down up ");
    button.Owner().DestroyNow();
}

TEST_F(HubInput, FollowsTheFirstFingerOnly) {
    Press(onHouse);
    engine::Touches::Down(1, onGround);
    Run(0.1f);
    EXPECT_EQ(house.felt, "down ");
    // Lifting the first finger ends the touch even though the second is still down. The second
    // does not take over, so lifting it later adds no tap. Release isn't used here because it
    // would start by lifting finger 0 and then wait longer.
    engine::Touches::Up(0);
    Run(0.1f);
    EXPECT_EQ(house.felt, "down up ");
    EXPECT_EQ(taps, 1);
    engine::Touches::Up(1);
    Run(0.1f);
    EXPECT_EQ(taps, 1);
}
