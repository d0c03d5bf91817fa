/*
 * Drives the interface with made-up touches and frames, and checks its geometry, drawing, hit
 * tests, clicks, drags, layouts and scrolling. The fixture makes a screen of 1024 by 768 pixels
 * and a canvas of 2048 by 1536 units, so one pixel is two units and the middle of the canvas lies
 * at pixel (512, 384). Touches are given in pixels, elements are placed in units. A touch takes
 * effect when a frame runs, and the handlers then append to one shared list of notes, which
 * TakeNotes hands over and empties, so that tests can compare the order of events.
 */
#include <gmock/gmock.h>

#include "engine/app/Screen.h"
#include "engine/content/FieldReader.h"
#include "engine/input/Touches.h"
#include "engine/interface/Button.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/LayoutGroup.h"
#include "engine/interface/PointerEvents.h"
#include "engine/interface/RectMask.h"
#include "engine/interface/ScrollView.h"
#include "tests/engine/Stage.h"

using engine::Canvas;
using engine::Image;
using engine::Object;
using engine::PointerEvent;
using engine::Rect;
using engine::RectTransform;
using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;
using tests::RunFrames;
using tests::RunSeconds;
using tests::TakeNotes;

namespace PointerEvents = engine::PointerEvents;
namespace Touches = engine::Touches;

namespace {

// Without a parent the element stands at the top of the tree. Position and size are in the units
// of the parent, and 100 units come to 50 pixels on the fixture's canvas.
Object& MakeElement(const std::string& name, Object* parent, Vec2 position = {0, 0}, Vec2 size = {100, 100}) {
    Object& object = Object::Create(name, parent, std::make_unique<RectTransform>());
    engine::RectOf(object).SetAnchoredPosition(position);
    engine::RectOf(object).SetSize(size);
    return object;
}

// Rounds to whole numbers, so that small errors of the matrices don't show in the comparisons.
std::string Numbers(Vec2 v) {
    return fmt::format("{} {}", std::lround(v.x), std::lround(v.y));
}

/// Writes down what the pointer does to its object.
class PointerNoter : public engine::Component,
                     public engine::PointerDownHandler,
                     public engine::PointerUpHandler {
public:
    void OnPointerDown(PointerEvent&) override { tests::Notes().push_back(Name() + " down"); }
    void OnPointerUp(PointerEvent&) override { tests::Notes().push_back(Name() + " up"); }
};

class DragNoter : public engine::Component, public engine::DragHandler {
public:
    // Set by a test to pass the drag on to another object as it begins; while it is empty the drag
    // stays here.
    engine::Ref<Object> heir;

    void OnBeginDrag(PointerEvent& event) override {
        tests::Notes().push_back(Name() + " begins drag");
        if (heir) {
            event.dragTarget = heir;
        }
    }
    void OnDrag(PointerEvent&) override { tests::Notes().push_back(Name() + " drags"); }
    void OnEndDrag(PointerEvent&) override { tests::Notes().push_back(Name() + " ends drag"); }
};

/// A screen of half the size that the interface is made for, and a camera in front of it.
struct InterfaceTest : testing::Test {
    InterfaceTest() {
        engine::Screen::SetSize({1024, 768});
        camera = &Object::Create("Camera").Add<engine::Camera>();
        canvas = &MakeElement("Canvas", nullptr).Add<Canvas>();
    }

    // With the default size a button at (0, 0) covers the pixels from 487 to 537 across and from
    // 359 to 409 upwards. The image gives it a surface to be hit, the noter records down and up,
    // and the button adds the click.
    Object& MakeButton(const std::string& name, Vec2 position, Object* parent = nullptr) {
        Object& object = MakeElement(name, parent ? parent : &canvas->Owner(), position);
        object.Add<Image>();
        object.Add<PointerNoter>();
        // The name is captured by value, because the click comes long after this call has
        // returned.
        object.Add<engine::Button>().Clicked.Subscribe(
            &object, [name] { tests::Notes().push_back(name + " clicked"); });
        return object;
    }

    // Takes exactly two frames, one for the touch beginning and one for its end. Tests that space
    // taps in time have to subtract them.
    static void Tap(Vec2 place) {
        Touches::Down(0, place);
        RunFrames(1);
        Touches::Up(0);
        RunFrames(1);
    }

