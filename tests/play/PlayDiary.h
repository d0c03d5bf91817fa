#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/Enums/HubAreaType.h"

namespace tests {

/// Notes what a player reaches in an area, each thing once, with its minute.
class PlayDiary {
public:
    explicit PlayDiary(Enums::HubAreaType area) : area(area) {}

    /// Looks for news in what is saved.
    void Look(double minute);
    void Note(const std::string& event, double minute);

    bool Has(const std::string& event) const { return minutes.contains(event); }
    /// A very late one for what has not happened.
    double MinuteOf(const std::string& event) const;
    /// The longest time without anything new up to a minute.
    double LongestPause(double until) const;
    /// When pets hatched or merged.
    const std::vector<double>& PetMinutes() const { return petMinutes; }

private:
    const Enums::HubAreaType area;
    std::map<std::string, double> minutes;
    std::vector<double> petMinutes;
    std::pair<int, int> petCount;  // young, grown
};

}  // namespace tests
