/*
 * Maps class names to functions that tell whether the class is there. Has calls the function anew
 * each time; an unknown name gives false.
 */
#include "framework/Base/IntegrationTests/ClassesInBuild.h"

#include <map>

namespace Varnholt::ClassesInBuild {

namespace {

std::map<std::string, bool (*)()>& Classes() {
    static std::map<std::string, bool (*)()> classes;
    return classes;
}

}  // namespace

void Add(const std::string& name, bool (*isThere)()) {
    Classes()[name] = isThere;
}

bool Has(const std::string& name) {
    const auto found = Classes().find(name);
    return found != Classes().end() && found->second();
}

}  // namespace Varnholt::ClassesInBuild
