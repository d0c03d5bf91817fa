#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {

/// Where an object stands, how it is turned and how large it is, seen from its parent ("local") or from the
/// world. Every object has exactly one; objects of the interface have a RectTransform.
class Transform : public Component {
public:
    virtual Vec3 LocalPosition() const { return localPosition; }
    virtual void SetLocalPosition(Vec3 position);
    Quaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(const Quaternion& rotation);
    Vec3 LocalEuler() const { return ToEuler(localRotation); }
    void SetLocalEuler(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }
    Vec3 LocalScale() const { return localScale; }
    void SetScale(Vec3 scale);
    void SetScale(float scale) { SetScale(Vec3(scale)); }

    Vec3 Position() const { return Vec3(WorldMatrix()[3]); }
    void SetPosition(Vec3 position);
    Quaternion Rotation() const;
    void SetRotation(const Quaternion& rotation);
    Vec3 Euler() const { return ToEuler(Rotation()); }
    void SetEuler(Vec3 degrees) { SetRotation(FromEuler(degrees)); }
    /// How much larger than life it appears, along its own axes; negative where it is mirrored.
    Vec3 WorldScale() const;
    void SetWorldScale(Vec3 scale);

    const Matrix& WorldMatrix() const;
    Vec3 ToWorld(Vec3 localPoint) const { return Vec3(WorldMatrix() * Vec4(localPoint, 1)); }
    /// Also for what is scaled to nothing, as popups are before they open: then 0 along that axis.
    Vec3 ToLocal(Vec3 worldPoint) const;

    /// None for objects at the top of a scene.
    Transform* Parent() const;

    Tween TweenPosition(Vec3 to, float duration);
    Tween TweenLocalPosition(Vec3 to, float duration);
    /// Along one axis only (0 is x, 1 is y, 2 is z), so that several can run side by side.
    Tween TweenPosition(int axis, float to, float duration);
    Tween TweenLocalPosition(int axis, float to, float duration);
    Tween TweenScale(Vec3 to, float duration);
    Tween TweenScale(float to, float duration) { return TweenScale(Vec3(to), duration); }
    /// To these world or local angles, the short way for each.
    Tween TweenEuler(Vec3 degrees, float duration);
    Tween TweenLocalEuler(Vec3 degrees, float duration);
    /// On by these angles from where it is, also more than once around.
    Tween TweenTurn(Vec3 degrees, float duration);

    FIELDS(Transform, NoBase, localPosition, localRotation, localScale)

protected:
    /// Something that the world matrix depends on has changed, here or above.
    void MarkMoved();

private:
    friend class Object;

    Vec3 localPosition{0};
    Quaternion localRotation = NO_ROTATION;
    Vec3 localScale{1};
    mutable Matrix worldMatrix{1};
    mutable bool isWorldKnown = false;
};

}  // namespace engine
