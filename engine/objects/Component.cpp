/*
 * Passes a component's requests on to its owner, the World and the TweenRunner. What goes through
 * the owner works only after Object::Add has set it, so not in a constructor.
 */
#include "engine/objects/Component.h"

#include "engine/objects/World.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

Transform& Component::GetTransform() const {
    return owner->GetTransform();
}

const std::string& Component::Name() const {
    return owner->Name();
}

std::string Component::LogName() const {
    // typeid sees the derived class here, since Component has virtual methods.
    return TypeName(typeid(*this)) + " of " + owner->Path();
}

void Component::SetEnabled(bool enabled) {
    isEnabled = enabled;
    if (enabled) {
        World::Instance().EnableComponent(*this);
    } else {
        World::Instance().DisableComponent(*this);
    }
}

RoutineHandle Component::StartRoutine(Routine routine) {
    return World::Instance().routines.Start(*owner, std::move(routine));
}

void Component::KillTweens() {
    TweenRunner::Instance().Kill(this);
}

bool Component::IsTweening() const {
    return TweenRunner::Instance().IsTweening(this);
}

}  // namespace engine
