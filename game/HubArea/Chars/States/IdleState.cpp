/*
 * Lets a pet stand until a random time has run out, then walk on at a random moment. Enter first
 * brings it down to the floor and off a cell where it can't stay; if it has to walk away, the rest
 * of Enter is left out. Otherwise it picks an animation by the state the pet came from and may
 * show a thought. Execute counts both timers down as long as no intention holds the pet. The think
 * timer and the count of skips outlast a visit, as Enter doesn't reset them.
 */
#include "game/HubArea/Chars/States/IdleState.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Animation::CharAnimations;

void IdleState::Enter() {
    engine::Vec3 place = character.GetTransform().Position();
    place.y = 0;  // it may have come out of an object
    character.GetTransform().SetPosition(place);
    // Subscribed before the early return below, so a pet that is about to walk off hears of a new
    // grid, too. Exit takes it back in both cases.
    character.Services().gridSystem.GetGridCells().NewGridGenerated.Subscribe(this, [this] {
        if (!character.IsCelebrating()) {
            character.TryForceWalk();
        }
    });
    if (character.GetCurrentIntention() != IntentionType::TryOpenGiftBoxIdle &&
        character.TryWalkToNearestWalkableCell(false)) {
        if (character.IsMovementPaused()) {  // or it would go on falling while a lesson holds it there
            character.Animator().PlayAnimation(CharAnimations::Idle, true);
        }
        return;
    }
    if (character.WalkPath().empty()) {  // it may have been stopped, or put here
        character.SetTargetGridPos(character.Services().gridSystem.GetGridCells().GetCellPosition(
            character.GetTransform().Position()));
    }
    PlayIdleAnimation();
    constexpr float MIN_IDLE_TIME = 1;
    constexpr float MAX_IDLE_TIME = 6;
    idleTimer = engine::Random::Between(MIN_IDLE_TIME, MAX_IDLE_TIME);
    TryThink();
}

void IdleState::PlayIdleAnimation() {
    static const std::vector SPECIAL_ANIMS{CharAnimations::IdleScratch, CharAnimations::IdleYawn01,
                                           CharAnimations::IdleYawn02};
    static const std::vector THANKS{CharAnimations::Dance1, CharAnimations::Dance3, CharAnimations::Dance5};
    constexpr float SPECIAL_IDLE_ANIM_CHANCE = 0.2f;
    // The order matters: a pet that was just put down has to land first, whatever else it might
    // have played.
    if (character.OldState() == CharState::ReturnFromDrag || character.OldState() == CharState::SetPos) {
        return character.PlayLanding();
    }
    CharSpineAnimator& animator = character.Animator();
    if (character.OldState() == CharState::Eat) {
        animator.PlayAnimation(Utils::GetRandomItem(THANKS));
        animator.QueueAnimation(CharAnimations::Idle, true);
        return;
    }
    if (character.GetCharType() == CharType::Adult && engine::Random::Unit() < SPECIAL_IDLE_ANIM_CHANCE) {
        // The special animation plays once, and the queued loop takes over, or the pet would
        // freeze at its end.
        animator.PlayAnimation(Utils::GetRandomItem(SPECIAL_ANIMS));
        animator.QueueAnimation(CharAnimations::Idle, true);
        return;
    }
    animator.PlayOutOfStep(CharAnimations::Idle);
}

void IdleState::TryThink() {
    constexpr float THINK_BUBBLE_CHANCE = 0.2f;
    // The timer starts at 5 seconds and runs down in Execute alone, so a new pet has no thought on
    // its first visit here. Time spent in other states doesn't count.
    const bool mayThink = thinkTimer <= 0 && character.OldState() != CharState::ReturnFromDrag &&
                          character.GetPreviousIntention() != IntentionType::Merge;
    if (character.GetCurrentIntention() == IntentionType::None && mayThink &&
        engine::Random::Unit() < THINK_BUBBLE_CHANCE) {
        character.GetTalkBubble().ShowRandomAreaBubble(BubbleBaseType::Think,
                                                       TalkBubble::DEFAULT_BUBBLE_DURATION, 0);
        thinkTimer = THINK_COOLDOWN;
    }
}

void IdleState::Execute() {
    // An intention stops both timers, and they go on from the same value when it is over.
    if (character.GetCurrentIntention() != IntentionType::None) {
        return;
    }
    idleTimer -= engine::Time::Delta();
    thinkTimer -= engine::Time::Delta();
    // During a pause the timer runs on below zero, so the pet may leave soon after the pause ends.
    if (idleTimer <= 0 && !character.IsMovementPaused()) {
        OnIdleEnd();
    }
}

// The coin is tossed in every frame until the pet leaves, so this takes a moment and no two leave together.
void IdleState::OnIdleEnd() {
    constexpr int MAX_IDLE_SKIPS = 3;
    const bool wantsToLeave = engine::Random::CoinToss();
    if (!wantsToLeave && character.Services().pombitsManager.CheckIfCanWalk()) {
        return;
    }
    // Passes that find 0, 1, 2 and 3 skips raise the count to 4, and the fifth one sets it back
    // and walks. When CheckIfCanWalk says no, the coin has no say and each frame is such a pass.
    if (walkSkips > MAX_IDLE_SKIPS) {
        walkSkips = 0;
        character.TryForceWalk();
    } else {
        ++walkSkips;
    }
}

void IdleState::Exit() {
    character.GetTalkBubble().HideBubble();
    character.Services().gridSystem.GetGridCells().NewGridGenerated.Unsubscribe(this);
}

}  // namespace HubArea
