/*
 * Turns one recipe into one Ogg file from the command line: it reads the recipe, mixes the piece
 * and encodes the result. The exit code is 2 for wrong usage, 1 for a failure and 0 otherwise.
 */
#include <exception>
#include <iostream>

#include "tools/soundmaker/Mixer.h"
#include "tools/soundmaker/Piece.h"
#include "tools/soundmaker/SoundFile.h"

namespace {

void MakeSound(const std::string& recipeFile, const std::string& soundFile) {
    using namespace SoundMaker;
    const Recipe recipe = Recipe::Open(recipeFile);
    Instruments instruments(recipeFile);
    const Piece piece = ReadPiece(recipe, instruments);
    const Stereo sound = Mix(piece);
    // Checked before the output is opened, as opening it would empty a file that is already there.
    if (sound.left.empty()) {
        recipe.Fail("nothing can be heard");
    }
    WriteSoundFile(soundFile, sound, piece.isMusic);
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: soundmaker RECIPE.sound.json OUT.ogg\n";
        return 2;
    }
    try {
        MakeSound(arguments[1], arguments[2]);
    } catch (const SoundMaker::RecipeError& error) {
        std::cerr << "soundmaker: " << error.what() << "\n";
        return 1;
    } catch (const std::exception& error) {
        // These errors get the recipe's path in front, while a RecipeError is printed with its own
        // text alone.
        std::cerr << "soundmaker: " << arguments[1] << ": " << error.what() << "\n";
        return 1;
    }
}
