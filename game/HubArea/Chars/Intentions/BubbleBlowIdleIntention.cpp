/*
 * Lets a pet blow bubbles, either alone at its spot or at a partner once both of them talk. With a
 * partner the base class does the walking and meeting, and Update then starts the blowing on one
 * side only. An event in the animation starts the effect and makes the other pet stagger, and a
 * timer ends it all. End cleans up as well, for a pet that is called away earlier.
 */
#include "game/HubArea/Chars/Intentions/BubbleBlowIdleIntention.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

using enum Animation::CharAnimations;

void BubbleBlowIdleIntention::Start() {
    ActorIntentionBase::Start();
    startedBubbleBlowing = false;
}

void BubbleBlowIdleIntention::OnStateChange(CharState state) {
    // Without a partner the base class would give up on Idle, so that case is handled here; all
    // others go to the base.
    if (state != CharState::Idle || partner) {
        return ActorIntentionBase::OnStateChange(state);
    }
    if (character.IsAtTargetPosition()) {
        StartBubbleBlowing(engine::Random::CoinToss() ? Directions::Left : Directions::Right);
    } else {
        TryWalk();
    }
}

void BubbleBlowIdleIntention::Update() {
    ActorIntentionBase::Update();
    // The role is the other pet's: the one whose partner is the Responder blows, and the
    // Responder's own intention does nothing here. The flag keeps this from starting again on each
    // frame.
    if (startedBubbleBlowing || !partner || partner->role != ActorRole::Responder || !character.IsTalking() ||
        !partner->character->IsTalking()) {
        return;
    }
    const bool isOtherOnTheLeft = partner->targetPos.x < character.GetTransform().Position().x;
    CharControllerBase& other = *partner->character;
    // The other pet turns to the one that blows: standing on the left, it looks right.
    other.Animator().PlayAnimation(isOtherOnTheLeft ? IdleRight : IdleLeft, true);
    StartBubbleBlowing(isOtherOnTheLeft ? Directions::Left : Directions::Right);
}

void BubbleBlowIdleIntention::StartBubbleBlowing(Directions direction) {
    constexpr float BLOWING_TIME = 6.7f;
    startedBubbleBlowing = true;
    skinEnabled = true;
    character.SetCustomItemSkin(ItemTypes::BubbleMaker);
    const bool isRight = direction == Directions::Right;
    const auto animation = partner ? (isRight ? IdleBlowBubblesRight02 : IdleBlowBubblesLeft02)
                                   : (isRight ? IdleBlowBubblesRight01 : IdleBlowBubblesLeft01);
    if (const engine::TrackEntryPtr entry = character.Animator().PlayAnimation(animation)) {
        entry->Reached.Subscribe(this, [this, direction](const std::string& event) {
            if (event == "blowBubblesStart") {
                // Asked again at the event, since the partner can have gone after the animation
                // began.
                if (partner && partner->character) {
                    BlowAway(*partner->character, direction);
                }
                character.EffectsHandler().PlayBubbleBlowEffect(direction, partner.has_value());
            } else if (event == "blowBubblesEnd") {
                character.EffectsHandler().StopBubbleBlowEffect();
            }
        });
    }
    bubblesEnd = engine::Tween::Call(this, BLOWING_TIME, [this] {
        // Without the effect, and before giving up: it clears skinEnabled, so the call in End does
        // nothing more.
        TakeBubbleMakerAway(false);
        GiveUp();
    });
}

void BubbleBlowIdleIntention::BlowAway(CharControllerBase& other, Directions direction) {
    // Bubbles that fly to the right hit the other pet on its left side.
    other.Animator().PlayAnimation(direction == Directions::Right ? BumpIntoLeft02 : BumpIntoRight02);
    other.Animator().QueueAnimation(IdleDizzy, true);
}

void BubbleBlowIdleIntention::TakeBubbleMakerAway(bool fxEnabled) {
    // Makes a second call harmless and leaves the skin alone when the pet never held the bubble
    // maker.
    if (skinEnabled) {
        skinEnabled = false;
        character.SetInitialSkin(fxEnabled);
        character.EffectsHandler().StopBubbleBlowEffect();
    }
}

void BubbleBlowIdleIntention::End() {
    bubblesEnd.Kill();
    TakeBubbleMakerAway(true);
    StandStill();
    ActorIntentionBase::End();
}

}  // namespace HubArea
