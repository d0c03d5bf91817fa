/*
 * Wraps JSON values so that each one carries the path that led to it. Open starts the path with
 * the file, Member and Items add a step to it, and Fail puts it before the message, as in
 * "beep.json: sounds: 2: volume: a number is wanted here". The readers with a name use their
 * fallback only when the member is absent; one of the wrong kind, even null, is a complaint.
 */
#include "tools/soundmaker/Recipe.h"

#include <algorithm>
#include <fstream>

namespace SoundMaker {

Recipe Recipe::Open(const std::string& file) {
    std::ifstream stream(file);
    if (!stream) {
        throw RecipeError(file + ": the file can't be read");
    }
    try {
        // The last argument lets recipes contain comments.
        return Recipe(Json::parse(stream, nullptr, true, true), file + ": ");
    } catch (const Json::exception& error) {
        // Callers need to catch only RecipeError, as the library's own errors are turned into it
        // here.
        throw RecipeError(file + ": " + error.what());
    }
}

void Recipe::Fail(const std::string& what) const {
    throw RecipeError(place + what);
}

void Recipe::AllowOnly(std::initializer_list<std::string_view> names,
                       const std::vector<std::string>& more) const {
    // Names also complains when the value is no object at all.
    for (const std::string& name : Names()) {
        if (std::find(names.begin(), names.end(), name) == names.end() &&
            std::find(more.begin(), more.end(), name) == more.end()) {
            Fail("\"" + name + "\" means nothing here");
        }
    }
}

Recipe Recipe::Member(const std::string& name) const {
    // Reading an absent key of a constant JSON object is undefined, so this check must come first.
    // The new Recipe holds its own copy of the value and doesn't depend on its parent.
    if (!Has(name)) {
        Fail("\"" + name + "\" is missing");
    }
    return Recipe(json[name], place + name + ": ");
}

std::vector<Recipe> Recipe::Items() const {
    if (!IsList()) {
        Fail("a list is wanted here");
    }
    std::vector<Recipe> items;
    for (size_t i = 0; i < json.size(); ++i) {
        // Places count from 1, as a reader of the recipe would.
        items.push_back(Recipe(json[i], place + std::to_string(i + 1) + ": "));
    }
    return items;
}

std::vector<std::string> Recipe::Names() const {
    if (!json.is_object()) {
        Fail("an object is wanted here");
    }
    std::vector<std::string> names;
    // The ordered JSON type keeps the order of the file. Score numbers its tracks by it, and so
    // picks their random seeds.
    for (const auto& [name, value] : json.items()) {
        names.push_back(name);
    }
    return names;
}

double Recipe::Number() const {
    if (!json.is_number()) {
        Fail("a number is wanted here");
    }
    return json.get<double>();
}

std::string Recipe::Text() const {
    if (!json.is_string()) {
        Fail("a text is wanted here");
    }
    return json.get<std::string>();
}

double Recipe::Number(const std::string& name, double otherwise) const {
    return Has(name) ? Member(name).Number() : otherwise;
}

double Recipe::Positive(const std::string& name, double otherwise) const {
    const double number = Number(name, otherwise);
    // The fallback is tested too: if it isn't above 0, Member reports that the value is missing.
    if (number <= 0) {
        Member(name).Fail("a number above 0 is wanted here");
    }
    return number;
}

std::string Recipe::Text(const std::string& name, const std::string& otherwise) const {
    return Has(name) ? Member(name).Text() : otherwise;
}

bool Recipe::Flag(const std::string& name) const {
    if (Has(name) && !json[name].is_boolean()) {
        Member(name).Fail("true or false is wanted here");
    }
    return Has(name) && json[name].get<bool>();
}

Curve Recipe::CurveOf(const std::string& name, double otherwise, Curve::ParseValue parseValue) const {
    if (!Has(name)) {
        return Curve(otherwise);
    }
    const Recipe member = Member(name);
    // A bare number such as 0.5 is turned back into text, so that one parser serves both forms.
    // Text is taken as it is, since dump would put quotes around it.
    const std::string text = member.IsText() ? member.Text() : member.json.dump();
    const std::optional<Curve> curve = Curve::Parse(text, parseValue);
    if (!curve) {
        member.Fail("\"" + text + "\" is no value and no curve like \"0 1@0.1\"");
    }
    return *curve;
}

}  // namespace SoundMaker
