/*
 * Follows things on their way from the world to the pixels: cameras turn world points into screen
 * points, renderers are sorted and told whether they are in view, pictures are cut into quads, and
 * frames are drawn and read back. The first tests need only numbers and objects. PictureTest adds
 * a content folder on disk, and ScreenTest builds on it with an off-screen window and a camera.
 * Its tests mostly write a picture, open it as a texture, put it on a square and compare colours
 * of the saved screen.
 */
#include <SDL_events.h>
#include <SDL_image.h>
#include <SDL_keyboard.h>
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/app/Screen.h"
#include "engine/app/Window.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/DrawingOrder.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/Visibility.h"
#include "engine/files/ContentFiles.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Touches.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "tests/Folder.h"
#include "tests/engine/Stage.h"

using engine::Camera;
using engine::Color;
using engine::Color32;
using engine::DrawList;
using engine::Object;
using engine::PictureMode;
using engine::Rect;
using engine::SortingLayer;
using engine::SpriteRenderer;
using engine::Texture;
using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;

namespace {

void ExpectNear(Vec3 actual, Vec3 wanted) {
    EXPECT_LT(glm::distance(actual, wanted), 0.001f);
}

// Looks along positive z, so from the usual place it faces things at z = 0 from ten units away.
Camera& MakeCamera(Vec3 position = {0, 0, -10}) {
    Camera& camera = Object::Create("Camera").Add<Camera>();
    camera.GetTransform().SetPosition(position);
    return camera;
}

// A plain square in the world, a unit wide.
SpriteRenderer& MakeSquare(const std::string& name, Object* parent = nullptr) {
    auto& square = Object::Create(name, parent).Add<SpriteRenderer>();
    square.sprite = Texture::White();
    square.size = Vec2(1);
    return square;
}

}  // namespace

TEST(Cameras, FindTheWayFromTheWorldToTheScreenAndBack) {
    engine::Screen::SetSize({1280, 720});
    for (const bool isOrthographic : {false, true}) {
        SCOPED_TRACE(isOrthographic ? "orthographic" : "perspective");
        Camera& camera = MakeCamera({3, 9, -9});
        camera.GetTransform().SetEuler({45, 0, 0});
        camera.isOrthographic = isOrthographic;

        // The camera looks 45 degrees down and the point lies 9 below and 9 in front of it. It is
        // therefore straight ahead, at a depth of 9 * sqrt(2), and falls on the middle of the
        // screen, 640 by 360.
        const Vec3 ahead(3, 0, 0);
        const float depth = 9 * std::sqrt(2.0f);
        ExpectNear(camera.WorldToScreen(ahead), {640, 360, depth});
        EXPECT_NEAR(camera.DepthOf(ahead), depth, 0.001f);
        // Screen y grows upwards, so a higher point gets a larger y.
        EXPECT_GT(camera.WorldToScreen({3, 1, 0}).y, 360);
        EXPECT_GT(camera.WorldToViewport({4, 0, 0}).x, 0.5f);

        // A point off the middle, where a wrong scale or a swapped sign would show.
        const Vec3 point(5, 0, -2);
        const Vec3 seen = camera.WorldToScreen(point);
        ExpectNear(camera.ScreenToWorld(seen), point);
        const Camera::Ray ray = camera.ScreenRay(Vec2(seen));
        // The dot product is how far along the ray the point lies, which holds for a direction of
        // length one. The sum gives the point back only if the ray passes through it.
        ExpectNear(ray.origin + ray.direction * glm::dot(point - ray.origin, ray.direction), point);

        // What is drawn must land where WorldToScreen says. After the division by w the view runs
        // from -1 to 1, so adding 1 and multiplying by half the screen gives pixels: 0 becomes 640
        // across and 360 up.
        const engine::Vec4 drawn = camera.ViewProjection() * engine::Vec4(point, 1);
        EXPECT_NEAR((drawn.x / drawn.w + 1) * 640, seen.x, 0.01f);
        EXPECT_NEAR((drawn.y / drawn.w + 1) * 360, seen.y, 0.01f);
    }
}