    engine::Camera* camera;
    Canvas* canvas;
};

}  // namespace

TEST_F(InterfaceTest, ElementsHangOnTheRectangleOfTheirParent) {
    struct Case {
        std::string rect;
        std::string localRect, localPosition;
    };
    // Expected values hold for a parent of 400 by 200. In the second case the anchor is the upper
    // left corner at (-200, 100), and adding (10, -20) gives (-190, 80). In the last one the
    // element spans the lower edge: its width is 400 - 60 = 340, and its pivot lies at -200 + 30 =
    // -170 and -100 + 5 = -95.
    const Case cases[] = {
        {R"({ "position": [10, 20], "size": [100, 50] })", "-50 -25 100 50", "10 20"},
        {R"({ "anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], "position": [10, -20], "size": [100, 50] })",
         "0 -50 100 50", "-190 80"},
        {R"({ "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-20, -40] })", "-190 -80 380 160", "0 0"},
        {R"({ "anchorMin": [0, 0], "anchorMax": [1, 0], "pivot": [0, 0], "position": [30, 5], "size": [-60, 50] })",
         "0 0 340 50", "-170 -95"},
    };
    Object& parent = MakeElement("Parent", nullptr, {0, 0}, {200, 100});
    parent.SetActive(false);
    for (const Case& each : cases) {
        // The round before has left the parent at 400 by 200, so the small size has to be set
        // again.
        engine::RectOf(parent).SetSize({200, 100});
        RectTransform& rect = engine::RectOf(MakeElement("Child", &parent));
        engine::FieldReader("test", "").ReadFields(engine::ParseJson(each.rect), rect);
        (void)rect.WorldMatrix();
        // The matrix was asked for at the old size just before, so a value kept from then would
        // show up as a wrong position below.
        engine::RectOf(parent).SetSize({400, 200});
        const Rect local = rect.LocalRect();
        EXPECT_EQ(Numbers(local.position) + " " + Numbers(local.size), each.localRect);
        // The parent stands at the origin without a parent of its own, so the world position
        // equals the position within it.
        EXPECT_EQ(Numbers(Vec2(rect.Position())), each.localPosition);
    }
}

TEST_F(InterfaceTest, MovingAnElementInTheWorldMovesItFromItsAnchors) {
    RectTransform& rect = engine::RectOf(MakeElement("Child", &canvas->Owner()));
    rect.SetAnchors({0, 0}, {0, 0});
    // The anchor is the lower left corner at (-1024, -768), which leaves -1000 + 1024 = 24 and
    // -700 + 768 = 68. The depth has no anchor and is kept as given.
    rect.SetLocalPosition({-1000, -700, 3});
    EXPECT_EQ(Numbers(rect.AnchoredPosition()), "24 68");
    EXPECT_EQ(rect.LocalPosition().z, 3);
    // The middle of the canvas is half its size away from that corner, hence 1024 and 768.
    rect.SetPosition(canvas->GetTransform().Position());
    EXPECT_EQ(Numbers(rect.AnchoredPosition()), "1024 768");
}

TEST_F(InterfaceTest, CanvasFillsTheScreenBeforeTheCamera) {
    struct Case {
        Vec2 screen;
        bool isMatchingHeight;
        std::string size;
        float scaleFactor;
    };
    // One side is fixed at the size the interface is made for, and the other follows from the
    // screen. Matching the height at 1280 by 720 gives the factor 720 / 1536 = 0.46875 and the
    // width 1280 / 0.46875 = 2731. Matching the width at 1280 by 1024 gives 0.625 and the height
    // 1024 / 0.625 = 1638.
    const Case cases[] = {
        {{2048, 1536}, true, "2048 1536", 1},
        {{1280, 720}, true, "2731 1536", 720 / 1536.0f},
        {{1280, 1024}, false, "2048 1638", 0.625f},
    };
    Object& element = MakeElement("Element", &canvas->Owner(), {100, -50});
    // The camera is moved and tilted, so the canvas has to follow its place and direction; with a
    // camera at rest in the origin a mistake there could go unseen.
    camera->GetTransform().SetPosition({3, 9, -9});
    camera->GetTransform().SetEuler({45, 0, 0});
    for (const bool isOrthographic : {false, true}) {
        camera->isOrthographic = isOrthographic;
        for (const Case& each : cases) {
            engine::Screen::SetSize(each.screen);
            canvas->isMatchingHeight = each.isMatchingHeight;
            // The canvas takes up the new screen and camera during a frame, so the checks have to
            // wait for one.
            RunFrames(1);
            EXPECT_EQ(Numbers(engine::RectOf(canvas->Owner()).Size()), each.size);
            EXPECT_FLOAT_EQ(canvas->ScaleFactor(), each.scaleFactor);
            // An offset in units times the factor is an offset in pixels. On the screen of 2048 by
            // 1536 the element lies at (1024 + 100, 768 - 50) = (1124, 718).
            const Vec2 expected = each.screen * 0.5f + Vec2(100, -50) * each.scaleFactor;
            EXPECT_EQ(Numbers(engine::ScreenCentre(element)), Numbers(expected));
        }
    }
}

