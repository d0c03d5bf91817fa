/*
 * Maps the stored kind numbers 15 to 19 to named kinds and passes other values through. The forms
 * for names and lists both go through the one switch, so a new mapping is added there alone.
 */
#include "game/Utils/CharDataValidator.h"

#include "game/Enums/PombitType.h"

namespace Utils {

using Enums::PombitType;

PombitType GetFixedType(PombitType type) {
    switch (static_cast<int>(type)) {
        case 15:
            return PombitType::Shelloo;
        case 16:
            return PombitType::Wavoo;
        case 17:
            return PombitType::Coraloo;
        case 18:
            return PombitType::Sandoo;
        case 19:
            return PombitType::Pearloo;
        default:
            return type;
    }
}

std::string GetFixedType(const std::string& name) {
    const auto type = engine::EnumFromName<PombitType>(name);
    return type ? engine::NameOf(GetFixedType(*type)) : name;
}

std::vector<PombitType> GetFixedList(const std::vector<PombitType>& types) {
    // Length and order stay as they were; two kinds that become one leave a duplicate.
    std::vector<PombitType> fixed;
    for (PombitType type : types) {
        fixed.push_back(GetFixedType(type));
    }
    return fixed;
}

}  // namespace Utils
