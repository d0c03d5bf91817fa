#pragma once

#include <cstdlib>

namespace tests {

/// A number from the environment, which makes a short test a long one, or another one.
inline double Setting(const char* name, double otherwise) {
    const char* value = std::getenv(name);
    return value ? std::strtod(value, nullptr) : otherwise;
}

}  // namespace tests
