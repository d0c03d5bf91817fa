#pragma once

#include "game/Effects/EffectsManager.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Decorations/DecorationAnimatorBase.h"
#include "game/HubArea/Decorations/DecorationType.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea::Decorations {

/// One decoration of the hub. It dips under the finger, and the pets beside it enjoy what it does.
class Decoration : public InteractableWorldObject {
public:
    void Init(Effects::EffectsManager& effects, PombitsManager& pombits) {
        fxManager = effects;
        pombitsManager = pombits;
    }

    /// Before it flies to its place.
    virtual void Pack() {}
    /// It has just come out of its box and tells everybody what it is for.
    virtual void Introduce() {}

    DecorationType Type() const { return type; }
    /// While it is held up before the player, so that all are about as large then.
    float ScaleOnStage() const { return scaleOnStage; }
    engine::Vec3 FXSpawnPosition() const { return fxSpawnPoint->Position(); }
    DecorationAnimatorBase& Animator() const { return *animator; }
    /// It must be of this class.
    template <class T>
    T& GetAnimatorOfType() const {
        return dynamic_cast<T&>(*animator);
    }

    float ScaleOnTouch() const override { return 0.9f; }

    FIELDS(Decoration, InteractableWorldObject, type, fxSpawnPoint, animator, scaleOnStage)

protected:
    Effects::EffectsManager& FXManager() const { return *fxManager; }
    PombitsManager& Pets() const { return *pombitsManager; }

private:
    DecorationType type{};
    engine::Ref<engine::Transform> fxSpawnPoint;
    engine::Ref<DecorationAnimatorBase> animator;
    float scaleOnStage = 1;

    engine::Ref<Effects::EffectsManager> fxManager;
    engine::Ref<PombitsManager> pombitsManager;
};

}  // namespace HubArea::Decorations
