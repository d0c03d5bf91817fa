#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Object.h"
#include "engine/objects/RoutineRunner.h"

namespace engine {

/// Holds every object and calls the steps of their components. The frame loop drives it; game code uses
/// Object, Component and Scenes instead.
class World {
public:
    static World& Instance();

    void StartNewComponents();
    void UpdateComponents();
    void LateUpdateComponents();
    /// Destroys what was marked in this frame and frees the memory of everything destroyed since the last
    /// call.
    void RemoveDestroyed();

    RoutineRunner routines;

    Object& SceneRoot() { return *sceneRoot; }
    Object& KeptRoot() { return *keptRoot; }
    /// Never active: copies of templates are built below it.
    Object& Workshop() { return *workshop; }

    /// All disabled steps, all destroyed steps, then the end of all references into the scene. A new and
    /// empty scene stands afterwards, not yet active.
    void ReplaceScene();
    void ActivateScene();
    /// Takes down the scene and everything that was kept across scenes.
    void TakeDown();

    /// Grows whenever an object or a component is added, moved or taken out, so that others can keep what
    /// they found in the tree as long as it stays the same.
    unsigned TreeChanges() const { return treeChanges; }

    /// The first object of this name or path ("Panel/Button"), kept ones last; none when there is none. A
    /// path may leave out what lies between two names.
    Object* Find(std::string_view nameOrPath) const;

private:
    friend class Object;
    friend class Component;

    World();

    static std::unique_ptr<Object> NewRoot();

    /// The components of all active objects from here down, in the order of the tree.
    static std::vector<Component*> ActiveComponents(const Object& top);
    void CreateAndEnable(const std::vector<Component*>& components);
    /// One whose created step fails is half built: it counts as destroyed from then on.
    void CreateComponent(Component& component);
    void EnableComponent(Component& component);
    void DisableComponent(Component& component);
    void Remove(std::unique_ptr<Object> object);

    unsigned treeChanges = 0;
    std::unique_ptr<Object> sceneRoot;
    std::unique_ptr<Object> keptRoot;
    std::unique_ptr<Object> workshop;
    std::vector<Component*> starting;
    std::vector<Component*> updating;
    std::vector<std::pair<Ref<Object>, double>> leaving;  // with the game time at which each goes
    std::vector<std::unique_ptr<Object>> removed;
};

}  // namespace engine
