#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/content/FieldReader.h"
#include "engine/content/Template.h"

namespace engine {

/// Builds objects from the tree in a scene or template file. First all objects and components are made, then
/// all their fields are read, so that references find whatever stands in the file. Nothing is active
/// meanwhile.
///
/// An object names itself ("name", "active", "tag"), its place ("position", "rotation", "scale", or "rect" in
/// the interface), its components by their class, and its "children". Instead of components it may place a
/// "template" and "replace" single fields in it: { "Icon/Image.sprite": "pictures/ui/coin" }.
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

    void MakeAll(const Json& list, const std::string& place, Object& parent, const Source& source);
    Object& Make(const Json& json, const std::string& place, Object& parent, const Source& source);
    void FillFrom(const AssetRef<Template>& placed, Object& object);
    void Fill(Object& object, const Json& json, const std::string& place, const Source& source,
              bool isPlaced);
    void AddComponents(Object& object, const std::string& name, const Json& json, const std::string& place,
                       const Source& source);
    void ReadLater(std::function<void()> read) { reads.push_back(std::move(read)); }
    void Finish();

    std::vector<std::function<void()>> reads;
    std::vector<AssetRef<Template>> templates;  // hold the files until their fields are read
    std::vector<AssetRef<Template>> open;       // those that are being built, from the outermost in
};

}  // namespace engine
