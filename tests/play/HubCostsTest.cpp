#include <fmt/format.h>

#include <algorithm>
#include <numeric>
#include <ranges>

#include "engine/base/Time.h"
#include "engine/content/Assets.h"
#include "engine/content/FieldReader.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/DrawingOrder.h"
#include "engine/draw/Painter.h"
#include "engine/interface/Canvas.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "tests/Folder.h"
#include "tests/bench/Allocations.h"
#include "tests/content/ToyAreas.h"
#include "tests/play/HubPlay.h"

/// What the fullest hub may cost, as far as that can be counted without a clock: calls of the graphics chip,
/// pictures in memory, and requests for memory while nothing new happens.
namespace {

using engine::Renderer;
using Enums::CharType;
using Enums::HubAreaType;
using Enums::ToyType;
using tests::HubPlay;

struct HubCostsTest : testing::TestWithParam<HubAreaType> {
    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play{folder, 1, {2400, 1080}};

    HubCostsTest() {
        play.driver.OpenWindow();
        SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
        AddDressedPets(saved);
        for (const engine::Json& toy : tests::ToyDataOf(GetParam())) {
            const auto type = engine::EnumFromName<ToyType>(toy.at("type").get<std::string>());
            saved.HubData(GetParam()).toys.UnlockToy(type.value());
        }
        for (int i = 0; i < 5; ++i) {
            saved.HubData(GetParam()).spots.AddCapsuleSpot(Enums::CapsuleSpotState::Empty);
        }
        saved.DecorationsData(GetParam()).SetUnpackedGiftboxId(4);
        play.Enter(GetParam());
        play.driver.Run(3);
        for (HubArea::CharControllerBase* pet : HubPlay::Pets()) {  // toys in use come on top
            pet->TryClearIntentions();
            tests::FindInScene<HubArea::Toys::ToysManager>().EndToyInteraction(*pet, false);
        }
        play.driver.Run(2);
    }
    ~HubCostsTest() override {
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static void AddDressedPets(SavedData::SavedDataManager& saved) {
        SavedData::CharsSavedDataManagerBase& pets = saved.CharsData(GetParam());
        SavedData::DressUpDataManagerBase& outfits = saved.DressUpData(GetParam());
        for (int i = 0; i < 45; ++i) {
            const Enums::PombitType kind = pets.AreaPombits()[static_cast<size_t>(i) % 5];
            const CharType form = i < 25 ? CharType::Adult : CharType::Blob;
            form == CharType::Adult ? pets.AddAdult(kind) : pets.AddBlob(kind);
            outfits.SaveOutfit(form, outfits.AddNewClothSet(kind, form),
                               {{Enums::ClothType::HatBeanie, "beanie_stripes"},
                                {Enums::ClothType::Shirt, "shirt_star"},
                                {Enums::ClothType::Shoes, "shoes_rainboots"}});
        }
    }

    static int CountDrawCalls() {
        engine::Drawing::DrawFrame();  // brings what is new to the chip
        const int before = engine::Painter::DrawCalls();
        engine::Drawing::DrawFrame();
        return engine::Painter::DrawCalls() - before;
    }

    /// Their bytes and paths, the largest first.
    static std::vector<std::pair<size_t, std::string>> PicturesInMemory() {
        std::vector<std::pair<size_t, std::string>> pictures;
        for (const auto& asset : engine::Assets::AllHeld()) {
            if (std::dynamic_pointer_cast<engine::Texture>(asset) && asset->MemoryUse() > 0) {
                pictures.emplace_back(asset->MemoryUse(), asset->Path());
            }
        }
        std::ranges::sort(pictures, std::greater());
        return pictures;
    }

    static std::string Describe(const std::vector<std::pair<size_t, std::string>>& pictures) {
        constexpr size_t SHOWN = 15;
        std::string text;
        for (const auto& [size, path] : pictures | std::views::take(SHOWN)) {
            text += fmt::format("\n{:7.1f} {}", static_cast<double>(size) / (1 << 20), path);
        }
        return text;
    }

    static std::vector<Renderer*> FindAllButPets() {
        std::vector<Renderer*> found;
        engine::DrawingOrder::Instance().ForEachRunning([&](Renderer& each) {
            if (!each.Owner().GetInParents<HubArea::CharControllerBase>()) {
                found.push_back(&each);
            }
        });
        return found;
    }
};

}  // namespace

TEST_P(HubCostsTest, StayLow) {
    for (const float x : {-19.0f, -10.0f, 0.0f, 10.0f, 19.0f}) {
        engine::Transform& camera = engine::Camera::Main()->GetTransform();
        camera.SetPosition({x, camera.Position().y, camera.Position().z});
        const int all = CountDrawCalls();
        const std::vector<Renderer*> others = FindAllButPets();
        std::ranges::for_each(others, [](Renderer* each) { each->SetEnabled(false); });
        const int petsAlone = CountDrawCalls();
        std::ranges::for_each(others, [](Renderer* each) { each->SetEnabled(true); });
        EXPECT_LE(all - petsAlone, 60) << "draw calls for all but the pets, with the camera at x " << x;
    }

    for (HubArea::CharControllerBase* pet : HubPlay::Pets()) {  // sooner or later they play with them
        pet->Animator().SpineRenderer().GetSkeleton().Show("prop1", "balloons");
    }
    engine::Drawing::DrawFrame();
    const auto pictures = PicturesInMemory();
    const size_t all = std::accumulate(pictures.begin(), pictures.end(), size_t{0},
                                       [](size_t sum, const auto& each) { return sum + each.first; });
    EXPECT_LE(all >> 20, 136) << "MB of pictures. Draw what is new at a smaller scale, or make room with a "
                              << "\"scale\" in drawings of the background (docs/art.md). The largest:"
                              << Describe(pictures);

    // Only news asks for memory: a pet makes up its mind, a sound begins, a clock shows another second.
    int framesThatAsk = 0;
    for (int i = 0; i < 600; ++i) {
        const long before = Allocations();
        play.driver.Run(engine::Time::STEP);
        engine::Drawing::DrawFrame();
        framesThatAsk += Allocations() > before;
    }
    EXPECT_LE(framesThatAsk, 100);
}

INSTANTIATE_TEST_SUITE_P(InEachArea, HubCostsTest,
                         testing::Values(HubAreaType::Home, HubAreaType::Yard, HubAreaType::Beach,
                                         HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });
