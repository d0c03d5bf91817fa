/*
 * Arranges child rectangles in rows, columns or grids. WalkCells holds the geometry and is run
 * twice: once with a visitor that does nothing, to measure, and once to place the elements. Each
 * group remembers the elements and the size it last worked with, and ArrangeChanged compares these
 * with the present state to find the groups that need work.
 */
#include "engine/interface/LayoutGroup.h"

namespace engine {

namespace {

std::vector<LayoutGroup*> running;

}  // namespace

Vec2 LayoutGroup::PreferredSize() const {
    Elements all;
    Collect(all);
    const Vec2 needed = WalkCells(all, [](const Element&, Vec2, Vec2) {});
    return needed + Vec2(padding.left + padding.right, padding.top + padding.bottom);
}

void LayoutGroup::Arrange() {
    RectTransform& own = RectOf(Owner());
    if (isGrowing) {
        const Vec2 preferred = PreferredSize();
        // Comes before the own size is read below. Columns and grids grow in height, rows in
        // width.
        kind == LayoutKind::Row ? own.SetWidth(preferred.x) : own.SetHeight(preferred.y);
    }
    Collect(arranged);
    arrangedSize = own.Size();
    const Vec2 needed = WalkCells(arranged, [](const Element&, Vec2, Vec2) {});
    const Rect rect = own.LocalRect();
    const Vec2 min = rect.position + Vec2(padding.left, padding.bottom);
    const Vec2 room = rect.Max() - Vec2(padding.right, padding.top) - min;
    // The upper left corner of the block, as cells run down from there. With 300 units of room,
    // 200 needed and an alignment of 0.5, the block starts 50 in.
    const Vec2 start = min + (room - needed) * alignment + Vec2(0, needed.y);
    WalkCells(arranged, [&](const Element& each, Vec2 corner, Vec2 cell) {
        const Vec2 cellMin = start + Vec2(corner.x, -corner.y - cell.y);
        // Aligns the element within its cell, then adds the pivot's share, since a position is
        // that of the pivot.
        const Vec2 place = cellMin + (cell - each.size) * alignment + each.size * each.rect->Pivot();
        each.rect->SetLocalPosition(Vec3(place, each.rect->LocalPosition().z));
    });
}

void LayoutGroup::ArrangeChanged() {
    static Elements present;
    // Inner groups come later in the list and may change the size of outer ones.
    for (size_t i = running.size(); i-- > 0;) {
        LayoutGroup& group = *running[i];
        group.Collect(present);
        if (present != group.arranged || RectOf(group.Owner()).Size() != group.arrangedSize) {
            group.Arrange();
        }
    }
}

void LayoutGroup::OnEnabled() {
    // Forgetting the old arrangement makes the next ArrangeChanged place the elements again, even
    // if none has changed meanwhile.
    arranged.clear();
    running.push_back(this);
}

void LayoutGroup::OnDisabled() {
    std::erase(running, this);
}

void LayoutGroup::Collect(Elements& found) const {
    found.clear();
    for (const auto& child : Owner().Children()) {
        if (auto* rect = dynamic_cast<RectTransform*>(&child->GetTransform());
            rect && rect->isInLayout && child->IsSwitchedOn()) {
            found.push_back({*rect, rect->Size()});
        }
    }
}

template <class Visit>
Vec2 LayoutGroup::WalkCells(const Elements& all, Visit visit) const {
    Vec2 largest(0);
    for (const Element& each : all) {
        largest = glm::max(largest, each.size);
    }
    size_t perLine = kind == LayoutKind::Row ? all.size() : 1;
    if (kind == LayoutKind::Grid) {
        // One spacing is added because n cells have only n - 1 gaps: 320 units with cells of 100
        // and a spacing of 10 give 330 / 110 = 3. The limits below keep the divisor and the number
        // of columns at 1 or more.
        const float room = RectOf(Owner()).Size().x - padding.left - padding.right + spacing.x;
        const float fitting = std::floor(room / std::max(largest.x + spacing.x, 1.0f));
        perLine = static_cast<size_t>(columns > 0 ? static_cast<float>(columns) : std::max(fitting, 1.0f));
    }
    Vec2 corner(0);
    Vec2 needed(0);
    for (size_t i = 0; i < all.size(); ++i) {
        if (i > 0 && i % perLine == 0) {
            // A new line starts below all that has been used so far.
            corner = {0, needed.y + spacing.y};
        }
        const Vec2 cell(kind == LayoutKind::Row ? all[i].size.x : largest.x,
                        kind == LayoutKind::Column ? all[i].size.y : largest.y);
        visit(all[i], corner, cell);
        needed = glm::max(needed, corner + cell);
        corner.x += cell.x + spacing.x;
    }
    return needed;
}

}  // namespace engine
