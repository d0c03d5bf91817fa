#pragma once

#include <optional>

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "game/ClawMinigame/Claws/IClawProperties.h"
#include "game/ClawMinigame/Interface/PrizeHeap.h"
#include "game/Sound/Data/ClawUISound.h"

namespace ClawMinigame {

/// What a prize does when it was admired.
enum class ItemPopupSlotAction {
    ScaleDown = 0,
    MoveToRegularBattery = 1,
    MoveToClaw = 3,
    MoveToPowerUpPanel = 4
};

/// Shows the best of what was won, large and in the middle, and lets it fly to where it belongs.
class ItemPopup : public engine::Component {
public:
    /// A prize is gone, or has all but arrived. Comes once for each that was shown.
    engine::Event<void(ItemPopupSlotAction action, engine::Vec3 target)> ItemSlotSequenceCompleted;
    /// Energy was admired, and flies to the battery.
    engine::Event<void()> EnergyTookOff;

    /// Where the prizes fly to.
    struct Targets {
        engine::Ref<engine::RectTransform> basket;
        engine::Ref<engine::RectTransform> battery;
        engine::OrderedMap<Enums::ClawType, engine::Ref<engine::RectTransform>> powerUps;
    };
    /// So many small things fill a claw.
    void Init(int newMaxCollectedItems, Targets newTargets,
              engine::AssetRef<Sound::ClawUISoundsPackData> newSoundsPack);
    void SetCurrentClaw(const IClawProperties& newClaw) { claw = &newClaw; }

    void Show(const std::vector<CollectedItemData>& prizes, bool isObtainedAsReward);
    /// Whether something that is shown will fly into the basket.
    bool IsAnythingForBasket() const { return !forBasket.empty(); }

    FIELDS(ItemPopup, engine::Component, canvas, fade, itemSlots, coinsSprite, heap, sunEffect, particles,
           trailRenderer)

private:
    struct SlotShow {
        engine::Vec2 size{0};
        float scale = 1;
        float delay = 0;
        ItemPopupSlotAction action{};
        Enums::ClawType powerUp{};             // where to it flies
        std::optional<engine::Vec2> origin{};  // where the claw let go of it
    };
    SlotShow Plan(const CollectedItemData& prize, bool isReward, size_t slot) const;
    void ShowItemSlot(Shared::ItemGraphic& slot, const Shared::ItemGraphicData& graphic,
                      const SlotShow& show);
    void FlyIntoBasket(Shared::ItemGraphic& slot);
    void MoveToTarget(Shared::ItemGraphic& slot, const SlotShow& show);
    void FadeOnItsWay(Shared::ItemGraphic& slot);
    void DropIntoMouth(Shared::ItemGraphic& slot);
    engine::Vec3 FindTarget(const SlotShow& show) const;

    void ToggleGlow(bool isOn);
    void ToggleFade(bool isOn);

    engine::Ref<engine::Canvas> canvas;
    engine::Ref<engine::Image> fade;
    std::vector<engine::Ref<Shared::ItemGraphic>> itemSlots;
    engine::AssetRef<engine::Texture> coinsSprite;  // for many small things
    engine::Ref<PrizeHeap> heap;                    // which lie before it, in the first slot
    engine::Ref<engine::Image> sunEffect;
    engine::Ref<engine::ParticleSystem> particles;
    engine::Ref<engine::Streak> trailRenderer;  // behind energy on its way to the battery

    int maxCollectedItems = 0;
    Targets targets;
    engine::AssetRef<Sound::ClawUISoundsPackData> soundsPack;
    const IClawProperties* claw = nullptr;
    std::vector<engine::Vec2> initialSlotPositions;
    std::vector<Shared::ItemGraphic*> forBasket;
};

}  // namespace ClawMinigame
