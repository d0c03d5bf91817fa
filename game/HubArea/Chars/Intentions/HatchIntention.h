#pragma once

#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

/// A baby comes out of its capsule: it waits until that is open, leaps out, is full of joy, and makes room
/// for the next one.
class HatchIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    static constexpr float HATCHING_TIME = 1.15f;  // until it leaps, as the capsule shows it
    static constexpr float LEAP_TIME = 1;

    void Start() override;
    void Update() override;

private:
    void OnStateChange(CharState state) override;
    void Leap();

    float timeToLeap = 0;
};

}  // namespace HubArea
