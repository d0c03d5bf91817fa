#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/Enums/Directions.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

class Spot;

/// A pet runs to its place at a party or before a present, dances there and cheers once, until the
/// celebration ends. At a party all of them dance the same every now and then. Its star sits on the disco
/// ball instead.
class CelebrationIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    /// Before it starts. The celebration keeps the spot for as long as this goes on.
    void SetUp(Spot& newSpot, bool isDressedUp, bool isStarOfParty);
    /// Dances this once, and then on by itself, if it is there already.
    void Join(Animation::CharAnimations dance);

    void Start() override;
    void Update() override;
    void End() override;

private:
    void OnStateChange(CharState state) override;
    void RunToSpot();

    void ApplyPartyItemsSkin();
    Animation::CharAnimations DrawDance() const;
    void PlayCelebrateAnimation();
    void PlayDiscoBallDance();
    void Cheer();

    Spot* spot = nullptr;
    bool isCustomSkinApplied = false;
    bool isPlacedOnDiscoBall = false;

    Enums::Directions sideOfPet{};  // seen from the spot, when it set out
    float intentionTimer = 0;       // seconds since the start
    float soundDelay = 0;
    bool hasPlayedSound = false;
    bool isReadyToCelebrate = false;  // it is on its way, or there
    bool isDancing = false;
};

}  // namespace HubArea
