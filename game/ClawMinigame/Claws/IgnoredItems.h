#pragma once

#include <vector>

#include "engine/physics/BodyShape.h"

namespace ClawMinigame {

class ItemBase;

/// The items that pass through a claw for a while, since it refused them or they were thrown at it. Its
/// forces leave them alone, too, or they would hang there as if they were caught.
class IgnoredItems {
public:
    /// The shapes are those of the claw.
    void Init(std::vector<engine::Ref<engine::BodyShape>> newShapes);
    /// They pass through what the claw holds as well, or that would carry them up.
    void Hold(ItemBase& item);

    /// At least for so many seconds, and until Release.
    void Add(ItemBase& item, float delay);
    bool Contains(const ItemBase& item) const;

    /// Once a frame.
    void UpdateDelays();
    /// The claw holds nothing any more. Lets those collide again whose time is over.
    void Release();

private:
    struct Entry {
        engine::Ref<ItemBase> item;
        float delay = 0;
    };
    void ToggleCollisions(ItemBase& item, bool isIgnored) const;

    std::vector<engine::Ref<engine::BodyShape>> shapes;  // those of what it holds come last
    size_t ownShapes = 0;
    std::vector<Entry> entries;
};

}  // namespace ClawMinigame