TEST_F(InterfaceTest, AFilledImageShowsItsFirstPart) {
    struct Case {
        engine::FillDirection direction;
        float amount;
        std::string min, max;
    };
    // The image reaches from -50 to 50 both ways. A quarter to the right ends at -50 + 25 = -25,
    // three quarters upwards end at -50 + 75 = 25, and half a round covers the right half.
    const Case cases[] = {
        {engine::FillDirection::Right, 0.25f, "-50 -50", "-25 50"},
        {engine::FillDirection::Up, 0.75f, "-50 -50", "50 25"},
        {engine::FillDirection::Round, 0.5f, "0 -50", "50 50"},
        {engine::FillDirection::Round, 1, "-50 -50", "50 50"},
    };
    auto& image = MakeElement("Image", nullptr).Add<Image>();
    for (const Case& each : cases) {
        image.fillDirection = each.direction;
        image.fillAmount = each.amount;
        engine::DrawList list;
        image.Draw(list, engine::WHITE);
        // Both start beyond the far side of the image, so the first vertex replaces them. If
        // nothing were drawn they would stay there and fail the check.
        Vec2 min(1000);
        Vec2 max(-1000);
        for (const engine::Vertex& vertex : list.Vertices()) {
            min = glm::min(min, Vec2(vertex.position));
            max = glm::max(max, Vec2(vertex.position));
        }
        EXPECT_EQ(Numbers(min), each.min);
        EXPECT_EQ(Numbers(max), each.max);
    }
}

TEST_F(InterfaceTest, ElementsAreDrawnInTheOrderOfTheTreeAndFadeWithTheirGroups) {
    const auto add = [this](Object* parent, float red) -> Object& {
        Object& object = MakeElement("Element", parent ? parent : &canvas->Owner());
        object.Add<Image>().color = {red, 0, 0, 1};
        return object;
    };
    Object& first = add(nullptr, 0.2f);
    add(&first, 0.4f);
    Object& last = add(nullptr, 0.6f);
    // An element that is switched off must leave no vertices behind, so 0.8 * 255 = 204 appears in
    // neither list.
    add(&last, 0.8f).SetActive(false);
    auto& group = first.Add<engine::CanvasGroup>();
    group.alpha = 0.4f;
    const auto drawn = [this] {
        engine::DrawList list;
        canvas->Draw(list, *camera);
        std::vector<std::string> found;
        // A plain image is drawn with four vertices of one colour, so every fourth vertex stands
        // for one image.
        for (size_t i = 0; i < list.Vertices().size(); i += 4) {
            const engine::Color32 color = list.Vertices()[i].color;
            found.push_back(fmt::format("{} {}", color.r, color.a));
        }
        return found;
    };
    // Parents come before their children, and siblings in their order. Red 0.2 gives 51, and the
    // group's alpha 0.4 gives 102 for its object and for the child below it; the last element lies
    // outside the group and keeps 255.
    EXPECT_THAT(drawn(), ElementsAre("51 102", "102 102", "153 255"));
    // A group that is switched off no longer fades anything, and index 0 moves the last element
    // behind the first.
    group.SetEnabled(false);
    last.SetSiblingIndex(0);
    EXPECT_THAT(drawn(), ElementsAre("153 255", "51 255", "102 255"));
}

