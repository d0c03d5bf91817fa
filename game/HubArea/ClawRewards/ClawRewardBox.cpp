/*
 * Runs the box of claw prizes from its arrival to its opening, and chooses which of four animators
 * stands for it. Show takes over the wrapping left for it; wrapping, container type and saved
 * contents then decide the animator, the friend inside and the messengers. Show comes first, then
 * PlaceOnGround, and the base class's emptying routine finally calls GetSpawnWaitSubroutine, which
 * opens the box. Contents are read from the saved data on each query, not kept here.
 */
#include "game/HubArea/ClawRewards/ClawRewardBox.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea::ClawRewards {

using enum ClawRewardBoxAnimation;

namespace {

SavedData::RewardsSavedDataManagerBase& SavedRewards() {
    return SavedData::SavedDataManager::Instance().RewardsData();
}

}  // namespace

void ClawRewardBoxAnimator::Dress(const std::string& occasion) {
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    // The skin's name is the area's name with the occasion appended, so each such pair in use
    // needs a skin. The slots are reset afterwards so that they show the new skin's attachments.
    SpineRenderer().GetSkeleton().SetSkin(engine::NameOf(area) + occasion);
    SpineRenderer().GetSkeleton().ResetSlots();
}

float ClawRewardBoxAnimator::PlayOpenAnimation(const std::string& manner) {
    constexpr float LID_OFF = 1 / 3.5f;  // as a share of the animation
    const engine::TrackEntryPtr opening = manner.empty() ? PlayAnimation(Open) : SpineRenderer().Play(manner);
    QueueAnimation(OpenedIdle, true);
    // An animation of 3.5 seconds gives 1 second. Without a track the answer is 0, and the caller
    // does not wait.
    return opening ? opening->Length() * LID_OFF : 0;
}

SavedData::WaitingItems& ClawRewardBox::SavedItems() const {
    return SavedRewards().clawRewardsBox;
}
int ClawRewardBox::Coins() const {
    return SavedRewards().ClawRewardsBoxCoins();
}
int ClawRewardBox::Materials() const {
    return SavedRewards().ClawRewardsBoxMaterials();
}

void ClawRewardBox::Show(RewardContainerType newType, int sortingOrder) {
    // Taken out, not just read, so that the wrapping counts for this delivery alone and the next
    // Show finds none.
    wrapping = std::exchange(Utils::TempDataManager::Instance().wrappingOfDailyReward, {});
    ClawRewardContainerBase::Show(newType, sortingOrder);
    animator->Owner().SetActive(wrapping.empty());
    wrappingAnimator->Owner().SetActive(!wrapping.empty());
    if (wrapping.empty()) {
        Animator().Dress(newType == RewardContainerType::GrandPrizeGift ? "Gold" : "");
    } else {
        Animator().SpineRenderer().GetSkeleton().SetSkin(wrapping);
    }
    Animator().PlayAnimation(Idle, true);
    // May replace the Idle movement, so it has to come before the sounds are subscribed to the
    // current track.
    LetMessengerWait();
    HearWhoLivesInIt();
    ShowNewFriend();
    // They stay hidden until PlaceOnGround calls them for a grand prize.
    for (const auto& each : messengers) {
        each->Owner().SetActive(false);
    }
}

void ClawRewardBox::PlaceOnGround() {
    ClawRewardContainerBase::PlaceOnGround();
    if (Type() == RewardContainerType::GrandPrizeGift) {
        constexpr auto COUNTS_DOWN = "CountsDown";
        Animator().SpineRenderer().Play(COUNTS_DOWN, true);
        HearWhoLivesInIt();
        LetMessengers(COUNTS_DOWN);
    }
}

void ClawRewardBox::LetMessengerWait() {
    constexpr int FACE_TRACK = 1;
    if (wrapping.empty()) {
        return;
    }
    engine::SkeletonRenderer& body = Animator().SpineRenderer();
    const bool hasTreats = !SavedItems().Food().empty();
    const std::string manner = hasTreats ? "WaitsWithTreats" : wrapping + "Waits";
    // A wrapping without such an animation stays in the Idle that Show has started.
    if (body.Data()->FindAnimation(manner)) {
        body.Play(manner, true);
    }
    // The face has a track of its own, which a new body movement does not replace; an earlier
    // delivery's face would stay.
    body.Animations().Clear(FACE_TRACK);
    if (hasTreats) {
        body.Play("HasEaten", true, FACE_TRACK);
    }
}

