/*
 * Filters sound sample by sample with two states that Pass carries along. Set changes only the
 * factors, so the place can move in mid-sound, but it must run before the first Pass.
 */
#include "tools/soundmaker/Filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

void Filter::Set(double hertz, double sharpness) {
    // The tangent grows without bound towards half the sample rate, hence the upper limit.
    gain = std::tan(std::numbers::pi * std::clamp(hertz, 10.0, SAMPLE_RATE * 0.45) / SAMPLE_RATE);
    damping = 1 / sharpness;
    first = 1 / (1 + gain * (gain + damping));
    second = gain * first;
}

double Filter::Pass(double sample) {
    const double high = sample - lowState;
    const double band = first * bandState + second * high;
    const double low = lowState + gain * band;
    bandState = 2 * band - bandState;
    lowState = 2 * low - lowState;
    switch (kind) {
        case Kind::LowPass:
            return low;
        case Kind::HighPass:
            return sample - damping * band - low;
        case Kind::BandPass:
            return damping * band;
    }
    return sample;
}

}  // namespace SoundMaker
