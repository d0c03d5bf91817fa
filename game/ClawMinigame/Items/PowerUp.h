/*
 * An item that goes by the name of its claw type and carries a glow along with its picture.
 */
#pragma once

#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Enums/ClawType.h"

namespace ClawMinigame {

/// Brings another claw for some turns.
class PowerUp : public ItemBase {
public:
    std::string Key() const override { return engine::NameOf(clawType); }
    void SetSortingOrder(engine::SortingLayer layer) override {
        ItemBase::SetSortingOrder(layer);
        // The glow is a renderer of this class, so the base call can't move it.
        glowRenderer->sortingLayer = layer;
    }

    FIELDS(PowerUp, ItemBase, clawType, glowRenderer)

private:
    ClawType clawType{};
    engine::Ref<engine::SpriteRenderer> glowRenderer;
};

}  // namespace ClawMinigame
