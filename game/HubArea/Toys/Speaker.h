/*
 * Declares the speaker's animations and the toy that plays them under a dancing pet. The toy keeps
 * hold of the pet's track and of its own, so that one change of speed reaches both while they run.
 */
#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/HomeToySound.h"

namespace HubArea::Toys {

enum class SpeakerAnimations {
    Idle01 = 0,
    Idle02 = 1,
    Idle03 = 2,
    Play01 = 3,
    Play02 = 4,
    SoundLevelOff = 5
};
ENUM_NAMES(SpeakerAnimations, Idle01, Idle02, Idle03, Play01, Play02, SoundLevelOff)

SPINE_ANIMATOR(SpeakerSpineAnimator, SpeakerAnimationsDataHolder, SpeakerAnimations)

/// The pet dances on its lid, now this way, now that. The speaker plays along with the area's music.
class Speaker : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void UpdateManually() override;
    void OnTouchStart() override;

    FIELDS(Speaker, ToyStatesManagerBase, animator, soundsPack)

private:
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override { Rest(); }
    // An interruption quiets the speaker just as the end of a visit does; the next ChangeDance
    // wakes it.
    void OnInteractionInterrupted() override { Rest(); }
    void OnInteractionResumed() override;

    void Rest();
    void ChangeDance(CharControllerBase& pet);
    SpeakerAnimations ChooseAnimation() const;
    void UpdateAnimationSpeed();

    engine::Ref<SpeakerSpineAnimator> animator;
    engine::AssetRef<Sound::HomeToysSoundsPackData> soundsPack;

    // Handed to the next draw along with the list of dances.
    Animation::CharAnimations currentDance{};
    // Empty until the first ChangeDance, so it has to be checked before use.
    engine::TrackEntryPtr danceTrack;
    engine::TrackEntryPtr speakerTrack;
    // In seconds. At zero or below, the next PlayState changes the dance.
    float timeToChangeDance = 0;
};

}  // namespace HubArea::Toys
