#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/skeleton/Movement.h"

namespace engine {

class Skeleton;

/// A movement that can be played.
class Animation {
public:
    using Forms = std::vector<std::shared_ptr<const Animation>>;

    Animation(std::string name, const SkeletonData& data, std::shared_ptr<const Movement> movement,
              Forms otherForms = {}, bool hasCommonTurns = false);

    const std::string& Name() const { return name; }
    /// In seconds.
    float Length() const { return movement->length; }
    /// How long it takes to blend in, unless the one who plays it wants otherwise.
    float Mix() const { return movement->mix; }
    const std::vector<Movement::Event>& Events() const { return movement->events; }
    /// Animations of the same name that take turns with this one.
    const Forms& OtherForms() const { return otherForms; }
    /// How often it was played before: by everybody when all take turns together, or else as often as the one
    /// who plays it has counted. Common turns go on when its file is read anew.
    size_t NextTurn(size_t& ownTurns) const;

    /// Puts what it moves to its rest. Throws when the skeleton is of another kind.
    void Reset(Skeleton& skeleton) const;

    /// Where it is at this second. Only what it moves is written.
    void FindPose(float time, std::vector<float>& own) const;
    /// Moves a pose away from the one below by this share of the way to its own. When it is one of several
    /// that blend, turns go the short way.
    void Blend(const std::vector<float>& own, float share, bool isBlending, const std::vector<float>& below,
               std::vector<float>& pose) const;
    /// Sets what its slots show and where they are drawn.
    void Choose(const std::vector<float>& own, std::vector<float>& pose) const;

private:
    std::string name;
    const SkeletonData& data;
    std::shared_ptr<const Movement> movement;
    Forms otherForms;
    bool hasCommonTurns;
    std::vector<size_t> places;  // in the pose, of all that it moves: turns, other numbers, choices
    size_t turns = 0;
    size_t numbers = 0;  // turns included
};

}  // namespace engine
