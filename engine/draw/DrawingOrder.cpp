/*
 * Flattens the object tree into a list of renderers and groups, then sorts what a camera sees by
 * one number for each. The list is rebuilt when the world's count of tree changes differs; running
 * state, position and visibility are asked anew on each sort. A running group takes one place
 * among its neighbours, and its members are sorted within that place.
 */
#include "engine/draw/DrawingOrder.h"

#include "engine/draw/Frustum.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

// Layer, order and nearness in one number. Depths are rounded, so that things which stand in one plane keep
// the order of the tree whatever the last digits say.
template <class Sorted>
uint64_t SortingKey(const Sorted& thing, float depth) {
    constexpr double STEPS = 10000;
    constexpr double FARTHEST = 200000;
    constexpr int HIGHEST_ORDER = (1 << 23) - 1;
    const auto layer = static_cast<uint64_t>(thing.sortingLayer);
    const int order = std::clamp(thing.sortingOrder, -HIGHEST_ORDER, HIGHEST_ORDER) + HIGHEST_ORDER;
    // Farther things get smaller numbers and are drawn first: depth 20 gives 1999800000, depth 10
    // gives 1999900000. The largest value, 4000000000, still fits the lower 32 bits, so it cannot
    // spill into the order.
    const auto nearness =
        static_cast<uint64_t>((FARTHEST - std::clamp<double>(depth, -FARTHEST, FARTHEST)) * STEPS + 0.5);
    return layer << 56 | static_cast<uint64_t>(order) << 32 | nearness;
}

}  // namespace

DrawingOrder& DrawingOrder::Instance() {
    static auto* order = new DrawingOrder;
    return *order;
}

void DrawingOrder::Refresh() {
    World& world = World::Instance();
    if (treeChanges != world.TreeChanges()) {
        treeChanges = world.TreeChanges();
        items.clear();
        Collect(world.SceneRoot());
        Collect(world.KeptRoot());
    }
}

// The group is stored before the object's own renderers, so they belong to it too. Its end is
// known only after the children are collected, and is set by index because the vector may have
// moved meanwhile.
void DrawingOrder::Collect(const Object& object) {
    const size_t first = items.size();
    auto* group = object.Get<SortingGroup>();
    if (group) {
        items.push_back({nullptr, group, &object.GetTransform(), 0});
    }
    bool areChildrenDrawn = false;
    object.ForEach<Renderer>([&](Renderer& each) {
        items.push_back({&each, nullptr, &object.GetTransform(), 0});
        areChildrenDrawn |= each.DrawsChildren();
    });
    if (!areChildrenDrawn) {
        for (const auto& child : object.Children()) {
            Collect(*child);
        }
    }
    if (group) {
        items[first].groupEnd = items.size();
    }
}

const std::vector<Renderer*>& DrawingOrder::Sort(const Camera& camera) {
    Refresh();
    sorted.clear();
    SortItems(0, items.size(), Frustum(camera));
    return sorted;
}

void DrawingOrder::SortItems(size_t first, size_t end, const Frustum& view) {
    // The places of this group stand behind those of the groups around it.
    const size_t firstPlace = places.size();
    for (size_t i = first; i < end;) {
        const auto& [renderer, group, transform, groupEnd] = items[i];
        // A group that is not running gets no place, and its members are sorted among those around
        // it.
        if (group && group->IsRunning()) {
            places.emplace_back(SortingKey(*group, view.DepthOf(transform->Position())), i);
            i = groupEnd;
            continue;
        }
        if (renderer && renderer->IsRunning() && view.Touches(renderer->WorldBounds())) {
            places.emplace_back(SortingKey(*renderer, view.DepthOf(transform->Position())), i);
        }
        ++i;
    }
    // Equal keys are settled by the item's index, which is the order of the tree.
    std::sort(places.begin() + static_cast<std::ptrdiff_t>(firstPlace), places.end());
    // Goes by index, as the nested call may move the vector. That call removes its own places
    // before it returns.
    for (size_t place = firstPlace, last = places.size(); place < last; ++place) {
        const size_t i = places[place].second;
        if (items[i].renderer) {
            sorted.push_back(items[i].renderer);
        } else {
            SortItems(i + 1, items[i].groupEnd, view);
        }
    }
    places.resize(firstPlace);
}

}  // namespace engine
