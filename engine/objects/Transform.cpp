/*
 * World placement is derived from local position, rotation and scale along the chain of parents.
 * The world matrix is computed on demand and cached, and MarkMoved drops that cache here and below
 * after a change. The world setters convert into the parent's space and then use the local ones.
 */
#include "engine/objects/Transform.h"

#include <glm/gtc/quaternion.hpp>

namespace engine {

void Transform::SetLocalPosition(Vec3 position) {
    localPosition = position;
    MarkMoved();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    localRotation = rotation;
    MarkMoved();
}

void Transform::SetScale(Vec3 scale) {
    localScale = scale;
    MarkMoved();
}

void Transform::SetPosition(Vec3 position) {
    SetLocalPosition(Parent() ? Parent()->ToLocal(position) : position);
}

Quaternion Transform::Rotation() const {
    return Parent() ? Parent()->Rotation() * localRotation : localRotation;
}

void Transform::SetRotation(const Quaternion& rotation) {
    SetLocalRotation(Parent() ? glm::inverse(Parent()->Rotation()) * rotation : rotation);
}

// Measures each matrix column along the matching turned axis. A dot product keeps the sign that a
// length would lose: a local x scale of -2 without a parent gives -2.
Vec3 Transform::WorldScale() const {
    const glm::mat3 axes = glm::mat3_cast(Rotation());
    const glm::mat3 matrix(WorldMatrix());
    return {glm::dot(axes[0], matrix[0]), glm::dot(axes[1], matrix[1]), glm::dot(axes[2], matrix[2])};
}

void Transform::SetWorldScale(Vec3 scale) {
    const Vec3 outer = Parent() ? Parent()->WorldScale() : Vec3(1);
    for (int axis = 0; axis < 3; ++axis) {
        // Below something without size no scale is the right one, so the present one stays.
        scale[axis] = outer[axis] == 0 ? localScale[axis] : scale[axis] / outer[axis];
    }
    SetScale(scale);
}

// Undoes the placement from the outside in: parents, position, rotation, scale. No matrix is
// inverted, as that would fail with a scale of 0.
Vec3 Transform::ToLocal(Vec3 worldPoint) const {
    const Vec3 outer = Parent() ? Parent()->ToLocal(worldPoint) : worldPoint;
    Vec3 point = glm::inverse(localRotation) * (outer - LocalPosition());
    for (int axis = 0; axis < 3; ++axis) {
        point[axis] = localScale[axis] == 0 ? 0 : point[axis] / localScale[axis];
    }
    return point;
}

const Matrix& Transform::WorldMatrix() const {
    if (!isWorldKnown) {
        worldMatrix = glm::mat4_cast(localRotation);
        worldMatrix[0] *= localScale.x;
        worldMatrix[1] *= localScale.y;
        worldMatrix[2] *= localScale.z;
        worldMatrix[3] = Vec4(LocalPosition(), 1);
        if (const Transform* parent = Parent()) {
            worldMatrix = parent->WorldMatrix() * worldMatrix;
        }
        isWorldKnown = true;
    }
    return worldMatrix;
}

Transform* Transform::Parent() const {
    const Object* parent = Owner().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::MarkMoved() {
    // Nobody below knows its world matrix unless this one was known.
    if (isWorldKnown) {
        // A matrix is computed together with those above it, so below an unknown one there is
        // nothing to clear and repeated moves stop here.
        isWorldKnown = false;
        for (const auto& child : Owner().Children()) {
            child->GetTransform().MarkMoved();
        }
    }
}

}  // namespace engine