TEST(Cameras, DrawInTheirOrderAndTheFirstIsTheMainOne) {
    // This holds only if no earlier test has left an enabled camera in the world.
    EXPECT_EQ(Camera::Main(), nullptr);
    // Made first but with the higher order, so the list can't simply follow the order of making.
    Camera& last = MakeCamera();
    last.order = 1;
    Camera& first = MakeCamera();
    EXPECT_THAT(Camera::All(), ElementsAre(&first, &last));
    EXPECT_EQ(Camera::Main(), &first);
    first.Owner().DestroyNow();
    EXPECT_EQ(Camera::Main(), &last);
    // A camera that is switched off no longer counts as the main one, though its object still
    // exists.
    last.SetEnabled(false);
    EXPECT_EQ(Camera::Main(), nullptr);
}

// Each case builds a small tree and joins the names of the sorted renderers, so "ba" means that b
// comes before a. Groups only steer the order and don't appear in the result.
TEST(DrawingOrder, GoesByLayerOrderDepthAndTree) {
    struct Thing {
        std::string name;
        // Empty for the top level, else the name of a thing earlier in the list, since the parent
        // must exist when its child is made.
        std::string parent;
        SortingLayer layer;
        int order;
        float z;
    };
    constexpr auto DEFAULT = SortingLayer::Default;
    constexpr auto CLAW = SortingLayer::Claw;
    // Groups are written in capitals.
    const std::pair<std::vector<Thing>, std::string> cases[] = {
        {{{"a", "", DEFAULT, 0, 0}, {"b", "", DEFAULT, 0, 0}}, "ab"},
        {{{"a", "", DEFAULT, 0, 1}, {"b", "", DEFAULT, 0, 2}}, "ba"},
        {{{"a", "", DEFAULT, 1, 5}, {"b", "", DEFAULT, -1, 1}, {"c", "", DEFAULT, 0, 1}}, "bca"},
        {{{"a", "", CLAW, -5, 5}, {"b", "", DEFAULT, 7, 1}}, "ba"},
        {{{"G", "", DEFAULT, 0, 2},
          {"a", "G", CLAW, 9, -2},
          {"b", "G", DEFAULT, 0, 3},
          {"c", "", DEFAULT, 0, 1}},
         "bac"},
        {{{"G", "", DEFAULT, 1, 0},
          {"a", "G", DEFAULT, 2, 0},
          {"H", "G", DEFAULT, 1, 0},
          {"b", "H", DEFAULT, 9, 0},
          {"c", "H", DEFAULT, 8, 0},
          {"d", "", DEFAULT, 0, 0}},
         "dcba"},
    };
    Camera& camera = MakeCamera();
    // Farther things come first, but a group takes its place as a whole. In the fifth case a is
    // nearest and in a later layer, yet comes before c, because its group G at z = 2 is farther
    // away than c at 1. In the last case orders count level by level: d (0) before G (1), inside G
    // the group H (1) before a (2), and inside H c (8) before b (9).
    for (const auto& [things, wanted] : cases) {
        SCOPED_TRACE(wanted);
        Object& stage = Object::Create("stage");
        for (const Thing& each : things) {
            Object* parent = each.parent.empty() ? &stage : engine::World::Instance().Find(each.parent);
            // Takes either a group or a renderer, as both are placed by the same fields.
            const auto place = [&](auto& sorted) {
                sorted.sortingLayer = each.layer;
                sorted.sortingOrder = each.order;
                sorted.GetTransform().SetPosition({0, 0, each.z});
            };
            if (std::isupper(each.name[0])) {
                place(Object::Create(each.name, parent).Add<engine::SortingGroup>());
            } else {
                place(MakeSquare(each.name, parent));
            }
        }
        std::string order;
        for (const engine::Renderer* each : engine::DrawingOrder::Instance().Sort(camera)) {
            order += each->Name();
        }
        EXPECT_EQ(order, wanted);
        // Takes the whole tree away. Otherwise the next case would sort these squares too, and a
        // search by name could find an old group.
        stage.DestroyNow();
    }
}

