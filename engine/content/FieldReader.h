#pragma once

#include <concepts>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/base/Ease.h"
#include "engine/base/Fields.h"
#include "engine/base/Maths.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"
#include "engine/content/Assets.h"
#include "engine/content/Json.h"
#include "engine/objects/Object.h"

namespace engine {

/// How the fields of a stored record are written: with their own names and the base's fields first, with a
/// capital letter and the class's own fields first, or as "next_ad_delay", where a word of the language
/// carries a "_" at its end.
enum class JsonStyle { Field, Property, Snake };

std::string StyledName(std::string_view field, JsonStyle style);

template <class T>
concept Number = std::is_arithmetic_v<T>;

template <class T>
inline constexpr bool IsReference = false;
template <class T>
inline constexpr bool IsReference<Ref<T>> = true;

/// Fills fields from JSON, by the names that FIELDS gives them. Content is read strictly: whatever does not
/// fit is logged with its file and place, and the field keeps its value. Stored data and answers from outside
/// are read leniently: unknown members and wrong types are passed over.
class FieldReader {
public:
    /// For stored data.
    explicit FieldReader(JsonStyle style) : style(style) {}
    /// For a file of the game's content. References are paths below the given object.
    FieldReader(std::string file, std::string place, Object* root = nullptr)
        : isStrict(true), file(std::move(file)), place(std::move(place)), root(root) {}

    /// Tells that these fields of the next record have their values, so that none of their references is
    /// missing.
    void ExpectFilled(std::vector<std::string> fields) { filled = std::move(fields); }

    /// Reads all fields of a record, its bases included.
    template <Described Record>
    void ReadFields(const Json& json, Record& record) {
        ReadFields(json, FieldList::Of(record));
    }

    /// Reads one field of a record by its name. False when it has no such field.
    template <Described Record>
    bool ReadField(const std::string& name, const Json& json, Record& record) {
        return ReadField(name, json, FieldList::Of(record));
    }

    /// Reads one member of an object over the given value, which stays where there is no such member.
    template <class T>
    T ReadMember(const Json& json, const char* name, T value) {
        if (const auto found = json.find(name); found != json.end()) {
            In(name, [&] { Read(*found, value); });
        }
        return value;
    }

    void Read(const Json& json, bool& value);
    void Read(const Json& json, std::string& value);
    void Read(const Json& json, Vec2& value);
    void Read(const Json& json, Vec3& value);
    void Read(const Json& json, Vec4& value);
    /// Angles about x, y and z.
    void Read(const Json& json, Quaternion& value);
    /// "#rrggbb" or "#rrggbbaa".
    void Read(const Json& json, Color& value);
    /// Left, bottom, width, height.
    void Read(const Json& json, Rect& value);
    /// A list of keys, each [place, value] or [place, value, slope].
    void Read(const Json& json, Curve& value);
    void Read(const Json& json, DateTime& value);
    void Read(const Json& json, Json& value) { value = json; }

    template <Number T>
    void Read(const Json& json, T& value) {
        if (!json.is_number()) {
            return Complain("a number is wanted here");
        }
        if constexpr (std::is_integral_v<T>) {
            const double number = json.get<double>();
            if (!(number >= static_cast<double>(std::numeric_limits<T>::min()) &&
                  number <= static_cast<double>(std::numeric_limits<T>::max())) ||
                number != std::floor(number)) {
                return Complain("a whole number is wanted here");
            }
        }
        value = json.get<T>();
    }

    /// By the member's name; stored data may also hold its number. What is no member changes nothing.
    template <NamedEnum Enum>
    void Read(const Json& json, Enum& value) {
        if (const std::optional<Enum> member = FindMember<Enum>(json)) {
            value = *member;
        } else {
            Complain(fmt::format("there is no member {}", ToText(json)));
        }
    }

    template <Described Record>
    void Read(const Json& json, Record& record) {
        ReadFields(json, record);
    }

    template <class T>
    void Read(const Json& json, std::optional<T>& value) {
        if (json.is_null()) {
            value.reset();
        } else {
            Read(json, value.emplace());
        }
    }

    template <class T>
    void Read(const Json& json, std::vector<T>& list) {
        if (!json.is_array()) {
            return Complain("a list is wanted here");
        }
        list.clear();
        for (size_t i = 0; i < json.size(); ++i) {
            if constexpr (NamedEnum<T>) {
                if (!isStrict && !FindMember<T>(json[i])) {
                    continue;  // or it would count as the first member
                }
            }
            T item{};
            In(std::to_string(i), [&] { Read(json[i], item); });
            list.push_back(std::move(item));
        }
    }

