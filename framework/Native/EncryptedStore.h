#pragma once

#include <deque>
#include <optional>
#include <string>
#include <unordered_map>

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "framework/Native/NativeTools.h"

namespace Varnholt {

/// Texts that the native side keeps for the game outside of its saved data, and sees only enciphered. What
/// concerns one key is done in the order in which it was asked for. Belongs to VarnTools.
class EncryptedStore : public engine::Tracked {
public:
    explicit EncryptedStore(engine::Component& host) : host(host) {}

    /// A key that is missing, or holds something else, gives the default.
    void GetValueAsync(const std::string& key, engine::Callback<void(const std::string& value)> whenDone,
                       const std::string& otherwise = "");
    /// Tells whether the native side has taken the value.
    void SetValueAsync(const std::string& key, const std::string& value,
                       engine::Callback<void(bool isStored)> whenDone = {});

    /// The same within the call, which then waits for the cipher. Throws when the text cannot be enciphered.
    void SetValue(const std::string& key, const std::string& value);
    std::string GetValue(const std::string& key, const std::string& otherwise = "") const;
    void RemoveValue(const std::string& key);

    /// Takes what the native side answers. VarnTools passes it on.
    void TakeAnswer(const NativeAnswer& answer);

private:
    engine::Routine Get(std::string key, engine::Callback<void(const std::string&)> whenDone,
                        std::string otherwise);
    engine::Routine Set(std::string key, std::string value, engine::Callback<void(bool)> whenDone);
    void Add(const std::string& key, engine::Routine operation);
    engine::Routine RunAll(std::string key);

    engine::Component& host;  // runs the routines
    /// By key; the first one of each is being done.
    std::unordered_map<std::string, std::deque<engine::Routine>> pendingOperations;
    /// To the requests that are under way.
    std::unordered_map<std::string, std::optional<std::string>> answers;
};

}  // namespace Varnholt
