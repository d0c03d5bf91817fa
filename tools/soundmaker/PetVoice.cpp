/*
 * Sings a word with a voice made of overtones and breath noise. Plan spreads the letters over the
 * note as moments with a mouth shape, At finds the shape between two of them, and Shape turns it
 * into strengths for the overtones through Openness. Make asks for a new shape at regular steps
 * and slides towards it, adding filtered noise for the breath. The words have to pass CanSay
 * first, as the planning relies on known letters.
 */
#include "tools/soundmaker/PetVoice.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <numbers>

#include "tools/soundmaker/Filter.h"

namespace SoundMaker {

namespace {

/// How the mouth stands: the three pitches that it makes loud, how much voice and breath come out of it, and
/// how much of the sound goes through the nose.
struct Mouth {
    std::array<double, 3> hertz;
    double voice = 1;
    double breath = 0;
    double nose = 0;
};

/// How long a letter stays, and how long the mouth takes from there to the next one.
struct Letter {
    Mouth mouth;
    double seconds = 0;
    double leaving = 0;
};

// In a plan these are ordered by time, and the mouth moves from one to the next.
struct Moment {
    double seconds;
    Mouth mouth;
};

const std::map<char, Mouth> VOWELS = {
    {'a', {{900, 1450, 3000}}}, {'e', {{600, 2300, 3100}}}, {'i', {{380, 2800, 3500}}},
    {'o', {{580, 950, 2900}}},  {'u', {{400, 950, 2700}}},
};

// The numbers are the three pitches, voice, breath and nose, then the seconds that the letter
// stays and those that it takes to leave. So "m" has 0.45 of the voice, no breath and all of the
// nose, stays for 0.05 seconds and leaves within 0.035.
const std::map<char, Letter> CONSONANTS = {
    {'m', {{{300, 1000, 2400}, 0.45, 0, 1}, 0.05, 0.035}},
    {'n', {{{300, 1700, 2700}, 0.45, 0, 1}, 0.045, 0.035}},
    {'b', {{{250, 800, 2300}, 0.1, 0, 0}, 0.012, 0.03}},
    {'d', {{{250, 1900, 2900}, 0.1, 0.1, 0}, 0.012, 0.03}},
    {'g', {{{250, 2300, 2700}, 0.1, 0.1, 0}, 0.012, 0.035}},
    {'p', {{{400, 900, 2300}, 0, 0.6, 0}, 0.02, 0.025}},
    {'t', {{{400, 2000, 3300}, 0, 0.6, 0}, 0.02, 0.025}},
    {'k', {{{500, 2200, 2800}, 0, 0.6, 0}, 0.025, 0.025}},
    {'h', {{{800, 1500, 2900}, 0.02, 0.5, 0}, 0.045, 0.04}},
    {'w', {{{330, 700, 2400}, 0.5, 0, 0}, 0.02, 0.08}},
    {'y', {{{330, 2700, 3400}, 0.5, 0, 0}, 0.02, 0.08}},
    {'l', {{{380, 1300, 3000}, 0.5, 0, 0.3}, 0.035, 0.04}},
};

Mouth Between(const Mouth& from, const Mouth& to, double way) {
    // Starts and ends without a jerk: a quarter of the way gives about 0.16, half of it gives 0.5.
    const double smooth = way * way * (3 - 2 * way);
    Mouth mouth;
    for (size_t i = 0; i < mouth.hertz.size(); ++i) {
        mouth.hertz[i] = std::lerp(from.hertz[i], to.hertz[i], smooth);
    }
    mouth.voice = std::lerp(from.voice, to.voice, smooth);
    mouth.breath = std::lerp(from.breath, to.breath, smooth);
    mouth.nose = std::lerp(from.nose, to.nose, smooth);
    return mouth;
}

/// Consonants take the time that they need, but never more than half of a short note; the vowels share the
/// rest.
std::vector<Moment> Plan(std::string_view word, double seconds) {
    double vowels = 0;
    double consonants = 0;
    for (const char letter : word) {
        if (const auto found = CONSONANTS.find(letter); found != CONSONANTS.end()) {
            consonants += found->second.seconds + found->second.leaving;
        } else {
            ++vowels;
        }
    }
    // "ma" wants 0.085 seconds for its consonant. In a note of 0.1 seconds haste is about 0.59, so
    // the consonant gets 0.05 and the vowel the other 0.05; in a note of one second haste is 1 and
    // the vowel gets 0.915. The lower limits keep words without consonants or without vowels from
    // dividing by zero.
    const double haste = std::min(1.0, seconds / 2 / std::max(consonants, 0.001));
    const double share = (seconds - consonants * haste) / std::max(vowels, 1.0);
    std::vector<Moment> plan;
    double now = 0;
    for (const char letter : word) {
        if (const auto found = CONSONANTS.find(letter); found != CONSONANTS.end()) {
            // Two moments with the same mouth hold it still between them; the leaving time after
            // the second is the glide to the next letter.
            plan.push_back({now, found->second.mouth});
            now += found->second.seconds * haste;
            plan.push_back({now, found->second.mouth});
            now += found->second.leaving * haste;
        } else {
            // A letter that isn't known makes the lookup throw, and an empty word would leave the
            // plan without a moment for At to return.
            plan.push_back({now, VOWELS.at(letter)});
            // The vowel stands for 60 percent of its share and glides in the rest. The last letter
            // has nothing to glide to, so At holds its mouth until the end.
            plan.push_back({now + share * 0.6, VOWELS.at(letter)});
            now += share;
        }
    }
    return plan;
}

Mouth At(const std::vector<Moment>& plan, double seconds) {
    const auto next = std::find_if(plan.begin(), plan.end(),
                                   [&](const Moment& moment) { return moment.seconds > seconds; });
    if (next == plan.begin() || next == plan.end()) {
        return next == plan.end() ? plan.back().mouth : next->mouth;
    }
    const auto last = std::prev(next);
    // The next moment is later than the given time and the last one isn't, so the divisor is above
    // zero even when two moments fall together.
    return Between(last->mouth, next->mouth, (seconds - last->seconds) / (next->seconds - last->seconds));
}

/// How much of a tone the mouth lets through that is as high as this.
double Openness(const Mouth& mouth, double hertz, double size, double pitch) {
    constexpr std::array<double, 3> WIDTHS = {200, 240, 380};
    double openness = 1;
    for (size_t i = 0; i < WIDTHS.size(); ++i) {
        // A greater size lowers the places and widths alike, so the voice gets deeper but its
        // resonances keep their sharpness.
        double place = mouth.hertz[i] / size;
        if (i == 0) {
            // High singers open the mouth until it fits their note, or the note would be lost.
            place = std::max(place, pitch * 1.05);
        }
        const double width = WIDTHS[i] / size;
        // One resonance: close to 1 for tones far below the place, place / width right at it, and
        // falling off above. The first one of "a" at size 1 lifts a tone of 900 hertz by 900 /
        // 200, which is 4.5.
        openness *= place * place / std::hypot(place * place - hertz * hertz, hertz * width);
    }
    // With the sound wholly through the nose, a tone of 700 hertz is halved and one of 1400 hertz
    // falls to a fifth.
    return openness / (1 + mouth.nose * std::pow(hertz / 700, 2));
}

constexpr size_t MOST_OVERTONES = 40;
using Overtones = std::array<double, MOST_OVERTONES>;

Overtones Shape(const Mouth& mouth, double pitch, double size, double gentleness) {
    constexpr double HIGHEST_HERTZ = 7000;
    /// How far open and closed vowels are brought to the same strength; wholly would sound like a machine.
    constexpr double EVENNESS = 0.7;
    Overtones overtones{};
    double energy = 0;
    // A note of 440 hertz gets 15 overtones, up to 6600 hertz; a note of 100 hertz is stopped by
    // the count at 4000. The others stay at 0.
    for (size_t n = 0; n < MOST_OVERTONES && pitch * static_cast<double>(n + 1) < HIGHEST_HERTZ; ++n) {
        const double number = static_cast<double>(n + 1);
        overtones[n] = Openness(mouth, pitch * number, size, pitch) / std::pow(number, gentleness);
        energy += overtones[n] * overtones[n];
    }
    for (double& overtone : overtones) {
        // The energy is a sum of squares, so a power of one half would make all shapes equally
        // strong; EVENNESS takes 70 percent of that. The voice is multiplied in afterwards, so
        // that closed consonants stay softer.
        overtone *= mouth.voice / std::pow(energy, EVENNESS / 2);
    }
    return overtones;
}

}  // namespace

PetVoice PetVoice::Read(const Recipe& recipe) {
    recipe.AllowOnly({"size", "breath", "gentleness"});
    PetVoice voice;
    voice.size = recipe.Positive("size", 1);
    voice.breath = recipe.Number("breath", 0.05);
    voice.gentleness = recipe.Number("gentleness", 1);
    return voice;
}

bool PetVoice::CanSay(std::string_view word) {
    return !word.empty() && std::all_of(word.begin(), word.end(), [](char letter) {
        return VOWELS.contains(letter) || CONSONANTS.contains(letter);
    });
}

Samples PetVoice::Make(const Tone& tone, Random& random) const {
    // Reckoning a shape is costly, so it happens once in this many samples. It is a multiple of
    // STEP, so a new shape starts together with a new pitch value.
    constexpr size_t MOUTH_STEP = 4 * STEP;
    const std::vector<Moment> plan = Plan(tone.word, ToSeconds(tone.length));
    Overtones overtones{};
    Overtones change{};
    std::array<Filter, 2> mouthNoise = {Filter(Filter::Kind::BandPass), Filter(Filter::Kind::BandPass)};
    Samples samples(tone.length);
    double phase = 0;
    double breathing = 0;
    for (size_t i = 0; i < tone.length; ++i) {
        const double pitch = tone.hertz[i / STEP];
        if (i % MOUTH_STEP == 0) {
            const Mouth mouth = At(plan, ToSeconds(i));
            const Overtones wanted = Shape(mouth, pitch, size, gentleness);
            for (size_t n = 0; n < MOST_OVERTONES; ++n) {
                // The overtones reach the wanted strength just when the next shape is due. They
                // start from 0, so the voice fades in over the first step instead of clicking.
                change[n] = (wanted[n] - overtones[n]) / static_cast<double>(MOUTH_STEP);
            }
            // The breath is coloured by the second and third pitch of the mouth, moved by the size
            // like those of the voice, so whispered letters still differ.
            mouthNoise[0].Set(mouth.hertz[1] / size, 3);
            mouthNoise[1].Set(mouth.hertz[2] / size, 3);
            breathing = mouth.breath + breath * mouth.voice;
        }
        // Sines of all overtones from the first one, by the rule for sums of angles.
        const double twiceCosine = 2 * std::cos(2 * std::numbers::pi * phase);
        // The sine of zero times the angle. Each further sine is twiceCosine times the current one
        // minus the one before, which spares a call of std::sin for each overtone.
        double before = 0;
        double now = std::sin(2 * std::numbers::pi * phase);
        for (size_t n = 0; n < MOST_OVERTONES; ++n) {
            overtones[n] += change[n];
            samples[i] += now * overtones[n];
            const double next = twiceCosine * now - before;
            before = now;
            now = next;
        }
        const double noise = random.Noise() * breathing;
        samples[i] += mouthNoise[0].Pass(noise) + 0.7 * mouthNoise[1].Pass(noise);
        phase += pitch / SAMPLE_RATE;
        // Kept between 0 and 1 so that it stays exact in long notes. Whole turns can be dropped
        // because the overtones are whole multiples of the pitch.
        phase -= std::floor(phase);
    }
    return samples;
}

}  // namespace SoundMaker
