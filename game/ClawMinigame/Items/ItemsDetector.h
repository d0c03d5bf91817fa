#pragma once

#include "engine/physics/ShapeDetector.h"
#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// The place under a claw's head where it feels items. It stands beside a shape that is an area.
class ItemsDetector : public engine::ShapeDetector {
public:
    engine::Event<bool(ItemBase& item)> ItemDetected;

    FIELDS(ItemsDetector, engine::ShapeDetector)

protected:
    void OnCreated() override { Entered.Subscribe(this, &ItemsDetector::OnEntered); }

private:
    void OnEntered(engine::BodyShape& shape) {
        if (auto* item = shape.Get<ItemBase>()) {
            ItemDetected.Raise(*item);
        }
    }
};

}  // namespace ClawMinigame
