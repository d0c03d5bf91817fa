/*
 * Joins what decorations have in common: a type, a point for effects, an animator and access to
 * the effects manager. Subclasses reach the manager through FXManager(), which dereferences it, so
 * Init has to come before any touch or effect that uses it.
 */
#pragma once

#include "game/Effects/EffectsManager.h"
#include "game/HubArea/Decorations/DecorationAnimatorBase.h"
#include "game/HubArea/Decorations/DecorationType.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea::Decorations {

/// One decoration of the hub. It dips under the finger.
class Decoration : public InteractableWorldObject {
public:
    void Init(Effects::EffectsManager& effects) { fxManager = effects; }

    DecorationType Type() const { return type; }
    engine::Vec3 FXSpawnPosition() const { return fxSpawnPoint->Position(); }
    DecorationAnimatorBase& Animator() const { return *animator; }
    /// It must be of this class.
    template <class T>
    T& GetAnimatorOfType() const {
        // A cast to a reference can't give null: an animator of another class throws
        // std::bad_cast.
        return dynamic_cast<T&>(*animator);
    }

    float ScaleOnTouch() const override { return 0.9f; }

    FIELDS(Decoration, InteractableWorldObject, type, fxSpawnPoint, animator)

protected:
    Effects::EffectsManager& FXManager() const { return *fxManager; }

private:
    DecorationType type{};
    engine::Ref<engine::Transform> fxSpawnPoint;
    engine::Ref<DecorationAnimatorBase> animator;

    // Not among the FIELDS; Init sets it.
    engine::Ref<Effects::EffectsManager> fxManager;
};

}  // namespace HubArea::Decorations
