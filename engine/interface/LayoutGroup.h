#pragma once

#include "engine/interface/RectTransform.h"

namespace engine {

/// Side by side, one below the other, or in rows of equal cells.
enum class LayoutKind { Row, Column, Grid };
ENUM_NAMES(LayoutKind, Row, Column, Grid)

/// The room that is left free along the edges.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;

    FIELDS(Padding, NoBase, left, top, right, bottom)
};

/// Arranges the elements directly below its object in the order of the tree. They keep their sizes; inactive
/// ones, and those that are not in the layout, take no room. It works only in frames in which an element
/// came, went or changed its size. While it is disabled, all stay where they are.
class LayoutGroup : public Component {
public:
    static constexpr bool NEEDS_RECT = true;

    LayoutKind kind{};
    Vec2 spacing{0};
    Padding padding;
    Vec2 alignment{0.5f};    // of the elements in the room they have: 0 is left or below, 1 right or above
    int columns = 0;         // of a grid; 0 for as many as there is room for
    bool isGrowing = false;  // whether its own rectangle becomes as long as its elements need

    /// The width and height that the elements need, padding included.
    Vec2 PreferredSize() const;

    /// Arranges the elements now, whatever has changed.
    void Arrange();

    /// Arranges all groups in which something has changed. The frame loop calls it.
    static void ArrangeChanged();

    FIELDS(LayoutGroup, Component, kind, spacing, padding, alignment, columns, isGrowing)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Element {
        Ref<RectTransform> rect;
        Vec2 size;
        friend bool operator==(const Element&, const Element&) = default;
    };
    using Elements = std::vector<Element>;

    void Collect(Elements& found) const;
    /// Walks through the cells from the upper left and gives their common size. Each is told with its
    /// element, its upper left corner and its size; y runs down.
    template <class Visit>
    Vec2 WalkCells(const Elements& all, Visit visit) const;

    Elements arranged;  // as they were when they were last arranged
    Vec2 arrangedSize{0};
};

}  // namespace engine
