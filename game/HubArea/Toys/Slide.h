#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

/// The pet runs to the ladder, jumps up, slides down, and cannot get enough of it. It comes down another way
/// each time, and with every tap.
class Slide : public ToyStatesManagerBase {
public:
    void OnTouchStart() override;

    FIELDS(Slide, ToyStatesManagerBase, runPath, slidePath, puddle, splash, soundsPack)

private:
    enum class SlideState { RunToLadder, ClimbUp, Slide };

    void PlayInvitation() override;
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase&) override { state = SlideState::RunToLadder; }
    void OnInteractionEnded(CharControllerBase&) override {}
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override;

    engine::Wait RunToLadder(CharControllerBase& pet);
    engine::Wait ClimbUp(CharControllerBase& pet);
    engine::Wait SlideDown(CharControllerBase& pet);
    void PlayRide(CharControllerBase& pet);
    void PlayPuddle(std::string_view animation);

    engine::Ref<engine::Transform> runPath;        // from where the pet sits to the foot of the ladder
    engine::Ref<engine::Transform> slidePath;      // from there over the top and down again
    engine::Ref<engine::SkeletonRenderer> puddle;  // where the pet comes out, with who lives there
    engine::Ref<engine::ParticleSystem> splash;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;

    SlideState state{};
    int rides = 0;
};

}  // namespace HubArea::Toys
