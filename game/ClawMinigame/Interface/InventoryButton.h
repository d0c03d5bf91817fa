#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace ClawMinigame {

/// The basket of prizes: the newest ones look over its rim. It swallows whatever drops into it, and enjoys
/// that.
class InventoryButton : public Shared::BaseUIButton {
public:
    /// Something is on its way: it opens its mouth.
    void Await();
    /// They drop into the first places; what lay there moves on by one.
    void UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes);
    /// A dot that tells of new prizes.
    void ToggleNotificationIcon(bool isOn);

    /// Whoever comes flying drops in from here.
    engine::RectTransform& Entrance() const { return *entrance; }

    FIELDS(InventoryButton, Shared::BaseUIButton, itemSlots, notificationIcon, entrance, face, splash,
           soundsPack)

protected:
    void OnCreated() override;

private:
    void DropIn(size_t slot);
    void Swallow(bool isBurping);

    std::vector<engine::Ref<Shared::ItemGraphic>> itemSlots;
    engine::Ref<engine::RectTransform> notificationIcon;
    engine::Ref<engine::RectTransform> entrance;
    engine::Ref<engine::SkeletonGraphic> face;
    engine::Ref<engine::ParticleSystem> splash;
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    std::vector<engine::Vec3> targetSlotPositions;
    float home = 0;  // its height when it does not hop
    engine::Tween hop;
    int smallBites = 0;
};

}  // namespace ClawMinigame
