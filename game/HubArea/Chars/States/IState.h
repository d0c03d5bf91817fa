#pragma once

#include "engine/base/Tracked.h"

namespace HubArea {

/// Something that a pet does for a while: it walks, talks, eats. The pet's StateMachine calls the steps.
class IState : public engine::Tracked {
public:
    virtual void Enter() {}
    /// In every frame while it is the current one, also in that of its Enter.
    virtual void Execute() {}
    virtual void Exit() {}
};

}  // namespace HubArea
