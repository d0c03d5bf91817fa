#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace SoundMaker {

/// A line of music in short notation. Bars stand between "|" and are shared equally by their words; "C5:3"
/// takes three shares, "[C5 D5]" puts two words into one share, "_" holds the last word on, "." is a rest and
/// "%" repeats the bar before.
class Pattern {
public:
    struct Step {
        std::string word;
        /// In beats, like the length.
        double start;
        double length;
    };

    /// Throws a PatternError that tells the bar.
    Pattern(std::string_view text, double beatsInBar);

    const std::vector<Step>& Steps() const { return steps; }
    double Beats() const { return beats; }

private:
    void ReadShares(std::string_view text, double start, double length);

    std::vector<Step> steps;
    double beats = 0;
    bool isSounding = false;
};

struct PatternError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

}  // namespace SoundMaker
