/*
 * Turns the compiler's encoded type name into a readable one, or returns it unchanged when that
 * fails.
 */
#include "engine/base/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string TypeName(const std::type_info& type) {
    int status = 0;
    // The demangler allocates its result with malloc, hence free.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : type.name();
}

}  // namespace engine
