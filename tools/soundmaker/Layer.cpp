/*
 * Makes the sound of one layer for one note. The constructor reads source, filters and curves from
 * the recipe; Play then settles how long the layer sounds, lets Sound sum the copies, sends them
 * through Filtered and Touched, and shapes the loudness last. Pitches are counted in semitones
 * throughout, so ratios, bends and detuning are simply added, and ToHertz comes at the end. Slow
 * changes are worked out once every STEP samples.
 */
#include "tools/soundmaker/Layer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/soundmaker/Modes.h"
#include "tools/soundmaker/PetVoice.h"
#include "tools/soundmaker/Pitch.h"
#include "tools/soundmaker/Wave.h"

namespace SoundMaker {

namespace {

constexpr double DEFAULT_RELEASE = 0.05;

/// A note's name or its hertz.
std::optional<double> ParsePitch(std::string_view text) {
    if (const std::optional<double> note = ParseNote(text)) {
        return note;
    }
    const std::optional<double> hertz = ParseNumber(text);
    return hertz && *hertz > 0 ? std::optional(FromHertz(*hertz)) : std::nullopt;
}

/// "3x" for three times the note, as an interval.
std::optional<double> ParseMultiple(std::string_view text) {
    if (text.empty() || text.back() != 'x') {
        return std::nullopt;
    }
    const std::optional<double> multiple = ParseNumber(text.substr(0, text.size() - 1));
    // Twelve semitones double the frequency, so "2x" gives 12 and "3x" about 19.02.
    return multiple && *multiple > 0 ? std::optional(12 * std::log2(*multiple)) : std::nullopt;
}

}  // namespace

Layer::Layer(const Recipe& recipe) {
    recipe.AllowOnly({"wave", "modes", "string", "voice", "pitch", "ratio", "bend", "vibrato", "tremolo",
                      "level", "release", "lowpass", "highpass", "bandpass", "sharpness", "copies",
                      "detuning", "volume"});
    ReadSource(recipe);
    ReadFilters(recipe);
    if (recipe.Has("pitch")) {
        pitch = recipe.CurveOf("pitch", 0, ParsePitch);
    }
    // A ratio of 1 gives 0 and leaves the note where it is. Sound leaves the interval out when the
    // layer has a pitch of its own.
    interval = 12 * std::log2(recipe.Positive("ratio", 1));
    bend = recipe.CurveOf("bend", 0);
    vibrato = ReadSwinging(recipe, "vibrato");
    tremolo = ReadSwinging(recipe, "tremolo");
    level = recipe.CurveOf("level", 1);
    // Stays empty when it is not given, since Play treats a layer with a release as held even if
    // it would die away by itself.
    if (recipe.Has("release")) {
        release = recipe.Number("release", 0);
    }
    copies = static_cast<int>(recipe.Positive("copies", 1));
    detuning = recipe.Number("detuning", 0.1);
    volume = recipe.Number("volume", 1);
}

void Layer::ReadSource(const Recipe& recipe) {
    if (recipe.Has("modes")) {
        source = std::make_shared<Modes>(Modes::Read(recipe.Member("modes")));
    } else if (recipe.Has("string")) {
        source = std::make_shared<Modes>(Modes::ReadString(recipe.Member("string")));
    } else if (recipe.Has("voice")) {
        source = std::make_shared<PetVoice>(PetVoice::Read(recipe.Member("voice")));
    } else {
        const Recipe wave = recipe.Member("wave");
        const std::optional<Wave::Form> form = Wave::ParseForm(wave.Text());
        if (!form) {
            wave.Fail("there is no wave \"" + wave.Text() + "\"");
        }
        source = std::make_shared<Wave>(*form);
    }
}

void Layer::ReadFilters(const Recipe& recipe) {
    const std::pair<const char*, Filter::Kind> KINDS[] = {{"lowpass", Filter::Kind::LowPass},
                                                          {"highpass", Filter::Kind::HighPass},
                                                          {"bandpass", Filter::Kind::BandPass}};
    for (const auto& [name, kind] : KINDS) {
        if (recipe.Has(name)) {
            const Recipe member = recipe.Member(name);
            const bool isFollowing = member.IsText() && member.Text().find('x') != std::string::npos;
            filters.push_back(
                {kind, recipe.CurveOf(name, 0, isFollowing ? ParseMultiple : ParsePitch), isFollowing});
        }
    }
    sharpness = recipe.Positive("sharpness", sharpness);
}

Layer::Swinging Layer::ReadSwinging(const Recipe& recipe, const std::string& name) {
    if (!recipe.Has(name)) {
        return {};
    }
    const std::vector<Recipe> numbers = recipe.Member(name).Items();
    if (numbers.size() < 2 || numbers.size() > 3) {
        recipe.Member(name).Fail(
            "times a second, depth and perhaps the seconds in which it grows are wanted here");
    }
    return {numbers[0].Number(), numbers[1].Number(), numbers.size() == 3 ? numbers[2].Number() : 0};
}

double Layer::Swinging::At(double seconds) const {
    if (depth == 0) {
        return 0;
    }
    const double growth = growing > 0 ? std::min(1.0, seconds / growing) : 1;
    // The square makes the swing set in gently: halfway through growing it has a quarter of its
    // depth.
    return growth * growth * depth * std::sin(2 * std::numbers::pi * perSecond * seconds);
}

double Layer::RingTime(const Note& note) const {
    // A level that ends at 0 is silent from its last point on; any other end leaves the length to
    // the source.
    const double shaped = level.LastValue() == 0 ? level.LastTime() : FOR_EVER;
    return std::min(shaped, source->RingTime(ToHertz(pitch ? pitch->At(0) : note.pitch)));
}

Samples Layer::Play(const Note& note, Random& random) const {
    // Nothing may begin with a jump, which would be heard as a click.
    constexpr double SOFT_START = 0.0015;
    const double ringing = RingTime(note);
    // A held layer follows the note's length: 0.5 seconds without a release of its own make 0.55.
    // Any other layer rings out in its own time, however short the note is.
    const bool isHeld = release || ringing == FOR_EVER;
    const double letGo = release.value_or(DEFAULT_RELEASE);
    const double seconds = isHeld ? std::min(ringing, note.length + letGo) : ringing;
    Samples samples = Touched(Filtered(Sound(note, ToSamples(seconds), random), note), note);
    for (size_t i = 0; i < samples.size(); ++i) {
        const double now = ToSeconds(i);
        // A tremolo of depth 0.4 moves between 0.6 and 1, so it never makes the layer louder than
        // its level.
        samples[i] *= level.FadingAt(now) * (1 - tremolo.depth / 2 + tremolo.At(now) / 2);
        samples[i] *= std::min(1.0, now / SOFT_START);
        if (isHeld && now > note.length) {
            // Reaches 0 when the release is over, and is squared to fall faster at first: halfway
            // through, a quarter is left.
            const double rest = std::max(0.0, 1 - (now - note.length) / letGo);
            samples[i] *= rest * rest;
        }
    }
    return samples;
}

Samples Layer::Sound(const Note& note, size_t length, Random& random) const {
    Tone tone{{}, length, note.volume, 0, note.word};
    Samples samples(length);
    for (int copy = 0; copy < copies; ++copy) {
        // Spreads the copies evenly around the note: three with a detuning of 0.1 lie at -0.1, 0
        // and 0.1. A single copy is set apart because it would divide by zero.
        const double offset = copies == 1 ? 0 : detuning * (2.0 * copy / (copies - 1) - 1);
        // Copies that start together would sound like a single loud wave.
        tone.phase = copies == 1 ? 0 : std::abs(random.Noise());
        tone.hertz.clear();
        // The extra round gives every sample a value at its place divided by STEP, also when the
        // length is no multiple of STEP.
        for (size_t i = 0; i <= length / STEP; ++i) {
            const double now = ToSeconds(i * STEP);
            const double base = pitch ? pitch->At(now) : note.pitch + interval;
            tone.hertz.push_back(ToHertz(base + offset + bend.At(now) + vibrato.At(now)));
        }
        const Samples made = source->Make(tone, random);
        for (size_t i = 0; i < length; ++i) {
            samples[i] += made[i];
        }
    }
    return samples;
}

Samples Layer::Filtered(Samples samples, const Note& note) const {
    for (const FilterPlace& place : filters) {
        // A new filter for each place and note, so nothing rings over from the note before. Sample
        // 0 already calls Set, as Pass needs.
        Filter filter(place.kind);
        for (size_t i = 0; i < samples.size(); ++i) {
            if (i % STEP == 0) {
                filter.Set(ToHertz(place.pitch.At(ToSeconds(i)) + (place.isFollowing ? note.pitch : 0)),
                           sharpness);
            }
            samples[i] = filter.Pass(samples[i]);
        }
    }
    return samples;
}

// Makes soft notes duller as well as quieter: at volume 0.5 half of what lies in the overtones is
// taken away, at 1 nothing changes, and above 1 they are lifted. Instrument::Play applies the
// volume itself.
Samples Layer::Touched(Samples samples, const Note& note) const {
    constexpr double OVERTONES = 2.5;  // times the note
    Filter overtones(Filter::Kind::HighPass);
    overtones.Set(OVERTONES * ToHertz(pitch ? pitch->At(0) : note.pitch), 0.6);
    for (double& sample : samples) {
        sample += (note.volume - 1) * overtones.Pass(sample);
    }
    return samples;
}

}  // namespace SoundMaker
