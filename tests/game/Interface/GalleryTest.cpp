#include "engine/app/Window.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Shared/Interface/Battery/Battery.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/Hints/HintUI.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "game/Shared/Interface/Popups/AdPopupBase.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Object;
using engine::Vec2;
using Enums::HubAreaType;
using Enums::PombitType;

namespace {

/// Shows every shared element at once, on a tablet, a computer and a long phone. The pictures lie in the
/// folder "gallery" beside the test program.
class Gallery : public tests::InterfaceStage, public testing::WithParamInterface<Vec2> {
protected:
    Gallery() { engine::Window::Open("gallery", GetParam(), engine::Window::Kind::OffScreen); }
    ~Gallery() override { engine::Window::Close(); }

    static void SavePicture(const std::string& name) {
        const Vec2 size = engine::Screen::Size();
        std::filesystem::create_directories("gallery");
        engine::Window::SavePicture(fmt::format("gallery/{}_{}x{}.png", name, size.x, size.y));
    }

    static Object& Write(Object& button, const std::string& text) {
        button.FindChild("label")->Get<engine::Text>()->SetText(text);
        return button;
    }
    static Object& Draw(Object& button, const std::string& sign) {
        button.FindChild("sign")->Get<engine::Image>()->sprite =
            engine::Assets::Open<engine::Texture>("pictures/ui/" + sign);
        return button;
    }
};

INSTANTIATE_TEST_SUITE_P(Screens, Gallery,
                         testing::Values(Vec2(1024, 768), Vec2(1280, 720), Vec2(2400, 1080)));

}  // namespace

TEST_P(Gallery, ShowsEverything) {
    auto& saved = SavedData::SavedDataManager::Instance();
    saved.HubData().SetEnergy(3.4f);
    saved.CharsData(HubAreaType::Home).AddAdult(PombitType::Momo);
    saved.CharsData(HubAreaType::Home).AddAdult(PombitType::Bibi);
    saved.CharsData(HubAreaType::Home).AddBlob(PombitType::Lulu);

    Object& back = Object::Create("back", canvas, std::make_unique<engine::RectTransform>());
    back.Add<engine::Image>().sprite = engine::Assets::Open<engine::Texture>("pictures/title/background");
    engine::RectOf(back).SetSize({3600, 1536});

    Write(Place("GreenButton", {-760, 420}), "Play");
    Write(Place("YellowButton", {-310, 420}), "Get it!");
    Write(Place("CoralButton", {-760, 240}), "No");
    Write(Place("BlueButton", {-310, 240}), "Settings");
    Write(Place("SandButton", {-760, 60}), "Later");
    Draw(Place("GreenRoundButton", {-900, -130}), "sign_tick");
    Draw(Place("YellowRoundButton", {-730, -130}), "sign_star");
    Draw(Place("CoralRoundButton", {-560, -130}), "sign_close");
    Draw(Place("BlueRoundButton", {-390, -130}), "sign_home");
    Draw(Place("SandRoundButton", {-220, -130}), "sign_question");

    engine::RectOf(Place("CurrencyBar")).SetAnchoredPosition({-230, -84});
    Object& materials = Place("CurrencyBar", {-600, -84});
    materials.FindChild("icon")->Get<engine::Image>()->sprite =
        engine::Assets::Open<engine::Texture>("pictures/ui/crystal");
    materials.Get<Shared::CurrencyBar>()->SetAmount(2500);

    Place("Battery", {-80, -330}).Get<Shared::Battery>()->Init(10);

    const Shared::MergeProgressDataManager progress(SavedData::AreaPombits(HubAreaType::Home),
                                                    HubAreaType::Home);
    auto& bar = *Place("MergeProgressBar").Get<Shared::MergeProgressBar>();
    bar.Init(progress, engine::Assets::Open<engine::Texture>("pictures/areas/yard"));
    bar.TryUpdateMilestones(true);
    bar.Show(0);

    Object& popup = Place("AdPopup", {520, 60});
    popup.Get<Shared::AdPopupBase>()->SetTitleText("Get 5");
    popup.Get<Shared::PopupBase>()->Open();

    Place("Hint").Get<Shared::HintUI>()->Show(engine::RectOf(*canvas->FindChild("button")));
    tests::RunSeconds(3);
    SavePicture("elements");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_P(Gallery, ShowsTheCollection) {
    auto& saved = SavedData::SavedDataManager::Instance();
    for (const PombitType type : {PombitType::Momo, PombitType::Bibi, PombitType::Lulu, PombitType::Koko}) {
        saved.CharsData(HubAreaType::Home).AddAdult(type);
    }
    saved.CharsData(HubAreaType::Yard).AddAdult(PombitType::Mossi);
    const auto characters = MakeCharacters();

    Object& frame = Object::Create("collection", canvas, std::make_unique<engine::RectTransform>());
    engine::RectOf(frame).SetSize({1640, 1180});
    Object& window = Place("Window", {0, 0}, &frame);
    window.FindChild("ribbon/title")->Get<engine::Text>()->SetText("My pets");
    Object& inside = Object::Create("inside", &window, std::make_unique<engine::RectTransform>());
    engine::RectOf(inside).SetSize({1460, 920});
    engine::RectOf(inside).SetAnchoredY(-30);
    auto& page = *Place("FullCollection", {0, 0}, &inside).Get<Shared::FullProgressionContext>();
    page.Init(*characters, {});
    page.ScaleOutGridElements();
    tests::RunSeconds(2);
    SavePicture("collection");
    EXPECT_EQ(engine::LoggedErrors(), 0);
}
