/*
 * Turns command line words into one run of the game: Play reads them, loads the script and lets
 * its lines drive a single Driver. A line that wants a new start throws Playthrough::StartAgain
 * out of the script; Play catches it and replaces the process by one that goes on behind that
 * line. Nothing in memory survives this, so what the next process needs travels as words or lies
 * in files. Failures reach main as exceptions and end in exit code 1.
 */
#include <fmt/format.h>
#include <stdlib.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "tools/playthrough/Recorder.h"
#include "tools/playthrough/Script.h"

namespace {

constexpr const char* USAGE = R"(Plays the game from a script, without a window and faster than real time.

playthrough [OPTIONS] [SCRIPT]

  --data DIR                  where the game saves; otherwise a folder that goes with the run
  --save FILE                 begins with these saved values: { "Coins": 100, "Area_Home_Blobs": { "Momo": 2 } }
  --content FILE              takes these values in place of the content's; there may be several such files:
                              { "data/characters/HomeCharactersData": { "/characters/0/price": 10 } }
  --now 2026-12-22T10:00:00Z  the time of the start
  --seed N                    another run of chance
  --size 1280x720             the screen
  --sound mix.wav             keeps what is heard, and in mix.labels.txt when each sound begins, which one,
                              and how many decibels are taken from it; Audacity reads it
  --ads                       there are test ads
  --window                    one out of sight, for which all pictures are read as in the game
  --allow-errors              does not fail when the game logs errors

Without a script file it reads standard input. It fails when a line fails or the game logs an error. The first
line of a script may hold options, too: "options --ads --save rich.json". Files that a script names lie beside it.
)";

// Read fills this from words and StartAgain turns it back into words, so a new field that must
// survive a new start needs a place in both.
struct Arguments {
    Playthrough::Options options;
    bool hasWindow = false;
    bool isAllowingErrors = false;
    std::string sound;     // a file for what is heard
    std::string script;    // a file; empty for standard input
    size_t firstLine = 0;  // where to go on after the script has started the program again
};

using Words = std::vector<std::string>;

// Later words overwrite earlier ones and fields that no word names keep their value, which lets
// Play call this repeatedly on the same arguments.
void Read(const Words& words, Arguments& arguments) {
    for (size_t i = 0; i < words.size(); ++i) {
        const std::string& word = words[i];
        const auto value = [&]() -> const std::string& {
            return i + 1 < words.size() ? words[++i] : throw std::runtime_error(word + " wants a value");
        };
        if (word == "--data") {
            arguments.options.dataFolder = value();
        } else if (word == "--save") {
            // Looked up beside the script that is known at this moment. When the script stands
            // behind the option, only Play's last reading knows it here.
            arguments.options.save = Playthrough::FindBeside(arguments.script, value());
        } else if (word == "--content") {
            const std::string file = Playthrough::FindBeside(arguments.script, value());
            // A path that is already there moves to the end: from a, b, c, reading a and b again
            // makes c, a, b.
            std::erase(arguments.options.content, file);  // options are read twice
            arguments.options.content.push_back(file);
        } else if (word == "--seed") {
            arguments.options.seed = std::stoull(value());
        } else if (word == "--now") {
            const auto date = engine::DateTime::Parse(value());
            arguments.options.now = date ? *date : throw std::runtime_error("--now wants a date");
        } else if (word == "--size") {
            engine::Vec2& size = arguments.options.size;
            if (std::sscanf(value().c_str(), "%fx%f", &size.x, &size.y) != 2) {
                throw std::runtime_error("--size wants a width and height, such as 1280x720");
            }
        } else if (word == "--sound") {
            arguments.sound = value();
        } else if (word == "--ads") {
            arguments.options.hasAdNetwork = true;
        } else if (word == "--window") {
            arguments.hasWindow = true;
        } else if (word == "--allow-errors") {
            arguments.isAllowingErrors = true;
        } else if (word == "--line") {
            // Counted from 0 and written by StartAgain; a value above 0 tells Play that the game
            // has run before.
            arguments.firstLine = std::stoul(value());
        } else if (word.starts_with("--")) {
            throw std::runtime_error("there is no option " + word);
        } else {
            arguments.script = word;
        }
    }
}

// This prefix also marks the folders that may be deleted. After a new start, the name is all that
// tells them from a folder the user gave.
constexpr const char* OWN_FOLDERS = "/tmp/playthrough-";

std::string MakeFolder() {
    std::string name = std::string(OWN_FOLDERS) + "XXXXXX";
    return mkdtemp(name.data()) ? name : throw std::runtime_error("there is no place for the game's data");
}

