#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/base/ForEach.h"
#include "engine/base/Strings.h"

namespace engine {

template <class T>
concept Enumeration = std::is_enum_v<T>;

template <class Enum>
struct EnumEntry {
    Enum value;
    std::string_view name;
};

template <class Enum>
concept NamedEnum = Enumeration<Enum> && requires {
    EnumTable(Enum{});
};

/// All members with their names, in the order of their values.
template <NamedEnum Enum>
const auto& EnumMembers() {
    static constexpr auto SORTED = [] {
        auto table = EnumTable(Enum{});
        std::ranges::sort(table, {}, &EnumEntry<Enum>::value);
        return table;
    }();
    return SORTED;
}

/// The member's name; a value without a member reads as its number.
template <NamedEnum Enum>
std::string NameOf(Enum value) {
    for (const auto& member : EnumMembers<Enum>()) {
        if (member.value == value) {
            return std::string(member.name);
        }
    }
    return std::to_string(static_cast<long long>(value));
}

template <NamedEnum Enum>
bool IsMember(Enum value) {
    return std::ranges::find(EnumMembers<Enum>(), value, &EnumEntry<Enum>::value) !=
           EnumMembers<Enum>().end();
}

template <NamedEnum Enum>
std::optional<Enum> EnumFromName(std::string_view name) {
    for (const auto& member : EnumMembers<Enum>()) {
        if (member.name == name) {
            return member.value;
        }
    }
    return std::nullopt;
}

/// The same whatever letters are large, for what people type.
template <NamedEnum Enum>
std::optional<Enum> EnumFromNameInAnyCase(std::string_view name) {
    for (const auto& member : EnumMembers<Enum>()) {
        if (ToLower(member.name) == ToLower(name)) {
            return member.value;
        }
    }
    return std::nullopt;
}

}  // namespace engine

#define ENGINE_ENUM_ENTRY(Member) EntryType{Values::Member, #Member},

/// Gives an enumeration's members their names: ENUM_NAMES(Fruit, Apple, Pear). Stands right after the
/// enumeration, in the same namespace.
#define ENUM_NAMES(Enum, ...)                                                        \
    constexpr auto EnumTable(Enum) {                                                 \
        using Values = Enum;                                                         \
        using EntryType = ::engine::EnumEntry<Enum>;                                 \
        return std::to_array<EntryType>({FOR_EACH(ENGINE_ENUM_ENTRY, __VA_ARGS__)}); \
    }
