#pragma once

#include <utility>

#include "engine/objects/Object.h"

namespace engine {

/// For what a scene brings again at each visit, while one has to last for the whole run. Keeps the object of
/// the first component of its class across scenes; every later one is destroyed at once. True for the first.
template <class T>
bool KeepFirst(T& component) {
    static bool isThere = false;
    if (std::exchange(isThere, true)) {
        component.Owner().DestroyNow();
        return false;
    }
    component.Owner().KeepAcrossScenes();
    return true;
}

}  // namespace engine
