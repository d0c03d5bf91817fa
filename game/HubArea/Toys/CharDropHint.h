#pragma once

#include "engine/objects/Transform.h"

namespace HubArea::Toys {

/// Shows over a toy that the pet in the player's hand may come in. It turns and breathes meanwhile.
class CharDropHint : public engine::Component {
public:
    void ShowHint();
    void HideHint();

    FIELDS(CharDropHint, engine::Component, hint)

private:
    void Pulsate();

    engine::Ref<engine::Transform> hint;  // begins switched off
    engine::Tween scaleTween;
};

}  // namespace HubArea::Toys
