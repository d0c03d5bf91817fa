#pragma once

#include "game/HubArea/Sequences/ClawRewardSequenceController.h"
#include "game/HubArea/Sequences/DecorationsSequenceController.h"
#include "game/HubArea/Sequences/PartySequenceController.h"

namespace HubArea::Sequences {

/// The three shows of a hub area: the claw brings prizes or purchases, the pets have a party, a box with
/// decorations is unpacked. The hub manager starts them and reacts to their beginning and end. They don't
/// hinder each other, so ask whether one plays before you start another.
class SequenceManager : public engine::Component {
public:
    using Notice = engine::Callback<void()>;

    /// While the hub is being built.
    void Init(const SequenceServices& services);

    bool IsAnySequencePlaying() const;

    /// Both tell when everything has been delivered; at once when there is nothing to deliver. During another
    /// delivery they do nothing: whoever hears of its end looks again for what waits.
    void TryPlaceClawGift(ClawRewards::RewardContainerType container, Notice whenDelivered) {
        clawRewardSequence->TryPlaceClawGift(container, std::move(whenDelivered));
    }
    /// False unless it begins.
    bool TryPlaceShopBag(Notice whenDelivered) {
        return clawRewardSequence->TryPlaceShopBag(std::move(whenDelivered));
    }
    /// A box with decorations that waits at the end of the party is unpacked after it.
    void PlayPartySequence(Notice whenEnded);
    /// Offers a box with all decorations up to this one. When a box waits already, that one brings them.
    void TrySpawnDecorationsGiftbox(Decorations::DecorationType type) {
        decorationsSequence->TrySpawnDecorationGiftBox(type);
    }

    std::array<SequenceControllerBase*, 3> Sequences() const {
        return {&*clawRewardSequence, &*partySequence, &*decorationsSequence};
    }
    /// A gift opens and its prizes are about to fly.
    engine::Event<void()>& ClawRewardSpawnStarting() { return clawRewardSequence->RewardSpawnStarting; }

    FIELDS(SequenceManager, engine::Component, clawRewardSequence, partySequence, decorationsSequence)

private:
    engine::Ref<ClawRewardSequenceController> clawRewardSequence;
    engine::Ref<PartySequenceController> partySequence;
    engine::Ref<DecorationsSequenceController> decorationsSequence;
};

}  // namespace HubArea::Sequences
