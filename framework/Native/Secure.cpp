/*
 * Draws random bytes from OpenSSL and shapes them into numbers, hexadecimal texts and identifiers,
 * and makes SHA-512 digests. Everything random here goes through RandomBytes, which throws when
 * OpenSSL reports a failure.
 */
#include "framework/Native/Secure.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <array>
#include <limits>
#include <span>
#include <stdexcept>

namespace Varnholt::Secure {

namespace {

std::string ToHex(std::span<const uint8_t> bytes) {
    // Each byte gives two digits, 5 becoming "05", so the length is fixed and RandomUuid can cut
    // by position.
    return fmt::format("{:02x}", fmt::join(bytes, ""));
}

}  // namespace

std::vector<uint8_t> RandomBytes(size_t count) {
    std::vector<uint8_t> bytes(count);
    if (RAND_bytes(bytes.data(), static_cast<int>(count)) != 1) {
        throw std::runtime_error("The system has no secure random numbers");
    }
    return bytes;
}

double RandomUnit() {
    uint32_t number = 0;
    for (const uint8_t each : RandomBytes(sizeof(number))) {
        number = number << 8 | each;
    }
    // Adding 1.0 makes the divisor the double 4294967296, so the largest number still stays below
    // 1; 0x80000000 gives 0.5.
    return number / (std::numeric_limits<uint32_t>::max() + 1.0);
}

std::string RandomHex() {
    return ToHex(RandomBytes(16));
}

std::string RandomUuid() {
    std::vector<uint8_t> bytes = RandomBytes(16);
    // Byte 6 opens the third group, which thus begins with 4; byte 8 opens the fourth, which
    // begins with 8, 9, a or b.
    bytes[6] = (bytes[6] & 0x0f) | 0x40;  // made by chance
    bytes[8] = (bytes[8] & 0x3f) | 0x80;  // in the usual order
    const std::string hex = ToHex(bytes);
    return fmt::format("{}-{}-{}-{}-{}", hex.substr(0, 8), hex.substr(8, 4), hex.substr(12, 4),
                       hex.substr(16, 4), hex.substr(20));
}

std::string Sha512(std::string_view text) {
    std::array<uint8_t, 64> digest{};
    if (EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_sha512(), nullptr) != 1) {
        throw std::runtime_error("The digest could not be made");
    }
    return ToHex(digest);
}

}  // namespace Varnholt::Secure
