/*
 * Objects hang below three roots, and their components are led from created through enabled,
 * started and updates to disabled and destroyed. Components that begin to run queue in starting,
 * and updates reach them only after StartNewComponents has taken them through their started step.
 * Taking out has two stages: Remove runs the last steps and ends the lives, and RemoveDestroyed
 * later frees the memory, after the lists have dropped their raw pointers.
 */
#include "engine/objects/World.h"

#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

// Tries direct children with the first name, then looks for the whole path deeper down.
// "Panel/Button" finds a Button in a Frame in a Panel: Panel matches, and the search for "Button"
// below it goes on into Frame. If one Panel has no Button, the next one is tried.
Object* FindBelow(const Object& top, std::string_view path) {
    const size_t end = path.find('/');
    for (const auto& child : top.Children()) {
        if (child->Name() == path.substr(0, end)) {
            Object* found = end == path.npos ? child.get() : FindBelow(*child, path.substr(end + 1));
            if (found) {
                return found;
            }
        }
    }
    for (const auto& child : top.Children()) {
        if (Object* found = FindBelow(*child, path)) {
            return found;
        }
    }
    return nullptr;
}

}  // namespace

World& World::Instance() {
    static auto* world = new World;  // never freed: objects of late callers may still ask for it
    return *world;
}

World::World() : sceneRoot(NewRoot()), keptRoot(NewRoot()), workshop(NewRoot()) {
    sceneRoot->isActive = true;
    keptRoot->isActive = true;
}

std::unique_ptr<Object> World::NewRoot() {
    std::unique_ptr<Object> root(new Object("Root", nullptr));
    root->isRoot = true;
    return root;
}

std::vector<Component*> World::ActiveComponents(const Object& top) {
    std::vector<Component*> found;
    // The lambda is handed to itself because it cannot name itself in its own initializer. An
    // inactive child hides everything below it, but top is collected without a look at its own
    // flag.
    const auto collect = [&](const Object& object, const auto& collectBelow) -> void {
        for (const auto& component : object.components) {
            found.push_back(component.get());
        }
        for (const auto& child : object.children) {
            if (child->isActive) {
                collectBelow(*child, collectBelow);
            }
        }
    };
    collect(top, collect);
    return found;
}

void World::CreateAndEnable(const std::vector<Component*>& components) {
    for (Component* each : components) {
        // Asked anew for each, since the created step of an earlier one may have created, switched
        // off or removed this one. Enabling waits for a second pass, so that an enabled step finds
        // the others already created.
        if (!each->isCreated && !each->IsLifeOver() && each->owner->isActive && !each->owner->isLeaving) {
            CreateComponent(*each);
        }
    }
    for (Component* each : components) {
        EnableComponent(*each);
    }
}

void World::CreateComponent(Component& component) {
    // Set before the call, so that a nested CreateAndEnable does not create it a second time.
    component.isCreated = true;
    if (!Guard([&] { component.OnCreated(); }, component)) {
        LogError("{} stays out of the game, since it could not be created", component.LogName());
        DisableComponent(component);
        // Remove will then skip its destroyed step.
        component.isCreated = false;
        component.EndLife();
    }
}

void World::EnableComponent(Component& component) {
    const bool isWanted = component.isCreated && component.isEnabled && component.owner->isActive;
    if (!isWanted || component.isRunning || component.owner->isLeaving) {
        return;
    }
    component.isRunning = true;
    if (!component.isStarted) {
        starting.push_back(&component);
    }
    // The flag outlasts disabling until RemoveDestroyed cleans the list, so switching off and on
    // within a frame does not list a component twice.
    if (!component.isInUpdates && (component.hasUpdate || component.hasLateUpdate)) {
        component.isInUpdates = true;
        updating.push_back(&component);
    }
    Guard([&] { component.OnEnabled(); }, component);
}

void World::DisableComponent(Component& component) {
    if (component.isRunning) {
        component.isRunning = false;
        Guard([&] { component.OnDisabled(); }, component);
    }
}

