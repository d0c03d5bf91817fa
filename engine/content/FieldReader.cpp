/*
 * Fills values from JSON by way of a list of fields, each with a function that reads its type.
 * ReadFields looks up the member for each field and calls that function, which ends in one of the
 * Read overloads and may come back here for a nested record. On the way down In keeps the place up
 * to date, so that Complain can name it. Complaining only logs, and only when strict; reading goes
 * on with the next field.
 */
#include "engine/content/FieldReader.h"

#include <array>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"

namespace engine {

namespace {

// Puts "_" before each capital, then drops one "_" at the end: "nextAdDelay" gives "next_ad_delay"
// and "default_" gives "default".
std::string ToSnake(std::string_view field) {
    std::string name;
    for (const char each : field) {
        if (each >= 'A' && each <= 'Z') {
            name += '_';
        }
        name += each;
    }
    if (name.ends_with('_')) {
        name.pop_back();
    }
    return ToLower(name);
}

}  // namespace

std::string StyledName(std::string_view field, JsonStyle style) {
    if (style == JsonStyle::Snake) {
        return ToSnake(field);
    }
    std::string name(field);
    // Only a small first letter is raised: "delay" gives "Delay", while a name that begins with
    // "_" stays as it is.
    if (style == JsonStyle::Property && !name.empty() && name[0] >= 'a' && name[0] <= 'z') {
        name[0] = static_cast<char>(name[0] - 'a' + 'A');
    }
    return name;
}

void FieldReader::ReadFields(const Json& json, const FieldList& list) {
    if (!json.is_object()) {
        return Complain("an object is wanted here");
    }
    // Taken out before any field is read, so that the names count for this record alone and not
    // for the records nested in it.
    const std::vector<std::string> known = std::exchange(filled, {});
    for (const FieldList::Field& field : list.fields) {
        if (const Json* found = FindField(json, field.name)) {
            In(field.name, [&] { field.read(*this, *found, field.value); });
        } else if (field.isReference && std::ranges::find(known, field.name) == known.end()) {
            Complain(fmt::format("the reference \"{}\" is missing; null means none", field.name));
        }
    }
    ComplainAboutUnknown(json, list);
}

bool FieldReader::ReadField(const std::string& name, const Json& json, const FieldList& list) {
    const auto found = std::ranges::find(list.fields, name, &FieldList::Field::name);
    if (found == list.fields.end()) {
        return false;
    }
    // The value is the field's own JSON here, not the object around it.
    In(name, [&] { found->read(*this, json, found->value); });
    return true;
}

void FieldReader::Complain(const std::string& what) {
    if (isStrict) {
        LogError("{}: {}: {}", file, place.empty() ? "/" : place, what);
    }
}

void FieldReader::Read(const Json& json, bool& value) {
    if (json.is_boolean()) {
        value = json.get<bool>();
    } else {
        Complain("true or false is wanted here");
    }
}

void FieldReader::Read(const Json& json, std::string& value) {
    if (json.is_string()) {
        value = json.get<std::string>();
    } else if (json.is_null() && !isStrict) {
        // Stored data may hold null for a text, which counts as an empty one.
        value.clear();
    } else {
        Complain("a text is wanted here");
    }
}

// The exact name goes first. Only the Property style then takes the first member that differs in
// nothing but capitals, which costs a walk through the whole object.
const Json* FieldReader::FindField(const Json& json, std::string_view field) const {
    const auto found = json.find(StyledName(field, style));
    if (found != json.end()) {
        return &*found;
    }
    if (style == JsonStyle::Property) {
        for (const auto& [key, value] : json.items()) {
            if (ToLower(key) == ToLower(field)) {
                return &value;
            }
        }
    }
    return nullptr;
}

// Checks the whole list before it writes, so a wrong one changes none of the numbers. The callers
// pass the address of x and rely on the other parts lying right behind it.
void FieldReader::ReadNumbers(const Json& json, float* numbers, size_t count) {
    const auto isNumber = [](const Json& each) { return each.is_number(); };
    if (!json.is_array() || json.size() != count || !std::ranges::all_of(json, isNumber)) {
        return Complain(fmt::format("a list of {} numbers is wanted here", count));
    }
    for (size_t i = 0; i < count; ++i) {
        numbers[i] = json[i].get<float>();
    }
}

void FieldReader::Read(const Json& json, Vec2& value) {
    ReadNumbers(json, &value.x, 2);
}

void FieldReader::Read(const Json& json, Vec3& value) {
    ReadNumbers(json, &value.x, 3);
}

void FieldReader::Read(const Json& json, Vec4& value) {
    ReadNumbers(json, &value.x, 4);
}

void FieldReader::Read(const Json& json, Quaternion& value) {
    // Begins with the present angles, so that a refused list leaves the rotation as it was, but
    // for rounding.
    Vec3 degrees = ToEuler(value);
    Read(json, degrees);
    value = FromEuler(degrees);
}

void FieldReader::Read(const Json& json, Color& value) {
    const std::string text = json.is_string() ? json.get<std::string>() : "";
    // The search begins behind the "#". An empty text passes here and is refused by its size
    // below, before text[0] is looked at.
    const bool isHex = text.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#' || !isHex) {
        return Complain("a colour is wanted here, as \"#rrggbb\" or \"#rrggbbaa\"");
    }
    // Alpha stays 1 when the text has only six digits.
    std::array<float, 4> parts{0, 0, 0, 1};
    // Digit pairs begin at 1, 3, 5 and, with nine characters, 7. "#ff8000" gives 1, 128 / 255 =
    // 0.502, 0 and the alpha of 1.
    for (size_t i = 0; 2 * i + 1 < text.size(); ++i) {
        parts[i] = static_cast<float>(std::stoi(text.substr(2 * i + 1, 2), nullptr, 16)) / 255;
    }
    value = {parts[0], parts[1], parts[2], parts[3]};
}

