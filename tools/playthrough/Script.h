#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "tools/playthrough/Driver.h"

namespace Playthrough {

/// Thrown by a line that wants the program started again, in its proper order or as if it had died.
struct StartAgain {
    bool isOrderly;
};

/// A play written down line by line: "tap PlayButton". Empty lines and what follows a "#" are passed over.
class Script {
public:
    explicit Script(const std::string& text);

    /// Runs from a line (the first is 0) to the end. A line that fails throws a sentence with its number.
    void Run(Driver& driver, size_t firstLine);

    /// The line that runs, or ran last.
    size_t CurrentLine() const { return current; }

    /// Every form that a line may have, with its meaning.
    static std::string Help();

private:
    std::vector<std::string> lines;
    size_t current = 0;
};

}  // namespace Playthrough
