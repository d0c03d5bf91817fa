/*
 * Measures how strong a stereo sound is to an ear, as a linear level and not in decibels. Moments
 * filters both sides and gathers their power in steps of a quarter of MOMENT_SECONDS; the two peak
 * measures take the strongest run of four steps, and the mean averages over the whole sound. The
 * root is taken last, because powers can be averaged and levels can't.
 */
#include "tools/soundmaker/Loudness.h"

#include <algorithm>
#include <cmath>

#include "tools/soundmaker/Filter.h"

namespace SoundMaker::Loudness {

namespace {

constexpr double MOMENT_SECONDS = 0.1;
constexpr double BASS_HERTZ = 60;
constexpr double PHONE_BASS_HERTZ = 400;

/// The strength of the sound after every moment, as an ear weighs it, from the lowest tone on that is played.
Samples Moments(const Stereo& sound, double lowestHertz) {
    constexpr double SPEECH_HERTZ = 1800;
    constexpr double SPEECH_LIFT = 0.6;
    const size_t moment = ToSamples(MOMENT_SECONDS / 4);
    Samples moments(sound.left.size() / moment + 1);
    for (const Samples* side : {&sound.left, &sound.right}) {
        Filter bass(Filter::Kind::HighPass);
        Filter speech(Filter::Kind::HighPass);
        bass.Set(lowestHertz, 0.6);
        speech.Set(SPEECH_HERTZ, 0.6);
        for (size_t i = 0; i < side->size(); ++i) {
            const double heard = bass.Pass((*side)[i]);
            const double weighed = heard + SPEECH_LIFT * speech.Pass(heard);
            // The 2 stands for the two sides, so equal sides give the power of one of them. A last
            // step that isn't full counts as if silence filled it up.
            moments[i / moment] += weighed * weighed / static_cast<double>(2 * moment);
        }
    }
    return moments;
}

double Loudest(const Samples& moments) {
    double loudest = 0;
    for (size_t i = 0; i < moments.size(); ++i) {
        double sum = 0;
        for (size_t k = i; k < std::min(i + 4, moments.size()); ++k) {
            sum += moments[k] / 4;
        }
        loudest = std::max(loudest, sum);
    }
    return std::sqrt(loudest);
}

}  // namespace

double Peak(const Stereo& sound) {
    return Loudest(Moments(sound, BASS_HERTZ));
}

double PeakOnPhone(const Stereo& sound) {
    return Loudest(Moments(sound, PHONE_BASS_HERTZ));
}

double Mean(const Stereo& sound) {
    double sum = 0;
    const Samples moments = Moments(sound, BASS_HERTZ);
    for (const double moment : moments) {
        sum += moment;
    }
    // Moments returns at least one entry even for an empty sound, so the divisor is never zero.
    return std::sqrt(sum / static_cast<double>(moments.size()));
}

}  // namespace SoundMaker::Loudness
