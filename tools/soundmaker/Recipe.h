#pragma once

#include <initializer_list>
#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "tools/soundmaker/Curve.h"

namespace SoundMaker {

/// Tells what is wrong with a recipe, and where: file, then place within it.
struct RecipeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// One value of a recipe that knows where it stands, so that every complaint can tell the place. Members are
/// read by name; what a recipe leaves out has the value that the reader asks with.
class Recipe {
public:
    using Json = nlohmann::ordered_json;

    /// Reads a whole file.
    static Recipe Open(const std::string& file);

    [[noreturn]] void Fail(const std::string& what) const;

    /// Complains about members that nobody would read.
    void AllowOnly(std::initializer_list<std::string_view> names,
                   const std::vector<std::string>& more = {}) const;

    bool Has(const std::string& name) const { return json.is_object() && json.contains(name); }
    bool IsList() const { return json.is_array(); }
    bool IsText() const { return json.is_string(); }

    /// The member of that name; it must be there.
    Recipe Member(const std::string& name) const;
    std::vector<Recipe> Items() const;
    std::vector<std::string> Names() const;

    double Number() const;
    std::string Text() const;

    double Number(const std::string& name, double otherwise) const;
    /// For times, sizes and ratios, which must be above 0.
    double Positive(const std::string& name, double otherwise) const;
    std::string Text(const std::string& name, const std::string& otherwise) const;
    bool Flag(const std::string& name) const;
    Curve CurveOf(const std::string& name, double otherwise,
                  Curve::ParseValue parseValue = ParseNumber) const;

private:
    Recipe(Json json, std::string place) : json(std::move(json)), place(std::move(place)) {}

    Json json;
    std::string place;
};

}  // namespace SoundMaker
