#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/HubArea/Sequences/SequenceControllerBase.h"
#include "game/HubArea/Sequences/SequenceServices.h"
#include "game/Sound/Data/PartySound.h"

namespace HubArea::Sequences {

/// All pets of an area have grown up: the lights go down, confetti rains, a disco ball comes from above with
/// the star of the evening on it, and everybody dances.
class PartySequenceController : public SequenceControllerBase {
public:
    void Init(const SequenceServices& services);

    void StartSequence(engine::Callback<void()> whenEnded);

    bool IsSequencePlaying() const override { return isPlaying; }

    FIELDS(PartySequenceController, SequenceControllerBase, partySounds)

private:
    void OnDestroyed() override;

    engine::Routine Celebrate(engine::Callback<void()> whenEnded);
    void DimWorld(RenderedObjectBase& discoBall);
    void LetGuestsDance(Animation::CharAnimations dance);
    void PlayPartySound(Sound::PartySound sound, float volume) const;

    engine::AssetRef<Sound::PartySoundsPackData> partySounds;

    engine::Ref<PombitsManager> pombitsManager;
    engine::Ref<Decorations::HubDecorationsManager> decorationsManager;
    engine::Ref<Effects::EffectsManager> fxManager;
    engine::Ref<WorldFade> worldFade;
    engine::AssetRef<Sound::HubSoundtrackData> soundtrackData;
    engine::RoutineHandle celebrationSequence;
    bool isPlaying = false;
};

}  // namespace HubArea::Sequences
