#include <set>

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SkinManagement/CharSkinsLoaderBase.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"
#include "game/Utils/TempDataManager.h"
#include "tests/game/Skins/Wardrobe.h"

using namespace Enums;
using namespace SkinManagement;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct SkinsTest : tests::Wardrobe {
    DressUpSkinsManager& adults = DressUpSkinsManager::Of(CharType::Adult);

    SkinsTest() {
        engine::Object::Create("camera").Add<engine::Camera>().GetTransform().SetLocalPosition({0, 0, -10});
    }

    engine::SkeletonRenderer& ShowPet(const SkinPtr& skin) {
        auto& pet = engine::Object::Create("pet").Add<engine::SkeletonRenderer>();
        pet.SetData(adults.TextureLoader().Skeleton());
        pet.GetSkeleton().SetSkin(skin);
        return pet;
    }

    static engine::AssetRef<ClothData> Cloth(ClothType type, const std::string& name) {
        return ClothesDataContainer::Current().GetItemData(type, name);
    }

    /// The pictures that a skin draws with and that are there.
    static std::vector<std::string> Pictures(const engine::Skin& skin) {
        std::vector<std::string> names;
        for (const auto& entry : skin.Entries()) {
            const auto& material = entry.attachment->GetMaterial();
            if (material && material->texture) {
                names.push_back(material->texture->Name());
            }
        }
        names.erase(std::unique(names.begin(), names.end()), names.end());
        return names;
    }
};

/// A scene that shows one kind and leaves it to the next one.
class MomoLoader : public CharSkinsLoaderBase {
public:
    DressUpSkinsManager& adults = DressUpSkinsManager::Of(CharType::Adult);

private:
    void LoadSkins() override {
        adults.TextureLoader().LoadSkins(adults.GetAllLoadedSkins({PombitType::Momo, PombitType::Bibi}));
    }
    void UnloadSkins(Shared::Scene) override {
        adults.TextureLoader().Clear(adults.GetDefaultSkins({PombitType::Momo}));
    }
};

}  // namespace

TEST_F(SkinsTest, PicturesComeWhenSeenAndGoWhenUnused) {
    const SkinPtr momo = adults.GetDefaultSkin(PombitType::Momo);
    EXPECT_THAT(Pictures(*momo), IsEmpty());
    engine::Object& first = ShowPet(momo).Owner();
    engine::Object& second = ShowPet(momo).Owner();
    PlaySeconds(40);
    EXPECT_THAT(Pictures(*momo), ElementsAre("adult_Momo"));
    first.DestroyNow();
    PlaySeconds(20);
    second.DestroyNow();
    PlaySeconds(20);
    EXPECT_THAT(Pictures(*momo), ElementsAre("adult_Momo"));
    PlaySeconds(11);
    EXPECT_THAT(Pictures(*momo), IsEmpty());
    ShowPet(momo);
    PlaySeconds(0.1f);
    EXPECT_THAT(Pictures(*momo), ElementsAre("adult_Momo"));
}

TEST_F(SkinsTest, AChangeOfTheSceneKeepsOnlyWhatTheNextOneShows) {
    const SkinPtr momo = adults.GetDefaultSkin(PombitType::Momo);
    const SkinPtr bibi = adults.GetDefaultSkin(PombitType::Bibi);
    auto& loader = engine::Object::Create("loader").Add<MomoLoader>();
    loader.Initialize();
    EXPECT_THAT(Pictures(*bibi), ElementsAre("adult_Bibi"));
    loader.HandleSkinsOnSceneChange(Shared::Scene::DressUp);
    ShowPet(bibi);
    PlaySeconds(0.1f);
    EXPECT_THAT(Pictures(*bibi), IsEmpty());
    EXPECT_THAT(Pictures(*momo), ElementsAre("adult_Momo"));
    loader.Initialize();
    PlaySeconds(0.1f);
    EXPECT_THAT(Pictures(*bibi), ElementsAre("adult_Bibi"));
}

