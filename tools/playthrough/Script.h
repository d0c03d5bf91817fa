#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "tools/playthrough/Driver.h"

namespace Playthrough {

/// Thrown by a line that wants the program started again, in its proper order or as if it had died.
struct StartAgain {
    bool isOrderly;
    float seconds = 0;  // how much later; below 0 for a clock that was set back
};

/// A file that a script names: it lies beside the script, or where its path leads.
std::string FindBeside(const std::string& script, const std::string& file);

/// A play written down line by line: "tap PlayButton". Empty lines and what follows a "#" are passed over.
/// The first line may hold options of the program, "options --save rich.json". The lines of a file that is
/// called stand in place of the call.
class Script {
public:
    explicit Script(const std::string& file);

    /// The words behind "options".
    const std::vector<std::string>& Options() const { return options; }

    /// Runs from a line (the first is 0) to the end. A line that fails throws a sentence with its place.
    void Run(Driver& driver, size_t firstLine);

    /// The line that runs, or ran last.
    size_t CurrentLine() const { return current; }

    /// Every form that a line may have, with its meaning.
    static std::string Help();

private:
    struct Line {
        std::string place;  // "hatch.txt:12"
        std::string text;
    };

    std::vector<std::string> options;
    std::vector<Line> lines;
    size_t current = 0;
};

}  // namespace Playthrough
