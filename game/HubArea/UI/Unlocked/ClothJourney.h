#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// A cloth that was just won goes to where it is kept, each kind in its own manner. Its animations tell all
/// of it: their bone "way" has come so many hundredths of the straight way, and is so high above it. The
/// interface makes one for each cloth; it is gone when it has arrived.
class ClothJourney : public engine::Component {
public:
    /// From the place and the size of a picture, which it replaces, to a place in the world. One that is out
    /// of view lies just beyond the edge of the screen. Gives the seconds until it is there.
    float Begin(Shared::ItemGraphic& picture, const engine::AssetRef<engine::Texture>& cloth,
                Enums::ClothType type, engine::Vec3 goal);

    FIELDS(ClothJourney, engine::Component, skeleton, manners)

private:
    void Update() override;
    /// On the canvas.
    engine::Vec3 FindEnd() const;

    engine::Ref<engine::SkeletonGraphic> skeleton;
    engine::OrderedMap<Enums::ClothType, std::string> manners;  // names of animations

    engine::Vec3 start{0};  // on the canvas
    engine::Vec3 goal{0};   // in the world
};

}  // namespace HubArea