TEST_F(SkinsTest, AnAreaDrawsItsPetsInTheirClothesFromOneSheetAndTheMapWithoutIt) {
    const auto sheets = [](const engine::Skin& skin) {
        std::set<const engine::Texture*> found;
        for (const auto& entry : skin.Entries()) {
            if (const auto& material = entry.attachment->GetMaterial()) {
                found.insert(&material->texture->Sheet());
            }
        }
        return found;
    };
    auto& loader = engine::Object::Create("loader").Add<MomoLoader>();
    loader.Initialize();
    engine::Skin dressed("dressed");
    dressed.Add(*adults.GetDefaultSkin(PombitType::Momo));
    dressed.Add(*adults.GetDefaultSkin(PombitType::Bibi));
    adults.AddItem(dressed, *Cloth(ClothType::HatCap, "cap_star"));
    EXPECT_EQ(sheets(dressed).size(), 1);
    const engine::Vec2 area = (*sheets(dressed).begin())->Size();

    loader.HandleSkinsOnSceneChange(Shared::Scene::Map);
    Utils::TempDataManager::Instance().currentScene = Shared::Scene::Map;
    loader.Initialize();
    const auto alone = sheets(*adults.GetDefaultSkin(PombitType::Momo));
    EXPECT_EQ(alone.size(), 1);
    EXPECT_LT((*alone.begin())->Size().x * (*alone.begin())->Size().y, area.x * area.y / 4);
    Utils::TempDataManager::Instance().currentScene = Shared::Scene::Home;
}

TEST_F(SkinsTest, ClothesThatCoverTheSamePartAreNeverWornTogether) {
    const std::string id = saved.DressUpData().AddNewClothSet(PombitType::Momo, CharType::Adult);
    engine::SkeletonRenderer& pet = ShowPet(nullptr);
    DressUpSkinEditingManager editor({PombitType::Momo, CharType::Adult, id}, pet);
    struct Case {
        ClothType type;
        const char* name;
        std::vector<std::string> displaced;
    };
    for (const Case& each :
         std::initializer_list<Case>{{ClothType::Shirt, "shirt_star", {}},
                                     {ClothType::Skirt, "skirt_tutu", {}},
                                     {ClothType::Shoes, "shoes_slippers", {}},
                                     {ClothType::Shirt, "shirt_star", {"shirt_star"}},
                                     {ClothType::Dress, "dress_dots", {"skirt_tutu", "shirt_star"}},
                                     {ClothType::HatCap, "cap_star", {}},
                                     {ClothType::Clipper, "clip_bow", {}},
                                     {ClothType::HatBeanie, "beanie_pompom", {"cap_star"}}}) {
        std::vector<std::string> displaced;
        for (const auto& [type, name] : editor.AddItem(*Cloth(each.type, each.name))) {
            displaced.push_back(name);
        }
        EXPECT_THAT(displaced, testing::UnorderedElementsAreArray(each.displaced)) << each.name;
    }
    PlaySeconds(0.1f);
    EXPECT_THAT(Pictures(*pet.GetSkeleton().GetSkin()),
                testing::UnorderedElementsAre("adult_Momo", "shoes_slippers", "dress_dots", "clip_bow",
                                              "beanie_pompom"));
    EXPECT_FALSE(editor.TryRemoveItem(ClothType::Skirt));
    EXPECT_TRUE(editor.TryRemoveItem(ClothType::Dress));
    EXPECT_EQ(editor.SelectedClothes().Size(), 3);
}

TEST_F(SkinsTest, AnOutfitIsSavedAndWornAgainAndEndsWithItsLastCloth) {
    const auto& showOff = Utils::TempDataManager::Instance().characterDressUpShowOffData;
    const Utils::CharacterMetadata momo{
        PombitType::Momo, CharType::Adult,
        saved.DressUpData().AddNewClothSet(PombitType::Momo, CharType::Adult)};
    engine::SkeletonRenderer& pet = ShowPet(nullptr);
    {
        DressUpSkinEditingManager editor(momo, pet);
        editor.AddItem(*Cloth(ClothType::Scarf, "scarf_snowy"));
        editor.AddItem(*Cloth(ClothType::Scarf, "scarf_stripes"));
        editor.SaveSkinData();
    }
    EXPECT_EQ(engine::Assets::FindHeld("bundles/dress_up_items_sprites/scarf_snowy.png"), nullptr);
    EXPECT_EQ(showOff, momo);
    const SavedData::DressUpDataManagerBase stored(HubAreaType::Home);
    EXPECT_EQ(stored.GetClothData(CharType::Adult, "Momo_0").At(ClothType::Scarf), "scarf_stripes");
    adults.RemoveCustomizationSkin(momo.skinId);
    EXPECT_THAT(adults.GetAllLoadedSkins({PombitType::Momo}),
                ElementsAre(adults.GetDefaultSkin(PombitType::Momo), adults.GetAnySkin(momo)));
    EXPECT_THAT(Pictures(*adults.GetAnySkin(momo)), testing::Contains("scarf_stripes"));

    DressUpSkinEditingManager editor(momo, pet);
    editor.RemoveAllItems();
    editor.SaveSkinData();
    EXPECT_EQ(showOff, std::nullopt);
    EXPECT_THAT(saved.DressUpData().GetClothSetIds(CharType::Adult), IsEmpty());
    EXPECT_EQ(pet.GetSkeleton().GetSkin(), adults.GetDefaultSkin(PombitType::Momo));
}