void ClawRewardBox::LetMessengers(std::string_view movement) {
    for (const auto& each : messengers) {
        each->Owner().SetActive(true);
        each->Play(movement, true);
    }
}

void ClawRewardBox::ShowNewFriend() {
    // Both are hidden first, because NewFriend() gives just the one that suits the present
    // wrapping and the other may be left from an earlier delivery.
    newFriend->Owner().SetActive(false);
    grandFriend->Owner().SetActive(false);
    if (BringsNewFriend()) {
        NewFriend().Owner().SetActive(true);
        // back() needs a capsule in the list, which BringsNewFriend has checked.
        NewFriend().GetSkeleton().SetSkin(Shared::GetSkinName(SavedItems().Capsules().back()));
        NewFriend().Play("Hides", true);
    }
}

bool ClawRewardBox::BringsNewFriend() const {
    const bool isDailyReward = !wrapping.empty() || Type() == RewardContainerType::GrandPrizeGift;
    return isDailyReward && !SavedItems().Capsules().empty();
}

float ClawRewardBox::Open() {
    if (!BringsNewFriend()) {
        return Animator().PlayOpenAnimation();
    }
    if (wrapping.empty()) {
        NewFriend().Play("Roars");
        LetMessengers("HearsRoar");
    } else {
        NewFriend().Play("Greets");
    }
    // For the grand prize the wrapping is empty, so this is already the common "Presents".
    const std::string own = wrapping + "Presents";
    const bool hasOwn = Animator().SpineRenderer().Data()->FindAnimation(own) != nullptr;
    return Animator().PlayOpenAnimation(hasOwn ? own : "Presents");
}

// The order matters: a wrapping goes before the grand prize, and both before the contents. With 50
// coins and nothing else the answer is coinsAnimator; a single material or item makes it animator.
ClawRewardBoxAnimator& ClawRewardBox::Animator() const {
    if (!wrapping.empty()) {
        return *wrappingAnimator;
    }
    if (Type() == RewardContainerType::GrandPrizeGift) {
        return *goldAnimator;
    }
    const bool hasOnlyCoins = Coins() > 0 && Materials() == 0 && SavedItems().IsEmpty();
    return hasOnlyCoins ? *coinsAnimator : *animator;
}

void ClawRewardBox::HearWhoLivesInIt() {
    if (const engine::TrackEntryPtr movement = Animator().CurrentTrack(0)) {
        // The subscription belongs to this one movement, so it is made anew after each change of
        // animation. Names that are no GiftBoxSound are passed over.
        movement->Reached.Subscribe(this, [this](const std::string& name) {
            if (const auto sound = engine::EnumFromName<Sound::GiftBoxSound>(name)) {
                PlaySound(*sound);
            }
        });
    }
}

void ClawRewardBox::OnTouchStart() {
    constexpr engine::Vec3 FX_POSITION_OFFSET{0, 1, -0.05f};
    BoxClicked.Raise();
    FXManager().PlayEffect(Effects::EffectType::Touch, GetTransform().Position() + FX_POSITION_OFFSET);
}

engine::Routine ClawRewardBox::GetSpawnWaitSubroutine() {
    constexpr float APPEAR_DURATION = 0.35f;
    const float openTime = Open();
    HearWhoLivesInIt();
    PlaySound(Sound::GiftBoxSound::Rattle);
    co_yield engine::Seconds(openTime);
    NewFriend().Owner().SetActive(false);  // it is among the prizes now
    PlaySound(Sound::GiftBoxSound::Open);
    if (Type() == RewardContainerType::GrandPrizeGift) {
        LetMessengers("SeesGrandPrize");
    }
    for (ItemRewards* each : Rewards()) {
        each->PopOut(APPEAR_DURATION);
    }
    // As long as the prizes take to grow, so that they are full-size when the base class begins to
    // send them off.
    co_yield engine::Seconds(APPEAR_DURATION);
}

}  // namespace HubArea::ClawRewards
