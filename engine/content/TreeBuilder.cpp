/*
 * Turns JSON into objects in two passes. Make creates an object, lays the file that places it and
 * its chain of templates over each other as layers, and goes down into the children; values of the
 * object itself are set at once, while the fields of components and the replacements are queued in
 * reads. Finish then runs that queue in order, so a reference can find objects that stand later in
 * the file. Wrong content is reported through a FieldReader and passed over, and the rest is still
 * built.
 */
#include "engine/content/TreeBuilder.h"

#include <typeinfo>

#include "engine/content/Types.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

bool IsComponentName(const std::string& key) {
    // Only the first letter tells components from the object's own fields: "HubArea.UIManager" is
    // a component, "position" is not.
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

std::string FileOf(const Template& source) {
    return source.Path() + std::string(Template::ENDING);
}

// Sets only what the JSON names, so a layer without "scale" leaves the scale of the layers below
// it.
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
            // The cast behind readFields needs a rectangle here. Make sees to that by asking for
            // one as soon as any layer has a "rect".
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
    // For "Icon/Image.sprite" the slash is at 4 and the dot at 10, which gives the object "Icon",
    // the class "Image" and the field "sprite". Without a slash, npos + 1 wraps round to 0, so the
    // name starts at the front. The last dot counts, so a class may carry its module before it.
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
    // With no scope given, Make takes the new top object as the one below which references look.
    const Source file{FileOf(source), nullptr};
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

// Layer 0 is the JSON that places the object, followed by its templates down to the innermost. The
// templates are sought before the object exists, because a "rect" in any of them decides which
// transform it is made with.
Object& TreeBuilder::Make(const Json& json, const std::string& place, Object& parent, const Source& source) {
    const std::vector<AssetRef<Template>> bases = FindTemplates(json, source.Reader(place));
    const bool isRect = json.contains("rect") || std::ranges::any_of(bases, [](const auto& each) {
                            return each->Tree().contains("rect");
                        });
    Object& object = Object::Create("", &parent, MakeTransform(isRect));

    // A template's references look below the object made from it, not in the scene around it, so
    // two copies do not find each other's parts.
    std::vector<Layer> layers{{&json, place, source.scope ? source : Source{source.file, &object}}};
    for (const AssetRef<Template>& each : bases) {
        layers.push_back({&each->Tree(), "", {FileOf(*each), &object}});
    }
    // Outer files are asked first, since they may name another class for a component of an inner one.
    std::vector<std::shared_ptr<Part>> parts;
    std::vector<std::vector<Naming>> names(layers.size());
    for (size_t i = 0; i < layers.size(); ++i) {
        NameParts(layers[i], object, parts, names[i]);
    }
    templates.insert(templates.end(), bases.begin(), bases.end());
    open.insert(open.end(), bases.begin(), bases.end());
    // Filled from the innermost out, so that outer values are set last and win. If the object
    // stands on A and A on B, the order is B, A, then the object's own JSON. Each template leaves
    // open after its own layer: children in B may use neither A nor B, those in A may use B, and
    // those of the placing file may use both again.
    for (size_t i = layers.size(); i-- > 0;) {
        Fill(object, layers[i], names[i]);
        if (i > 0) {
            open.pop_back();
        }
    }
    return object;
}

std::vector<AssetRef<Template>> TreeBuilder::FindTemplates(const Json& json, FieldReader reader) const {
    std::vector<AssetRef<Template>> found;
    auto next = reader.ReadMember(json, "template", AssetRef<Template>());
    while (next) {
        FieldReader inside(FileOf(*next), "");
        const auto isKnown = [&](const auto& list) { return std::ranges::find(list, next) != list.end(); };
        // Looks both at the templates being built further out and at this chain. If A stands on B
        // and B on A, the second A ends the search and the object is built from A and B.
        if (isKnown(open) || isKnown(found)) {
            inside.Complain("a template cannot hold itself");
            return found;
        }
        found.push_back(next);
        next = inside.ReadMember(found.back()->Tree(), "template", AssetRef<Template>());
    }
    return found;
}

void TreeBuilder::NameParts(const Layer& layer, const Object& object,
                            std::vector<std::shared_ptr<Part>>& parts, std::vector<Naming>& names) const {
    const auto add = [&](const Types::ComponentType& type, const Json& json, const std::string& place) {
        // A part can be shared if its component is of the named class or derived from it, and if
        // this layer has not named it yet. So an outer file with a derived class also takes the
        // values meant for the base class. If the outer file lists one Image and the template two,
        // the first of the two joins the outer one and the second becomes a component of its own.
        const auto isFree = [&](const std::shared_ptr<Part>& part) {
            return type.isKindOf(*part->component) &&
                   std::ranges::find(names, part, &Naming::part) == names.end();
        };
        const auto known = std::ranges::find_if(parts, isFree);
        std::shared_ptr<Part> part;
        if (known != parts.end()) {
            part = *known;
        } else {
            part = std::make_shared<Part>();
            part->waiting = type.make();
            // The plain pointer stays good when Fill moves the component from waiting to the
            // object.
            part->component = part->waiting.get();
            parts.push_back(part);
        }
        names.push_back({std::move(part), &type, &json, place});
    };
    for (const auto& [key, value] : layer.json->items()) {
        if (!IsComponentName(key)) {
            continue;
        }
        const std::string place = layer.place + "/" + key;
        const Types::ComponentType* type = Types::FindComponent(key);
        if (!type) {
            layer.source.Reader(place).Complain("there is no such component");
        } else if (type->needsRect && typeid(object.GetTransform()) == typeid(Transform)) {
            // Only a transform of exactly the base class is turned away; a derived one passes.
            layer.source.Reader(place).Complain("its object needs a \"rect\"");
        } else if (!value.is_array()) {
            add(*type, value, place);
        } else {  // several of one class
            for (size_t i = 0; i < value.size(); ++i) {
                add(*type, value[i], fmt::format("{}/{}", place, i));
            }
        }
    }
}

void TreeBuilder::Fill(Object& object, const Layer& layer, std::vector<Naming>& names) {
    const auto& [json, place, source] = layer;
    FieldReader reader = source.Reader(place);
    // The present value is the default here and below, so a key that is left out keeps what an
    // inner layer has set.
    object.SetName(reader.ReadMember(*json, "name", object.Name()));
    object.tag = reader.ReadMember(*json, "tag", object.tag);
    object.SetActive(reader.ReadMember(*json, "active", object.IsSwitchedOn()));
    ReadPlace(reader, *json, object.GetTransform());
    for (const auto& [key, value] : json->items()) {
        if (!IsComponentName(key) && !IsObjectField(key)) {
            source.Reader(place + "/" + key).Complain("there is no such field");
        }
    }
    for (Naming& each : names) {
        // The innermost layer that names the part puts it on the object; after that waiting is
        // empty, and outer layers only add values.
        if (each.part->waiting) {
            object.Add(std::move(each.part->waiting));
        }
        // Naming and source are copied, since the lists in Make are gone when the queue runs. The
        // JSON is only pointed at: templates holds that of the templates, and the caller that of a
        // scene.
        ReadLater([each, source] {
            FieldReader fields = source.Reader(each.place);
            // The inner layers were queued earlier, so filled already lists all the fields they
            // gave.
            fields.ExpectFilled(each.part->filled);
            each.type->readFields(fields, *each.json, *each.part->component);
            for (const auto& [field, value] : each.json->items()) {
                each.part->filled.push_back(field);
            }
        });
    }
    if (const auto children = json->find("children"); children != json->end()) {
        // Children are added, never merged: those of the template come first, those of the outer
        // file after them.
        MakeAll(*children, place + "/children", object, source);
    }
    if (const auto replace = json->find("replace"); replace != json->end()) {
        // Queued behind the fields of this object and its children, so the replaced value is the
        // one that remains.
        ReadLater([&object, source = source, place = place, &fields = *replace] {
            for (const auto& [target, value] : fields.items()) {
                Replace(source.Reader(place + "/replace/" + target), object, target, value);
            }
        });
    }
}

void TreeBuilder::Finish() {
    // No read may call ReadLater, as a growing vector would break this loop.
    for (const auto& read : reads) {
        read();
    }
}

}  // namespace engine