TEST_F(SkinsTest, PetsOfAnotherGameWearWhatTheyHaveThere) {
    for (const std::string cloth : {"cap_star", "cap_rainbow"}) {
        const std::string momo = saved.DressUpData().AddNewClothSet(PombitType::Momo, CharType::Adult);
        saved.DressUpData().SaveOutfit(CharType::Adult, momo, {{ClothType::HatCap, cloth}});
        EXPECT_THAT(Pictures(*adults.GetCustomizationSkin(momo)), ElementsAre(cloth));
        Varnholt::SavedData::Clear();
        Varnholt::SavedData::Init(true);
    }
}

// An old save may hold outfits of kinds that have gone, and clothes that nobody sells or that have no
// picture.
TEST_F(SkinsTest, WhatNobodyKnowsAnyMoreIsPassedOver) {
    const std::string gone = saved.DressUpData().AddNewClothSet(PombitType::Muffu, CharType::Adult);
    const std::string momo = saved.DressUpData().AddNewClothSet(PombitType::Momo, CharType::Adult);
    saved.DressUpData().SaveOutfit(CharType::Adult, momo,
                                   {{ClothType::Bag, "bag_of_old"}, {ClothType::HatCap, "cap_star"}});
    EXPECT_EQ(adults.GetCustomizationSkin(gone), nullptr);
    EXPECT_EQ(adults.GetAllLoadedSkins({PombitType::Muffu, PombitType::Momo}).size(), 2);
    DressUpSkinEditingManager editor({PombitType::Muffu, CharType::Adult, gone}, ShowPet(nullptr));
    editor.AddItem(*Cloth(ClothType::HatCap, "cap_star"));
    EXPECT_TRUE(editor.TryRemoveItem(ClothType::HatCap));
    EXPECT_THAT(Pictures(*adults.GetCustomizationSkin(momo)), ElementsAre("cap_star"));

    ClothData faded;
    faded.itemName = "faded";
    faded.type = ClothType::Scarf;
    faded.itemAssetPaths = {"bundles/dress_up_items_sprites/faded"};
    adults.AddItem(*adults.GetCustomizationSkin(momo), faded);
    EXPECT_THAT(Pictures(*adults.GetCustomizationSkin(momo)), ElementsAre("cap_star"));
    PlaySeconds(0.1f);
    EXPECT_THAT(log, testing::HasSubstr("Item data not found: bag_of_old. Skin: Momo_1. Ignoring."));
}

TEST_F(SkinsTest, CustomSkinsBelongToOnePet) {
    const SkinPtr base = adults.GetDefaultSkin(PombitType::Momo);
    const std::string eating = CharSkinsManager::CreateCustomName("Eat", PombitType::Momo, "1");
    const std::string other = CharSkinsManager::CreateCustomName("Eat", PombitType::Momo, "12");
    const SkinPtr skin = adults.GetCustomSkin(eating, *base);
    const SkinPtr othersSkin = adults.GetCustomSkin(other, *base);
    adults.AppendSkinToCustomSkin(eating, "Food/Apple");
    EXPECT_EQ(skin->Entries().size(), base->Entries().size() + 1);
    EXPECT_EQ(othersSkin->Entries().size(), base->Entries().size());
    adults.RemoveSkinFromCustomSkin(eating, "Food/Apple");
    EXPECT_EQ(skin->Entries().size(), base->Entries().size());

    adults.RemoveCustomSkins(PombitType::Momo, "1");
    EXPECT_NE(adults.GetCustomSkin(eating, *base), skin);
    EXPECT_EQ(adults.GetCustomSkin(other, *base), othersSkin);
}
