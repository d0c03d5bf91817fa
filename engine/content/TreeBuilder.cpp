#include "engine/content/TreeBuilder.h"

#include <typeinfo>

#include "engine/content/Types.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

bool IsComponentName(const std::string& key) {
    return !key.empty() && key[0] >= 'A' && key[0] <= 'Z';
}

bool IsObjectField(const std::string& key) {
    constexpr std::string_view KNOWN[] = {"name",  "active", "tag",      "position", "rotation",
                                          "scale", "rect",   "children", "template", "replace"};
    return std::ranges::find(KNOWN, key) != std::end(KNOWN);
}

// Objects of the interface have a rectangle instead of a mere place.
std::unique_ptr<Transform> MakeTransform(bool isRect) {
    if (const Types::ComponentType* type = isRect ? Types::FindComponent("RectTransform") : nullptr) {
        return std::unique_ptr<Transform>(static_cast<Transform*>(type->make().release()));
    }
    return std::make_unique<Transform>();
}

template <class T>
T ReadOr(T otherwise, FieldReader reader, const Json& json, const char* key) {
    if (const auto found = json.find(key); found != json.end()) {
        reader.In(key, [&] { reader.Read(*found, otherwise); });
    }
    return otherwise;
}

void ReadPlace(FieldReader reader, const Json& json, Transform& transform) {
    const auto read = [&](const char* key, auto value, auto set) {
        if (const auto found = json.find(key); found != json.end()) {
            reader.In(key, [&] { reader.Read(*found, value); });
            set(value);
        }
    };
    read("position", transform.LocalPosition(), [&](Vec3 value) { transform.SetLocalPosition(value); });
    read("rotation", transform.LocalRotation(), [&](Quaternion value) { transform.SetLocalRotation(value); });
    read("scale", transform.LocalScale(), [&](Vec3 value) { transform.SetScale(value); });
    if (const auto rect = json.find("rect"); rect != json.end()) {
        if (const Types::ComponentType* type = Types::FindComponent("RectTransform")) {
            reader.In("rect", [&] { type->readFields(reader, *rect, transform); });
        }
    }
}

// Sets one field of a placed template, told as "Path/To/Object/Class.field" or, on its top object,
// "Class.field".
void Replace(FieldReader reader, Object& top, const std::string& target, const Json& value) {
    const size_t slash = target.rfind('/');
    const size_t dot = target.rfind('.');
    Object* object = slash == std::string::npos ? &top : top.FindChild(target.substr(0, slash));
    const std::string name = target.substr(slash + 1, dot - slash - 1);
    const Types::ComponentType* type = Types::FindComponent(name);
    Component* component = object && type ? type->find(*object) : nullptr;
    if (!component || !type->readField(reader, target.substr(dot + 1), value, *component)) {
        reader.Complain("the template has no such field");
    }
}

}  // namespace

Object& TreeBuilder::Build(const Template& source) {
    TreeBuilder builder;
    const Source file{source.Path() + std::string(Template::ENDING), nullptr};
    Object& top = builder.Make(source.Tree(), "", World::Instance().Workshop(), file);
    builder.Finish();
    return top;
}

void TreeBuilder::BuildScene(const std::string& file, const Json& scene, Object& root) {
    TreeBuilder builder;
    const Source source{file, &root};
    for (const auto& [key, value] : scene.items()) {
        if (key == "objects") {
            builder.MakeAll(value, "/objects", root, source);
        } else {
            source.Reader("/" + key).Complain("a scene holds a list of objects and nothing else");
        }
    }
    builder.Finish();
}

void TreeBuilder::MakeAll(const Json& list, const std::string& place, Object& parent, const Source& source) {
    if (!list.is_array()) {
        return source.Reader(place).Complain("a list of objects is wanted here");
    }
    for (size_t i = 0; i < list.size(); ++i) {
        const std::string here = fmt::format("{}/{}", place, i);
        if (list[i].is_object()) {
            Make(list[i], here, parent, source);
        } else {
            source.Reader(here).Complain("an object is wanted here");
        }
    }
}

Object& TreeBuilder::Make(const Json& json, const std::string& place, Object& parent, const Source& source) {
    const auto placed = ReadOr(AssetRef<Template>(), source.Reader(place), json, "template");
    const Json& tree = placed ? placed->Tree() : json;
    Object& object = Object::Create("", &parent, MakeTransform(tree.contains("rect")));
    if (placed) {
        FillFrom(placed, object);
    }
    Fill(object, json, place, source.scope ? source : Source{source.file, &object}, placed != nullptr);
    return object;
}

void TreeBuilder::FillFrom(const AssetRef<Template>& placed, Object& object) {
    const Source source{placed->Path() + std::string(Template::ENDING), &object};
    if (std::ranges::find(open, placed) != open.end()) {
        return source.Reader("").Complain("a template cannot hold itself");
    }
    templates.push_back(placed);
    open.push_back(placed);
    Fill(object, placed->Tree(), "", source, false);
    open.pop_back();
}

void TreeBuilder::Fill(Object& object, const Json& json, const std::string& place, const Source& source,
                       bool isPlaced) {
    const FieldReader reader = source.Reader(place);
    object.SetName(ReadOr(object.Name(), reader, json, "name"));
    object.tag = ReadOr(object.tag, reader, json, "tag");
    object.SetActive(ReadOr(object.IsSwitchedOn(), reader, json, "active"));
    ReadPlace(reader, json, object.GetTransform());
    for (const auto& [key, value] : json.items()) {
        const std::string here = place + "/" + key;
        if (IsComponentName(key) && !isPlaced) {
            AddComponents(object, key, value, here, source);
        } else if (!IsObjectField(key)) {
            source.Reader(here).Complain(isPlaced
                                             ? "a placed template only takes replaced fields and children"
                                             : "there is no such field");
        }
    }
    if (const auto children = json.find("children"); children != json.end()) {
        MakeAll(*children, place + "/children", object, source);
    }
    if (const auto replace = json.find("replace"); replace != json.end()) {
        ReadLater([&object, source, place, &fields = *replace] {
            for (const auto& [target, value] : fields.items()) {
                Replace(source.Reader(place + "/replace/" + target), object, target, value);
            }
        });
    }
}

void TreeBuilder::AddComponents(Object& object, const std::string& name, const Json& json,
                                const std::string& place, const Source& source) {
    if (json.is_array()) {  // several of one class
        for (size_t i = 0; i < json.size(); ++i) {
            AddComponents(object, name, json[i], fmt::format("{}/{}", place, i), source);
        }
        return;
    }
    const Types::ComponentType* type = Types::FindComponent(name);
    if (!type) {
        return source.Reader(place).Complain("there is no such component");
    }
    if (type->needsRect && typeid(object.GetTransform()) == typeid(Transform)) {
        return source.Reader(place).Complain("its object needs a \"rect\"");
    }
    Component& component = object.Add(type->make());
    ReadLater([type, &component, source, place, &json] {
        FieldReader reader = source.Reader(place);
        type->readFields(reader, json, component);
    });
}

void TreeBuilder::Finish() {
    for (const auto& read : reads) {
        read();
    }
}

}  // namespace engine
