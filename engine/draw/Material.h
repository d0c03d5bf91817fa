#pragma once

#include <memory>
#include <string>

#include "engine/draw/Texture.h"

namespace engine {

/// A texture that may come and go while others draw with it. Known by its name.
class Material : public Tracked {
public:
    Material() = default;
    Material(std::string name, AssetRef<Texture> texture)
        : name(std::move(name)), texture(std::move(texture)) {}

    std::string name;
    AssetRef<Texture> texture;
};

}  // namespace engine
