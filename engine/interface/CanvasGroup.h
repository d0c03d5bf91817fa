#pragma once

#include "engine/objects/Component.h"

namespace engine {

/// Fades its object with all below it, and may shut them off from touches. While it is disabled, none of its
/// values count.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    bool isInteractable = true;  // whether the buttons inside can be clicked
    bool isBlocking = true;      // whether what lies inside takes touches at all

    FIELDS(CanvasGroup, Component, alpha, isInteractable, isBlocking)
};

}  // namespace engine
