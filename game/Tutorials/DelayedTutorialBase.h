#pragma once

#include "engine/objects/Component.h"
#include "game/Tutorials/HubTutorialBase.h"

namespace Tutorials {

/// A lesson for a player who does not find out alone: it waits for some calm seconds before it shows itself.
/// It is active from the beginning of the wait on.
class DelayedTutorialBase : public HubTutorialBase {
public:
    /// The wait runs on the host's object.
    DelayedTutorialBase(int priority, engine::Component& host) : HubTutorialBase(priority), host(host) {}

    void TryExecute(bool canActivate) override;
    void Clear() override;
    bool IsWaiting() const override { return IsActive() && isPending; }
    bool CanUpdateSystem(TutorialSystemInterrupts system) const override {
        return isPending || CanUpdateSystemWhenNotPending(system);
    }

    /// The player has just done something useful.
    void DelayTutorial();
    /// The player asks for it.
    void IgnoreWaitAndStart();

protected:
    virtual float WaitTime() const = 0;
    virtual float DelayTime() const = 0;
    /// Whether the wait goes on in this frame. When it does not, so much of the time that has passed still
    /// counts.
    virtual bool CanUpdateTimer() const { return true; }
    virtual float ResetTimeMultiplier() const { return 0; }

    /// Before the wait. False when it shall not begin.
    virtual bool TryInit() { return true; }
    /// Something wanted to begin it while another one had the screen.
    virtual void OnNotActivated() {}
    /// The wait is over: show it.
    virtual void StartTutorial() = 0;
    /// Whether it is done, when an active one is checked. It may still be waiting.
    virtual bool CanComplete() = 0;
    /// Give back what it has put on the screen.
    virtual void CompleteTutorial() = 0;
    virtual bool CanUpdateSystemWhenNotPending(TutorialSystemInterrupts) const { return true; }

private:
    engine::Routine WaitAndStart();

    engine::Component& host;
    engine::RoutineHandle waitRoutine;
    float currentTime = 0;  // waited so far
    bool isPending = false;
};

}  // namespace Tutorials
