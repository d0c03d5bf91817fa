#pragma once

#include "engine/base/Maths.h"
#include "engine/base/Ref.h"

namespace HubArea {

class CharControllerBase;

/// A pet that was dropped on another one's head stands there for a moment, and the two have an adventure as a
/// tower. It waits for one more as long as the finger carries somebody. The state that takes the pet to its
/// place afterwards drives it.
class HeadStand {
public:
    explicit HeadStand(CharControllerBase& upper) : upper(upper) {}

    /// Whether nobody stands on its head yet, and it has nothing better to do than to carry somebody there.
    /// It may stand on a head itself.
    static bool HasFreeHead(const CharControllerBase& pet);

    void Begin(CharControllerBase& newLower);
    bool IsOn() const { return isOn; }
    /// In every frame. False when it has had its time, or when the lower one has something else to do.
    bool TryBalance();
    /// The lower one may walk again, and laughs when nobody has parted them.
    void End(bool isParted);

private:
    /// The lower one's movement. Its events are sounds, and the upper one's part.
    void Act(std::string_view movement);
    bool IsAnybodyInHand() const;

    CharControllerBase& upper;
    engine::Ref<CharControllerBase> lower;
    bool isOn = false;
    bool isInMiddle = false;  // somebody stands on the upper one, too
    engine::Vec3 start{0};    // where the finger has let go
    float fallTime = 0;
    float timeLeft = 0;  // of the movement
};

}  // namespace HubArea
