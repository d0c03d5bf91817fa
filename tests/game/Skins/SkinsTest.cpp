#include "engine/skeleton/SkeletonRenderer.h"
#include "game/SkinManagement/CharSkinsLoaderBase.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"
#include "tests/game/Skins/Wardrobe.h"

using namespace Enums;
using namespace SkinManagement;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct SkinsTest : tests::Wardrobe {};

}  // namespace

TEST_F(SkinsTest, Smoke) {
    for (CharType form : {CharType::Adult, CharType::Blob}) {
        auto& manager = DressUpSkinsManager::Of(form);
        EXPECT_NE(manager.GetDefaultSkin(PombitType::Momo), nullptr);
        std::string id = saved.DressUpData().AddNewClothSet(PombitType::Momo, form);
        auto& skeleton = engine::Object::Create("pet").Add<engine::SkeletonRenderer>();
        skeleton.SetData(manager.TextureLoader().Skeleton());
        DressUpSkinEditingManager editor({PombitType::Momo, form, id}, skeleton);
        editor.AddItem(*ClothesDataContainer::Current().GetItemData(ClothType::Shirt, "shirt_star"));
        PlaySeconds(0.1f);
        editor.SaveSkinData();
    }
    EXPECT_THAT(log, testing::Not(testing::HasSubstr("not found")));
}
