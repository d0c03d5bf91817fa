#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Shared/Interface/Popups/PopupBase.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

/// Tells where clothes come from that the player has never had: its button leads to the claw machine.
class ClothesHintPopup : public Shared::PopupBase {
public:
    engine::Event<void()> ConfirmButtonClicked;

    /// The one that was asked for lies in the capsule. Call it before the popup opens.
    void SetCloth(const SkinManagement::ClothData& cloth);

    void Open() override;
    void Close() override;

    FIELDS(ClothesHintPopup, Shared::PopupBase, confirmButton, claw)

protected:
    void OnCreated() override;

private:
    engine::Ref<Shared::BaseUIButton> confirmButton;
    engine::Ref<engine::SkeletonGraphic> claw;  // brings the capsule
};

}  // namespace DressUp
