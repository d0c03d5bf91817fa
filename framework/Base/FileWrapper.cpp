/*
 * Runs file work in one serial queue for each path and reports the outcome as a FileTaskCode.
 * Reading, writing and appending only build a piece of work and pass it to WorkOnFile, which picks
 * the queue, catches exceptions and calls back.
 */
#include "framework/Base/FileWrapper.h"

#include <fstream>
#include <unordered_map>

#include "engine/files/SerialQueue.h"

namespace Varnholt::FileWrapper {

namespace {

// One for each file that something is being done with.
engine::SerialQueue& QueueOf(const std::string& path) {
    // The path's text is the key, so two spellings of one file get separate queues and no common
    // order. Nothing locks the map; calls must not overlap.
    static std::unordered_map<std::string, engine::SerialQueue> queues;
    // Drops idle queues, so that the map does not grow with every path ever used.
    std::erase_if(queues, [](const auto& each) { return each.second.IsEmpty(); });
    return queues[path];
}

}  // namespace

void WorkOnFile(const std::string& path, std::function<FileTaskCode()> work, OnFileSavedCallback whenDone) {
    if (path.empty()) {
        whenDone(FileTaskCode::FileNotFound);
        return;
    }
    // Shared, because the work sets the code after this function has returned and the callback
    // reads it later.
    const auto code = std::make_shared<FileTaskCode>(FileTaskCode::NotCompleted);
    const auto workAndTell = [code, work = std::move(work)] {
        try {
            *code = work();
        } catch (...) {
            *code = FileTaskCode::Error;
        }
    };
    QueueOf(path).Add(workAndTell, {engine::FOREVER, [code, whenDone] { whenDone(*code); }});
}

void ReadFileAsync(const std::string& path, OnFileReadCallback whenDone) {
    const auto text = std::make_shared<std::string>();
    const auto read = [path, text] {
        const std::optional<std::string> found = engine::DataFiles::Read(path);
        *text = found.value_or("");
        return found ? FileTaskCode::Success : FileTaskCode::FileNotFound;
    };
    WorkOnFile(path, read, {engine::FOREVER, [text, whenDone](FileTaskCode code) { whenDone(code, *text); }});
}

void WriteFileAsync(const std::string& path, const std::string& contents, OnFileSavedCallback whenDone) {
    const auto write = [path, contents] {
        engine::DataFiles::Write(path, contents);
        return FileTaskCode::Success;
    };
    WorkOnFile(path, write, std::move(whenDone));
}

void AppendFileAsync(const std::string& path, const std::string& contents, OnFileSavedCallback whenDone) {
    const auto append = [path, contents] {
        std::ofstream file(path, std::ios::binary | std::ios::app);
        file << contents;
        // Flushed before the result is chosen, so that a failed write shows up as an Error.
        return file.flush() ? FileTaskCode::Success : FileTaskCode::Error;
    };
    WorkOnFile(path, append, std::move(whenDone));
}

}  // namespace Varnholt::FileWrapper
