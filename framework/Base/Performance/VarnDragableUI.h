#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// Base of panels that testers push about with a finger, and unfold with a button. The things on it lie
/// directly below its object, one under the other.
class VarnDragableUI : public engine::Component, public engine::DragHandler {
public:
    static constexpr bool NEEDS_RECT = true;

    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent&) override {}

    void ExpandCollapse();

    FIELDS(VarnDragableUI, engine::Component, expandCollapseButton, expandCollapseButtonText)

protected:
    void OnCreated() override;
    virtual void OnExpand() {}
    virtual void OnCollapse() {}

private:
    engine::Vec3 PointUnder(const engine::PointerEvent& event) const;

    engine::Ref<engine::Button> expandCollapseButton;
    engine::Ref<engine::Text> expandCollapseButtonText;

    bool isExpanded = false;
    engine::Vec3 offset{0};  // from the finger to the panel
};

}  // namespace Varnholt
