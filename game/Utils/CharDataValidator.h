#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Enums/CharProgressState.h"
#include "game/Enums/EnumsFwd.h"

/// Brings kinds of pets that early versions stored to their present numbers. Every keeper of saved kinds
/// converts once and remembers that it did.
namespace Utils {

Enums::PombitType GetFixedType(Enums::PombitType type);

/// The same for a kind told by its name; any other text stays as it is.
std::string GetFixedType(const std::string& name);

std::vector<Enums::PombitType> GetFixedList(const std::vector<Enums::PombitType>& types);

// Two old kinds may become one: their pets are counted together, and the further state holds.
inline int Merged(int a, int b) {
    return a + b;
}
inline Enums::CharProgressState Merged(Enums::CharProgressState a, Enums::CharProgressState b) {
    return std::max(a, b);
}

template <class Value>
engine::OrderedMap<Enums::PombitType, Value> GetFixedDictionary(
    const engine::OrderedMap<Enums::PombitType, Value>& map) {
    engine::OrderedMap<Enums::PombitType, Value> fixed;
    for (const auto& [type, value] : map) {
        const Enums::PombitType newType = GetFixedType(type);
        fixed.Set(newType, fixed.Contains(newType) ? Merged(fixed.At(newType), value) : value);
    }
    return fixed;
}

}  // namespace Utils