    /// An object whose keys are texts or members of an enumeration. An unknown member drops its entry only.
    template <class Key, class Value>
    void Read(const Json& json, OrderedMap<Key, Value>& map) {
        if (!json.is_object()) {
            return Complain("an object is wanted here");
        }
        map.Clear();
        for (const auto& [name, item] : json.items()) {
            if (const std::optional<Key> key = ReadKey<Key>(name)) {
                In(name, [&] { Read(item, map[*key]); });
            } else {
                Complain(fmt::format("there is no member \"{}\"", name));
            }
        }
    }

    /// A path below the root of the file, with "." for the root itself; the type picks the component.
    template <class T>
    void Read(const Json& json, Ref<T>& reference) {
        reference = nullptr;
        if (Object* object = FindObject(json)) {
            if constexpr (std::same_as<T, Object>) {
                reference = object;
            } else if (T* found = object->Get<T>()) {
                reference = found;
            } else {
                Complain(fmt::format("\"{}\" has no component of the kind that is wanted",
                                     json.get<std::string>()));
            }
        }
    }

    /// An asset by the path of its file, without the ending; null for none. Fields are of the type AssetRef.
    template <std::derived_from<Asset> T>
    void Read(const Json& json, std::shared_ptr<T>& asset) {
        asset = nullptr;
        if (json.is_string()) {
            try {
                asset = Assets::Open<T>(json.get<std::string>());
            } catch (const std::exception& error) {
                Complain(error.what());
            }
        } else if (!json.is_null()) {
            Complain("the path of a file is wanted here");
        }
    }

    /// Logs what is wrong, with file and place. Does nothing for stored data.
    void Complain(const std::string& what);

    /// Runs the call one step further inside the file.
    template <class Call>
    void In(std::string_view step, Call&& call) {
        const size_t length = place.size();
        place.append("/").append(step);
        call();
        place.resize(length);
    }

private:
    /// The fields of one record, each with the way to read its type. The list knows nothing of the record's
    /// class, so the compiler does its work once for each type of field, not for each class.
    struct FieldList {
        struct Field {
            std::string_view name;
            void* value;
            void (*read)(FieldReader& reader, const Json& json, void* value);
            bool isReference;
        };

        template <Described Record>
        static FieldList Of(Record& record) {
            FieldList list;
            FieldAccess::VisitAll(record, list);
            return list;
        }

        template <class T>
        void operator()(std::string_view name, T& field) {
            fields.push_back({name, &field, &ReadAs<T>, IsReference<T>});
        }

        std::vector<Field> fields;
    };

    template <class T>
    static void ReadAs(FieldReader& reader, const Json& json, void* value) {
        reader.Read(json, *static_cast<T*>(value));
    }

    void ReadFields(const Json& json, const FieldList& list);
    bool ReadField(const std::string& name, const Json& json, const FieldList& list);

    template <class Key>
    static std::optional<Key> ReadKey(const std::string& name) {
        if constexpr (NamedEnum<Key>) {
            return EnumFromName<Key>(name);
        } else {
            return Key(name);
        }
    }

    template <NamedEnum Enum>
    std::optional<Enum> FindMember(const Json& json) const {
        if (json.is_string()) {
            return EnumFromName<Enum>(json.get_ref<const std::string&>());
        }
        if (isStrict || !json.is_number_integer()) {
            return std::nullopt;
        }
        const auto value = static_cast<Enum>(json.get<std::underlying_type_t<Enum>>());
        // 0 stands for none in places, also where no member has it.
        const bool isKnown = value == Enum{} || IsMember(value);
        return isKnown && json == static_cast<int64_t>(value) ? std::optional(value) : std::nullopt;
    }

    const Json* FindField(const Json& json, std::string_view field) const;
    void ReadNumbers(const Json& json, float* numbers, size_t count);
    Object* FindObject(const Json& json);
    void ComplainAboutUnknown(const Json& json, const FieldList& known);

    JsonStyle style = JsonStyle::Field;
    bool isStrict = false;
    std::string file;
    std::string place;
    Object* root = nullptr;
    std::vector<std::string> filled;
};

}  // namespace engine
