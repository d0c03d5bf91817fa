#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/Renderer.h"

namespace engine {

class Frustum;

/// Knows all renderers of the world and brings those that a camera sees into the order of drawing. Keeps its
/// memory from frame to frame.
class DrawingOrder {
public:
    static DrawingOrder& Instance();

    /// The running renderers that the camera sees, in the order in which they are drawn.
    const std::vector<Renderer*>& Sort(const Camera& camera);

    /// Calls visit(renderer) for every running renderer, in the order of the tree.
    template <class Visit>
    void ForEachRunning(Visit&& visit) {
        Refresh();
        for (const Item& each : items) {
            if (each.renderer && each.renderer->IsRunning()) {
                visit(*each.renderer);
            }
        }
    }

private:
    /// A renderer, or a group; the items that belong to the group follow it.
    struct Item {
        Renderer* renderer;
        SortingGroup* group;
        const Transform* transform;
        size_t groupEnd;  // the first item that does not belong to the group
    };

    void Refresh();
    void Collect(const Object& object);
    void SortItems(size_t first, size_t end, const Frustum& view);

    unsigned treeChanges = 0;  // when the items were taken from the tree
    std::vector<Item> items;
    std::vector<std::pair<uint64_t, size_t>> places;  // sorting keys with their items
    std::vector<Renderer*> sorted;
};

}  // namespace engine
