#pragma once

#include "engine/interface/Image.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

/// What a pet has taken off: it hops over to the shelf, where it is to be found again.
class ReturningCloth : public engine::Component {
public:
    /// From a place in the world to one on the canvas. It is gone when it tells that it has come there.
    void Return(const SkinManagement::ClothData& cloth, engine::Vec3 from, engine::Vec3 to,
                engine::Callback<void()> whenThere);

    FIELDS(ReturningCloth, engine::Component, picture)

private:
    engine::Ref<engine::Image> picture;
};

}  // namespace DressUp
