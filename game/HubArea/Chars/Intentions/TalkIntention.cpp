/*
 * Lets two pets that have met either talk or hold a dance-off. The pet that enters Talk while its
 * partner is already talking starts a routine that directs them both, step by step, waiting after
 * each step for as long as the scene or the drawn time lasts. Helpers play the animations, sounds
 * and bubbles for either pet, and track events can pass the scene on to the other one. The partner
 * has to stay set while a routine runs, since nearly every step uses it.
 */
#include "game/HubArea/Chars/Intentions/TalkIntention.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;
using enum CharAnimations;
using Animations = std::vector<CharAnimations>;

namespace {

constexpr float MIX = 0.2f;
constexpr float VOLUME = 0.3f;

float LongTime() {
    return engine::Random::Between(3, 5);
}

float ShortTime() {
    return engine::Random::Between(2, 3);
}

bool IsAdult(const CharControllerBase& pet) {
    return pet.GetCharType() == CharType::Adult;
}

/// "Talk" is AdultTalk or BlobTalk; what sounds the same for all has its own name.
std::optional<CharacterSounds> FindSound(const std::string& name, CharType age) {
    const auto voice = engine::EnumFromName<CharacterSounds>(std::string(engine::NameOf(age)) + name);
    // The result is empty when neither name is a sound; PlayPart relies on this to recognise
    // events that mean something else.
    return voice ? voice : engine::EnumFromName<CharacterSounds>(name);
}

void ShowThing(CharControllerBase& pet) {
    pet.GetTalkBubble().ShowRandomAreaBubble(BubbleBaseType::Talk);
}

void ShowJoy(CharControllerBase& pet, float delay) {
    pet.GetTalkBubble().ShowGenericPositiveBubble(BubbleBaseType::Talk, TalkBubble::DEFAULT_BUBBLE_DURATION,
                                                  delay);
}

void ShowConfusion(CharControllerBase& pet, float delay = 0) {
    pet.GetTalkBubble().ShowGenericBubble(BubbleBaseType::Talk, BubbleTypeShared::EmotionConfused,
                                          TalkBubble::DEFAULT_BUBBLE_DURATION, delay);
}

}  // namespace

void TalkIntention::OnStateChange(CharState state) {
    if (state != CharState::Talk) {
        return ActorIntentionBase::OnStateChange(state);
    }
    // The first to arrive finds its partner not talking yet and does nothing more here. The second
    // starts the meeting, so the two don't both direct it.
    if (partner && partner->character && Other().IsTalking()) {
        meeting = character.StartRoutine(engine::Random::CoinToss() ? Converse() : DanceOff());
    }
}

void TalkIntention::End() {
    // The routine is stopped before the bubbles are hidden, or a later step could show new ones.
    meeting.Stop();
    character.GetTalkBubble().HideBubble();
    if (partner && partner->character) {
        Other().GetTalkBubble().HideBubble();
    }
    ActorIntentionBase::End();
}

// This pet tells something, the partner tells something back, this pet talks once more while the
// partner nods, and then they agree or disagree.
engine::Routine TalkIntention::Converse() {
    FaceEachOther();
    Other().Animator().PlayAnimation(Hearts);
    ShowThing(character);
    ShowJoy(Other(), 1);
    co_yield engine::Seconds(ActOut("Tells", character));

    ShowThing(Other());
    ShowConfusion(character, 0.5f);
    co_yield engine::Seconds(ActOut("Tells", Other()));

    FaceEachOther();
    Other().Animator().PlayAnimation(Hearts);
    // The nod draws a time of its own, but the step lasts as long as the talk: with 2.8 for the
    // nod and 2.2 for the talk, the next step comes after 2.2 seconds.
    Nod(Other(), ShortTime());
    ShowJoy(Other(), 0.5f);
    ShowThing(character);
    float time = ShortTime();
    Talk(character, time);
    co_yield engine::Seconds(time);

    // Drawn once for both, so they nod together or shake their heads together.
    const bool isAgreed = engine::Random::CoinToss();
    time = 1;
    for (CharControllerBase* pet : {&character, &Other()}) {
        if (isAgreed) {
            pet->Animator().PlayAnimation(Hearts);
            Nod(*pet, time);
        } else {
            ShowConfusion(*pet);
            ShakeHead(*pet, time);
        }
    }
    co_yield engine::Seconds(time);
    GiveUp();
}

// This pet dances for 3 to 5 seconds while the partner looks on, the partner answers with a scene
// of its own, and both nod for a second.
engine::Routine TalkIntention::DanceOff() {
    FaceEachOther();
    Other().Animator().PlayAnimation(Hearts);
    float time = LongTime();
    Stand(Other());
    Dance(character, time);
    co_yield engine::Seconds(time);

    character.Animator().PlayAnimation(Hearts);
    co_yield engine::Seconds(ActOut("Outdances", Other()));

    time = 1;
    for (CharControllerBase* pet : {&character, &Other()}) {
        pet->Animator().PlayAnimation(Hearts);
        Stand(*pet);
        Nod(*pet, time);
    }
    co_yield engine::Seconds(time);
    GiveUp();
}

