/*
 * Draws moments of a skeleton's animations into one picture. main turns the command line into
 * Arguments, opens the skeleton and makes a Strip of it with the skins. DrawAll then adds the
 * middle of each animation, or DrawOne adds evenly spaced moments of one animation and its other
 * forms. Both add their pictures first and save last, and the column count given to Save decides
 * where the rows break. Errors are thrown up to main, which prints them and returns 1.
 */
#include <cmath>
#include <iostream>

#include "engine/content/Assets.h"
#include "tools/filmstrip/Strip.h"

namespace {

constexpr const char* USAGE = R"(Draws moments of an animation side by side.

filmstrip SKELETON SKIN ANIMATION FILE.png [--frames 8] [--size 240] [--skin MORE...]
filmstrip SKELETON SKIN --all FILE.png       the middle of every animation, in the order of the files

SKELETON is a path in the built content, such as bundles/skeleton_animations/adult. Further skins lie over the first.
A cloth is a skin too: --skin HatBeanie=bundles/dress_up_items_sprites/beanie_pompom, with a comma between pictures.
Each form of an animation has a row of its own.
)";

struct Arguments {
    std::string skeleton, animation, file;
    std::vector<std::string> skins;
    int frames = 8;
    int size = 0;  // the default depends on how many there are
};

// Options may stand anywhere between the four plain words, which are told apart by their order
// alone. --all counts as a plain word, in the place of the animation.
Arguments Read(int count, char** words) {
    Arguments arguments;
    std::vector<std::string> plain;
    std::vector<std::string> moreSkins;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const bool hasValue = word == "--frames" || word == "--size" || word == "--skin";
        // Has to come before the branches below, as they read the next word with ++i.
        if (hasValue && i + 1 >= count) {
            throw std::runtime_error(word + " wants a value");
        }
        if (word == "--frames") {
            arguments.frames = std::max(1, std::stoi(words[++i]));
        } else if (word == "--size") {
            // At least 16, so that 0 can only mean that no size was given.
            arguments.size = std::max(16, std::stoi(words[++i]));
        } else if (word == "--skin") {
            moreSkins.push_back(words[++i]);
        } else {
            plain.push_back(word);
        }
    }
    if (plain.size() != 4) {
        throw std::runtime_error("a skeleton, a skin, an animation and a file are wanted; see --help");
    }
    arguments.skeleton = plain[0];
    arguments.skins = {plain[1]};
    arguments.skins.insert(arguments.skins.end(), moreSkins.begin(), moreSkins.end());
    arguments.animation = plain[2];
    arguments.file = plain[3];
    return arguments;
}

void DrawAll(const engine::SkeletonData& data, Filmstrip::Strip& strip, const Arguments& arguments) {
    const int count = static_cast<int>(data.animations.size());
    // About one and a half times as many columns as rows: 24 animations give sqrt(36) = 6 columns
    // and 4 rows, 10 give 3.87, rounded up to 4.
    const int columns = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count) * 1.5f)));
    for (int i = 0; i < count; ++i) {
        const auto& animation = data.animations[static_cast<size_t>(i)];
        strip.Add(animation, animation->Length() / 2, animation->Name());
    }
    strip.Save(arguments.file, arguments.size ? arguments.size : 160, columns);
}

void DrawOne(const engine::SkeletonData& data, Filmstrip::Strip& strip, const Arguments& arguments) {
    const auto animation = data.FindAnimation(arguments.animation);
    if (!animation) {
        throw std::runtime_error(arguments.skeleton + " has no animation " + arguments.animation);
    }
    engine::Animation::Forms forms = animation->OtherForms();
    forms.insert(forms.begin(), animation);
    for (const auto& form : forms) {
        std::cout << fmt::format("{}: {:.2f} s", form->Name(), form->Length());
        for (const auto& event : form->Events()) {
            std::cout << fmt::format(", {} at {:.2f}", event.name, event.time);
        }
        std::cout << "\n";
        for (int i = 0; i < arguments.frames; ++i) {
            // From 0 to 1 with both ends, so 8 frames lie a seventh of the length apart. A single
            // frame divides by 1 instead of 0 and shows the start.
            const float share = static_cast<float>(i) / static_cast<float>(std::max(1, arguments.frames - 1));
            strip.Add(form, form->Length() * share, fmt::format("{:.2f}", form->Length() * share));
        }
    }
    // Each form has added exactly this many pictures, so each fills one row.
    strip.Save(arguments.file, arguments.size ? arguments.size : 240, arguments.frames);
}

}  // namespace

int main(int count, char** words) {
    if (count < 2 || std::string(words[1]) == "--help") {
        std::cout << USAGE;
        return count < 2;
    }
    try {
        const Arguments arguments = Read(count, words);
        const auto data = engine::Assets::Open<engine::SkeletonData>(arguments.skeleton);
        Filmstrip::Strip strip(data, arguments.skins);
        arguments.animation == "--all" ? DrawAll(*data, strip, arguments) : DrawOne(*data, strip, arguments);
        // The exit code can be 1 although nothing was thrown and the picture was saved.
        return engine::LoggedErrors() > 0;
    } catch (const std::exception& error) {
        std::cerr << "filmstrip: " << error.what() << "\n";
        return 1;
    }
}
