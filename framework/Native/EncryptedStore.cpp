/*
 * Keeps texts on the native side under enciphered keys. The synchronous calls go straight through
 * Cipher to NativeTools; the asynchronous ones become routines that queue up under their plain key
 * and are run by RunAll, one at a time. Get and Set encipher on a worker, open an entry in
 * answers, send the request and look each frame whether TakeAnswer has filled that entry.
 * Different keys do not wait for each other.
 */
#include "framework/Native/EncryptedStore.h"

#include "engine/files/Workers.h"
#include "framework/Native/Cipher.h"
#include "framework/Native/LocalTools.h"
#include "framework/Native/VarnTools.h"

namespace Varnholt {

namespace {

/// A text that a worker enciphers or deciphers.
class CipherTask {
public:
    using Result = std::optional<std::string>;

    CipherTask(Result (*work)(const std::string&), const std::string& text)
        : task(engine::Workers::Start([result = result, work, text] { *result = work(text); })) {}

    bool IsRunning() const { return !task->IsDone(); }
    const Result& GetResult() const { return *result; }

private:
    // Shared with the worker, so the place it writes to stays even if this object goes first. Must
    // be declared before task, whose initializer copies it.
    std::shared_ptr<Result> result = std::make_shared<Result>();
    engine::Workers::TaskHandle task;
};

// Builds the name under which a request and its answer meet. The key in it is the enciphered one,
// as that is what the native side is given.
std::string RequestName(const std::string& operation, const std::string& hiddenKey) {
    return operation + " " + hiddenKey;
}

}  // namespace

void EncryptedStore::GetValueAsync(const std::string& key,
                                   engine::Callback<void(const std::string&)> whenDone,
                                   const std::string& otherwise) {
    Add(key, Get(key, std::move(whenDone), otherwise));
}

void EncryptedStore::SetValueAsync(const std::string& key, const std::string& value,
                                   engine::Callback<void(bool)> whenDone) {
    Add(key, Set(key, value, std::move(whenDone)));
}

void EncryptedStore::SetValue(const std::string& key, const std::string& value) {
    NativeTools::Instance().SetValue(Cipher::Encrypt(key).value(), Cipher::Encrypt(value).value());
}

std::string EncryptedStore::GetValue(const std::string& key, const std::string& otherwise) const {
    const auto hiddenKey = Cipher::Encrypt(key);
    if (!hiddenKey) {
        return otherwise;
    }
    std::string hiddenValue;
    engine::Guard([&] { hiddenValue = NativeTools::Instance().GetValue(*hiddenKey, otherwise); });
    return Cipher::Decrypt(hiddenValue).value_or(otherwise);
}

void EncryptedStore::RemoveValue(const std::string& key) {
    NativeTools::Instance().RemoveValue(Cipher::Encrypt(key).value());
}

void EncryptedStore::TakeAnswer(const NativeAnswer& answer) {
    // Unlike [], find makes no entry, so an answer that nobody waits for is dropped.
    const auto request = answers.find(RequestName(answer.operation, answer.key));
    if (request != answers.end()) {
        request->second = answer.value;
    }
}

engine::Routine EncryptedStore::Get(std::string key, engine::Callback<void(const std::string&)> whenDone,
                                    std::string otherwise) {
    std::string value = otherwise;
    const CipherTask hiddenKey(Cipher::Encrypt, key);
    while (hiddenKey.IsRunning()) {
        co_yield engine::NextFrame;
    }
    if (const auto& hidden = hiddenKey.GetResult()) {
        const std::string request = RequestName(NativeAnswer::GET, *hidden);
        // Must come before the call, as LocalTools may answer within it; emptying the entry
        // afterwards would lose that answer, and the loop below would wait on.
        answers[request].reset();
        NativeTools::Instance().GetValueAsync(*hidden, otherwise);
        while (!answers[request]) {
            co_yield engine::NextFrame;
        }
        const std::string hiddenValue = *answers.extract(request).mapped();
        co_yield engine::NextFrame;
        const CipherTask plainValue(Cipher::Decrypt, hiddenValue);
        while (plainValue.IsRunning()) {
            co_yield engine::NextFrame;
        }
        value = plainValue.GetResult().value_or(otherwise);
    }
    // A key that could not be enciphered leads here too, with the default still in value, so
    // whenDone is called in that case as well.
    co_yield engine::NextFrame;
    whenDone(value);
}

engine::Routine EncryptedStore::Set(std::string key, std::string value,
                                    engine::Callback<void(bool)> whenDone) {
    const CipherTask hiddenKey(Cipher::Encrypt, key);
    const CipherTask hiddenValue(Cipher::Encrypt, value);
    while (hiddenKey.IsRunning() || hiddenValue.IsRunning()) {
        co_yield engine::NextFrame;
    }
    const bool isHidden = hiddenKey.GetResult() && hiddenValue.GetResult();
    if (isHidden) {
        const std::string request = RequestName(NativeAnswer::SET, *hiddenKey.GetResult());
        answers[request].reset();
        NativeTools::Instance().SetValueAsync(*hiddenKey.GetResult(), *hiddenValue.GetResult());
        while (!answers[request]) {
            co_yield engine::NextFrame;
        }
        answers.erase(request);
    }
    co_yield engine::Frames(2);
    whenDone(isHidden);
}

void EncryptedStore::Add(const std::string& key, engine::Routine operation) {
    std::deque<engine::Routine>& operations = pendingOperations[key];
    operations.push_back(std::move(operation));
    // The running operation stays in the queue until it ends. A size of 1 therefore means that no
    // RunAll is at work on this key, and a second one is not started beside it.
    if (operations.size() == 1) {
        host.StartRoutine(RunAll(key));
    }
}

engine::Routine EncryptedStore::RunAll(std::string key) {
    // The reference stays good across the yields, because an unordered_map does not move its
    // elements when others are added.
    std::deque<engine::Routine>& operations = pendingOperations[key];
    while (!operations.empty()) {
        bool isRunning = true;
        // An operation that fails must not hold up those behind it.
        while (engine::Guard([&] { isRunning = operations.front().Next(); }) && isRunning) {
            co_yield operations.front().CurrentWait();
        }
        operations.pop_front();
    }
    // No yield lies between finding the queue empty and this line, so no operation can slip in and
    // be erased with it.
    pendingOperations.erase(key);
}

}  // namespace Varnholt