float TalkIntention::ActOut(std::string_view play, CharControllerBase& actor) {
    // The part is named after the play and the side of the partner: "Tells" with the partner on
    // the left becomes "TellsLeft".
    const std::string_view side = IsOtherOnTheLeft(actor) ? "Left" : "Right";
    const engine::TrackEntryPtr scene = PlayPart(actor, std::string(play).append(side));
    // Without a track the length is 0, so the routine goes on without waiting for a scene that
    // isn't there.
    return scene ? scene->Length() : 0;
}

engine::TrackEntryPtr TalkIntention::PlayPart(CharControllerBase& pet, std::string_view part) {
    // Emptied first, so that an emotion from an earlier step doesn't go on over the new part.
    pet.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion), MIX);
    const engine::TrackEntryPtr movement = pet.Animator().SpineRenderer().Play(part);
    if (movement) {
        // An event is tried as a sound of this pet first. If there is none by that name, it is
        // taken as the name of a part for the other pet, so one scene can drive both. That part is
        // played in the same way, so its own events can pass back again.
        movement->Reached.Subscribe(this, [this, &pet](const std::string& event) {
            if (const auto sound = FindSound(event, pet.GetCharType())) {
                pet.TryPlaySound(sound, VOLUME);
            } else if (partner && partner->character) {
                PlayPart(&pet == &character ? Other() : character, event);
            }
        });
    }
    return movement;
}

void TalkIntention::Talk(CharControllerBase& pet, float time) {
    static const Animations TALKING = {Talk1, Talk2, Talk3};
    PlayFor(pet, time, Utils::GetRandomItem(TALKING),
            IsAdult(pet) ? CharacterSounds::AdultTalk : CharacterSounds::BlobTalk);
}

void TalkIntention::Nod(CharControllerBase& pet, float time) {
    PlayFor(pet, time, NodHead, CharacterSounds::Nod);
}

void TalkIntention::ShakeHead(CharControllerBase& pet, float time) {
    // The animation needs its full name here, because the method of the same name hides the short
    // one.
    PlayFor(pet, time, CharAnimations::ShakeHead, CharacterSounds::ShakeHead);
}

void TalkIntention::Dance(CharControllerBase& pet, float time) {
    static const Animations ADULT = {Dance1, Dance2, Dance3, Dance4,  Dance5, Dance6,
                                     Dance7, Dance8, Dance9, Dance10, Pose1,  Pose2};
    static const Animations BLOB = {Dance1, Dance2, Dance3, Dance4, Dance5};
    constexpr float BLOB_SOUND_CHANCE = 0.6f;
    if (IsAdult(pet)) {
        PlayFor(pet, time, Utils::GetRandomItem(ADULT), CharacterSounds::AdultHappy);
    } else {
        // Pets that aren't adult have fewer dances and no poses, and each of their sounds comes
        // only with a chance of 0.6.
        PlayFor(pet, time, Utils::GetRandomItem(BLOB), CharacterSounds::BlobHappy, BLOB_SOUND_CHANCE);
    }
}

void TalkIntention::Stand(CharControllerBase& pet) {
    static const Animations LEFT = {IdleLeft02, IdleLeft03, IdleLeft04};
    static const Animations RIGHT = {IdleRight02, IdleRight03, IdleRight04};
    if (IsAdult(pet)) {
        pet.Animator().PlayOutOfStep(Utils::GetRandomItem(IsOtherOnTheLeft(pet) ? LEFT : RIGHT));
    } else {
        pet.Animator().PlayOutOfStep(IsOtherOnTheLeft(pet) ? IdleLeft : IdleRight);
    }
}

void TalkIntention::FaceEachOther() {
    for (CharControllerBase* pet : {&character, &Other()}) {
        pet->Animator().PlayOutOfStep(IsOtherOnTheLeft(*pet) ? IdleLeft : IdleRight);
    }
}

// The time limits the sounds, not the animation, which goes on until something else replaces it.
// With a time of 2 and rounds of 0.8 seconds, a sound may come at 0, 0.8 and 1.6, but not at 2.4.
void TalkIntention::PlayFor(CharControllerBase& pet, float time, CharAnimations animation,
                            CharacterSounds sound, float soundChance) {
    const double end = engine::Time::Now() + time;
    // The end, the sound and the chance are copied, because the handler runs after this method has
    // returned. The pet is held by reference and has to outlive the track's events.
    const auto playSound = [&pet, end, sound, soundChance] {
        if (engine::Time::Now() < end && engine::Random::Unit() <= soundChance) {
            pet.TryPlaySound(sound, VOLUME);
        }
    };
    pet.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion), MIX);
    if (const engine::TrackEntryPtr entry = pet.Animator().PlayAnimation(animation, true)) {
        entry->Completed.Subscribe(this, playSound);
    }
    playSound();
}

bool TalkIntention::IsOtherOnTheLeft(const CharControllerBase& pet) const {
    // Compares the places given to the two, not where they stand at the moment, and turns the
    // answer round for the partner. With 3 for this pet and 5 for the partner, it is false for
    // this pet and true for the partner, so they always face opposite ways.
    const bool isPartnerOnTheLeft = partner->targetPos.x < targetPos.x;
    return &pet == &character ? isPartnerOnTheLeft : !isPartnerOnTheLeft;
}

}  // namespace HubArea
