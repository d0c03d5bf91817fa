/*
 * Times pets that wear clothes, and checks on the way that they share their pictures. MakePets
 * gives each pet a skin put together at random by MakeOutfit. ShowDressedPets then times moving
 * and listing 200 of them and reports an error when a picture is in memory twice, while DrawPets
 * times whole drawn frames with 45 and reports an error when a frame takes more than one draw
 * call.
 */
#include <benchmark/benchmark.h>

#include <set>

#include "engine/app/Window.h"
#include "engine/base/Time.h"
#include "engine/content/Types.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/skeleton/Skeletons.h"
#include "game/Enums/ClothType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/SkinManagement/Types.h"
#include "game/Utils/CollectionExtensions.h"

/// What a frame costs with so many pets, each in an outfit of its own.
namespace {

using namespace SkinManagement;
using engine::SkeletonRenderer;

// Undressed, the skin is that of a random pet of the home alone. Dressed, it gets one random item
// for each of the eight types, so the offer has to hold at least one of each.
SkinPtr MakeOutfit(DressUpSkinsManager& skins, const ClothesDataContainer& offer, bool isDressed) {
    auto skin = std::make_shared<engine::Skin>("outfit");
    skin->Add(*skins.GetDefaultSkin(Utils::GetRandomItem(SavedData::AreaPombits(HubAreaType::Home))));
    if (!isDressed) {
        return skin;
    }
    for (const ClothType type : {ClothType::HatCap, ClothType::Glasses, ClothType::Shirt, ClothType::Jacket,
                                 ClothType::Skirt, ClothType::Shoes, ClothType::Bag, ClothType::Scarf}) {
        skins.AddItem(*skin,
                      *Utils::GetRandomItem(offer.GetClothesDataOfType(type, ClothDataFilterType::All)));
    }
    return skin;
}

std::vector<SkeletonRenderer*> MakePets(engine::Object& top, int count, bool areDressed = true) {
    // Opening the offer below needs these types; the check keeps a second call, or one after a
    // scene, from registering them again.
    if (!engine::Types::FindData("SkinManagement.ClothData")) {  // no scene has run before
        SkinManagement::RegisterTypes();
    }
    const auto offer =
        engine::Assets::Open<ClothesDataContainer>("bundles/dress_up_items_data/HomeClothesDataContainer");
    std::vector<SkeletonRenderer*> pets;
    for (int i = 0; i < count; ++i) {
        // Of 45 pets, the 22 with odd numbers are adults and the 23 others blobs.
        DressUpSkinsManager& skins = DressUpSkinsManager::Of(i % 2 ? CharType::Adult : CharType::Blob);
        auto& pet = engine::Object::Create("pet", &top).Add<SkeletonRenderer>();
        pet.SetData(skins.TextureLoader().Skeleton());
        skins.TextureLoader().UsePage("pages/pets_Home");
        const SkinPtr outfit = MakeOutfit(skins, *offer, areDressed);
        skins.TextureLoader().LoadSkins({outfit});
        pet.GetSkeleton().SetSkin(outfit);
        pet.Play("Idle", true);
        pets.push_back(&pet);
    }
    return pets;
}

/// All pictures that the pets are drawn with; none when one of them is in memory twice.
std::set<const engine::Texture*> FindPictures(const std::vector<SkeletonRenderer*>& pets) {
    std::set<const engine::Texture*> pictures;
    std::set<std::string> paths;
    for (const SkeletonRenderer* pet : pets) {
        pet->VisitShown([&](int, const engine::Attachment&, const auto& material) {
            pictures.insert(material->texture.get());
            paths.insert(material->texture->Path());
        });
    }
    // Textures are told apart by address and paths by text: a file loaded twice gives, say, 3
    // pictures but 2 paths, and the empty set reports it.
    return pictures.size() == paths.size() ? pictures : std::set<const engine::Texture*>();
}

void ShowDressedPets(benchmark::State& state) {
    engine::Object& top = engine::Object::Create("top");
    const auto pets = MakePets(top, static_cast<int>(state.range(0)));
    engine::Skeletons::Update();
    const auto pictures = FindPictures(pets);
    const engine::Camera camera;
    engine::DrawList list;
    for (auto _ : state) {
        engine::Time::Advance(engine::Time::STEP);
        engine::Skeletons::Update();
        list.Clear();
        for (SkeletonRenderer* pet : pets) {
            pet->Draw(list, camera);
        }
    }
    // The second search comes after the timed frames and compares addresses, so it also finds a
    // picture that was loaded anew in the meantime.
    if (pictures.empty() || FindPictures(pets) != pictures) {
        state.SkipWithError("a picture was loaded twice");
    }
    state.counters["pictures"] = static_cast<double>(pictures.size());
    top.DestroyNow();
    engine::World::Instance().RemoveDestroyed();
}
BENCHMARK(ShowDressedPets)->Arg(200)->Unit(benchmark::kMicrosecond);

/// What drawing a full area costs this thread. Dressed pets may take three times as long as undressed ones,
/// and the chip is called once for all.
void DrawPets(benchmark::State& state) {
    constexpr int PETS = 45;
    constexpr int ROW = 9;
    // A window may still be open from the run before, as none is closed here.
    if (!engine::Painter::IsOpen()) {
        engine::Window::Open("Bench", {1280, 720}, engine::Window::Kind::OffScreen);
    }
    engine::Object& top = engine::Object::Create("top");
    auto& camera = engine::Object::Create("camera", &top).Add<engine::Camera>();
    camera.isOrthographic = true;
    camera.orthographicSize = 8;
    camera.GetTransform().SetPosition({0, 0, -10});
    const auto pets = MakePets(top, PETS, state.range(0) != 0);
    for (int i = 0; i < PETS; ++i) {
        SkeletonRenderer& pet = *pets[static_cast<size_t>(i)];
        // Five rows of nine: pet 13 stands in column 4 and row 1, at x = 0, y = -6 and z = 0.13.
        // No two share a depth.
        pet.GetTransform().SetPosition({(i % ROW - 4) * 2.5f, (i / ROW - 3) * 3, i * 0.01f});
    }
    engine::Skeletons::Update();
    // One frame goes ahead untimed, so that what happens only at the first drawing counts neither
    // as time nor as a call.
    engine::Drawing::DrawFrame();
    const int before = engine::Painter::DrawCalls();
    for (auto _ : state) {
        engine::Drawing::DrawFrame();
    }
    // DrawCalls is a running total: 200 more after 100 frames are 2 a frame, one too many.
    const int calls = (engine::Painter::DrawCalls() - before) / static_cast<int>(state.iterations());
    if (calls > 1) {
        state.SkipWithError("too many calls of the graphics chip");
    }
    state.counters["calls"] = calls;
    top.DestroyNow();
    engine::World::Instance().RemoveDestroyed();
}
BENCHMARK(DrawPets)->ArgName("dressed")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
