#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {

/// A thing in a scene: a name, a transform, components and children. It belongs to its parent and lives until
/// it, its parent or its scene is destroyed. Everybody else holds it by Ref.
class Object final : public Tracked {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// Makes an empty object at the top of the running scene, or as the last child of a parent. Objects of
    /// the interface are given a RectTransform.
    static Object& Create(std::string name, Object* parent = nullptr);
    static Object& Create(std::string name, Object* parent, std::unique_ptr<Transform> transform);

    const std::string& Name() const { return name; }
    void SetName(std::string newName) { name = std::move(newName); }
    /// The names from the top of the scene down to this object, with "/" between them.
    std::string Path() const;
    std::string LogName() const override { return Path(); }

    /// A word that tells touches and collisions what this is.
    std::string tag;

    Transform& GetTransform() const { return *transform; }

    /// None for objects at the top of a scene.
    Object* Parent() const;
    const std::vector<std::unique_ptr<Object>>& Children() const { return children; }
    /// The child of this name, also an inactive one, or a deeper one by its path ("Panel/Button").
    Object* FindChild(std::string_view path) const;

    enum class Keep { WorldPlace, LocalPlace };
    /// Its first steps, when this activates it, find it in its new place. An object that is being destroyed
    /// can neither be left nor entered any more: whoever is to outlive it has to leave before.
    void SetParent(Object* newParent, Keep keep = Keep::WorldPlace);

    /// The place among the parent's children, which is also the order of drawing in the interface. Setting it
    /// names the place after the move.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MoveToFront() { SetSiblingIndex(-1); }

    /// Whether this object and all above it are switched on.
    bool IsActive() const { return isActive; }
    /// The object's own switch.
    bool IsSwitchedOn() const { return isSwitchedOn; }
    void SetActive(bool active);

    template <class T>
    T* Get() const {
        for (const auto& component : components) {
            if (T* found = dynamic_cast<T*>(component.get())) {
                return found;
            }
        }
        return nullptr;
    }

    /// All on this object, in the order in which they were added.
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> found;
        ForEach<T>([&](T& each) { found.push_back(&each); });
        return found;
    }

    /// Calls visit(component) for each of them, without asking for memory. None may be added meanwhile.
    template <class T, class Visit>
    void ForEach(Visit&& visit) const {
        for (const auto& component : components) {
            if (T* match = dynamic_cast<T*>(component.get())) {
                visit(*match);
            }
        }
    }

    /// The first one on this object or above it.
    template <class T>
    T* GetInParents() const {
        for (const Object* object = this; object; object = object->Parent()) {
            if (T* found = object->Get<T>()) {
                return found;
            }
        }
        return nullptr;
    }

    /// The first one on this object or below it, inactive ones included.
    template <class T>
    T* GetInChildren() const {
        T* found = Get<T>();
        for (size_t i = 0; !found && i < children.size(); ++i) {
            found = children[i]->GetInChildren<T>();
        }
        return found;
    }

    /// All on this object and below it, inactive ones included, in the order of the tree.
    template <class T>
    std::vector<T*> GetAllInChildren() const {
        std::vector<T*> found;
        Collect(found);
        return found;
    }

    template <class T>
    T& Add() {
        auto component = std::make_unique<T>();
        T& added = *component;
        Add(std::move(component));
        return added;
    }
    Component& Add(std::unique_ptr<Component> component);

    /// Lets the object go at the end of the frame, or after so many seconds of game time.
    void Destroy(float delay = 0);
    /// Takes the object out of the scene within this call. Code that runs on it may go on: its memory stays
    /// until the end of the frame.
    void DestroyNow();

    /// Moves the object to the top and keeps it, with its children, when the scene changes.
    void KeepAcrossScenes();

    /// Grows each time the object is switched off, so that what ran on it before can tell.
    int ActivationCount() const { return activationCount; }

private:
    friend class World;

    Object(std::string name, std::unique_ptr<Transform> transform);

    template <class T>
    void Collect(std::vector<T*>& found) const {
        ForEach<T>([&](T& each) { found.push_back(&each); });
        for (const auto& child : children) {
            child->Collect(found);
        }
    }

    std::unique_ptr<Object> Detach();
    void Attach(std::unique_ptr<Object> child);
    void Adopt(std::unique_ptr<Object> child);
    bool MayMoveTo(const Object& target) const;
    void RefreshActive();
    void SetActiveFlags();
    void RefreshLeaving();
    void SetRemoved();
    void EndLives();

    std::string name;
    Object* parent = nullptr;
    Transform* transform = nullptr;
    std::vector<std::unique_ptr<Component>> components;
    std::vector<std::unique_ptr<Object>> children;
    bool isSwitchedOn = true;
    bool isActive = false;
    bool isMarked = false;   // destroyed at the end of the frame
    bool isLeaving = false;  // the same, or something above it is
    bool isRemoved = false;  // taken out of the tree for good, and never active again
    bool isRoot = false;     // the hidden top of a scene
    int activationCount = 0;
};

template <class T>
T* Component::Get() const {
    return owner->Get<T>();
}

}  // namespace engine
