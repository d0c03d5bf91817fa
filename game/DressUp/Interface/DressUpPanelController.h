#pragma once

#include "engine/content/Template.h"
#include "game/DressUp/ClothPricingData.h"
#include "game/DressUp/Interface/CategorySectionController.h"
#include "game/DressUp/Interface/ClothButton.h"
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"

namespace DressUp {

/// The shelf at the right edge of the dress-up room: tabs for the sorts of clothes, and all clothes of the
/// chosen sort, those that can be worn first. It tells what was tapped and shows what came of it.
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
    /// Sorts them anew.
    void ReloadClothButtons();
    void ClearData();

    FIELDS(DressUpPanelController, engine::Component, clothButtonPrefab, clothesPanel,
           categorySectionController)

private:
    struct TempClothButtonData {
        engine::AssetRef<ClothData> cloth;
        ClothButtonState state;
        int price;
    };

    void CallToNewestCloth();
    void SelectCategory(ClothCategory category);
    std::vector<TempClothButtonData> FindClothes(ClothCategory category) const;
    /// What the pet wears of this sort; empty for nothing.
    std::string GetClothName(ClothCategory category) const;
    ClothButtonState GetButtonState(const std::string& clothId, const std::string& wornId) const;
    void AddClothButton();
    float HiddenPlace() const;

    engine::AssetRef<engine::Template> clothButtonPrefab;  // a ClothButton
    engine::Ref<engine::RectTransform> clothesPanel;       // holds them, and is scrolled
    engine::Ref<CategorySectionController> categorySectionController;

    engine::AssetRef<SkinManagement::ClothCategoryRelationsData> clothCategoryRelationsData;
    engine::AssetRef<ClothPricingData> clothPricingData;
    const SkinManagement::DressUpSkinEditingManager* outfit = nullptr;
    ClothCategory selectedCategory = ClothCategory::Clipper;
    std::vector<engine::Ref<ClothButton>> clothButtons;  // as many as were ever needed at once
};

}  // namespace DressUp
