#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

/// Names of classes as they stand in the code, for the log: "HubArea::Toys::Seesaw".
namespace engine {

std::string TypeName(const std::type_info& type);

/// The same for a class that may not be known yet but by its name.
template <class T>
std::string_view TypeName() {
    std::string_view name = __PRETTY_FUNCTION__;  // "... [with T = HubArea::Toys::Seesaw; ...]"
    name.remove_prefix(name.find("T = ") + 4);
    return name.substr(0, name.find_first_of(";]"));
}

}  // namespace engine