TEST(Visibility, IsToldWhenSomethingComesIntoViewOrLeaves) {
    MakeCamera();
    SpriteRenderer& square = MakeSquare("square");
    std::string told;
    square.VisibilityChanged.Subscribe(&square,
                                       [&](bool isVisible) { told += isVisible ? "seen " : "gone "; });
    const auto moveTo = [&](float x) {
        square.GetTransform().SetPosition({x, 0, 0});
        // The second update must stay silent: a change is told once and not again while nothing
        // moves.
        engine::Visibility::Update();
        engine::Visibility::Update();
    };
    // A renderer counts as visible before the first update, so the first thing told is that it is
    // gone.
    EXPECT_TRUE(square.IsVisible());
    moveTo(100);
    EXPECT_FALSE(square.IsVisible());
    moveTo(0);
    moveTo(200);
    EXPECT_EQ(told, "gone seen gone ");

    // Switched on again out of view, it counts as seen and leaves anew.
    square.Owner().SetActive(false);
    moveTo(200);
    square.Owner().SetActive(true);
    EXPECT_TRUE(square.IsVisible());
    moveTo(200);
    EXPECT_EQ(told, "gone seen gone gone ");
}

namespace {

// A content folder of its own, for pictures that the tests make.
struct PictureTest : testing::Test {
    // A member with an initializer, so the folder exists before the constructor body hands it on.
    std::filesystem::path folder = tests::MakeFolder();

    PictureTest() {
        engine::ContentFiles::SetFolder(folder);
        engine::Drawing::Register();
    }
    ~PictureTest() override { std::filesystem::remove_all(folder); }

    /// Makes a picture of one colour.
    void Write(const std::string& name, int width, int height, Color color,
               const std::string& notes = "") const {
        const Color32 pixel(color);
        // This format fixes the order of the bytes in memory, red first, whatever the byte order
        // of the machine.
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
        SDL_FillRect(surface, nullptr, SDL_MapRGBA(surface->format, pixel.r, pixel.g, pixel.b, pixel.a));
        IMG_SavePNG(surface, (folder / (name + ".png")).c_str());
        SDL_FreeSurface(surface);
        // The notes lie beside the picture under the same name and hold settings such as its
        // scale. Without them no such file is made.
        if (!notes.empty()) {
            std::ofstream(folder / (name + ".notes")) << notes;
        }
    }
};

// The g format drops trailing zeros and rounds to six digits, so expected texts can be as short as
// "0 0.75 0.25 0.25".
std::string Describe(const Rect& rect) {
    return fmt::format("{:g} {:g} {:g} {:g}", rect.position.x, rect.position.y, rect.size.x, rect.size.y);
}

}  // namespace

TEST(Picture, IsTheSameAfterItWaitedPacked) {
    engine::Picture picture;
    // Five rows can't be halved evenly, so the smaller picture has to deal with a row left over.
    picture.SetSize(64, 5);
    // A row takes 64 * 4 = 256 bytes. The run starts at byte 8 of row 1 and ends four bytes before
    // the end of row 2, so it crosses from one row into the next.
    std::fill_n(picture.Row(1) + 8, 500, uint8_t{200});
    picture.Row(4)[3] = 7;
    picture.MakeHalves();
    // Real copies, to compare with after the picture has been packed and unpacked.
    const std::vector<uint8_t> pixels = picture.pixels;
    const std::vector<uint8_t> half = picture.half->pixels;
    const size_t size = picture.MemoryUse();

    picture.Pack();
    EXPECT_LT(picture.MemoryUse(), size / 4);
    picture.Unpack();
    EXPECT_EQ(picture.pixels, pixels);
    EXPECT_EQ(picture.half->pixels, half);
}

