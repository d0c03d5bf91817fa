#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/content/FieldReader.h"
#include "engine/skeleton/Movement.h"

namespace engine {

/// One key as it stands in a file, whatever its value means.
struct KeySource {
    std::string step;  // inside the keys; empty for a value that stays the same all the time
    float time = 0;
    const Json* json = nullptr;
    Ease ease{};

    /// Reads the value, with the reader at its place in the file.
    template <class T>
    T Read(FieldReader& reader) const {
        T value{};
        In(reader, [&] { reader.Read(*json, value); });
        return value;
    }

    template <class Call>
    void In(FieldReader& reader, Call&& call) const {
        step.empty() ? call() : reader.In(step, call);
    }
};

/// Does the list divide its length among its items, or is the last one its end?
enum class Spread { ToTheEnd, InShares };

/// Reads "5", "[0, 5, 0]" or "{ "0.2": 0, "0.5": 5 }".
std::vector<KeySource> ReadKeys(FieldReader& reader, const Json& json, float length, Ease ease,
                                Spread spread);

/// The second that the name of a key stands for.
std::optional<float> ParseSecond(const std::string& name);

/// A curve with the times of the keys; its values are still to come.
Movement::Curve MakeCurve(const std::vector<KeySource>& keys);

}  // namespace engine
