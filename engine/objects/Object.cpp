/*
 * Keeps the tree of objects: parents own their children, and a move takes an object out with
 * Detach and puts it in with Adopt. Whether an object is active or leaving is stored on it;
 * RefreshActive and RefreshLeaving work this out anew from the parent and pass changes down. The
 * flags of a whole branch are set before the World runs the components' steps, since a step may
 * change the tree again.
 */
#include "engine/objects/Object.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"

namespace engine {

// The plain pointer is taken before Add moves the transform into components. The object is not
// active yet, so Add runs no steps.
Object::Object(std::string name, std::unique_ptr<Transform> ownTransform)
    : name(std::move(name)), transform(ownTransform.get()) {
    if (ownTransform) {
        Add(std::move(ownTransform));
    }
}

Object& Object::Create(std::string name, Object* parent) {
    return Create(std::move(name), parent, std::make_unique<Transform>());
}

Object& Object::Create(std::string name, Object* parent, std::unique_ptr<Transform> transform) {
    std::unique_ptr<Object> made(new Object(std::move(name), std::move(transform)));
    Object& object = *made;
    (parent ? *parent : World::Instance().SceneRoot()).Attach(std::move(made));
    return object;
}

std::string Object::Path() const {
    return Parent() ? Parent()->Path() + "/" + name : name;
}

Object* Object::Parent() const {
    return parent && !parent->isRoot ? parent : nullptr;
}

Object* Object::FindChild(std::string_view path) const {
    for (const auto& child : children) {
        if (child->name == path) {
            return child.get();
        }
        // A path equal to the name was handled above, so a character follows the name here. For
        // "Panel/Button" the child Panel is asked for "Button"; if it has none, the next siblings
        // are still tried.
        if (path.starts_with(child->name) && path[child->name.size()] == '/') {
            if (Object* found = child->FindChild(path.substr(child->name.size() + 1))) {
                return found;
            }
        }
    }
    return nullptr;
}

void Object::SetParent(Object* newParent, Keep keep) {
    Object& target = newParent ? *newParent : World::Instance().SceneRoot();
    if (!MayMoveTo(target)) {
        if (parent == &World::Instance().Workshop()) {  // a copy that has nowhere else to be
            DestroyNow();
        }
        return;
    }
    const Vec3 position = transform->Position();
    const Quaternion rotation = transform->Rotation();
    const Vec3 scale = transform->WorldScale();
    // Adopt rather than Attach, which would let steps run before the world place is put back. That
    // place was read above, while the old parent still counted.
    target.Adopt(Detach());
    transform->MarkMoved();
    if (keep == Keep::WorldPlace) {
        transform->SetPosition(position);
        transform->SetRotation(rotation);
        transform->SetWorldScale(scale);
    }
    const bool wasLeaving = isLeaving;
    RefreshLeaving();
    RefreshActive();
    if (wasLeaving && !isLeaving && isActive) {  // steps that it was spared
        World::Instance().CreateAndEnable(World::ActiveComponents(*this));
    }
}

bool Object::MayMoveTo(const Object& target) const {
    const auto isGoingWithItsScene = [](const Object* object) {
        // Ends at the root when the whole scene is removed, which is no error; otherwise it stops
        // at a parent that stays, and the refusal is logged.
        while (!object->isRoot && object->isRemoved) {
            object = object->parent;
        }
        return object->isRemoved;
    };
    if (isRemoved || target.isRemoved) {
        if (!isGoingWithItsScene(isRemoved ? this : &target)) {
            LogError("{} cannot move to {}: one of them is destroyed", Path(), target.Path());
        }
        return false;
    }
    for (const Object* above = &target; above; above = above->parent) {
        if (above == this) {
            LogError("{} cannot stand below itself", Path());
            return false;
        }
    }
    return true;
}

int Object::SiblingIndex() const {
    for (size_t i = 0; parent && i < parent->children.size(); ++i) {
        if (parent->children[i].get() == this) {
            return static_cast<int>(i);
        }
    }
    return 0;
}

void Object::SetSiblingIndex(int index) {
    if (isRemoved) {
        return;
    }
    auto& siblings = parent->children;
    const int last = static_cast<int>(siblings.size()) - 1;
    ++World::Instance().treeChanges;
    const auto from = siblings.begin() + SiblingIndex();
    const auto to = siblings.begin() + (index < 0 ? last : std::min(index, last));
    // Those in between close up: in A B C D, moving A to 2 gives B C A D, and moving D to 1 gives
    // A D B C.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
}

void Object::SetActive(bool active) {
    isSwitchedOn = active;
    RefreshActive();
}

Component& Object::Add(std::unique_ptr<Component> component) {
    Component& added = *component;
    added.owner = this;
    components.push_back(std::move(component));
    ++World::Instance().treeChanges;
    // An inactive object's components get these steps later, when RefreshActive gathers those of
    // the branch.
    if (isActive) {
        World::Instance().CreateAndEnable({&added});
    }
    return added;
}

void Object::Destroy(float delay) {
    // With a delay it is only listed, and does not count as leaving yet.
    if (delay <= 0) {
        isMarked = true;
        RefreshLeaving();
    }
    World::Instance().leaving.emplace_back(this, Time::Now() + delay);
}

void Object::DestroyNow() {
    if (!isRemoved) {
        World::Instance().Remove(Detach());
    }
}

void Object::KeepAcrossScenes() {
    if (!isRemoved) {
        // Goes to the top of the scene first, because SetParent keeps the world place and Attach
        // does not.
        SetParent(nullptr);
        World::Instance().KeptRoot().Attach(Detach());
    }
}

// Only for an object that is still in its parent's list: SiblingIndex gives 0 for one that is not,
// and the first sibling would be taken instead. parent keeps its old value until Adopt.
std::unique_ptr<Object> Object::Detach() {
    auto& siblings = parent->children;
    const auto place = siblings.begin() + SiblingIndex();
    std::unique_ptr<Object> self = std::move(*place);
    siblings.erase(place);
    ++World::Instance().treeChanges;
    return self;
}

void Object::Attach(std::unique_ptr<Object> child) {
    Object& added = *child;
    Adopt(std::move(child));
    added.RefreshLeaving();
    added.RefreshActive();
}

void Object::Adopt(std::unique_ptr<Object> child) {
    child->parent = this;
    children.push_back(std::move(child));
    ++World::Instance().treeChanges;
}

void Object::RefreshActive() {
    const bool isNowActive = isSwitchedOn && !isRemoved && parent->isActive;
    if (isNowActive == isActive) {
        return;
    }
    World& world = World::Instance();
    if (isNowActive) {
        SetActiveFlags();
        world.CreateAndEnable(World::ActiveComponents(*this));
    } else {
        // Gathered while the flags still say active, as they are cleared next.
        const std::vector<Component*> components = World::ActiveComponents(*this);
        SetActiveFlags();
        for (Component* each : components) {
            if (!each->owner->isActive) {  // one of them may have switched it on again
                world.DisableComponent(*each);
            }
        }
    }
}

// Goes no deeper where nothing changes, so a child that is itself switched off keeps its branch
// off when the parent comes on.
void Object::SetActiveFlags() {
    const bool wasActive = std::exchange(isActive, isSwitchedOn && parent->isActive);
    if (wasActive != isActive) {
        activationCount += wasActive;
        for (const auto& child : children) {
            child->SetActiveFlags();
        }
    }
}

void Object::RefreshLeaving() {
    // A child with its own mark goes on leaving when its parent no longer does.
    const bool isNowLeaving = isMarked || parent->isLeaving;
    if (std::exchange(isLeaving, isNowLeaving) != isNowLeaving) {
        for (const auto& child : children) {
            child->RefreshLeaving();
        }
    }
}

void Object::SetRemoved() {
    isLeaving = true;
    isRemoved = true;
    // Adds 1 only if the object was active. No steps run here.
    activationCount += std::exchange(isActive, false);
    for (const auto& child : children) {
        child->SetRemoved();
    }
}

void Object::EndLives() {
    EndLife();
    for (const auto& component : components) {
        component->EndLife();
    }
    for (const auto& child : children) {
        child->EndLives();
    }
}

}  // namespace engine