TEST_F(PictureTest, FillAnAreaInTheirMode) {
    // At scale 2 the 80 x 40 pixels count as 40 x 20 units. The slices are measured in these
    // units: 10 on the left, 20 on the right and 5 each at the bottom and the top.
    Write("frame", 80, 40, engine::WHITE, R"({ "scale": 2, "slice": [10, 5, 20, 5] })");
    const auto frame = engine::Assets::Open<Texture>("frame");
    EXPECT_EQ(frame->Size(), Vec2(40, 20));

    const struct {
        PictureMode mode;
        Vec2 size;
        size_t quads;
        size_t quad;  // the one that is looked at
        // Left, bottom, width and height of where the quad lies.
        std::string area;
        // The part of the picture that the quad shows, as fractions counted from its top left
        // corner.
        std::string part;
    } cases[] = {
        {PictureMode::Simple, {100, 50}, 1, 0, "0 0 100 50", "0 0 1 1"},
        {PictureMode::Sliced, {100, 50}, 9, 0, "0 0 10 5", "0 0.75 0.25 0.25"},
        {PictureMode::Sliced, {100, 50}, 9, 4, "10 5 70 40", "0.25 0.25 0.25 0.5"},
        {PictureMode::Sliced, {15, 50}, 9, 5, "5 5 10 40", "0.5 0.25 0.5 0.5"},
        {PictureMode::Tiled, {100, 30}, 6, 1, "40 0 40 20", "0 0 1 1"},
        {PictureMode::Tiled, {100, 30}, 6, 5, "80 20 20 10", "0 0.5 0.5 0.5"},
    };
    // Sliced to 100 x 50, the middle is 100 - 10 - 20 = 70 wide and 50 - 5 - 5 = 40 high. At a
    // width of 15 the side borders, 30 together, don't fit and shrink by half to 5 and 10, which
    // leaves no width for the middle, though nine quads remain. Tiled over 100 x 30, three columns
    // and two rows are needed, and the last tile is cut to 20 x 10.
    for (const auto& [mode, size, quads, quad, area, part] : cases) {
        SCOPED_TRACE(NameOf(mode) + " " + area);
        DrawList list;
        AddPicture(list, frame.get(), engine::Matrix(1), {{0, 0}, size}, engine::AreaColors(engine::WHITE),
                   mode);
        ASSERT_EQ(list.Vertices().size(), quads * 4);
        // Corners go from the lower left over the upper left to the upper right and the lower
        // right. The texture counts from the top, so corner 1 has the smallest texture coordinates
        // and corner 3 the largest.
        const engine::Vertex* corners = &list.Vertices()[quad * 4];
        const Vec2 low(corners[0].position);
        EXPECT_EQ(Describe({low, Vec2(corners[2].position) - low}), area);
        EXPECT_EQ(Describe({corners[1].uv, corners[3].uv - corners[1].uv}), part);
    }
}

TEST_F(PictureTest, MissingOrWrongOnesAreTold) {
    std::ofstream(folder / "text.png") << "nothing";
    Write("whole", 8, 8, engine::WHITE);
    // One wrong byte: the width, and the length of the part after the header.
    for (const auto& [name, place] : {std::pair("huge", 17), {"endless", 33}}) {
        std::filesystem::copy(folder / "whole.png", folder / fmt::format("{}.png", name));
        // An fstream keeps the rest of the file, where an ofstream would empty it. The numbers in
        // a PNG have their highest byte first, so a 1 at byte 17 adds 65536 to the width, and one
        // at byte 33 adds 16777216 to the length.
        std::fstream(folder / fmt::format("{}.png", name)).seekp(place).put(1);
    }
    // The unchanged picture must open, or the failures below would say nothing about the wrong
    // bytes.
    EXPECT_NO_THROW(engine::Assets::Open<Texture>("whole"));
    for (const char* name : {"text", "huge", "endless", "missing"}) {
        EXPECT_THROW(engine::Assets::Open<Texture>(name), std::runtime_error) << name;
    }
}

namespace {

// An off-screen window with ten pixels for a world unit. The world's middle is the screen's.
struct ScreenTest : PictureTest {
    ScreenTest() {
        engine::Window::Open("test", {100, 60}, engine::Window::Kind::OffScreen);
        Camera& camera = MakeCamera();
        camera.isOrthographic = true;
        // Half the height of the view: 2 * 3 = 6 units on 60 pixels make ten pixels a unit.
        camera.orthographicSize = 3;
        // Opaque blue, which reads as "0000ff" wherever nothing covers it.
        camera.background = {0, 0, 1, 1};
    }
    // Runs before the destructor of PictureTest, so the window is closed before the folder is
    // deleted.
    ~ScreenTest() override { engine::Window::Close(); }

