#pragma once

#include "engine/skeleton/TrackEntry.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/HubArea/Chars/Intentions/ActorIntentionBase.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace HubArea {

/// Two pets meet for a chat or, just as often, to show each other how they dance. The one that begins to talk
/// last leads both through it.
class TalkIntention : public ActorIntentionBase {
public:
    explicit TalkIntention(CharControllerBase& character)
        : ActorIntentionBase(character, IntentionType::TryTalk) {}

    void End() override;

private:
    void OnStateChange(CharState state) override;

    engine::Routine Converse();
    engine::Routine DanceOff();

    /// One of the scenes of this name. The first event in it names the other one's part; the rest are sounds.
    /// Gives how long it takes.
    float ActOut(std::string_view play, CharControllerBase& actor);
    engine::TrackEntryPtr PlayPart(CharControllerBase& pet, std::string_view part);

    // What one of them does for so many seconds.
    void Talk(CharControllerBase& pet, float time);
    void Nod(CharControllerBase& pet, float time);
    void ShakeHead(CharControllerBase& pet, float time);
    void Dance(CharControllerBase& pet, float time);
    void Stand(CharControllerBase& pet);

    void FaceEachOther();
    /// Loops the animation. At the beginning of each round the sound may be heard.
    void PlayFor(CharControllerBase& pet, float time, Animation::CharAnimations animation,
                 Sound::CharacterSounds sound, float soundChance = 1);

    CharControllerBase& Other() const { return *partner->character; }
    bool IsOtherOnTheLeft(const CharControllerBase& pet) const;

    engine::RoutineHandle meeting;
};

}  // namespace HubArea
