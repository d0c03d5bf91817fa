/*
 * Pairs the shapes of a claw with the items that must pass through them, and switches the physics
 * for each pair. Init has to come first, since it fixes how many shapes are the claw's own; Hold
 * appends what is caught behind those. Add starts a delay, UpdateDelays counts it down, and an
 * item collides again only through Release.
 */
#include "game/ClawMinigame/Claws/IgnoredItems.h"

#include "engine/base/Time.h"
#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

void IgnoredItems::Init(std::vector<engine::Ref<engine::BodyShape>> newShapes) {
    shapes = std::move(newShapes);
    ownShapes = shapes.size();
}

void IgnoredItems::Hold(ItemBase& item) {
    for (const Entry& each : entries) {
        if (each.item) {
            item.Collider().IgnoreCollisions(each.item->Collider(), true);
        }
    }
    shapes.emplace_back(item.Collider());
}

void IgnoredItems::Add(ItemBase& item, float delay) {
    const auto known = std::ranges::find_if(entries, [&](const Entry& each) { return each.item == &item; });
    // An item that is added again keeps its one entry, and its delay starts anew.
    Entry& entry = known == entries.end() ? entries.emplace_back() : *known;
    entry = {item, delay};
    ToggleCollisions(item, true);
}

bool IgnoredItems::Contains(const ItemBase& item) const {
    return std::ranges::any_of(entries, [&](const Entry& each) { return each.item == &item; });
}

void IgnoredItems::UpdateDelays() {
    for (Entry& each : entries) {
        each.delay -= engine::Time::Delta();
    }
}

void IgnoredItems::Release() {
    std::erase_if(entries, [this](const Entry& each) {
        if (each.delay > 0) {
            return false;
        }
        if (each.item) {
            ToggleCollisions(*each.item, false);
        }
        return true;
    });
    // After the loop, since ToggleCollisions must still reach the held shapes before they are cut
    // off.
    shapes.resize(ownShapes);
}

void IgnoredItems::ToggleCollisions(ItemBase& item, bool isIgnored) const {
    for (const auto& each : shapes) {
        if (each) {
            each->IgnoreCollisions(item.Collider(), isIgnored);
        }
    }
}

}  // namespace ClawMinigame
