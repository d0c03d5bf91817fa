#pragma once

#include "game/Effects/EffectsManager.h"
#include "game/HubArea/Toys/GiftBox.h"
#include "game/HubArea/Toys/ToyData.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea {
class CharControllerBase;
}  // namespace HubArea

namespace HubArea::Toys {

/// The gift boxes of the toys that the player does not have yet. The toys manager places them, and puts the
/// toy where a box was that has been paid for.
class GiftBoxes : public engine::Tracked {
public:
    engine::Event<void(GiftBox&)> Paid;  // just before its price is taken

    /// The template has a GiftBox.
    GiftBoxes(engine::AssetRef<engine::Template> boxTemplate, Effects::EffectsManager& fxManager,
              engine::AssetRef<Sound::HubSoundsPackData> soundsPack)
        : boxTemplate(std::move(boxTemplate)), fxManager(fxManager), soundsPack(std::move(soundsPack)) {}

    void Place(const ToyData& toy, int price, engine::Object& parent);
    const std::vector<GiftBox*>& Closed() const { return closed; }

    /// The toy is saved and its box bursts. False, and nothing happens, when the player can't pay.
    bool TryBuy(GiftBox& box);
    /// When the player's materials have changed.
    void UpdatePriceTags();
    /// What all closed boxes cost together.
    int TotalCost() const;

    // ---- Fingers

    void OnTouched(GiftBox& box, engine::Vec3 touchPosition);
    /// A grown pet tries to open it.
    void OnPetDropped(CharControllerBase& pet, GiftBox& box);

private:
    engine::AssetRef<engine::Template> boxTemplate;
    engine::Ref<Effects::EffectsManager> fxManager;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    std::vector<GiftBox*> closed;
};

}  // namespace HubArea::Toys
