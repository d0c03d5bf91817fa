/*
 * Makes the samples of a tone by moving a phase through one swing after another and reading the
 * chosen form at each place. Noise takes random values instead and ignores pitch and phase.
 */
#include "tools/soundmaker/Wave.h"

#include <cmath>
#include <numbers>

namespace SoundMaker {

namespace {

/// Rounds the corner of a jump off, which would otherwise ring with tones that belong to no note.
double Corner(double phase, double advance) {
    // Just after the jump this runs from -1 up to 0. With phase 0.01 and advance 0.02, way is 0.5
    // and the result -0.25, which lifts a saw from -0.98 to -0.73.
    if (phase < advance) {
        const double way = phase / advance;
        return way + way - way * way - 1;
    }
    if (phase > 1 - advance) {
        const double way = (phase - 1) / advance;
        return way * way + way + way + 1;
    }
    return 0;
}

double Value(Wave::Form form, double phase, double advance) {
    switch (form) {
        case Wave::Form::Sine:
            return std::sin(2 * std::numbers::pi * phase);
        case Wave::Form::Triangle:
            return 1 - 4 * std::abs(phase - 0.5);
        case Wave::Form::Saw:
            return 2 * phase - 1 - Corner(phase, advance);
        case Wave::Form::Square:
            // The square jumps up at 0 and down at 0.5, so the second corner is shifted by half a
            // swing and subtracted.
            return (phase < 0.5 ? 1 : -1) + Corner(phase, advance) -
                   Corner(std::fmod(phase + 0.5, 1), advance);
        case Wave::Form::Noise:
            break;
    }
    return 0;
}

}  // namespace

std::optional<Wave::Form> Wave::ParseForm(std::string_view name) {
    // Must keep the order of Form, because the index is cast to it.
    constexpr std::string_view NAMES[] = {"sine", "triangle", "saw", "square", "noise"};
    for (size_t i = 0; i < std::size(NAMES); ++i) {
        if (name == NAMES[i]) {
            return static_cast<Form>(i);
        }
    }
    return std::nullopt;
}

Samples Wave::Make(const Tone& tone, Random& random) const {
    Samples samples(tone.length);
    double phase = tone.phase;
    for (size_t i = 0; i < tone.length; ++i) {
        if (form == Form::Noise) {
            samples[i] = random.Noise();
            continue;
        }
        // One pitch lasts for STEP samples, so hertz must reach as far as the last sample.
        const double advance = tone.hertz[i / STEP] / SAMPLE_RATE;
        samples[i] = Value(form, phase, advance);
        // Adding up small advances keeps the wave unbroken when the pitch changes.
        phase += advance;
        phase -= std::floor(phase);
    }
    return samples;
}

}  // namespace SoundMaker
