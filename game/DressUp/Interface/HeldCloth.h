#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/PointerEvent.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

using SkinManagement::ClothData;

/// A cloth that the player has pulled off the shelf. It dangles from the finger until it is let go.
class HeldCloth : public engine::Component, public engine::DragHandler {
public:
    // With its place in the world.
    engine::Event<void(const engine::AssetRef<ClothData>& cloth, engine::Vec3 place)> DroppedOnPet;
    engine::Event<void(const engine::AssetRef<ClothData>& cloth, engine::Vec3 place)> DroppedElsewhere;

    bool IsHeld() const { return Owner().IsActive(); }
    /// The drag goes on with this.
    void Take(engine::AssetRef<ClothData> newCloth, engine::PointerEvent& event);

    void OnBeginDrag(engine::PointerEvent&) override {}
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

    FIELDS(HeldCloth, engine::Component, picture)

private:
    engine::Ref<engine::Image> picture;

    engine::AssetRef<ClothData> cloth;
};

}  // namespace DressUp