TEST_F(InterfaceTest, TheUppermostElementTakesTheTouch) {
    Object& below = MakeButton("Below", {0, 0});
    Object& above = MakeButton("Above", {0, 0});
    const auto touched = [] {
        const engine::PointerHit hit = PointerEvents::HitAt({512, 384});
        return hit ? hit.object->Name() : "nothing";
    };
    EXPECT_EQ(touched(), "Above");
    // Index 0 is drawn first and so lies lowest, which brings the other button to the top.
    above.SetSiblingIndex(0);
    EXPECT_EQ(touched(), "Below");
    below.Get<Image>()->isTouchTarget = false;
    EXPECT_EQ(touched(), "Above");
    auto& group = above.Add<engine::CanvasGroup>();
    // "Below" is no touch target any more, so once the group lets touches through nothing is left
    // to be hit.
    group.isBlocking = false;
    EXPECT_EQ(touched(), "nothing");
    group.SetEnabled(false);
    EXPECT_EQ(touched(), "Above");
    // An element without size can't be hit, although its matrix has no inverse to carry the touch
    // into it.
    above.GetTransform().SetScale(0);
    EXPECT_EQ(touched(), "nothing");
    above.GetTransform().SetScale(1);
    // The mask covers the whole canvas, so a touch within it still has to get through.
    canvas->Owner().Add<engine::RectMask>();
    EXPECT_EQ(touched(), "Above");

    auto& screen = MakeElement("Console", nullptr).Add<Canvas>();
    screen.kind = engine::CanvasKind::Screen;
    RunFrames(1);
    // A canvas of the Screen kind lies above the one before the camera, so even this small image
    // at its middle wins over the button.
    MakeElement("Veil", &screen.Owner(), {0, 0}, {10, 10}).Add<Image>();
    EXPECT_EQ(touched(), "Veil");
}

TEST_F(InterfaceTest, ATapIsDownUpAndClick) {
    MakeButton("A", {0, 0});
    // 200 units to the right are 100 pixels, which puts B at pixel 612.
    MakeButton("B", {200, 0});
    const Vec2 a(512, 384);
    const Vec2 b(612, 384);
    struct Case {
        std::string what;
        std::vector<std::function<void()>> frames;
        std::vector<std::string> notes;
    };
    // The release always goes to the button that was pressed, but it is a click only if the finger
    // is back on that button by then. A touch that the system takes away brings the up without the
    // click, and two fingers press two buttons independently.
    const Case cases[] = {
        {"tap", {[&] { Touches::Down(0, a); }, [] { Touches::Up(0); }}, {"A down", "A up", "A clicked"}},
        {"slide off",
         {[&] { Touches::Down(0, a); }, [&] { Touches::Move(0, b); }, [] { Touches::Up(0); }},
         {"A down", "A up"}},
        {"slide off and back",
         {[&] { Touches::Down(0, a); }, [&] { Touches::Move(0, b); }, [&] { Touches::Move(0, a); },
          [] { Touches::Up(0); }},
         {"A down", "A up", "A clicked"}},
        {"cut off", {[&] { Touches::Down(0, a); }, [] { Touches::CancelAll(); }}, {"A down", "A up"}},
        {"two fingers",
         {[&] { Touches::Down(0, a); }, [&] { Touches::Down(1, b); }, [] { Touches::Up(0); },
          [] { Touches::Up(1); }},
         {"A down", "B down", "A up", "A clicked", "B up", "B clicked"}},
    };
    for (const Case& each : cases) {
        for (const auto& frame : each.frames) {
            frame();
            RunFrames(1);
        }
        // One more frame lets the ended touches disappear before the next case uses the same
        // fingers again.
        RunFrames(1);
        EXPECT_EQ(TakeNotes(), each.notes) << each.what;
    }
}

