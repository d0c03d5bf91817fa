/*
 * Turns an eased move's share of time into its share of the way. Evaluate splits the Ease value
 * into a curve and a direction; In computes the speeding-up half, which Evaluate uses as it is,
 * mirrored, or once for each half of the time. Nothing is kept between calls.
 */
#include "engine/base/Ease.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr float PI = std::numbers::pi_v<float>;

// Must keep the order of Ease, which has three members to a curve, because Evaluate casts a
// quotient to this type.
enum class Curve { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic, Bounce };

// Four parabolas that meet at height 1, which works because STEEP is WIDTH squared: the second
// starts 0.5 / WIDTH from its middle, so at 0.25 + 0.75.
float OutBounce(float t) {
    constexpr float STEEP = 7.5625f;
    constexpr float WIDTH = 2.75f;
    if (t < 1 / WIDTH) {
        return STEEP * t * t;
    }
    if (t < 2 / WIDTH) {
        t -= 1.5f / WIDTH;
        return STEEP * t * t + 0.75f;
    }
    if (t < 2.5f / WIDTH) {
        t -= 2.25f / WIDTH;
        return STEEP * t * t + 0.9375f;
    }
    t -= 2.625f / WIDTH;
    return STEEP * t * t + 0.984375f;
}

// Every curve is written as its speeding-up half; the others are mirrored from it.
float In(Curve curve, float t, float overshoot, float period) {
    switch (curve) {
        case Curve::Sine:
            return 1 - std::cos(t * PI / 2);
        case Curve::Quad:
            return t * t;
        case Curve::Cubic:
            return t * t * t;
        case Curve::Quart:
            return t * t * t * t;
        case Curve::Quint:
            return t * t * t * t * t;
        case Curve::Expo:
            // At 0 the power would still give about 0.001, so the start is set to exactly 0.
            return t <= 0 ? 0 : std::exp2(10 * (t - 1));
        case Curve::Circ:
            return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
        case Curve::Back:
            return t * t * ((overshoot + 1) * t - overshoot);
        case Curve::Elastic:
            if (t <= 0 || t >= 1) {
                return t;
            }
            period = period > 0 ? period : 0.3f;
            // The shift by a quarter period makes the sine -1 at t = 1, so the swing arrives at 1.
            return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * PI / period);
        case Curve::Bounce:
            return 1 - OutBounce(1 - t);
    }
    return t;
}

}  // namespace

float Evaluate(Ease ease, float t, float overshoot, float period) {
    if (ease == Ease::Linear) {
        return t;
    }
    // InOutQuad is 6: index 5 gives curve 1, Quad, and remainder 2, both halves.
    const int index = static_cast<int>(ease) - 1;
    const auto curve = static_cast<Curve>(index / 3);
    switch (index % 3) {
        case 0:
            return In(curve, t, overshoot, period);
        case 1:
            return 1 - In(curve, 1 - t, overshoot, period);
        default:
            // Both halves overshoot and swing as far as a single one would.
            overshoot *= 1.525f;
            period *= 1.5f;
            return t < 0.5f ? In(curve, 2 * t, overshoot, period) / 2
                            : 1 - In(curve, 2 - 2 * t, overshoot, period) / 2;
    }
}

}  // namespace engine
