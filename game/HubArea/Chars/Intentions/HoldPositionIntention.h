#pragma once

#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

/// A pet stays at a place. Wherever it is put, it walks back.
class HoldPositionIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    /// Where it stood at the start. Change it after that to send the pet elsewhere.
    engine::Vec3 holdPosition{0};

    void Start() override;

private:
    void OnStateChange(CharState state) override;
};

}  // namespace HubArea
