#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Chance and digests that nobody can foresee or undo. The game's own chance (engine::Random) is for play
/// alone: one draw more would change every recorded one.
namespace Varnholt::Secure {

std::vector<uint8_t> RandomBytes(size_t count);
/// From 0 up to, but without, 1.
double RandomUnit();

/// 32 small hexadecimal digits.
std::string RandomHex();
/// A random identifier of the usual form: "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string RandomUuid();

/// 128 small hexadecimal digits.
std::string Sha512(std::string_view text);

}  // namespace Varnholt::Secure
