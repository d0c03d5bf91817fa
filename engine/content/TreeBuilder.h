#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/content/FieldReader.h"
#include "engine/content/Template.h"
#include "engine/content/Types.h"

namespace engine {

/// Builds objects from the tree in a scene or template file. First all objects and components are made, then
/// all their fields are read, so that references find whatever stands in the file. Nothing is active
/// meanwhile.
///
/// An object names itself ("name", "active", "tag"), its place ("position", "rotation", "scale", or "rect" in
/// the interface), its components by their class, and its "children". It may stand on a "template": then all
/// of this is added to what the template has. A component of a class that the template has, or of one derived
/// from it, is the template's own with further values. Deeper down, "replace" changes single fields:
/// { "Icon/Image.sprite": "pictures/ui/coin" }.
class TreeBuilder {
public:
    /// A copy of a template, not yet part of any scene.
    static Object& Build(const Template& source);

    /// The objects of a scene file.
    static void BuildScene(const std::string& file, const Json& scene, Object& root);

private:
    /// A file, and the object below which its references look.
    struct Source {
        std::string file;
        Object* scope;

        FieldReader Reader(const std::string& place) const { return FieldReader(file, place, scope); }
    };

    /// What one file says about an object.
    struct Layer {
        const Json* json;
        std::string place;
        Source source;
    };
    /// A component that several files may speak of, and the fields that the inner ones have filled.
    struct Part {
        std::unique_ptr<Component> waiting;  // until it is put on its object
        Component* component;
        std::vector<std::string> filled;
    };
    /// A component as one file names it.
    struct Naming {
        std::shared_ptr<Part> part;
        const Types::ComponentType* type;
        const Json* json;
        std::string place;
    };

    void MakeAll(const Json& list, const std::string& place, Object& parent, const Source& source);
    Object& Make(const Json& json, const std::string& place, Object& parent, const Source& source);
    /// The templates that an object stands on, from the one that it names to the innermost.
    std::vector<AssetRef<Template>> FindTemplates(const Json& json, FieldReader reader) const;
    void NameParts(const Layer& layer, const Object& object, std::vector<std::shared_ptr<Part>>& parts,
                   std::vector<Naming>& names) const;
    void Fill(Object& object, const Layer& layer, std::vector<Naming>& names);
    void ReadLater(std::function<void()> read) { reads.push_back(std::move(read)); }
    void Finish();

    std::vector<std::function<void()>> reads;
    std::vector<AssetRef<Template>> templates;  // hold the files until their fields are read
    std::vector<AssetRef<Template>> open;       // those that are being built, from the outermost in
};

}  // namespace engine