TEST_F(InterfaceTest, WhoTapsOnMeansTheButtonThatHasGone) {
    constexpr Vec2 PLACE{512, 384};
    constexpr Vec2 ELSEWHERE{512, 250};
    constexpr Vec2 BESIDE{560, 384};
    struct Case {
        float pause;
        int taps;  // after the first one
        Vec2 place;
        bool isFirstGone;
        int clicks;                // on what stands behind
        bool missesOften = false;  // every other tap falls beside it
    };
    // When the tapped button vanishes, quick further taps in the same place must not reach what
    // stands behind it. Thirteen taps at 0.15 s last 1.95 s and none counts; five at 0.5 s last
    // 2.5 s and one does. A single tap after 1.3 s counts at once. So does an early tap far away,
    // or one beside a button that is still there. Misses in between don't prolong the protection
    // for ever.
    const Case cases[] = {
        {0.15f, 13, PLACE, true, 0},     {1, 2, PLACE, true, 0},         {0.5f, 5, PLACE, true, 1},
        {1.3f, 1, PLACE, true, 1},       {0.15f, 1, ELSEWHERE, true, 1}, {0.15f, 1, {512, 320}, false, 1},
        {0.4f, 7, PLACE, true, 1, true},
    };
    MakeElement("panel", &canvas->Owner(), {0, 0}, {600, 600}).Add<Image>();
    for (const Case& each : cases) {
        int clicks = 0;
        // On the screen this strip is 50 by 300 pixels, from 234 to 534 upwards. The places at 250
        // and 320 therefore still hit it below the first button, while BESIDE at 560 falls on the
        // panel only.
        Object& behind = MakeElement("behind", &canvas->Owner(), {0, 0}, {100, 600});
        behind.Add<Image>();
        behind.Add<engine::Button>().Clicked.Subscribe(&behind, [&] { ++clicks; });
        Object& first = MakeButton("first", {0, 0});
        // Keeps the taps of the case before from counting as part of this one.
        RunSeconds(3);
        Tap(PLACE);
        first.SetActive(!each.isFirstGone);
        for (int i = 0; i < each.taps; ++i) {
            // The two frames of Tap are taken off, so taps follow each other at exactly the given
            // pause.
            RunSeconds(each.pause - 2 * engine::Time::STEP);
            Tap(each.missesOften && i % 2 == 1 ? BESIDE : each.place);
        }
        EXPECT_EQ(clicks, each.clicks) << each.taps << " taps, one in " << each.pause << " s";
        // Removed at once, so the next case finds just its own two buttons on the panel.
        first.DestroyNow();
        behind.DestroyNow();
    }
}

TEST_F(InterfaceTest, AButtonThatIsShutOffIsPressedButNotClicked) {
    Object& panel = MakeElement("Panel", &canvas->Owner());
    Object& button = MakeButton("A", {0, 0}, &panel);
    // The group sits on the parent, so the button has to ask its ancestors whether it may be
    // clicked.
    panel.Add<engine::CanvasGroup>().isInteractable = false;
    Touches::Down(0, engine::ScreenCentre(button));
    Touches::Up(0);
    // Down and up came within one frame, but a touch shows one phase a frame, so two frames are
    // needed to see both.
    RunFrames(2);
    EXPECT_THAT(TakeNotes(), ElementsAre("A down", "A up"));
}

