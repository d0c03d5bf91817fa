/*
 * Moves a panel with the finger and fits its height when it is unfolded or folded. OnBeginDrag
 * remembers the distance to the finger and OnDrag adds it again, so the panel does not jump to the
 * touch.
 */
#include "framework/Base/Performance/VarnDragableUI.h"

#include "engine/interface/Canvas.h"

namespace Varnholt {

namespace {

constexpr const char* EXPAND_TEXT = "Expand";
constexpr const char* COLLAPSE_TEXT = "Collapse";
constexpr float HEIGHT_OF_EDGES = 50;

}  // namespace

void VarnDragableUI::OnCreated() {
    expandCollapseButton->Clicked.Subscribe(this, &VarnDragableUI::ExpandCollapse);
    expandCollapseButtonText->SetText(EXPAND_TEXT);
}

void VarnDragableUI::ExpandCollapse() {
    isExpanded = !isExpanded;
    expandCollapseButtonText->SetText(isExpanded ? COLLAPSE_TEXT : EXPAND_TEXT);
    // The derived panel resizes its children here, so this must come before their heights are
    // added up.
    isExpanded ? OnExpand() : OnCollapse();
    float height = HEIGHT_OF_EDGES;
    for (const auto& child : Owner().Children()) {
        height += engine::RectOf(*child).Size().y;
    }
    engine::RectOf(Owner()).SetHeight(height);
}

void VarnDragableUI::OnBeginDrag(engine::PointerEvent& event) {
    offset = GetTransform().LocalPosition() - PointUnder(event);
}

void VarnDragableUI::OnDrag(engine::PointerEvent& event) {
    GetTransform().SetLocalPosition(PointUnder(event) + offset);
}

engine::Vec3 VarnDragableUI::PointUnder(const engine::PointerEvent& event) const {
    const auto* canvas = Owner().GetInParents<engine::Canvas>();
    const auto point = engine::PointOn(engine::RectOf(*Owner().Parent()), canvas->RayThrough(event.position));
    // A ray that misses the parent's plane counts as a touch at its origin.
    return {point.value_or(engine::Vec2(0)), 0};
}

}  // namespace Varnholt
