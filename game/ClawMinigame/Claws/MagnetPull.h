#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// What is seen of the magnet's force. All things around tremble, turn to its poles and stretch towards them.
/// What it holds stays behind at first, and then leaps up to it: small things in a row, the best one last.
/// Only pictures move, so none of this changes what is won. The magnet drives it.
class MagnetPull : public engine::Component {
public:
    /// A grab begins. The things that lie in the machine are below the container.
    void Begin(const engine::Object& container);
    void End();
    /// Once a frame.
    void UpdateManually(const std::vector<engine::Ref<ItemBase>>& held);

    FIELDS(MagnetPull, engine::Component, poles, face, reach, firstLeap, lastLeap)

private:
    struct Thing {
        engine::Ref<ItemBase> item;
        engine::Vec2 place{0};  // from where it leaps
        bool isHeld = false;
        float leapsAt = 0;
    };
    void Lean(const Thing& thing, size_t number) const;
    void Leap(const Thing& thing, size_t number) const;
    void PlanLeaps();

    engine::Ref<engine::Transform> poles;
    engine::Ref<engine::SkeletonRenderer> face;  // feels the last one arrive
    float reach = 0;                             // how far away something still trembles
    float firstLeap = 0;  // seconds after the grab began; by then the magnet holds all that it will hold
    float lastLeap = 0;

    std::vector<Thing> things;
    float seconds = 0;
    bool isLeaping = false;
    bool hasClanged = false;
};

}  // namespace ClawMinigame
