/*
 * Keeps one table of names for component classes and one for data classes, each made by the same
 * templates on first use. Registration fills them, and the builders look classes up by the names
 * in the content.
 */
#include "engine/content/Types.h"

#include <unordered_map>

namespace engine::Types {

namespace {

template <class Type>
std::unordered_map<std::string, Type>& Known() {
    // Never freed, and the map does not move its elements when it grows, so the pointers that Find
    // gives stay good.
    static auto* known = new std::unordered_map<std::string, Type>;
    return *known;
}

template <class Type>
void AddOnce(const std::string& name, Type type) {
    // The first class keeps the name; a second one is logged and dropped.
    if (!Known<Type>().emplace(name, type).second) {
        LogError("Two classes are registered as {}", name);
    }
}

template <class Type>
const Type* Find(const std::string& name) {
    const auto found = Known<Type>().find(name);
    return found == Known<Type>().end() ? nullptr : &found->second;
}

}  // namespace

void Add(const std::string& name, ComponentType type) {
    AddOnce(name, type);
}
void Add(const std::string& name, DataType type) {
    AddOnce(name, type);
}

const ComponentType* FindComponent(const std::string& name) {
    return Find<ComponentType>(name);
}
const DataType* FindData(const std::string& name) {
    return Find<DataType>(name);
}

}  // namespace engine::Types
