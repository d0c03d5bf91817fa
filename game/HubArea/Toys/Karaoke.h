#pragma once

#include <array>

#include "engine/effects/ParticleSystem.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/KaraokeLightsController.h"
#include "game/HubArea/Toys/LightsBallAnimator.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/JapanToySound.h"

namespace HubArea::Toys {

enum class KaraokeAnimations {
    Idle = 0,
    Play01 = 1,
    Play02 = 2,
    AdultSizeLeft = 3,
    AdultToBlobTransitionLeft = 4,
    BlobSizeLeft = 5,
    BlobToAdultTransitionLeft = 6,
    AdultSizeRight = 7,
    AdultToBlobTransitionRight = 8,
    BlobSizeRight = 9,
    BlobToAdultTransitionRight = 10,
    Soundwaves = 11
};
ENUM_NAMES(KaraokeAnimations, Idle, Play01, Play02, AdultSizeLeft, AdultToBlobTransitionLeft, BlobSizeLeft,
           BlobToAdultTransitionLeft, AdultSizeRight, AdultToBlobTransitionRight, BlobSizeRight,
           BlobToAdultTransitionRight, Soundwaves)

SPINE_ANIMATOR(KaraokeSpineAnimator, KaraokeAnimationsDataHolder, KaraokeAnimations)

/// A stage for two. Each singer has a microphone that finds its height, and a voice that fits the other's and
/// the area's music. The louder they are, the wilder the stage. Taps bring out their greatest numbers.
class Karaoke : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void UpdateManually() override;
    void OnTouchStart() override;

    FIELDS(Karaoke, ToyStatesManagerBase, animator, soundPack, musicParticles, lights, lightsBallAnimator)

private:
    enum class EnergyLevel { Low, Mid, High };
    struct Microphone {
        bool isInUse = false;
        std::optional<Sound::JapanToySound> voice;  // of its singer
    };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override;

    void BeginShow();
    void EndShow();
    void SetShowSpeed(float timeScale);
    void UpdateEnergyLevel();
    void Sing(CharControllerBase& pet);
    static void Silence(CharControllerBase& pet);

    Microphone& MicrophoneOf(Entry entry) { return microphones[static_cast<size_t>(entry)]; }
    void UpdateMicrophone(Entry entry);
    void ReleaseMicrophone(Entry entry);
    void UpdateVoices();
    void SetVoice(Entry entry, Sound::JapanToySound voice);

    engine::Ref<KaraokeSpineAnimator> animator;
    engine::AssetRef<Sound::JapanToysSoundsPackData> soundPack;
    engine::Ref<engine::ParticleSystem> musicParticles;
    engine::Ref<KaraokeLightsController> lights;
    engine::Ref<LightsBallAnimator> lightsBallAnimator;

    EnergyLevel energyLevel{};
    std::array<Microphone, 2> microphones;
    engine::TrackEntryPtr calmShow;  // the stage at a low charge, which fades into the wild one
    engine::TrackEntryPtr wildShow;
};

}  // namespace HubArea::Toys
