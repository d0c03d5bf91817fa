#pragma once

#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/draw/Texture.h"

namespace engine {

/// Named settings of how something looks, such as "_OverlayColor". Numbers stand in the first component.
using LookValues = OrderedMap<std::string, Vec4>;

/// What something is drawn with: its texture, and settings that may be told for one thing alone. Materials
/// are known by their names, and several may share a texture.
class Material : public Tracked {
public:
    Material() = default;
    Material(std::string name, AssetRef<Texture> texture)
        : name(std::move(name)), texture(std::move(texture)) {}

    std::string name;
    AssetRef<Texture> texture;  // may come and go while the material is in use
    LookValues values;
};

}  // namespace engine
