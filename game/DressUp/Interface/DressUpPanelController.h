#pragma once

#include "engine/content/Template.h"
#include "game/DressUp/ClothPricingData.h"
#include "game/DressUp/Interface/CategorySectionController.h"
#include "game/DressUp/Interface/ClothButton.h"
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"

namespace DressUp {

/// The shelf at the right edge of the dress-up room: tabs for the sorts of clothes, and all clothes of the
/// chosen sort. What the player has comes first, the newest large. It tells what was tapped and shows what
/// came of it.
class DressUpPanelController : public engine::Component {
public:
    engine::Event<void(ClothButton& button)> ClothButtonClicked;
    engine::Event<void()> TabChanged;

    /// The outfit tells what the pet wears, and what is left in the wardrobe.
    void Init(engine::AssetRef<SkinManagement::ClothCategoryRelationsData> newRelations,
              engine::AssetRef<ClothPricingData> newPricing,
              const SkinManagement::DressUpSkinEditingManager& newOutfit, Enums::CharType form,
              const engine::AssetRef<Sound::UISoundsPackData>& soundsPack);

    /// It slides in, and out for good.
    void Show();
    void Hide();

    /// After any change of clothes. The buttons keep their places.
    void UpdateClothButtons();
    /// A cloth that was taken off comes home from a place in the world.
    void TakeBack(const ClothData& cloth, ClothCategory category, engine::Vec3 from);
    /// Sorts them anew.
    void ReloadClothButtons();
    void ClearData();

    FIELDS(DressUpPanelController, engine::Component, clothButtonPrefab, returningCloth, clothesPanel,
           newestCloth, otherClothes, categorySectionController)

private:
    struct TempClothButtonData {
        engine::AssetRef<ClothData> cloth;
        ClothButtonState state;
        int price;
    };

    void SelectCategory(ClothCategory category);
    /// In the order of the shelf.
    std::vector<TempClothButtonData> FindClothes(ClothCategory category) const;
    /// The newest that the player has of a sort, if anything.
    engine::AssetRef<ClothData> FindOwnCloth(ClothCategory category) const;
    /// What the pet wears of this sort; empty for nothing.
    std::string GetClothName(ClothCategory category) const;
    ClothButtonState GetButtonState(const std::string& clothId, const std::string& wornId) const;
    void AddClothButton(ClothButton& button);
    float HiddenPlace() const;

    engine::AssetRef<engine::Template> clothButtonPrefab;  // a ClothButton
    engine::AssetRef<engine::Template> returningCloth;     // a ReturningCloth
    engine::Ref<engine::RectTransform> clothesPanel;       // holds all clothes
    engine::Ref<ClothButton> newestCloth;                  // only for what can be put on
    engine::Ref<engine::Object> otherClothes;
    engine::Ref<CategorySectionController> categorySectionController;

    engine::AssetRef<SkinManagement::ClothCategoryRelationsData> clothCategoryRelationsData;
    engine::AssetRef<ClothPricingData> clothPricingData;
    const SkinManagement::DressUpSkinEditingManager* outfit = nullptr;
    ClothCategory selectedCategory = ClothCategory::Clipper;
    std::vector<engine::Ref<ClothButton>> clothButtons;  // the large one, and as many as were ever needed
};

}  // namespace DressUp
