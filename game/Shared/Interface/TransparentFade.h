#pragma once

#include "engine/interface/Image.h"

namespace Shared {

/// Darkens the scene behind a popup, or around something that the player shall look at, and keeps touches
/// from what lies below. Several may ask for it; it goes when the last one has let it go. Sits on an image
/// that is larger than any screen, and is switched off while nobody needs it.
class TransparentFade : public engine::Component {
public:
    /// Lies down directly below the element.
    void Show(const engine::Object& element, float alpha);
    void Hide();

    /// Moves below another element without being asked for once more.
    void MoveBelow(const engine::Object& element);

    FIELDS(TransparentFade, engine::Component)

private:
    int requests = 0;
};

}  // namespace Shared