// Only paths with the prefix go, so the folder of an ordinary script stays. The script's folder is
// looked at because KeepScript makes one for standard input.
void RemoveOwnFolders(const Arguments& arguments) {
    for (const std::filesystem::path& folder : {std::filesystem::path(arguments.options.dataFolder),
                                                std::filesystem::path(arguments.script).parent_path()}) {
        if (folder.string().starts_with(OWN_FOLDERS)) {
            std::filesystem::remove_all(folder);
        }
    }
}

// What is left of the script must outlive this process: standard input cannot be read again.
void KeepScript(Arguments& arguments) {
    if (arguments.script.empty()) {
        arguments.script = MakeFolder() + "/script.txt";
        // The unnamed stream closes at the end of this statement, so the whole text is written
        // before Script opens the file.
        std::ofstream(arguments.script) << std::string(std::istreambuf_iterator<char>(std::cin), {});
    }
}

// Replaces this process by one that goes on with the next line.
[[noreturn]] void StartAgain(const Arguments& arguments, size_t nextLine, float seconds) {
    const engine::Vec2 size = arguments.options.size;
    // The first word stands for the program's name, which main skips. The seed moves on by one, 7
    // to 8, so that chance does not begin the same way again. These words outweigh the script's
    // own options, which the next process reads once more.
    Words words{"playthrough",
                "--data",
                arguments.options.dataFolder,
                "--seed",
                std::to_string(arguments.options.seed + 1),
                "--now",
                engine::Time::UtcNow().AddSeconds(seconds).ToRoundTripText(),
                "--size",
                fmt::format("{}x{}", size.x, size.y),
                "--line",
                std::to_string(nextLine),
                arguments.script};
    if (arguments.isAllowingErrors) {
        words.push_back("--allow-errors");
    }
    for (const std::string& file : arguments.options.content) {
        words.insert(words.end(), {"--content", file});
    }
    if (arguments.options.hasAdNetwork) {
        words.push_back("--ads");
    }
    if (arguments.hasWindow) {
        words.push_back("--window");
    }
    if (!arguments.sound.empty()) {
        words.insert(words.end(), {"--sound", arguments.sound});
    }
    // Pointers are taken only when words is complete, since another push_back could move the
    // strings and leave them dangling.
    std::vector<char*> pointers;
    for (std::string& word : words) {
        pointers.push_back(word.data());
    }
    pointers.push_back(nullptr);
    // Text still in the stdio buffer would be lost with this process.
    std::fflush(stdout);
    execv("/proc/self/exe", pointers.data());
    throw std::runtime_error(std::strerror(errno));
}

void CheckLog(const Arguments& arguments) {
    if (!arguments.isAllowingErrors && engine::LoggedErrors() > 0) {
        throw std::runtime_error(fmt::format("the game logged {} errors", engine::LoggedErrors()));
    }
}

void Play(const Words& words) {
    Arguments arguments;
    // This first reading is needed to find the script, whose options can only be read after that.
    Read(words, arguments);
    KeepScript(arguments);
    Playthrough::Script script(arguments.script);
    Read(script.Options(), arguments);
    Read(words, arguments);  // these count more
    // The script's options name the save anew after each start, so it has to be dropped here.
    if (arguments.firstLine > 0) {
        arguments.options.save.clear();  // the game has played on from there
    }
    if (arguments.options.dataFolder.empty()) {
        arguments.options.dataFolder = MakeFolder();
    }
    if (!arguments.sound.empty()) {
        Playthrough::Recorder::Start(arguments.sound);
    }
    Playthrough::Driver driver(arguments.options);
    if (arguments.hasWindow) {
        driver.OpenWindow();
    }
    try {
        script.Run(driver, arguments.firstLine);
        driver.Quit();
        // A new start never gets here, as the next process still needs the folders; a failing line
        // leaves them behind, too.
        RemoveOwnFolders(arguments);
        CheckLog(arguments);
    } catch (const Playthrough::StartAgain& again) {
        // Without Quit the driver just vanishes, because execv runs no destructors. That is how a
        // script lets the program die.
        if (again.isOrderly) {
            driver.Quit();
        }
        CheckLog(arguments);
        StartAgain(arguments, script.CurrentLine() + 1, again.seconds);
    }
}

}  // namespace

int main(int count, char** words) {
    if (count > 1 && std::string(words[1]) == "--help") {
        std::cout << USAGE << "\n" << Playthrough::Script::Help();
        return 0;
    }
    try {
        Play(Words(words + 1, words + count));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "playthrough: " << error.what() << "\n";
        return 1;
    }
}
