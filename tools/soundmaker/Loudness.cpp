#include "tools/soundmaker/Loudness.h"

#include <algorithm>
#include <cmath>

#include "tools/soundmaker/Filter.h"

namespace SoundMaker::Loudness {

namespace {

constexpr double MOMENT_SECONDS = 0.1;

/// The strength of the sound after every moment, as an ear weighs it.
Samples Moments(const Stereo& sound) {
    constexpr double BASS_HERTZ = 60;
    constexpr double SPEECH_HERTZ = 1800;
    constexpr double SPEECH_LIFT = 0.6;
    const size_t moment = ToSamples(MOMENT_SECONDS / 4);
    Samples moments(sound.left.size() / moment + 1);
    for (const Samples* side : {&sound.left, &sound.right}) {
        Filter bass(Filter::Kind::HighPass);
        Filter speech(Filter::Kind::HighPass);
        bass.Set(BASS_HERTZ, 0.6);
        speech.Set(SPEECH_HERTZ, 0.6);
        for (size_t i = 0; i < side->size(); ++i) {
            const double heard = bass.Pass((*side)[i]);
            const double weighed = heard + SPEECH_LIFT * speech.Pass(heard);
            moments[i / moment] += weighed * weighed / static_cast<double>(2 * moment);
        }
    }
    return moments;
}

}  // namespace

double Peak(const Stereo& sound) {
    const Samples moments = Moments(sound);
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

double Mean(const Stereo& sound) {
    double sum = 0;
    const Samples moments = Moments(sound);
    for (const double moment : moments) {
        sum += moment;
    }
    return std::sqrt(sum / static_cast<double>(moments.size()));
}

}  // namespace SoundMaker::Loudness