void World::StartNewComponents() {
    // The size is read in each round, so what a started step enables is started in this same call.
    // A component switched off and on before its start is listed twice, and isStarted makes the
    // second entry do nothing.
    for (size_t i = 0; i < starting.size(); ++i) {
        Component& each = *starting[i];
        if (each.isRunning && !each.isStarted && !each.owner->isLeaving) {
            each.isStarted = true;
            Guard([&] { each.OnStarted(); }, each);
        }
    }
    // What is leaving may still be taken out in time.
    std::erase_if(starting, [](const Component* each) { return !each->isRunning || each->isStarted; });
}

void World::UpdateComponents() {
    // Components that join meanwhile have not started yet and wait for the next frame.
    for (size_t i = 0, count = updating.size(); i < count; ++i) {
        Component& each = *updating[i];
        if (each.hasUpdate && each.isRunning && each.isStarted && !each.owner->isLeaving) {
            Guard([&] { each.Update(); }, each);
        }
    }
}

void World::LateUpdateComponents() {
    for (size_t i = 0, count = updating.size(); i < count; ++i) {
        Component& each = *updating[i];
        if (each.hasLateUpdate && each.isRunning && each.isStarted && !each.owner->isLeaving) {
            Guard([&] { each.LateUpdate(); }, each);
        }
    }
}

void World::RemoveDestroyed() {
    for (size_t i = 0; i < leaving.size(); ++i) {
        // A copy, since DestroyNow may lead to further entries and so move the list. Entries added
        // meanwhile are still reached by this loop.
        const auto [object, time] = leaving[i];
        if (object && Time::Now() >= time) {
            object->DestroyNow();
        }
    }
    std::erase_if(leaving, [](const auto& each) { return !each.first; });
    // These lists must be cleaned before anything is freed, as the tests read the components
    // themselves.
    std::erase_if(starting, [](const Component* each) { return each->IsLifeOver(); });
    std::erase_if(updating, [](Component* each) {
        each->isInUpdates = each->isRunning && (each->hasUpdate || each->hasLateUpdate);
        return !each->isInUpdates;
    });
    routines.RemoveEnded();  // what they hold may look at the objects that go now
    // Destructors may let go of further objects.
    while (!removed.empty()) {
        // Moved out first, so that destructors add to an empty list, which the next round takes
        // up.
        std::vector<std::unique_ptr<Object>> freed = std::move(removed);
        removed.clear();
    }
}

void World::Remove(std::unique_ptr<Object> object) {
    ++treeChanges;
    object->SetRemoved();
    std::vector<Component*> components;
    object->Collect(components);
    for (Component* each : components) {
        DisableComponent(*each);
    }
    // Begins only when all are disabled, and lives end only after it, so a destroyed step can
    // still reach the others. The exchange keeps the step from running twice, or at all for what
    // was not created.
    for (Component* each : components) {
        if (std::exchange(each->isCreated, false)) {
            Guard([&] { each->OnDestroyed(); }, *each);
        }
    }
    object->EndLives();
    // Memory stays until RemoveDestroyed, because a method of one of these components may be what
    // led here.
    removed.push_back(std::move(object));
}

void World::ReplaceScene() {
    // The new root is in place before the old one goes, so objects made by the last steps land in
    // it and are cleared below.
    std::unique_ptr<Object> old = std::exchange(sceneRoot, NewRoot());
    Remove(std::move(old));
    // Whatever the last steps of the old scene made goes with it.
    while (!sceneRoot->children.empty()) {
        sceneRoot->children.back()->DestroyNow();
    }
    RemoveDestroyed();
}

void World::ActivateScene() {
    sceneRoot->isActive = true;
    // Flags come first, since ActiveComponents goes by them.
    for (const auto& child : sceneRoot->children) {
        child->SetActiveFlags();
    }
    CreateAndEnable(ActiveComponents(*sceneRoot));
}

void World::TakeDown() {
    // The scene goes first, while the kept objects still stand for its last steps.
    ReplaceScene();
    Remove(std::exchange(keptRoot, NewRoot()));
    RemoveDestroyed();
}

Object* World::Find(std::string_view nameOrPath) const {
    Object* found = FindBelow(*sceneRoot, nameOrPath);
    return found ? found : FindBelow(*keptRoot, nameOrPath);
}

}  // namespace engine
