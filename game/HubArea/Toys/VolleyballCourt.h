#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyBall.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

enum class VolleyballAnimations { Idle = 0, HitFromLeft = 1, HitFromRight = 2 };
ENUM_NAMES(VolleyballAnimations, Idle, HitFromLeft, HitFromRight)

SPINE_ANIMATOR(VolleyballCourtSpineAnimator, VolleyballAnimationsDataHolder, VolleyballAnimations)

/// Two pets play a ball over the net, the one in the main slot on the left. One alone keeps it in the air.
class VolleyballCourt : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void PlayScaleUpAnimation() override;

    FIELDS(VolleyballCourt, ToyStatesManagerBase, animator, soundsPack, ball, ballPointLeft, ballPointRight,
           ballPathLeft, ballPathRight)

private:
    enum class BallHitType { Hand, Head };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override { EndGame(); }
    void OnInteractionInterrupted() override { EndGame(); }
    void OnInteractionResumed() override { BeginGame(); }

    void BeginGame();
    void EndGame();
    engine::Wait Hit(CharControllerBase& hitter, const CharControllerBase* opponent);
    /// The starfish on the net plays along, in its sleep.
    engine::Wait HitAlone(CharControllerBase& hitter);
    engine::TrackEntryPtr PlayHit(CharControllerBase& hitter);
    void SwingNet(VolleyballAnimations swing);
    /// The starfish on the net watches two, and sleeps otherwise.
    void Rest();
    const engine::Transform& PathOfHitter() const;

    engine::Ref<VolleyballCourtSpineAnimator> animator;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;
    ToyBall ball;
    engine::Ref<engine::Transform> ballPointLeft;  // how high the left pet plays it alone
    engine::Ref<engine::Transform> ballPointRight;
    engine::Ref<engine::Transform> ballPathLeft;  // from the left pet to the right one
    engine::Ref<engine::Transform> ballPathRight;

    Entry hitterEntry{};  // whose turn it is
    bool isAlone = true;
    BallHitType hitType{};  // of the next hit
};

}  // namespace HubArea::Toys
