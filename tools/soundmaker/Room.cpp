/*
 * Makes the sound that comes back from a room, and a separate echo. In Reflect each sample is
 * first smeared by short delays, then fed into eight longer ones that pass their sound on to each
 * other until it has faded. The constructor sends a single click through Reflect to measure its
 * loudness, and Answer uses the gain found there.
 */
#include "tools/soundmaker/Room.h"

#include <array>
#include <cmath>

namespace SoundMaker {

namespace {

/// A way from wall to wall and back.
class Way {
public:
    explicit Way(size_t length) : samples(length) {}

    // The oldest sample, written a whole length ago. Start overwrites it, so End must be read
    // first in each step.
    double End() const { return samples[place]; }

    void Start(double sample) {
        samples[place] = sample;
        place = (place + 1) % samples.size();
    }

private:
    Samples samples;
    size_t place = 0;
};

/// Spreads each sample out without colouring the sound, so that clicks don't come back as single clicks.
double Smear(Way& way, double sample) {
    constexpr double SHARE = 0.6;
    const double before = way.End();
    // A click of 1 comes out as 0.6, then 0.64, then -0.384, one length apart. The squares of the
    // whole row add up to 1, so no loudness is lost.
    const double now = sample - SHARE * before;
    way.Start(now);
    return before + SHARE * now;
}

}  // namespace

Room::Room(double seconds) : seconds(seconds) {
    // Reflect already needs the seconds but not the gain, so it can run here; Answer would scale
    // by a gain that isn't known yet.
    const Stereo click = Reflect({1});
    double energy = 0;
    for (size_t i = 0; i < click.left.size(); ++i) {
        energy += (click.left[i] * click.left[i] + click.right[i] * click.right[i]) / 2;
    }
    gain = 1 / std::sqrt(energy);
}

Stereo Room::Answer(const Samples& sound) const {
    Stereo answer = Reflect(sound);
    for (Samples* side : {&answer.left, &answer.right}) {
        for (double& sample : *side) {
            sample *= gain;
        }
    }
    return answer;
}

Stereo Room::Reflect(const Samples& sound) const {
    // Lengths without common factors, so that the ways never fall into step.
    constexpr std::array<size_t, 8> LENGTHS = {1327, 1559, 1811, 2029, 2281, 2557, 2803, 3109};
    constexpr std::array<size_t, 4> SMEARS = {113, 163, 241, 337};
    constexpr double DULLNESS = 0.35;
    constexpr double SILENCE = 0.001;
    std::vector<Way> ways(LENGTHS.begin(), LENGTHS.end());
    std::vector<Way> smears(SMEARS.begin(), SMEARS.end());
    std::array<double, LENGTHS.size()> fading{};
    std::array<double, LENGTHS.size()> dull{};
    for (size_t k = 0; k < LENGTHS.size(); ++k) {
        // After the given seconds the trips have multiplied to 0.001, whatever the length of the
        // way. With 0.8 seconds, the way of 1327 samples keeps about 0.77 on each trip and the one
        // of 3109 only about 0.54.
        fading[k] = std::pow(SILENCE, ToSeconds(LENGTHS[k]) / seconds);
    }
    const size_t length = sound.size() + ToSamples(seconds * 1.2);
    Stereo answer{Samples(length), Samples(length)};
    for (size_t i = 0; i < length; ++i) {
        double in = i < sound.size() ? sound[i] : 0;
        for (Way& smear : smears) {
            in = Smear(smear, in);
        }
        double sum = 0;
        for (size_t k = 0; k < ways.size(); ++k) {
            // Moves only 65% towards the new sample, which takes away some treble on every trip.
            dull[k] += (1 - DULLNESS) * (ways[k].End() - dull[k]);
            sum += dull[k];
            (k % 2 == 0 ? answer.left : answer.right)[i] += (k % 4 < 2 ? 1 : -1) * dull[k];
        }
        // Needs the finished sum, hence a second loop. Taking a quarter of the sum from each way
        // mixes them without changing their energy: a lone 1 becomes 0.75 and seven times -0.25,
        // whose squares add up to 1.
        for (size_t k = 0; k < ways.size(); ++k) {
            ways[k].Start(in + fading[k] * (dull[k] - sum * 2 / static_cast<double>(ways.size())));
        }
    }
    return answer;
}

Stereo Echo(const Samples& sound, double seconds) {
    constexpr int TIMES = 5;
    constexpr double FADING = 0.5;
    constexpr double DULLNESS = 0.5;
    const size_t way = ToSamples(seconds);
    Stereo answer{Samples(sound.size() + way * TIMES), Samples(sound.size() + way * TIMES)};
    Samples echo = sound;
    for (size_t time = 1; time <= TIMES; ++time) {
        Samples& side = time % 2 == 1 ? answer.left : answer.right;
        double dull = 0;
        for (size_t i = 0; i < echo.size(); ++i) {
            dull += (1 - DULLNESS) * (echo[i] - dull);
            // Written back, so the next round starts from this one: steady sound falls to 0.5,
            // 0.25, 0.125, and gets duller each time.
            echo[i] = dull * FADING;
            side[i + way * time] += echo[i];
        }
    }
    return answer;
}

}  // namespace SoundMaker
