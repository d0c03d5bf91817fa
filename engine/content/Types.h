#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>

#include "engine/content/DataAsset.h"
#include "engine/content/FieldReader.h"
#include "engine/objects/Component.h"

/// The classes that content may name. Every module registers its own in one place, which the program calls
/// before it opens any content; the names are those of the module and the class: "HubArea.UIManager".
namespace engine::Types {

/// Makes components of one class, fills their fields and finds them on an object.
struct ComponentType {
    std::unique_ptr<Component> (*make)();
    void (*readFields)(FieldReader& reader, const Json& json, Component& component);
    bool (*readField)(FieldReader& reader, const std::string& name, const Json& json, Component& component);
    Component* (*find)(const Object& object);
    bool (*isKindOf)(const Component& component);  // whether it is of this class, or of one derived from it
    bool needsRect;  // works only on objects of the interface, and says so by NEEDS_RECT
};

/// The same for data assets.
struct DataType {
    std::shared_ptr<DataAsset> (*make)();
    void (*readFields)(FieldReader& reader, const Json& json, DataAsset& data);
};

void Add(const std::string& name, ComponentType type);
void Add(const std::string& name, DataType type);

/// None when there is no such class.
const ComponentType* FindComponent(const std::string& name);
const DataType* FindData(const std::string& name);

template <std::derived_from<Component> Class>
void RegisterOne(const std::string& name) {
    ComponentType type;
    type.make = []() -> std::unique_ptr<Component> { return std::make_unique<Class>(); };
    type.readFields = [](FieldReader& reader, const Json& json, Component& component) {
        reader.ReadFields(json, static_cast<Class&>(component));
    };
    type.readField = [](FieldReader& reader, const std::string& field, const Json& json,
                        Component& component) {
        return reader.ReadField(field, json, static_cast<Class&>(component));
    };
    type.find = [](const Object& object) -> Component* { return object.Get<Class>(); };
    type.isKindOf = [](const Component& component) {
        return dynamic_cast<const Class*>(&component) != nullptr;
    };
    type.needsRect = requires {
        Class::NEEDS_RECT;
    };
    Add(name, type);
}

template <std::derived_from<DataAsset> Class>
void RegisterOne(const std::string& name) {
    DataType type;
    type.make = []() -> std::shared_ptr<DataAsset> { return std::make_shared<Class>(); };
    type.readFields = [](FieldReader& reader, const Json& json, DataAsset& data) {
        reader.ReadFields(json, static_cast<Class&>(data));
    };
    Add(name, type);
}

/// Makes component and data classes known. Each must list its own FIELDS, if only to have its name.
template <class... Classes>
void Register(std::string_view module) {
    std::string prefix(module);
    if (!prefix.empty()) {
        prefix += '.';
    }
    (RegisterOne<Classes>(prefix + std::string(FieldAccess::NameOf<Classes>())), ...);
}

}  // namespace engine::Types