    /// Takes a picture and gives its colours at some pixels, from the upper left corner.
    std::vector<std::string> ColorsAt(std::initializer_list<glm::ivec2> pixels) const {
        // Saved into the content folder, so that it can be read back by its name alone.
        const std::string file = folder / "screen.png";
        // Callers need not draw a frame first, as saving shows the current state of the world.
        engine::Window::SavePicture(file);
        const auto screen = engine::Picture::Read("screen.png");
        std::vector<std::string> colors;
        for (const glm::ivec2 pixel : pixels) {
            const uint8_t* color = screen->Row(pixel.y) + 4 * pixel.x;
            colors.push_back(fmt::format("{:02x}{:02x}{:02x}", color[0], color[1], color[2]));
        }
        return colors;
    }
};

}  // namespace

TEST_F(ScreenTest, ShowsSpritesInTheirColors) {
    Write("red", 8, 8, {1, 0, 0, 0.5f});
    const auto addAt = [](float x) -> SpriteRenderer& {
        SpriteRenderer& square = MakeSquare("square");
        square.GetTransform().SetPosition({x, 0, 0});
        return square;
    };
    addAt(-4).sprite = engine::Assets::Open<Texture>("red");
    // The colour tints the square and its alpha lets the background through: half green over blue
    // is "00807f".
    addAt(-2).color = {0, 1, 0, 0.5f};
    // The fill is mixed into the square's own colour and leaves it opaque: half red and half white
    // is "ff7f7f", with no blue in it.
    addAt(0).fill = {1, 0, 0, 0.5f};
    SpriteRenderer& gradient = addAt(2);
    gradient.size = Vec2(1, 4);
    gradient.look.Set("_Color1", {1, 0, 0, 1});
    gradient.look.Set("_Color2", {0, 0, 0, 1});
    addAt(4);  // a plain one at the end of all that is tinted
    // A square at x has its middle at pixel 50 + 10 * x, so -4 is at 10 and 4 at 90. The gradient
    // is 40 pixels high, from row 10 to 49, and runs from red at the top to black. The middle of
    // row 11 is 1.5 pixels down, which leaves 1 - 1.5 / 40 = 0.9625 of 255, or f5. Row 48 mirrors
    // it with 0a.
    EXPECT_THAT(ColorsAt({{2, 2}, {10, 30}, {30, 30}, {50, 30}, {70, 11}, {70, 48}, {90, 30}}),
                ElementsAre("0000ff", "80007f", "00807f", "ff7f7f", "f50000", "0a0000", "ffffff"));
}

TEST_F(ScreenTest, ClipsAndAddsWhatIsDrawnLast) {
    // This list is laid out in pixels from the lower left corner, while ColorsAt counts rows from
    // the top. Row 50 is therefore in the light and row 10 is not.
    engine::Drawing::DrawnLast().Subscribe(engine::FOREVER, [](DrawList& list) {
        // The clips overlap from 20 to 30, and the light covers the lower half of the screen.
        list.PushClip({{10, 0, 0}, {10, 60, 0}, {30, 60, 0}, {30, 0, 0}});
        list.PushClip({{20, 0, 0}, {20, 60, 0}, {40, 60, 0}, {40, 0, 0}});
        const auto addLight = [&] {
            WriteQuad(list.AddQuads(nullptr, 1, engine::Blend::Add), engine::Matrix(1), {{0, 0}, {100, 30}},
                      engine::WHOLE_TEXTURE, engine::AreaColors({0.4f, 0, 0, 1}));
        };
        addLight();
        list.PopClip();
        addLight();
        list.PopClip();
    });
    // One light adds 0.4 * 255 = 102 to the red, 66 in hex, and two add cc. At 15 only the second
    // light arrives, drawn after the inner clip was taken off, and at 25 both do. At 35 nothing
    // arrives, although the inner clip reaches there, because it only counts inside the outer one.
    EXPECT_THAT(ColorsAt({{5, 50}, {15, 50}, {25, 50}, {25, 10}, {35, 50}}),
                ElementsAre("0000ff", "6600ff", "cc00ff", "0000ff", "0000ff"));
}

