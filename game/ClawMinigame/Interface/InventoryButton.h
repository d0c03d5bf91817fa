#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace ClawMinigame {

/// The basket of prizes: the newest ones look over its rim, capsules before all others. It swallows whatever
/// drops into it, and enjoys that.
class InventoryButton : public Shared::BaseUIButton {
public:
    /// Something is on its way: it opens its mouth.
    void Await();
    /// They drop into the first places; what lay there moves on.
    void UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes);
    /// A dot that tells of new prizes.
    void ToggleNotificationIcon(bool isOn);

    /// Whoever comes flying lands here, and is so large until the basket has swallowed it.
    static constexpr float ARRIVING_SIZE = 190;
    engine::RectTransform& Entrance() const { return *entrance; }

    FIELDS(InventoryButton, Shared::BaseUIButton, itemSlots, notificationIcon, entrance, face, splash,
           soundsPack)

protected:
    void OnCreated() override;

private:
    void DropIn(size_t slot);
    void MakeRoom(size_t slot);
    void Swallow();

    std::vector<engine::Ref<Shared::ItemGraphic>> itemSlots;
    engine::Ref<engine::RectTransform> notificationIcon;
    engine::Ref<engine::RectTransform> entrance;
    engine::Ref<engine::SkeletonGraphic> face;
    engine::Ref<engine::ParticleSystem> splash;
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    std::vector<engine::Vec3> targetSlotPositions;
    float home = 0;  // its height when it does not hop
    engine::Tween hop;
    engine::Tween burp;
};

}  // namespace ClawMinigame
