#pragma once

#include "game/HubArea/ClawRewards/ClawRewardBox.h"
#include "game/HubArea/ClawRewards/ClawShopBag.h"
#include "game/HubArea/House/ClawController.h"
#include "game/HubArea/Sequences/SequenceControllerBase.h"
#include "game/HubArea/Sequences/SequenceServices.h"

namespace HubArea::Sequences {

using ClawRewards::RewardContainerType;

/// The hub's claw sets down a container, which releases what is in it. A box of prizes is shown closely and
/// waits some seconds for a tap; a shopping bag opens at once, without any fuss.
class ClawRewardSequenceController : public SequenceControllerBase {
public:
    using Notice = engine::Callback<void()>;

    engine::Event<void()> RewardSpawnStarting;  // of a box of prizes

    void Init(const SequenceServices& services);

    void TryPlaceClawGift(RewardContainerType type, Notice whenDelivered);
    bool TryPlaceShopBag(Notice whenDelivered);

    bool IsSequencePlaying() const override { return sequenceType.has_value(); }

    FIELDS(ClawRewardSequenceController, SequenceControllerBase, claw, clawOffset, giftBox, shopBag)

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void Place(ClawRewards::ClawRewardContainerBase& newContainer, RewardContainerType type,
               Notice whenDelivered);
    void OnPickedUp();
    void OnPlacedOnGround();
    engine::Routine ReleaseRewards();
    void SkipGiftPlaceSequenceDelay();

    bool IsPlayingClawGiftSequence() const {
        return sequenceType && *sequenceType != RewardContainerType::ShopBag;
    }
    void CameraZoomIn();
    void CameraZoomOut();

    engine::Ref<ClawController> claw;
    engine::Vec3 clawOffset{0};  // from the foot of a container to its top, where the claw holds it
    engine::Ref<ClawRewards::ClawRewardBox> giftBox;
    engine::Ref<ClawRewards::ClawShopBag> shopBag;

    engine::Ref<CameraMove> camera;
    engine::Ref<WorldFade> worldFade;
    engine::Ref<Effects::EffectsManager> fxManager;

    // Of the present delivery.
    std::optional<RewardContainerType> sequenceType;
    engine::Ref<ClawRewards::ClawRewardContainerBase> container;
    Notice delivered;
    float timeOnGround = 0;
};

}  // namespace HubArea::Sequences
