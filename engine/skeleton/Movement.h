#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Ease.h"

namespace engine {

class SkeletonData;
struct PoseLayout;

/// A movement as it is written: keys for single values of a pose, over other movements that it uses.
struct Movement {
    struct Key {
        float time = 0;
        float value = 0;
        Ease ease = Ease::InOutSine;  // of the way to this key
    };
    struct Curve {
        int place = 0;  // in the pose
        std::vector<Key> keys;
    };
    struct Use {
        std::shared_ptr<const Movement> movement;
        float start = 0;
        float speed = 1;
        bool isRepeated = false;
        float strength = 1;

        /// Where the used movement stands at this second, if it has anything to say then.
        std::optional<float> TimeAt(float time) const;
    };
    struct Event {
        float time = 0;
        std::string name;
    };

    float length = 0;
    float mix = 0;  // seconds that it takes to blend in
    std::vector<Use> uses;
    std::vector<Curve> curves;
    std::vector<Event> events;  // by their time, those of used movements included

    /// Moves a pose that is at rest: places and turns add up, sizes multiply, of everything else the later
    /// one counts.
    void Move(const PoseLayout& layout, float time, float strength, std::vector<float>& pose) const;
    /// Marks all values of a pose that it ever moves.
    void MarkPlaces(std::vector<char>& isMoved) const;

    /// The same with left and right changed, in names and in directions.
    Movement Mirrored(const SkeletonData& data) const;
};

}  // namespace engine
