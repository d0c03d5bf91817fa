/*
 * Turns a line of notation into steps with a start and a length in beats. The constructor walks
 * through the bars and hands each to ReadShares, which lets Cut split it into weighted words and
 * calls itself for brackets. Steps and the sounding state live on from bar to bar, so a word can
 * be held across a bar line.
 */
#include "tools/soundmaker/Pattern.h"

#include <numeric>

#include "tools/soundmaker/Curve.h"

namespace SoundMaker {

namespace {

struct Share {
    std::string_view text;
    double weight;
};

/// Cuts at spaces, but not at those within brackets.
std::vector<Share> Cut(std::string_view text) {
    std::vector<Share> shares;
    int depth = 0;
    size_t start = 0;
    for (size_t i = 0; i <= text.size(); ++i) {
        const char letter = i < text.size() ? text[i] : ' ';
        depth += letter == '[' ? 1 : letter == ']' ? -1 : 0;
        // The end of the text counts as a space, even within brackets, so that a bracket left open
        // ends up as a word with a depth other than 0 and is refused below.
        if (letter != ' ' || (depth > 0 && i < text.size())) {
            continue;
        }
        if (i > start) {
            std::string_view word = text.substr(start, i - start);
            double weight = 1;
            // In "[C5:3 D5]" the colon belongs to the inside and is left for the next round; in
            // "[C5 D5]:3" it weighs the whole bracket. A weight that isn't a number becomes 0 and
            // is refused.
            if (const size_t colon = word.rfind(':'); colon != std::string_view::npos && word.back() != ']') {
                weight = ParseNumber(word.substr(colon + 1)).value_or(0);
                word = word.substr(0, colon);
            }
            if (depth != 0 || weight <= 0) {
                throw PatternError("\"" + std::string(text.substr(start, i - start)) + "\" can't be read");
            }
            shares.push_back({word, weight});
        }
        start = i + 1;
    }
    return shares;
}

}  // namespace

Pattern::Pattern(std::string_view text, double beatsInBar) {
    std::string_view last;
    int number = 0;
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find('|', start), text.size());
        std::string_view bar = text.substr(start, end - start);
        start = end + 1;
        // Blank bars take no beats and aren't counted in the bar numbers of errors.
        if (bar.find_first_not_of(' ') == std::string_view::npos) {
            continue;
        }
        ++number;
        try {
            if (bar.find('%') != std::string_view::npos) {
                if (number == 1) {
                    throw PatternError("there is no bar yet that \"%\" could repeat");
                }
                bar = last;
            }
            ReadShares(bar, beats, beatsInBar);
        } catch (const PatternError& error) {
            throw PatternError("bar " + std::to_string(number) + ": " + error.what());
        }
        beats += beatsInBar;
        // What is kept is the bar that was read, not the "%", so several "%" in a row repeat the
        // same bar.
        last = bar;
    }
}

void Pattern::ReadShares(std::string_view text, double start, double length) {
    const std::vector<Share> shares = Cut(text);
    const double weights = std::accumulate(shares.begin(), shares.end(), 0.0,
                                           [](double sum, const Share& s) { return sum + s.weight; });
    for (const Share& share : shares) {
        // In a bar of 4 beats, "[C5 D5] E5" gives the bracket 2 beats, so C5 starts at 0 and D5 at
        // 1 with 1 beat each, and E5 starts at 2 with 2 beats.
        const double own = length * share.weight / weights;
        if (share.text.front() == '[') {
            ReadShares(share.text.substr(1, share.text.size() - 2), start, own);
        } else if (share.text == "_") {
            if (!isSounding) {
                throw PatternError("there is nothing that \"_\" could hold on");
            }
            // There is a last step here, because isSounding becomes true only where one is added.
            // After a rest it is false, and "_" is an error.
            steps.back().length += own;
        } else {
            isSounding = share.text != ".";
            if (isSounding) {
                steps.push_back({std::string(share.text), start, own});
            }
        }
        start += own;
    }
}

}  // namespace SoundMaker
