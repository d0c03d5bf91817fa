#pragma once

#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/DynamicGiftbox/GiftBoxVisual.h"
#include "game/HubArea/House/JarLevel.h"
#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace HubArea {

/// What the player would like to have, and has too few crystals for.
struct DearThing {
    int price = 20;
    engine::AssetRef<engine::Texture> piece;         // that the house would get,
    engine::Ref<DynamicGiftbox::GiftBoxVisual> box;  // or the box of a toy
};

/// Offers crystals to the jar of whatever costs too many. It is as full as that one, and thinks of how the
/// crystals would fall into it and what comes of it. The interface tells it what is wanted and what there is
/// to get.
class MaterialAdPopup : public Shared::CurrencyAdPopup {
public:
    /// Before it opens; forgotten when it has closed.
    void SetWish(const DearThing& newWish) { wish = newWish; }
    void SetOffer(int newMaterials) { offer = newMaterials; }
    void Open() override;

    FIELDS(MaterialAdPopup, Shared::CurrencyAdPopup, thought, prize, piece, box, rays, sideways, purse)

private:
    void TakeCue(const std::string& event) override;
    void OnCloseAnimationCompleted() override { wish = {}; }

    void ShowWish();
    void ShowPrize(bool isWon);
    /// How full the jar would be with so many crystals more.
    float ShareWith(int more) const;

    engine::Ref<engine::Object> thought;       // of the jar
    engine::Ref<engine::RectTransform> prize;  // in it: one of the next two
    engine::Ref<engine::Image> piece;
    engine::Ref<engine::SkeletonGraphic> box;
    engine::Ref<engine::RectTransform> rays;  // around a prize that is won
    float sideways = 0;                       // how far the jar makes room for its thought
    engine::Ref<Shared::CurrencyBar> purse;   // the player's coins, where the crystals are sold

    DearThing wish;
    int offer = 0;
    House::JarLevel level;
    House::JarLevel dream;
};

}  // namespace HubArea