void FieldReader::Read(const Json& json, Rect& value) {
    Vec4 numbers(value.position, value.size);
    Read(json, numbers);
    value = {{numbers.x, numbers.y}, {numbers.z, numbers.w}};
}

void FieldReader::Read(const Json& json, Curve& value) {
    std::vector<std::vector<float>> lists;
    Read(json, lists);
    std::vector<Curve::Key> keys;
    for (const std::vector<float>& each : lists) {
        // Keys may share a place but not go back: 0, 2, 2 is fine, 0, 2, 1 is not. An empty entry
        // is refused without its numbers being touched.
        const bool isInOrder = keys.empty() || (!each.empty() && each[0] >= keys.back().place);
        if ((each.size() != 2 && each.size() != 3) || !isInOrder) {
            return Complain("keys are wanted here, each [place, value] or [place, value, slope], in order");
        }
        // [2, 5] gets the smooth slope, [2, 5, 0] the slope 0.
        keys.push_back({each[0], each[1], each.size() == 3 ? each[2] : Curve::SMOOTH});
    }
    value = Curve(std::move(keys));
}

void FieldReader::Read(const Json& json, DateTime& value) {
    const auto date = json.is_string() ? DateTime::Parse(json.get<std::string>()) : std::nullopt;
    if (date) {
        value = *date;
    } else {
        Complain("a date is wanted here");
    }
}

// Null is a proper way to say none and brings no complaint. "." is the root itself, and without a
// root no path can be found.
Object* FieldReader::FindObject(const Json& json) {
    if (json.is_null()) {
        return nullptr;
    }
    if (!json.is_string()) {
        Complain("the path of an object is wanted here");
        return nullptr;
    }
    const auto path = json.get<std::string>();
    Object* found = path == "." ? root : root ? root->FindChild(path) : nullptr;
    if (!found) {
        Complain(fmt::format("there is no object \"{}\" in this file", path));
    }
    return found;
}

// Compares with the plain field names, whatever the style. That fits, because the strict
// constructor leaves the style at Field.
void FieldReader::ComplainAboutUnknown(const Json& json, const FieldList& known) {
    if (!isStrict) {
        return;
    }
    for (const auto& [key, value] : json.items()) {
        if (std::ranges::find(known.fields, key, &FieldList::Field::name) == known.fields.end()) {
            In(key, [&] { Complain("there is no such field"); });
        }
    }
}

}  // namespace engine
