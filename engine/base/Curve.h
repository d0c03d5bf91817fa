#pragma once

#include <limits>
#include <vector>

namespace engine {

/// A line that a designer draws through keys: how a jump slows down, how a light blinks. It is smooth between
/// the keys and level beyond them; without keys it rises evenly from 0 to 1.
class Curve {
public:
    static constexpr float SMOOTH = std::numeric_limits<float>::infinity();

    struct Key {
        float place = 0;
        float value = 0;
        float slope = SMOOTH;  // SMOOTH: from its neighbours, so that the line never swings past a key
    };

    Curve() = default;
    /// The keys stand in the order of their places.
    explicit Curve(std::vector<Key> keys);

    float At(float place) const;

    const std::vector<Key>& Keys() const { return keys; }

private:
    std::vector<Key> keys;
};

}  // namespace engine
