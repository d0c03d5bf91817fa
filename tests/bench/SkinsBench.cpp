#include <benchmark/benchmark.h>

#include <set>

#include "engine/base/Time.h"
#include "engine/draw/Camera.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/skeleton/Skeletons.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/SkinManagement/Types.h"
#include "game/Utils/CollectionExtensions.h"

/// What a frame costs with so many pets, each in an outfit of its own.
namespace {

using namespace SkinManagement;
using engine::SkeletonRenderer;

SkinPtr MakeOutfit(DressUpSkinsManager& skins, const ClothesDataContainer& offer) {
    auto skin = std::make_shared<engine::Skin>("outfit");
    skin->Add(*skins.GetDefaultSkin(Utils::GetRandomItem(SavedData::AreaPombits(HubAreaType::Home))));
    for (const ClothType type : {ClothType::HatCap, ClothType::Glasses, ClothType::Shirt, ClothType::Jacket,
                                 ClothType::Skirt, ClothType::Shoes, ClothType::Bag, ClothType::Scarf}) {
        skins.AddItem(*skin,
                      *Utils::GetRandomItem(offer.GetClothesDataOfType(type, ClothDataFilterType::All)));
    }
    return skin;
}

std::vector<SkeletonRenderer*> MakePets(engine::Object& top, int count) {
    const auto offer =
        engine::Assets::Open<ClothesDataContainer>("bundles/dress_up_items_data/HomeClothesDataContainer");
    std::vector<SkeletonRenderer*> pets;
    for (int i = 0; i < count; ++i) {
        DressUpSkinsManager& skins = DressUpSkinsManager::Of(i % 2 ? CharType::Adult : CharType::Blob);
        auto& pet = engine::Object::Create("pet", &top).Add<SkeletonRenderer>();
        pet.SetData(skins.TextureLoader().Skeleton());
        pet.GetSkeleton().SetSkin(MakeOutfit(skins, *offer));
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
    return pictures.size() == paths.size() ? pictures : std::set<const engine::Texture*>();
}

void ShowDressedPets(benchmark::State& state) {
    static const bool isRegistered = (SkinManagement::RegisterTypes(), true);
    benchmark::DoNotOptimize(isRegistered);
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
    if (pictures.empty() || FindPictures(pets) != pictures) {
        state.SkipWithError("a picture was loaded twice");
    }
    state.counters["pictures"] = static_cast<double>(pictures.size());
    top.DestroyNow();
    engine::World::Instance().RemoveDestroyed();
}
BENCHMARK(ShowDressedPets)->Arg(200)->Unit(benchmark::kMicrosecond);

}  // namespace
