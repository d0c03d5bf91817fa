#pragma once

#include "engine/base/Ref.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

class OccupiableObject;

/// While the player drags another pet with which this one could merge, it waits where it is, and jumps with
/// joy when the other one comes over it. Afterwards it goes on with what it was doing.
class MergeIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    void Start() override;
    void End() override;

private:
    void OnStateChange(CharState state) override;
    void OnMergeOverlapStart(bool isDragged);
    void OnMergeOverlapEnd(bool isDragged);

    /// Off a place where nobody may stand. False when it has no need to go, or no way.
    bool TryStepAside();
    void Wait();
    void InterruptObject();

    CharState startingState{};
    engine::Ref<OccupiableObject> occupiedObject;  // in which it was at the start
    engine::Vec3 holdPosition{0};                  // where it waits
};

}  // namespace HubArea
