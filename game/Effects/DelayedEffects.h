#pragma once

#include "engine/objects/Transform.h"
#include "game/Effects/EffectType.h"

namespace Effects {

/// Tells whether something can still be seen when its effect is due. Without one it always can.
using VisibilityPredicate = engine::Callback<bool()>;

/// Something that waits for its turn, at a place or at something that moves.
class DelayedEffectDataBase {
public:
    DelayedEffectDataBase(float delay, engine::Transform& target, VisibilityPredicate predicate)
        : delay(delay),
          target(target),
          fixedPosition(target.Position()),
          hasPredicate(predicate),
          predicate(std::move(predicate)) {}
    DelayedEffectDataBase(float delay, engine::Vec3 position, VisibilityPredicate predicate)
        : delay(delay), fixedPosition(position), hasPredicate(predicate), predicate(std::move(predicate)) {}

    /// Where the target is, or was when the wait began if it is gone by now.
    engine::Vec3 Position() const { return target ? target->Position() : fixedPosition; }

    bool IsEffectVisible() const { return !hasPredicate || predicate(); }

    /// Whether its turn has come; otherwise it has come one step closer. The delay counts frames, a tenth
    /// each.
    bool IsAbleToPlay() {
        if (delay <= 0) {
            return true;
        }
        delay -= UPDATE_DELAY;
        return false;
    }

private:
    static constexpr float UPDATE_DELAY = 0.1f;

    float delay;
    engine::Ref<engine::Transform> target;
    engine::Vec3 fixedPosition;
    bool hasPredicate;  // also when its owner is gone by now, which counts as a no
    VisibilityPredicate predicate;
};

struct DelayedEffectData : DelayedEffectDataBase {
    template <class Place>
    DelayedEffectData(EffectType type, float delay, Place&& place, VisibilityPredicate predicate)
        : DelayedEffectDataBase(delay, place, std::move(predicate)), type(type) {}

    EffectType type;
};

struct DelayedTrailData : DelayedEffectDataBase {
    template <class Place>
    DelayedTrailData(int index, float scale, float delay, Place&& place, VisibilityPredicate predicate)
        : DelayedEffectDataBase(delay, place, std::move(predicate)), index(index), scale(scale) {}

    int index;
    float scale;
};

}  // namespace Effects
