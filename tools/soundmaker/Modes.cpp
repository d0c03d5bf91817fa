/*
 * Builds a sound as a sum of sines that each die away at their own speed. The modes come from a
 * recipe, either as a plain list or reckoned from a few properties of a string. Make runs each
 * mode as a complex number that is turned and shrunk a little for each sample, and RingTime
 * shortens high notes by the same rule, so the two agree on how long a note lasts.
 */
#include "tools/soundmaker/Modes.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

namespace SoundMaker {

namespace {

constexpr double MIDDLE_HERTZ = 523.25;
constexpr double HIGHEST_HERTZ = 14000;
/// A tone has died away when this share of it is left.
constexpr double SILENCE = 0.001;

// Gives 1 at MIDDLE_HERTZ and one half at four times that pitch.
double Shortening(double hertz) {
    return std::sqrt(MIDDLE_HERTZ / hertz);
}

}  // namespace

Modes Modes::Read(const Recipe& recipe) {
    std::vector<Mode> modes;
    for (const Recipe& item : recipe.Items()) {
        const std::vector<Recipe> numbers = item.Items();
        // Make divides by the seconds, so they must be above zero. The level may be negative,
        // which turns the swing upside down.
        if (numbers.size() != 3 || numbers[0].Number() <= 0 || numbers[2].Number() <= 0) {
            item.Fail("ratio, level and seconds are wanted here");
        }
        modes.push_back({numbers[0].Number(), numbers[1].Number(), numbers[2].Number()});
    }
    return Modes(std::move(modes));
}

Modes Modes::ReadString(const Recipe& recipe) {
    constexpr int COUNT = 24;
    constexpr double STIFFNESS = 0.00006;
    constexpr double BEATING = 0.0006;
    recipe.AllowOnly({"pluckedAt", "seconds", "dullness"});
    const double pluckedAt = recipe.Number("pluckedAt", 0.2);
    const double seconds = recipe.Positive("seconds", 1.5);
    const double dullness = recipe.Number("dullness", 0.5);
    std::vector<Mode> modes;
    for (int i = 1; i <= COUNT; ++i) {
        // Stiffness pushes high modes above the whole multiples: mode 24 lies at about 24.41 times
        // the note.
        const double ratio = i * std::sqrt(1 + STIFFNESS * i * i);
        // A mode that stands still at the plucked place isn't excited: plucked at 0.2, modes 5,
        // 10, 15 and 20 get practically no level.
        const double level = std::sin(std::numbers::pi * i * pluckedAt) / std::pow(i, 1 + dullness);
        const double rest = seconds / (1 + dullness * (i - 1));
        // A string swings up and down as well as to and fro; the two are never quite in tune.
        modes.push_back({ratio, level * 0.6, rest * 0.5});
        modes.push_back({ratio * (1 + BEATING), level * 0.4, rest});
    }
    return Modes(std::move(modes));
}

double Modes::RingTime(double hertz) const {
    double longest = 0;
    for (const Mode& mode : modes) {
        longest = std::max(longest, mode.seconds);
    }
    return longest * Shortening(hertz);
}

Samples Modes::Make(const Tone& tone, Random&) const {
    Samples samples(tone.length);
    const double shortening = Shortening(tone.hertz.front());
    for (const Mode& mode : modes) {
        if (tone.hertz.front() * mode.ratio > HIGHEST_HERTZ) {
            continue;
        }
        const double seconds = mode.seconds * shortening;
        // The factor for one sample, chosen so that SILENCE is what remains of the mode after its
        // seconds.
        const double fading = std::pow(SILENCE, 1 / (seconds * SAMPLE_RATE));
        // A weak mode is lost among the others long before it has died away itself.
        const double audible = seconds * (1 + std::log(std::abs(mode.level)) / std::log(1 / SILENCE));
        // A level of 0.1 is already a third of the way down to SILENCE on a logarithmic scale, so
        // such a mode is reckoned for two thirds of its seconds.
        const size_t length = std::min(tone.length, ToSamples(audible));
        // What is struck harder sounds brighter, not only louder.
        std::complex<double> swing = mode.level * (mode.ratio > 1 ? std::sqrt(tone.volume) : 1);
        std::complex<double> advance;
        double hertz = 0;
        for (size_t i = 0; i < length; ++i) {
            // The pitch is given once for every STEP samples. Only the advance changes with it,
            // while the swing keeps its place and strength, so a gliding pitch doesn't click.
            if (i % STEP == 0 && tone.hertz[i / STEP] != hertz) {
                hertz = tone.hertz[i / STEP];
                advance = std::polar(fading, 2 * std::numbers::pi * hertz * mode.ratio / SAMPLE_RATE);
            }
            samples[i] += swing.imag();
            swing = {swing.real() * advance.real() - swing.imag() * advance.imag(),
                     swing.real() * advance.imag() + swing.imag() * advance.real()};
        }
    }
    return samples;
}

}  // namespace SoundMaker
