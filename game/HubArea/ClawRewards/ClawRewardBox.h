#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/ClawRewards/ClawRewardBoxAnimations.h"
#include "game/HubArea/ClawRewards/ClawRewardContainerBase.h"

namespace HubArea::ClawRewards {

/// Moves and dresses a box of prizes. The box of new decorations uses it, too.
class ClawRewardBoxAnimator : public Animation::SpineSkeletonAnimatorBase<ClawRewardBoxAnimationsDataHolder> {
public:
    /// The look of the player's area, in its usual colours or in those of an occasion.
    void Dress(const std::string& occasion = "");
    /// It rattles and its lid flies off, or opens in a manner of its own. Gives the seconds until things
    /// leave.
    float PlayOpenAnimation(const std::string& manner = "");

    FIELDS(ClawRewardBoxAnimator, Animation::SpineSkeletonAnimatorBase<ClawRewardBoxAnimationsDataHolder>)
};

/// The box with the prizes of the claw game. Somebody else lives in it each time. A daily reward comes in the
/// wrapping from which the player has just seen it taken, with whoever lives in there. A new friend peeps out
/// of it now and then, and greets before it leaves. Around the grand prize all who have brought something in
/// that week count down.
class ClawRewardBox : public ClawRewardContainerBase {
public:
    engine::Event<void()> BoxClicked;

    void Show(RewardContainerType newType, int sortingOrder) override;
    void PlaceOnGround() override;

    void OnTouchStart() override;
    void OnTouchEnd() override {}

    FIELDS(ClawRewardBox, ClawRewardContainerBase, animator, coinsAnimator, goldAnimator, wrappingAnimator,
           newFriend, grandFriend, messengers)

private:
    SavedData::WaitingItems& SavedItems() const override;
    int Coins() const override;
    int Materials() const override;
    engine::Routine GetSpawnWaitSubroutine() override;

    ClawRewardBoxAnimator& Animator() const;
    /// Whoever brings a present may have a manner of its own, and treats tempt them all.
    void LetMessengerWait();
    void ShowNewFriend();
    bool BringsNewFriend() const;
    engine::SkeletonRenderer& NewFriend() const { return wrapping.empty() ? *grandFriend : *newFriend; }
    /// Gives the seconds until things leave.
    float Open();
    /// They are there, and do the same.
    void LetMessengers(std::string_view movement);
    /// Plays the sounds that its present movement names.
    void HearWhoLivesInIt();

    engine::Ref<ClawRewardBoxAnimator> animator;
    engine::Ref<ClawRewardBoxAnimator> coinsAnimator;               // when there is nothing but coins in it
    engine::Ref<ClawRewardBoxAnimator> goldAnimator;                // with the grand prize
    engine::Ref<ClawRewardBoxAnimator> wrappingAnimator;            // with the other daily rewards
    engine::Ref<engine::SkeletonRenderer> newFriend;                // in its capsule, in that wrapping
    engine::Ref<engine::SkeletonRenderer> grandFriend;              // ... and with the grand prize
    std::vector<engine::Ref<engine::SkeletonRenderer>> messengers;  // of the week, around the grand prize

    std::string wrapping;  // its skin; none for anything else
};

}  // namespace HubArea::ClawRewards
