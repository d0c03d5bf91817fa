#pragma once

#include <optional>
#include <string>

/// Hides texts from whoever sees them on the device, with keys from the settings. The same text always
/// becomes the same hidden one, so it can be looked up. From any thread, though better not from the main one.
namespace Varnholt::Cipher {

/// Nothing, with a line in the log, when the settings have no keys.
std::optional<std::string> Encrypt(const std::string& text);

/// Nothing when the text was not hidden with these keys.
std::optional<std::string> Decrypt(const std::string& hidden);

}  // namespace Varnholt::Cipher
