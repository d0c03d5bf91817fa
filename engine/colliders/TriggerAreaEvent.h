#pragma once

#include "engine/colliders/Collider.h"

namespace engine {

/// Tells who comes into the area of the collider beside it, and who leaves. Each frame it looks where
/// everything stands after tweens and skeletons have moved it. Whoever is switched off inside has left, and
/// so has everybody when the area itself is switched off; what is destroyed goes without a word.
class TriggerAreaEvent : public Component {
public:
    Event<void(Collider& other)> TriggerEnter;
    Event<void(Collider& other)> TriggerExit;

    static void NoticeAll();

    FIELDS(TriggerAreaEvent, Component)

protected:
    void OnEnabled() override;

private:
    void Notice();

    std::vector<Ref<Collider>> inside;
};

}  // namespace engine
