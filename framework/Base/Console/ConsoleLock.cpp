#include "framework/Base/Console/ConsoleLock.h"

#include "engine/files/Settings.h"
#include "framework/Native/Secure.h"

namespace Varnholt::ConsoleLock {

namespace {

struct ConsoleSettings {
    std::string unlockDigest;

    FIELDS(ConsoleSettings, engine::NoBase, unlockDigest)
};

const std::string& Digest() {
    static const std::string digest = engine::Settings::Read<ConsoleSettings>("console").unlockDigest;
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
