/*
 * Builds JSON from values by overloads: the fields of a record, the items of a list and the
 * entries of a map each go through Write again until a plain value is reached. The style picks the
 * names of a record's members and whether its own fields or those of its bases come first.
 */
#pragma once

#include "engine/content/FieldReader.h"

namespace engine {

/// Turns records into JSON by the names and the order that the style gives them. Members of enumerations
/// become their numbers, and their names where they are the keys of a map.
class FieldWriter {
public:
    explicit FieldWriter(JsonStyle style) : style(style) {}

    Json Write(bool value) const { return value; }
    Json Write(const std::string& value) const { return value; }
    Json Write(const DateTime& value) const { return value.ToShortText(); }
    Json Write(const Json& value) const { return value; }

    template <Number T>
    Json Write(T value) const {
        if constexpr (std::same_as<T, float>) {
            return std::stod(fmt::format("{}", value));  // 0.1 and not 0.10000000149
        } else {
            return value;
        }
    }

    template <Enumeration Enum>
    Json Write(Enum value) const {
        // A lenient FieldReader takes this number back; a strict one wants the name.
        return static_cast<std::underlying_type_t<Enum>>(value);
    }

    template <class T>
    Json Write(const std::vector<T>& list) const {
        // Made as a list from the start, so that an empty one becomes [] and not null.
        Json json = Json::array();
        for (const T& item : list) {
            json.push_back(Write(item));
        }
        return json;
    }

    template <class Key, class Value>
    Json Write(const OrderedMap<Key, Value>& map) const {
        Json json = Json::object();
        for (const auto& [key, value] : map) {
            if constexpr (NamedEnum<Key>) {
                // The reader looks up such keys by name too, so renaming a member loses its stored
                // entries.
                json[NameOf(key)] = Write(value);
            } else {
                json[key] = Write(value);
            }
        }
        return json;
    }

    template <Described Record>
    Json Write(const Record& record) const {
        Json json = Json::object();
        const auto write = [&](std::string_view name, const auto& field) {
            // FieldReader asks for the same StyledName, so a record is found again only when it is
            // read in the style it was written in.
            json[StyledName(name, style)] = Write(field);
        };
        if (style == JsonStyle::Property) {
            FieldAccess::VisitAllOwnFirst(record, write);
        } else {
            FieldAccess::VisitAll(record, write);
        }
        return json;
    }

private:
    JsonStyle style;
};

}  // namespace engine
