/*
 * Builds instruments from recipes, plays their layers as one sum and finds them by name. The
 * constructor reads the layers and then calls Balance, which plays a trial note to set the gains
 * that Play uses from then on.
 */
#include "tools/soundmaker/Instrument.h"

#include <filesystem>

#include "tools/soundmaker/Loudness.h"
#include "tools/soundmaker/Pitch.h"

namespace SoundMaker {

namespace {

/// Long enough for slow instruments to open up.
constexpr double TRIAL_SECONDS = 0.8;

double GainFor(const Samples& trial) {
    // The trial goes to both ears. A silent one gets gain 0 instead of a division by zero.
    const double loudness = Loudness::Peak({trial, trial});
    return loudness > 0 ? 1 / loudness : 0;
}

}  // namespace

Instrument::Instrument(const Recipe& recipe) {
    const bool isWhole = !recipe.IsList() && recipe.Has("layers");
    if (isWhole) {
        recipe.AllowOnly({"middle", "layers"});
    }
    const std::string name = isWhole ? recipe.Text("middle", "C5") : "C5";
    const std::optional<double> note = ParseNote(name);
    if (!note) {
        recipe.Fail("there is no note \"" + name + "\"");
    }
    middle = *note;
    const Recipe layers = isWhole ? recipe.Member("layers") : recipe;
    for (const Recipe& layer : layers.IsList() ? layers.Items() : std::vector{layers}) {
        parts.push_back({Layer(layer), 1});
    }
    Balance();
}

// Each layer is first brought to its volume: one with loudness 4 and volume 0.5 gets 0.125. The
// sum is measured after that, while gain is still 1, because Play multiplies by it. The fixed seed
// gives the same gains each time.
void Instrument::Balance() {
    const Note trial{0, TRIAL_SECONDS, middle, 1, "a"};
    Random random(1);
    for (Part& part : parts) {
        part.gain = part.layer.Volume() * GainFor(part.layer.Play(trial, random));
    }
    gain = GainFor(Play(trial, random));
}

Samples Instrument::Play(const Note& note, Random& random) const {
    Samples sum;
    for (const Part& part : parts) {
        Add(sum, part.layer.Play(note, random), part.gain * gain * note.volume);
    }
    return sum;
}

Instruments::Instruments(const std::string& recipeFile) {
    auto folder = std::filesystem::absolute(recipeFile).parent_path();
    while (!std::filesystem::exists(folder / "instruments.json")) {
        // Only the root is its own parent. Without the file, shared stays empty and Find fails for
        // every name.
        if (folder == folder.parent_path()) {
            return;
        }
        folder = folder.parent_path();
    }
    shared = Recipe::Open((folder / "instruments.json").string());
}

const Instrument& Instruments::Find(const Recipe& recipe) {
    if (!recipe.IsText()) {
        // Each description makes a new instrument. The pointers keep earlier references valid
        // while the vector grows, as the map does for named ones.
        return *others.emplace_back(std::make_unique<Instrument>(recipe));
    }
    const std::string name = recipe.Text();
    const auto found = known.find(name);
    if (found != known.end()) {
        return found->second;
    }
    if (!shared || !shared->Has(name)) {
        recipe.Fail("there is no instrument \"" + name + "\"");
    }
    return known.emplace(name, Instrument(shared->Member(name))).first->second;
}

}  // namespace SoundMaker
