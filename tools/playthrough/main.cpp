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
#include "tools/playthrough/Script.h"

namespace {

constexpr const char* USAGE = R"(Plays the game from a script, without a window and faster than real time.

playthrough [--data DIR] [--seed N] [--now 2026-12-22T10:00:00Z] [--size 1280x720] [--allow-errors] [SCRIPT]

Without a script file it reads standard input. It fails when a line fails or the game logs an error.
)";

struct Arguments {
    Playthrough::Options options;
    bool isAllowingErrors = false;
    std::string script;    // a file; empty for standard input
    size_t firstLine = 0;  // where to go on after the script has started the program again
};

Arguments Read(int count, char** words) {
    Arguments arguments;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const auto value = [&]() -> std::string {
            if (i + 1 >= count) {
                throw std::runtime_error(word + " wants a value");
            }
            return words[++i];
        };
        if (word == "--data") {
            arguments.options.dataFolder = value();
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
        } else if (word == "--allow-errors") {
            arguments.isAllowingErrors = true;
        } else if (word == "--line") {
            arguments.firstLine = std::stoul(value());
        } else if (word.starts_with("--")) {
            throw std::runtime_error("there is no option " + word);
        } else {
            arguments.script = word;
        }
    }
    return arguments;
}

constexpr const char* OWN_FOLDERS = "/tmp/playthrough-";

std::string MakeFolder() {
    std::string name = std::string(OWN_FOLDERS) + "XXXXXX";
    return mkdtemp(name.data()) ? name : throw std::runtime_error("there is no place for the game's data");
}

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
        std::ofstream(arguments.script) << std::string(std::istreambuf_iterator<char>(std::cin), {});
    }
}

std::string ReadScript(const std::string& file) {
    std::ifstream stream(file);
    if (!stream) {
        throw std::runtime_error("there is no script " + file);
    }
    return {std::istreambuf_iterator<char>(stream), {}};
}

// Replaces this process by one that goes on with the next line.
[[noreturn]] void StartAgain(const Arguments& arguments, size_t nextLine) {
    const engine::Vec2 size = arguments.options.size;
    std::vector<std::string> words{"playthrough",
                                   "--data",
                                   arguments.options.dataFolder,
                                   "--seed",
                                   std::to_string(arguments.options.seed + 1),
                                   "--now",
                                   engine::Time::UtcNow().ToRoundTripText(),
                                   "--size",
                                   fmt::format("{}x{}", size.x, size.y),
                                   "--line",
                                   std::to_string(nextLine),
                                   arguments.script};
    if (arguments.isAllowingErrors) {
        words.push_back("--allow-errors");
    }
    std::vector<char*> pointers;
    for (std::string& word : words) {
        pointers.push_back(word.data());
    }
    pointers.push_back(nullptr);
    std::fflush(stdout);
    execv("/proc/self/exe", pointers.data());
    throw std::runtime_error(std::strerror(errno));
}

void CheckLog(const Arguments& arguments) {
    if (!arguments.isAllowingErrors && engine::LoggedErrors() > 0) {
        throw std::runtime_error(fmt::format("the game logged {} errors", engine::LoggedErrors()));
    }
}

void Play(Arguments arguments) {
    KeepScript(arguments);
    if (arguments.options.dataFolder.empty()) {
        arguments.options.dataFolder = MakeFolder();
    }
    Playthrough::Script script(ReadScript(arguments.script));
    Playthrough::Driver driver(arguments.options);
    try {
        script.Run(driver, arguments.firstLine);
        driver.Quit();
        RemoveOwnFolders(arguments);
        CheckLog(arguments);
    } catch (const Playthrough::StartAgain& again) {
        if (again.isOrderly) {
            driver.Quit();
        }
        CheckLog(arguments);
        StartAgain(arguments, script.CurrentLine() + 1);
    }
}

}  // namespace

int main(int count, char** words) {
    if (count > 1 && std::string(words[1]) == "--help") {
        std::cout << USAGE << "\n" << Playthrough::Script::Help();
        return 0;
    }
    try {
        Play(Read(count, words));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "playthrough: " << error.what() << "\n";
        return 1;
    }
}
