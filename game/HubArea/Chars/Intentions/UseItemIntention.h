#pragma once

#include "engine/base/Ref.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

class OccupiableObject;

/// A pet walks to a toy or a seat, jumps in and stays for a while. It does not get out by itself when this
/// ends.
class UseItemIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    engine::Ref<OccupiableObject> occupiableObject;  // set it before the start

    void Start() override;
    void Update() override;
    void End() override;

private:
    void OnStateChange(CharState state) override;
    void GoToObject();
    void JumpIn();
    void TakeObjectAgain();
    void ResetTimeInToy();

    engine::Vec3 posAtToy{0};  // where it walks to
    bool isInToy = false;      // or on its way in
    float timeInToy = 0;       // seconds left
};

}  // namespace HubArea