TEST_F(InterfaceTest, AButtonColoursAllThatLiesOnItByItsState) {
    Object& object = MakeButton("A", {0, 0});
    auto& button = *object.Get<engine::Button>();
    MakeElement("Sign", &object).Add<Image>();
    engine::FieldReader("test", "")
        .ReadField("colors",
                   engine::Json::parse(R"({ "pressed": "#ff0000", "disabled": "#0000ff", "fadeTime": 0.2 })"),
                   button);
    // Reads the button's own image at vertex 0 and the sign on it at vertex 4. The colour of the
    // sign is returned, as it shows that the button tints its children too.
    const auto colors = [&] {
        engine::DrawList list;
        canvas->Draw(list, *camera);
        const engine::Color32 back = list.Vertices()[0].color;
        const engine::Color32 sign = list.Vertices()[4].color;
        EXPECT_EQ(back.g, sign.g);
        return fmt::format("{} {} {}", sign.r, sign.g, sign.b);
    };
    Touches::Down(0, {512, 384});
    // Half of the fade time of 0.2 s, so the colour must have left white without having reached
    // red.
    RunSeconds(0.1f);
    EXPECT_NE(colors(), "255 255 255");
    EXPECT_NE(colors(), "255 0 0");
    // Ending the tweens of the button must not stop its colour on the way; it still has to arrive
    // at red.
    button.KillTweens();
    RunSeconds(0.2f);
    EXPECT_EQ(colors(), "255 0 0");
    button.SetInteractable(false);
    // Switching off and on shows the colour of the current state at once, with no frame in between
    // to fade in.
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(colors(), "0 0 255");
    button.SetInteractable(true);
    // Longer than the fade. The colour is white and not red, although the finger was never lifted:
    // the press was lost when the button was shut off.
    RunSeconds(0.3f);
    EXPECT_EQ(colors(), "255 255 255");
    // Drops the notes of the press, which this test doesn't compare.
    TakeNotes();
}

TEST_F(InterfaceTest, ADragEndsAfterTheClickAndCanBeHandedOver) {
    Object& claw = MakeElement("Claw", &canvas->Owner());
    claw.Add<DragNoter>();
    Object& button = MakeButton("A", {0, 0});
    auto& noter = button.Add<DragNoter>();
    for (const bool isHandedOver : {false, true}) {
        noter.heir = isHandedOver ? &claw : nullptr;
        // From 490 to 530 the finger stays within the button's 487 to 537, so releasing it is
        // still a click in spite of the drag.
        Touches::Down(0, {490, 384});
        RunFrames(1);
        Touches::Move(0, {510, 384});
        RunFrames(1);
        Touches::Move(0, {530, 384});
        RunFrames(1);
        Touches::Up(0);
        RunFrames(2);
        const std::string target = isHandedOver ? "Claw" : "A";
        // A drag that is handed over in its beginning sends all its later steps to the heir, its
        // end included. Up and click stay with the button, and both come before the end of the
        // drag.
        EXPECT_THAT(TakeNotes(), ElementsAre("A down", "A begins drag", target + " drags", "A up",
                                             "A clicked", target + " ends drag"));
    }
}

TEST_F(InterfaceTest, AFingerIsOverTheInterfaceFromItsFirstFrame) {
    class Watcher : public engine::Component {
        // Asks in the same frame in which the touches begin, when it would be too late for an
        // answer worked out after the updates.
        void Update() override {
            for (const engine::Touch& each : Touches::All()) {
                tests::Notes().push_back(PointerEvents::IsOverInterface(each.finger) ? "interface" : "world");
            }
        }
    };
    Object::Create("Watcher").Add<Watcher>();
    MakeElement("Panel", &canvas->Owner()).Add<Image>();
    Object& bubble = MakeElement("Bubble", nullptr, {0, 0}, {1, 1});
    // A canvas that stands in the world can be hit like any other, but it counts as part of the
    // world, so a finger on it is not over the interface.
    bubble.Add<Canvas>().kind = engine::CanvasKind::World;
    bubble.Add<Image>();
    // Puts the bubble ten units before the camera, just under pixel (900, 384).
    bubble.GetTransform().SetPosition(camera->ScreenToWorld({900, 384, 10}));
    RunFrames(1);
    Touches::Down(0, {10, 10});
    Touches::Down(1, {512, 384});
    Touches::Down(2, {900, 384});
    RunFrames(1);
    EXPECT_EQ(PointerEvents::HitAt({900, 384}).object, &bubble);
    // In the order of the fingers: the corner is empty, the middle has the panel, and the third
    // one is on the bubble.
    EXPECT_THAT(TakeNotes(), ElementsAre("world", "interface", "world"));
}

TEST_F(InterfaceTest, TheNearestThingInTheWorldIsTouchedBelowTheInterface) {
    Object& near = Object::Create("Near");
    Object& far = Object::Create("Far");
    // The farther object registers first, so taking the first hit that is found would give the
    // wrong one. Both claim to be hit wherever the finger is.
    for (const auto& [object, distance] : {std::pair(&far, 9.0f), std::pair(&near, 5.0f)}) {
        PointerEvents::AddWorldSearch({object, [object, distance](Vec2) {
                                           return engine::PointerHit{object, Vec3(0), distance, false};
                                       }});
        object->Add<PointerNoter>();
    }
    Touches::Down(0, {512, 384});
    RunFrames(1);
    // The button lies at the same pixel as both searches and must take the second finger before
    // they are considered.
    MakeButton("A", {0, 0});
    Touches::Down(1, {512, 384});
    RunFrames(1);
    EXPECT_THAT(TakeNotes(), ElementsAre("Near down", "A down"));
}

TEST_F(InterfaceTest, LayoutsArrangeWhatIsActiveAndStayWhenSwitchedOff) {
    struct Case {
        engine::LayoutKind kind;
        int columns;
        std::vector<std::string> places;
        std::string preferred;
    };
    // Places are centres, measured from the middle of the group. The row is 5 + 120 + 10 + 70 + 10
    // + 70 + 5 = 290 wide and starts at -145 + 5 = -140, so its first child is centred at -80, the
    // next at 25 and the last at 105. Grid cells take the largest width and height, 120 by 70,
    // which makes 2 * 120 + 10 + 10 = 260 by 2 * 70 + 10 + 10 = 160.
    const Case cases[] = {
        {engine::LayoutKind::Row, 0, {"-80 0", "25 0", "105 0"}, "290 80"},
        {engine::LayoutKind::Column, 0, {"0 75", "0 0", "0 -75"}, "130 220"},
        {engine::LayoutKind::Grid, 2, {"-65 40", "65 40", "-65 -40"}, "260 160"},
    };
    for (const Case& each : cases) {
        Object& object = MakeElement("Group", &canvas->Owner(), {0, 0}, {300, 300});
        auto& group = object.Add<engine::LayoutGroup>();
        group.kind = each.kind;
        group.columns = each.columns;
        group.spacing = {10, 10};
        group.padding = {5, 5, 5, 5};
        std::vector<Object*> children;
        for (const Vec2 size : {Vec2(120, 60), Vec2(70, 70), Vec2(70, 60)}) {
            children.push_back(&MakeElement("Child", &object, {0, 0}, size));
        }
        // Must take up neither room nor spacing, or the preferred sizes would be larger.
        MakeElement("Off", &object).SetActive(false);
        RunFrames(1);
        std::vector<std::string> places;
        for (const Object* child : children) {
            places.push_back(Numbers(engine::RectOf(*child).AnchoredPosition()));
        }
        EXPECT_EQ(places, each.places);
        EXPECT_EQ(Numbers(group.PreferredSize()), each.preferred);
    }
}

TEST_F(InterfaceTest, ALayoutOnlyWorksWhenSomethingChanged) {
    Object& object = MakeElement("Group", &canvas->Owner());
    auto& group = object.Add<engine::LayoutGroup>();
    RectTransform& child = engine::RectOf(MakeElement("Child", &object));
    RunFrames(1);
    // A mere move is no reason to arrange anew, so 33 survives two frames. A new width is one, and
    // puts the child back to 0.
    child.SetAnchoredX(33);
    RunFrames(2);
    EXPECT_EQ(Numbers(child.AnchoredPosition()), "33 0");
    child.SetWidth(90);
    RunFrames(1);
    EXPECT_EQ(Numbers(child.AnchoredPosition()), "0 0");
    group.SetEnabled(false);
    child.SetWidth(80);
    // With the layout switched off, neither the width nor the move is answered.
    child.SetAnchoredX(33);
    RunFrames(1);
    EXPECT_EQ(Numbers(child.AnchoredPosition()), "33 0");
    group.SetEnabled(true);
    for (int i = 0; i < 40; ++i) {  // new elements often lie where old ones lay in memory
        // Destroy takes effect in the frame that follows, and only then is the next element made.
        // The count of children is the same again, so the layout has to recognise the new one by
        // something other than count or address.
        object.Children().back()->Destroy();
        RunFrames(1);
        const RectTransform& next = engine::RectOf(MakeElement("Next", &object, {33, 0}));
        RunFrames(1);
        ASSERT_EQ(Numbers(next.AnchoredPosition()), "0 0") << i;
    }
}

struct ScrollTest : InterfaceTest {
    // The members below are made before this body runs, and in the order of their declaration: the
    // content needs the window as parent, and the window needs the canvas of the base.
    ScrollTest() {
        window.Add<Image>();
        RectTransform& rect = engine::RectOf(content);
        // Hung on the upper edge of the window, as the content of 1000 units is longer than the
        // window of 400 and begins at its top.
        rect.SetAnchors({0.5f, 1}, {0.5f, 1});
        view.content = &rect;
        view.SetNormalizedPosition({0, 1});
        // With the content at its top its middle lies at 200 - 500 = -300, so an item 300 above it
        // is in the middle of the window, at pixel (512, 384).
        MakeButton("Item", {0, 300}, &content);
        RunFrames(1);
    }

    // Moves in ten equal steps, one a frame, and leaves the finger down, so a test can look at the
    // drag before it lifts the finger.
    void Drag(float from, float to) {
        Touches::Down(0, {512, from});
        RunFrames(1);
        for (int step = 1; step <= 10; ++step) {
            Touches::Move(0, {512, from + (to - from) * static_cast<float>(step) / 10});
            RunFrames(1);
        }
    }

    Object& window = MakeElement("View", &canvas->Owner(), {0, 0}, {400, 400});
    Object& content = MakeElement("Content", &window, {0, 0}, {400, 1000});
    engine::ScrollView& view = window.Add<engine::ScrollView>();
};

TEST_F(ScrollTest, FollowsTheFingerAndRunsOn) {
    EXPECT_FLOAT_EQ(view.NormalizedPosition().y, 1);
    const float start = engine::RectOf(content).AnchoredPosition().y;
    Drag(384, 484);
    EXPECT_TRUE(view.IsDragging());
    // 100 pixels are 200 units, but the content has moved by 120: the first 80 units of the
    // finger's way don't move it.
    EXPECT_NEAR(engine::RectOf(content).AnchoredPosition().y, start + 120, 1);
    Touches::Up(0);
    RunFrames(1);
    EXPECT_FALSE(view.IsDragging());
    EXPECT_GT(view.velocity.y, 0);
    const float released = view.NormalizedPosition().y;
    RunSeconds(5);
    // The content goes on in the direction of the finger, which lowers the normalized position, as
    // 1 is the top. The speed has to come to exactly zero, not just near it.
    EXPECT_LT(view.NormalizedPosition().y, released);
    EXPECT_EQ(view.velocity.y, 0);
    // The item was pressed, but once the view is dragged the release is no click.
    EXPECT_THAT(TakeNotes(), ElementsAre("Item down", "Item up"));
}

TEST_F(ScrollTest, GivesALittleAtItsEndsAndComesBack) {
    // Pulls down at the top, where there is nothing more to show. The way left to scroll is 1000 -
    // 400 = 600 units, so the limits 1.05 and 1.3 stand for 30 and 180 units beyond the end.
    Drag(434, 334);
    EXPECT_GT(view.NormalizedPosition().y, 1.05f);
    EXPECT_LT(view.NormalizedPosition().y, 1.3f);
    Touches::Up(0);
    RunSeconds(2);
    EXPECT_NEAR(view.NormalizedPosition().y, 1, 0.001f);
    // Subscribed after the return, so any creeping on of the content fails the test.
    view.Scrolled.Subscribe(&view, [](Vec2) { ADD_FAILURE() << "it should lie still by now"; });
    RunFrames(10);
}

TEST_F(ScrollTest, FollowsOneFingerAtATime) {
    const float start = engine::RectOf(content).AnchoredPosition().y;
    Drag(384, 484);
    Touches::Down(1, {512, 300});
    RunFrames(1);
    Touches::Move(1, {512, 330});
    RunFrames(1);
    // The second finger also moves within the window, but the content stays where the first one
    // has brought it, and lifting the second doesn't end the drag.
    EXPECT_NEAR(engine::RectOf(content).AnchoredPosition().y, start + 120, 1);
    Touches::Up(1);
    RunFrames(1);
    EXPECT_TRUE(view.IsDragging());
}

TEST_F(ScrollTest, TellsWhenItsContentMoves) {
    int raised = 0;
    view.Scrolled.Subscribe(&view, [&](Vec2) { ++raised; });
    RunFrames(3);
    EXPECT_EQ(raised, 0);
    view.SetNormalizedPosition({0, 0.25f});
    RunFrames(3);
    // Setting the position raises the event once, not once a frame.
    EXPECT_EQ(raised, 1);
    EXPECT_FLOAT_EQ(view.NormalizedPosition().y, 0.25f);
}
