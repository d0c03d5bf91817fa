/*
 * Renders the shared interface elements, the collection page and the particle effects off screen
 * and saves them as pictures, once for each of three window sizes. A test fills the saved game
 * first, shows a JSON layout as a template on the canvas, sets up the parts it finds by path, lets
 * time run and saves the picture. Nothing compares the pictures; apart from crashes, a test fails
 * only when errors were logged, so the look itself has to be judged by eye.
 */
#include "engine/app/Window.h"
#include "engine/effects/ParticleSystem.h"
#include "game/Effects/FXEntryData.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Shared/Interface/Battery/Battery.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/Hints/HintUI.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "game/Shared/Interface/Popups/AdPopupBase.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Object;
using engine::Texture;
using engine::Vec2;
using engine::Assets::Open;
using Enums::HubAreaType;
using Enums::PombitType;

namespace {

// The names of the children are the paths that Find takes. A key under "replace" goes from a child
// through its component to one field, so "label/Text.text" sets the words on a button without
// changing its template.
constexpr const char* ELEMENTS = R"({
  "name": "gallery", "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [0, 0] },
  "children": [
    { "name": "back", "rect": { "size": [3600, 1536] }, "Image": { "sprite": "pictures/title/background" } },
    { "name": "title", "rect": { "position": [-540, -180], "size": [900, 160] },
      "Text": { "text": "Hello, little friend!", "font": "fonts/CherryBomb-Regular", "size": 90, "color": "#fff8ec", "outlineWidth": 8, "outlineColor": "#e08e1b" },
      "Utils.TextOnACircle": { "radius": 800, "arcDegrees": 60 } },
    { "name": "play", "template": "templates/ui/GreenButton", "rect": { "position": [-760, 380] }, "replace": { "label/Text.text": "Play" } },
    { "name": "get", "template": "templates/ui/YellowButton", "rect": { "position": [-310, 380] }, "replace": { "label/Text.text": "Get it!" } },
    { "name": "tick", "template": "templates/ui/GreenRoundButton", "rect": { "position": [-900, -130] }, "replace": { "sign/Image.sprite": "pictures/ui/sign_tick" } },
    { "name": "cross", "template": "templates/ui/CoralRoundButton", "rect": { "position": [-560, -130] }, "replace": { "sign/Image.sprite": "pictures/ui/sign_close" } },
    { "name": "home", "template": "templates/ui/BlueRoundButton", "rect": { "position": [-390, -130] }, "replace": { "sign/Image.sprite": "pictures/ui/sign_home" } },
    { "name": "what", "template": "templates/ui/SandRoundButton", "rect": { "position": [-220, -130] } },
    { "name": "gift", "template": "templates/ui/ItemGraphic", "rect": { "position": [-940, -340] } },
    { "name": "egg", "template": "templates/ui/ItemGraphic", "rect": { "position": [-785, -340] } },
    { "name": "coins", "template": "templates/ui/CurrencyBar", "replace": { "amount/Text.text": "250" } },
    { "name": "materials", "template": "templates/ui/CurrencyBar", "rect": { "position": [-600, -84] },
      "replace": { "icon/Image.sprite": "pictures/ui/crystal" } },
    { "name": "battery", "template": "templates/ui/Battery", "rect": { "position": [-60, -340] } },
    { "name": "mergeBar", "template": "templates/ui/MergeProgressBar",
      "Shared.MergeProgressBar": { "milestonePrefab": "templates/map/Milestone" } },
    { "name": "energyAd", "template": "templates/ui/AdPopup", "rect": { "position": [520, 60] } },
    { "name": "hint", "template": "templates/ui/Hint" }
  ]
})";

// The page sits inside a child that is added to the window template, hence its path
// "window/inside/page".
constexpr const char* COLLECTION = R"({
  "name": "collection", "rect": { "size": [1640, 1180] },
  "children": [
    { "name": "window", "template": "templates/ui/Window", "replace": { "ribbon/title/Text.text": "My pets" }, "children": [
      { "name": "inside", "rect": { "position": [0, -30], "size": [1460, 920] }, "children": [
        { "name": "page", "template": "templates/ui/FullCollection" }
      ] }
    ] }
  ]
})";

/// Shows every shared element at once, on a tablet, a computer and a long phone. The pictures lie in the
/// folder "gallery" beside the test program.
class Gallery : public tests::InterfaceStage, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    Gallery() {
        // The base constructor has already set a screen of 2048 by 1536; the window opened here
        // takes the size of the test's parameter instead.
        engine::Window::Open("gallery", Vec2(GetParam().first, GetParam().second),
                             engine::Window::Kind::OffScreen);
    }
    // Runs before the destructors of the base classes, so the window closes while the stage still
    // stands.
    ~Gallery() override { engine::Window::Close(); }

    // Has to come before Find, which searches below the copy made here. The file's name without
    // its ending is the name under which the template is opened.
    void Show(const char* json) {
        Write(content / "Gallery.template.json", json);
        shown = &Open<engine::Template>("Gallery")->Copy(canvas);
    }

    // The path starts below the shown root and must lead to a child that has a T, since the result
    // is a reference and cannot say that nothing was found.
    template <class T>
    T& Find(const std::string& path) const {
        return *shown->FindChild(path)->Get<T>();
    }

    static void SavePicture(const std::string& name) {
        const Vec2 size = engine::Screen::Size();
        // Does nothing if the folder is there already, so each picture can call it.
        std::filesystem::create_directories("gallery");
        // The size in the name keeps the runs for the three screens from overwriting each other's
        // pictures.
        engine::Window::SavePicture(fmt::format("gallery/{}_{}x{}.png", name, size.x, size.y));
    }

    Object* shown = nullptr;
};

