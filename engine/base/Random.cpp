/*
 * Draws all numbers from one shared 64-bit generator, which starts from the system's random device
 * until Seed replaces its state.
 */
#include "engine/base/Random.h"

#include <random>

namespace engine::Random {

namespace {

std::mt19937_64& Source() {
    static std::mt19937_64 source{std::random_device{}()};
    return source;
}

}  // namespace

void Seed(uint64_t seed) {
    Source().seed(seed);
}

// Written out instead of taken from <random>, whose distributions differ between libraries.
int Below(int count) {
    // A count of 0 or less takes nothing from the generator.
    return count <= 0 ? 0 : static_cast<int>(Source()() % static_cast<uint64_t>(count));
}

bool CoinToss() {
    return Below(2) == 0;
}

float Unit() {
    // The top 24 bits fit a float exactly, so the largest result is 16777215 / 16777216 and
    // rounding cannot make it 1.
    return static_cast<float>(Source()() >> 40) / static_cast<float>(1 << 24);
}

float Between(float a, float b) {
    return a + (b - a) * Unit();
}

Vec2 InUnitCircle() {
    const float angle = Between(0, 2 * glm::pi<float>());
    // The root spreads points evenly over the area: a quarter of them fall within half the radius.
    return std::sqrt(Unit()) * Vec2(std::cos(angle), std::sin(angle));
}

}  // namespace engine::Random