TEST_F(ScreenTest, ShowsWhatCodeWroteOnATexture) {
    const auto texture = Texture::Create(2, 2);
    MakeSquare("page").sprite = texture;
    // A new texture is transparent, so the background shows. It is drawn once before the writes,
    // which must then change a texture that is already in use.
    EXPECT_THAT(ColorsAt({{47, 27}, {52, 32}}), ElementsAre("0000ff", "0000ff"));
    const uint8_t opaque = 255;
    const uint8_t green[] = {0, 255, 0, 255};
    // With one byte a pixel only the alpha is given, and the colour comes out white.
    texture->Write(0, 0, 1, 1, &opaque, Texture::Pixels::Alpha);
    texture->Write(1, 1, 1, 1, green, Texture::Pixels::Rgba);
    // The square covers pixels 45 to 54 across and 25 to 34 down, five for each pixel of the
    // texture. The upper right one was never written and stays transparent.
    EXPECT_THAT(ColorsAt({{45, 25}, {54, 34}, {54, 25}}), ElementsAre("ffffff", "00ff00", "0000ff"));
}

TEST_F(ScreenTest, TurnsTheMouseIntoAFinger) {
    SDL_Event event{};
    event.type = SDL_MOUSEBUTTONDOWN;
    event.button.state = SDL_PRESSED;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = 20;
    event.button.y = 10;
    SDL_PushEvent(&event);
    // Pushing only puts the event into SDL's queue. It has to be read from there before the frame
    // begins that should show the touch.
    engine::Window::ReadEvents();
    engine::Touches::BeginFrame();
    ASSERT_EQ(engine::Touches::All().size(), 1u);
    const engine::Touch touch = engine::Touches::All()[0];
    EXPECT_EQ(touch.finger, 0);
    // The middle of the pixel counts, and y is turned to grow upwards: 20 + 0.5 across and 60 - 10
    // - 0.5 = 49.5 up.
    EXPECT_EQ(touch.position, Vec2(20.5f, 49.5f));
}

TEST_F(ScreenTest, TakesLettersOnlyWhileTheyAreWanted) {
    std::string typed;
    engine::Keyboard::Typed().Subscribe(engine::FOREVER,
                                        [&](const std::string& letters) { typed += letters; });
    engine::Keyboard::Pressed().Subscribe(engine::FOREVER, [&](engine::Key) { typed += "!"; });
    // Both rounds send the same letter and key, but only those of the first may be heard.
    for (const bool isWanted : {true, false}) {
        engine::Keyboard::SetWanted(isWanted);
        SDL_Event letters{};
        letters.type = SDL_TEXTINPUT;
        std::strcpy(letters.text.text, "ö");
        SDL_Event key{};
        key.type = SDL_KEYDOWN;
        key.key.keysym.sym = SDLK_RETURN;
        SDL_PushEvent(&letters);
        SDL_PushEvent(&key);
        engine::Window::ReadEvents();
        // SDL's own text input has to go on and off along with the wish.
        EXPECT_EQ(SDL_IsTextInputActive() == SDL_TRUE, isWanted);
    }
    EXPECT_EQ(typed, "ö!");
}

