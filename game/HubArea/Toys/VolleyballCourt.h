#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Toys/ToyBall.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/BeachToySound.h"

namespace HubArea::Toys {

enum class VolleyballAnimations { Idle = 0, HitFromLeft = 1, HitFromRight = 2 };
ENUM_NAMES(VolleyballAnimations, Idle, HitFromLeft, HitFromRight)

/// What the starfish on the net does for a pet that plays alone. Most have a movement to either side in its
/// skeleton; while it swallows the ball it goes on with what it does. A surprise is a hard hit
/// that nobody tapped for.
enum class StarfishHelp { Hit, Miss, None, Catch, Swallow, Spit, Surprise };
ENUM_NAMES(StarfishHelp, Hit, Miss, None, Catch, Swallow, Spit, Surprise)

/// What comes of a tap while one pet plays alone, and now and then by itself; two have the giant ball. The
/// pet, the court and the ball have a movement for each.
enum class HardHit { Crab, High, Spring, Giant };
ENUM_NAMES(HardHit, Crab, High, Spring, Giant)

SPINE_ANIMATOR(VolleyballCourtSpineAnimator, VolleyballAnimationsDataHolder, VolleyballAnimations)

/// Two pets play a ball over the net, the one in the main slot on the left. One alone keeps it in the air.
class VolleyballCourt : public ToyStatesManagerBase {
public:
    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    void PlayScaleUpAnimation() override;
    void OnTouchStart() override;

    FIELDS(VolleyballCourt, ToyStatesManagerBase, animator, soundsPack, ball, hardBall, ballPointLeft,
           ballPointRight, ballPointHat, ballPointMouth, ballPathLeft, ballPathRight)

private:
    enum class BallHitType { Hand, Head };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase&) override { EndGame(); }
    void OnInteractionInterrupted() override { EndGame(); }
    void OnInteractionResumed() override { BeginGame(); }

    void BeginGame();
    void EndGame();
    engine::Wait Hit(CharControllerBase& hitter, CharControllerBase* opponent);
    /// It rolls over both of them.
    engine::Wait HitGiant(CharControllerBase& hitter, CharControllerBase& opponent);
    engine::Wait HitAlone(CharControllerBase& hitter);
    engine::TrackEntryPtr PlayHit(CharControllerBase& hitter);
    void SwingNet(VolleyballAnimations swing);
    /// The starfish on the net watches two, and sleeps otherwise.
    void Rest();
    /// It plays along with one, in its sleep.
    void PlayHelp(StarfishHelp form);
    HardHit NextHardHit();
    void HitHard(CharControllerBase& hitter, HardHit form);
    void EndHardHit();
    const engine::Transform& PathOfHitter() const;

    engine::Ref<VolleyballCourtSpineAnimator> animator;
    engine::AssetRef<Sound::BeachToysSoundsPackData> soundsPack;
    ToyBall ball;
    engine::Ref<engine::SkeletonRenderer> hardBall;  // takes its place after a hard hit
    engine::Ref<engine::Transform> ballPointLeft;    // how high the left pet plays it alone
    engine::Ref<engine::Transform> ballPointRight;
    engine::Ref<engine::Transform> ballPointHat;  // on the starfish
    engine::Ref<engine::Transform> ballPointMouth;
    engine::Ref<engine::Transform> ballPathLeft;  // from the left pet to the right one
    engine::Ref<engine::Transform> ballPathRight;

    Entry hitterEntry{};  // whose turn it is
    bool isAlone = true;
    BallHitType hitType{};  // of the next hit
    size_t hitsAlone = 0;
    size_t hardHits = 0;
    int tappedHits = 0;          // of two pets
    bool isGiantWanted = false;  // by a tap
    float hardHitEnd = 0;        // 0 when there is none
    bool isSurprise = false;     // it came by itself, so a tap has yet to be answered
    engine::Tween help;
};

}  // namespace HubArea::Toys