INSTANTIATE_TEST_SUITE_P(Screens, Gallery,
                         testing::Values(std::pair(1024, 768), std::pair(1280, 720), std::pair(2400, 1080)),
                         [](const auto& size) {
                             // Gives names such as 1024x768. GoogleTest takes only letters, digits
                             // and underscores here and needs each name to be unique.
                             return fmt::format("{}x{}", size.param.first, size.param.second);
                         });

}  // namespace

TEST_P(Gallery, ShowsEverything) {
    // The pets are saved before the progress manager is built from them: two adults and one blob,
    // so that the merge bar has different forms to show.
    Saved().HubData().energy.SetEnergy(3.4f);
    Saved().CharsData(HubAreaType::Home).AddAdult(PombitType::Momo);
    Saved().CharsData(HubAreaType::Home).AddAdult(PombitType::Bibi);
    Saved().CharsData(HubAreaType::Home).AddBlob(PombitType::Lulu);
    const Shared::MergeProgressDataManager progress(SavedData::AreaPombits(HubAreaType::Home),
                                                    HubAreaType::Home);

    Show(ELEMENTS);
    // The two graphics cover both sources of a picture: the gift has a texture and no skeleton,
    // the egg a skeleton and no texture.
    Find<Shared::ItemGraphic>("gift").SetGraphic({Open<Texture>("pictures/ui/gift"), true, nullptr, ""});
    const auto capsule = Open<engine::SkeletonData>("bundles/skeleton_animations/capsule");
    Find<Shared::ItemGraphic>("egg").SetGraphic({nullptr, false, capsule, "Yard/Berri"});
    Find<Shared::CurrencyBar>("materials").SetAmount(2500);
    Find<Shared::Battery>("battery").Init(10);
    auto& mergeBar = Find<Shared::MergeProgressBar>("mergeBar");
    mergeBar.Init(progress, Open<Texture>("pictures/areas/yard"));
    mergeBar.TryUpdateMilestones(true);
    mergeBar.Show(0);
    Find<Shared::AdPopupBase>("energyAd").SetTitleText("Get 5");
    Find<Shared::AdPopupBase>("energyAd").Open();
    Find<Shared::HintUI>("hint").Show(Find<engine::RectTransform>("play"));
    // Long enough for the popup, the hint and the bar to have settled, as the first picture is
    // meant to show them at rest.
    tests::RunSeconds(3);
    SavePicture("elements");

    // The message has its own template, which is copied without a parent and so does not hang
    // below the canvas.
    Open<engine::Template>("templates/GlobalMessage")->Copy();
    Utils::GlobalMessage::Show(Utils::GlobalMessageType::AdUnavailable);
    Find<Shared::AdPopupBase>("energyAd").Close();
    // The popup gets time to close before the short animations start, so that it does not cover
    // them in the second picture.
    tests::RunSeconds(0.6f);
    Find<Shared::Battery>("battery").AddEnergyAmount(4);
    Find<Shared::CurrencyBar>("materials").PlayNotEnoughAnimation();
    mergeBar.PlayLockHintAnimation();
    Press(*shown->FindChild("play"));
    // Short on purpose: the picture catches the pressed button, the shaken bar and the other
    // animations in mid-movement.
    tests::RunSeconds(0.18f);
    SavePicture("moments");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_P(Gallery, ShowsTheCollection) {
    for (const PombitType type : {PombitType::Momo, PombitType::Bibi, PombitType::Lulu}) {
        Saved().CharsData(HubAreaType::Home).AddAdult(type);
    }
    Saved().CharsData(HubAreaType::Yard).AddAdult(PombitType::Mossi);
    // Kept in a variable so that the data stays loaded while the page uses it.
    const auto characters = Characters();

    Show(COLLECTION);
    auto& page = Find<Shared::FullProgressionContext>("window/inside/page");
    page.Init(*characters, {});
    page.ScaleOutGridElements();
    tests::RunSeconds(2);
    SavePicture("collection");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_P(Gallery, ShowsEveryEffect) {
    constexpr int COLUMNS = 8;
    // Columns run from -11.4 to -11.4 + 7 * 3.25 = 11.35, so the grid lies evenly about the
    // middle. The negative height of a cell makes the rows go downwards.
    constexpr Vec2 FIRST{-11.4f, 7.6f};
    constexpr Vec2 CELL{3.25f, -3.8f};
    engine::Camera& camera = *engine::Camera::All().front();
    camera.orthographicSize = 10;
    camera.background = {0.5f, 0.75f, 0.85f, 1};
    int count = 0;
    for (const auto& effect : engine::EnumMembers<Effects::EffectType>()) {
        // Each member of the enum needs a data file of exactly its name, so a new effect without
        // one shows up here.
        const auto data = Open<Effects::FXEntryData>("data/effects/" + std::string(effect.name));
        // The effect with count 9 gets column 1 and row 1, which is the place (-8.15, 3.8).
        const Vec2 place = FIRST + CELL * Vec2(count % COLUMNS, count / COLUMNS);
        data->EffectTemplate()->CopyTo<engine::ParticleSystem>(engine::Vec3(place, 0)).Play();
        ++count;
    }
    tests::RunSeconds(0.25f);
    SavePicture("effects");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}