TEST_F(ScreenTest, TakesPicturesThatGrowOutOfNothingBitByBit) {
    // Draws a frame while the square has no size and only then lets it grow, so the picture is
    // suddenly needed without having been shown before.
    const auto growAfterAFrame = [this](const std::string& name, Color color) {
        Write(name, 1500, 1500, color);
        SpriteRenderer& window = MakeSquare(name);
        window.sprite = engine::Assets::Open<Texture>(name);
        window.GetTransform().SetScale(0);
        engine::Drawing::DrawFrame();
        window.GetTransform().SetScale(1);
    };
    growAfterAFrame("window", {1, 0, 0, 1});
    const int before = engine::Painter::DrawCalls();
    int frames = 0;
    // A further draw call means that the picture has appeared. The bound of 100 turns endless
    // waiting into a failed test.
    for (; engine::Painter::DrawCalls() == before && frames < 100; ++frames) {
        // Waiting here keeps the speed of the background work out of the count of frames.
        engine::Workers::WaitForAll();
        engine::Time::Advance(0);
        engine::Drawing::DrawFrame();
    }
    // One frame would mean that the large picture was taken all at once, and 100 that it never
    // came.
    EXPECT_THAT(frames, testing::AllOf(testing::Gt(1), testing::Lt(100)));

    // A saved picture can't wait for later frames: the square must be there in the very first one.
    // Green tells it from the red square in the same place.
    growAfterAFrame("photographed", {0, 1, 0, 1});
    EXPECT_THAT(ColorsAt({{50, 30}}), ElementsAre("00ff00"));
}

TEST_F(ScreenTest, TakesNewPicturesBeforeOthersThatChangeTheirSize) {
    const auto make = [this](const std::string& name) -> SpriteRenderer& {
        Write(name, 1500, 1500, {1, 0, 0, 1});
        SpriteRenderer& square = MakeSquare(name);
        square.sprite = engine::Assets::Open<Texture>(name);
        return square;
    };
    Texture::ShowSmall({"toys"});
    const Texture& toys = *make("toys").sprite;
    engine::Drawing::DrawFrame();
    const size_t small = toys.MemoryUse();
    // From here on the toys are due to return to full size, while the window's picture is new.
    Texture::ShowSmall({});
    SpriteRenderer& window = make("window");
    // At frame 0 the window has no size, so it comes into view only at frame 1, after the toys
    // have had a frame's start.
    for (int frame = 0; frame < 100 && toys.MemoryUse() == small; ++frame) {
        window.GetTransform().SetScale(static_cast<float>(frame));
        engine::Drawing::DrawFrame();
        engine::Workers::WaitForAll();
        engine::Time::Advance(0);
    }
    // Both pictures measure 1500 x 1500, so equal memory means that the window's picture was
    // complete by the time the toys had changed.
    EXPECT_EQ(window.sprite->MemoryUse(), toys.MemoryUse());
}

TEST_F(ScreenTest, KeepsHalfOfWhatIsShownSmallForAsLongAsThatIsSo) {
    Write("toys", 64, 64, {1, 0, 0, 1});
    Write("pets", 64, 64, {1, 0, 0, 1});
    // Part of a name is enough: "toy" takes in "toys" and leaves out "pets".
    Texture::ShowSmall({"toy"});
    const auto toys = engine::Assets::Open<Texture>("toys");
    const auto pets = engine::Assets::Open<Texture>("pets");
    MakeSquare("toys").sprite = toys;
    MakeSquare("pets").sprite = pets;
    const auto draw = [&] {
        // Checked in each frame, since the picture must stay on the screen while its size in
        // memory changes.
        EXPECT_THAT(ColorsAt({{50, 30}}), ElementsAre("ff0000"));
        engine::Workers::WaitForAll();
        engine::Time::Advance(0);
    };
    draw();
    EXPECT_EQ(toys->Size(), pets->Size());
    // Half the width and half the height make a quarter of the memory, while Size, which layouts
    // go by, stays the same.
    EXPECT_EQ(toys->MemoryUse(), pets->MemoryUse() / 4);
    Texture::ShowSmall({});
    // The change is given two frames, with the background work finished in between.
    draw();
    draw();
    EXPECT_EQ(toys->MemoryUse(), pets->MemoryUse());
    Texture::ShowSmall({"pet"});
    draw();
    draw();
    EXPECT_EQ(pets->MemoryUse(), toys->MemoryUse() / 4);
    // The list belongs to no single texture, so it is emptied rather than left to the tests that
    // follow.
    Texture::ShowSmall({});
}
