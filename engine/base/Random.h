#pragma once

#include <cstdint>

#include "engine/base/Maths.h"

/// The one source of chance. The same seed and the same input give the same run.
namespace engine::Random {

void Seed(uint64_t seed);

/// A whole number from 0 to count - 1; 0 when count is 0.
int Below(int count);

/// True half of the time.
bool CoinToss();

/// A number from 0 up to, but not including, 1.
float Unit();

/// A number between both, in either order.
float Between(float a, float b);

Vec2 InUnitCircle();

}  // namespace engine::Random
