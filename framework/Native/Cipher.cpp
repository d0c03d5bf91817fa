/*
 * Enciphers texts with AES-256 in CBC mode through OpenSSL and writes the result as Base64.
 * Encrypt and Decrypt both go through Run, which derives the key from the settings at its first
 * use and keeps it. Key and starting vector are the same for every text, which is why equal texts
 * give equal results; a vector chosen anew each time would break looking them up.
 */
#include "framework/Native/Cipher.h"

#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <memory>

#include "engine/files/Settings.h"

namespace Varnholt::Cipher {

namespace {

/// What has once been hidden can only be read with the same texts.
struct CipherSettings {
    std::string password;
    std::string salt;
    std::string vector;  // 16 letters

    FIELDS(CipherSettings, engine::NoBase, password, salt, vector)
};

struct Keys {
    std::array<unsigned char, 32> key{};
    std::array<unsigned char, 16> vector{};
    bool areThere = false;
};

Keys ReadKeys() {
    // Part of the key's derivation: with another number, texts hidden earlier can't be read.
    constexpr int ROUNDS = 1000;
    const auto settings = engine::Settings::Read<CipherSettings>("cipher");
    Keys keys;
    // The vector is used as it stands, without derivation. Its size must match exactly, since the
    // copy below fills a fixed array of 16 bytes.
    if (settings.password.empty() || settings.vector.size() != keys.vector.size()) {
        engine::LogError("The settings have no keys for the cipher");
        return keys;
    }
    const auto* salt = reinterpret_cast<const unsigned char*>(settings.salt.data());
    keys.areThere =
        PKCS5_PBKDF2_HMAC_SHA1(settings.password.data(), static_cast<int>(settings.password.size()), salt,
                               static_cast<int>(settings.salt.size()), ROUNDS,
                               static_cast<int>(keys.key.size()), keys.key.data()) == 1;
    std::ranges::copy(settings.vector, keys.vector.begin());
    return keys;
}

enum class Direction { Decipher = 0, Encipher = 1 };

std::optional<std::string> Run(Direction direction, const std::string& input) {
    // Read once, by whichever thread comes first while others wait. Missing keys are therefore
    // logged once, and later changes to the settings have no effect.
    static const Keys keys = ReadKeys();
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // Padding makes the result longer than the input: 16 bytes become 32, and 5 become 16.
    std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    const auto* in = reinterpret_cast<const unsigned char*>(input.data());
    auto* out = reinterpret_cast<unsigned char*>(output.data());
    int length = 0;
    int rest = 0;
    // The chain stops at the first step that fails. When deciphering, the last step also fails for
    // input that is empty or not made of whole 16-byte blocks.
    const bool isDone = keys.areThere &&
                        EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, keys.key.data(),
                                          keys.vector.data(), static_cast<int>(direction)) &&
                        EVP_CipherUpdate(context.get(), out, &length, in, static_cast<int>(input.size())) &&
                        EVP_CipherFinal_ex(context.get(), out + length, &rest);
    if (!isDone) {
        return std::nullopt;
    }
    output.resize(static_cast<size_t>(length + rest));
    return output;
}

std::string ToBase64(const std::string& bytes) {
    // Each 3 bytes begun take 4 letters: 16 bytes give 24 letters, plus 1 for the zero, which the
    // resize below cuts off.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with the zero that the library adds
    const int length =
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                        reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
    text.resize(static_cast<size_t>(length));
    return text;
}

// What is not Base64 gives nothing.
std::string FromBase64(const std::string& text) {
    std::string bytes(text.size(), '\0');
    const int length =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    const auto filling = std::ranges::count(text, '=');  // counted by the library as zeros
    // For 24 letters ending in "==" the library reports 18 bytes, of which 16 remain. Its error
    // value of -1 becomes 0, and Decrypt then returns nothing because Run refuses empty input.
    bytes.resize(static_cast<size_t>(std::max<std::ptrdiff_t>(0, length - filling)));
    return bytes;
}

}  // namespace

std::optional<std::string> Encrypt(const std::string& text) {
    const std::optional<std::string> hidden = Run(Direction::Encipher, text);
    return hidden ? std::optional(ToBase64(*hidden)) : std::nullopt;
}

std::optional<std::string> Decrypt(const std::string& hidden) {
    std::string base64 = hidden;
    std::ranges::replace(base64, ' ', '+');  // what a "+" becomes on its way through an address
    std::optional<std::string> text = Run(Direction::Decipher, FromBase64(base64));
    if (text) {
        // Cuts zeros off the end. If nothing else is there, npos + 1 wraps to 0 and the text
        // becomes empty.
        text->resize(text->find_last_not_of('\0') + 1);
    }
    return text;
}

}  // namespace Varnholt::Cipher
