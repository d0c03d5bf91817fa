#pragma once

#include <map>

#include "tools/soundmaker/Layer.h"

namespace SoundMaker {

/// Layers that sound together on each note. Every instrument is brought to the same loudness on its middle
/// note, and so is every layer before its volume counts; a volume therefore always tells how loud something
/// is beside the rest.
class Instrument {
public:
    /// Reads one layer, a list of layers, or an object that also names the middle note.
    explicit Instrument(const Recipe& recipe);

    /// The note for which "x" stands.
    double Middle() const { return middle; }

    Samples Play(const Note& note, Random& random) const;

private:
    struct Part {
        Layer layer;
        double gain;
    };

    void Balance();

    std::vector<Part> parts;
    double middle;
    double gain = 1;
};

/// The instruments that all recipes share. They stand in "instruments.json" in the recipe's folder or above
/// it.
class Instruments {
public:
    explicit Instruments(const std::string& recipeFile);

    /// Takes an instrument's name, or the description of one that only this recipe needs.
    const Instrument& Find(const Recipe& recipe);

private:
    std::optional<Recipe> shared;
    std::map<std::string, Instrument> known;
    std::vector<std::unique_ptr<Instrument>> others;
};

}  // namespace SoundMaker
