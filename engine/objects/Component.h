#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Ref.h"
#include "engine/objects/Routine.h"

namespace engine {

class Object;
class Transform;

/// A part of an object that makes it look or do something. The engine calls the steps below; each may be left
/// out. Created and enabled run when the object first becomes active, inside the call that activates it;
/// started runs before the first update. Plain operations must also work on a component that was never
/// active. Clean up in OnDisabled and OnDestroyed, never in a destructor.
class Component : public Tracked {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    Object& Owner() const { return *owner; }
    Transform& GetTransform() const;
    const std::string& Name() const;

    std::string LogName() const override;

    /// The component's own switch. It only works while its object is active.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);

    /// Whether it is enabled, active and not destroyed.
    bool IsRunning() const { return isRunning; }

    /// A component of this class, or of one derived from it, on the same object; none when there is none.
    template <class T>
    T* Get() const;

    /// Runs the routine on this component's object, up to its first wait at once.
    RoutineHandle StartRoutine(Routine routine);

    /// Ends the tweens whose target is exactly this component, without completing them.
    void KillTweens();
    bool IsTweening() const;

    FIELDS(Component, NoBase, isEnabled)

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

private:
    friend class Object;
    friend class World;

    // The basic versions only note that this class has no such step, so that it is not called again.
    virtual void Update() { hasUpdate = false; }
    virtual void LateUpdate() { hasLateUpdate = false; }

    Object* owner = nullptr;
    bool isEnabled = true;
    bool isCreated = false;
    bool isRunning = false;
    bool isStarted = false;
    bool hasUpdate = true;
    bool hasLateUpdate = true;
    bool isInUpdates = false;
};

}  // namespace engine

#include "engine/objects/Object.h"
