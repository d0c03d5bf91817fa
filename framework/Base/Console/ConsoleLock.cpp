#include "framework/Base/Console/ConsoleLock.h"

#include "engine/base/Strings.h"
#include "engine/files/Settings.h"
#include "framework/Native/Secure.h"

namespace Varnholt::ConsoleLock {

namespace {

struct ConsoleSettings {
    std::string unlockDigest;

    FIELDS(ConsoleSettings, engine::NoBase, unlockDigest)
};

const std::string& Digest() {
    // As it was pasted: some programs write it in capitals, and sha512sum puts a file's name behind it.
    static const std::string digest = [] {
        const std::string text =
            engine::Trim(engine::Settings::Read<ConsoleSettings>("console").unlockDigest);
        return engine::ToLower(text.substr(0, text.find(' ')));
    }();
    return digest;
}

}  // namespace

bool CanBeOpened() {
    return !Digest().empty();
}

bool IsOpenedBy(const std::string& code) {
    return CanBeOpened() && Secure::Sha512(code) == Digest();
}

}  // namespace Varnholt::ConsoleLock
