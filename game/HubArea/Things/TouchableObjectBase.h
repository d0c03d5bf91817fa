#pragma once

#include "engine/colliders/Collider.h"
#include "game/HubArea/Things/RenderedObjectBase.h"

namespace engine {
class RoundCollider;
}

namespace HubArea {

/// Something in the hub that fingers and dragged things can find, by its collider. That one stands on the
/// same object, on the layer of its kind; the object's tag names the kind. The input manager tells when a
/// touch begins and ends.
class TouchableObjectBase : public RenderedObjectBase {
public:
    virtual void OnTouchStart() = 0;
    virtual void OnTouchEnd() = 0;
    /// Whether its owner calls these two, and not the input manager.
    virtual bool CallOnTouchEventsManually() const = 0;

    /// A finger, or what it drags, comes over the object and leaves it. For the input manager and its parts.
    void HandleTouchStart();
    void HandleTouchEnd();

    /// The middle of its collider, where effects, trails and hints aim.
    engine::Vec3 GetCenterPosition() const { return touchableCollider->WorldBounds().Centre(); }

    bool IsMetBy(const engine::Camera::Ray& ray) const { return touchableCollider->Meet(ray).has_value(); }

    /// Nobody can touch it while the collider is off; everything else goes on.
    virtual void ToggleInteractableCollider(bool isOn) { touchableCollider->SetEnabled(isOn); }
    bool IsInteractableColliderEnabled() const { return touchableCollider->IsEnabled(); }

    /// How far it reaches when it is dragged over something.
    virtual float GetColliderRadius() const { return 0; }
    /// For round colliders only.
    virtual void SetColliderRadius(float radius);
    /// Remembers the radius, for those who change it for a while.
    virtual void SetInitialColliderRadius();
    float InitialColliderRadius() const { return initialColliderRadius; }

    FIELDS(TouchableObjectBase, RenderedObjectBase, touchableCollider)

protected:
    /// None when the object has no collider. It must be of this kind.
    template <std::derived_from<engine::Collider> Kind>
    Kind* GetColliderOfType() const {
        return touchableCollider ? &dynamic_cast<Kind&>(*touchableCollider) : nullptr;
    }

private:
    engine::RoundCollider* FindRoundCollider() const;

    engine::Ref<engine::Collider> touchableCollider;
    float initialColliderRadius = 0;
};

}  // namespace HubArea
