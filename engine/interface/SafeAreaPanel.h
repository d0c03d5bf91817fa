#pragma once

#include "engine/objects/Component.h"

namespace engine {

/// Keeps its rectangle within the part of the screen that no cut-out or rounded corner covers. It lies
/// directly below the canvas, and what must be seen whole lies below it.
class SafeAreaPanel : public Component {
public:
    static constexpr bool NEEDS_RECT = true;

    FIELDS(SafeAreaPanel, Component, isOnlyHorizontal, widestShape)

protected:
    void OnEnabled() override { Fit(); }

private:
    void LateUpdate() override { Fit(); }
    void Fit();

    bool isOnlyHorizontal = false;  // whether it runs up to the upper and lower edge all the same
    float widestShape = 100;        // wider screens, by width divided by height, leave room at both sides
};

}  // namespace engine
