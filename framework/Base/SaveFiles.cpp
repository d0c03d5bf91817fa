/*
 * Keeps one save text in up to three files, so that a write that breaks off leaves an older one to
 * read. Writes go through one serial queue: first the companion files that wait, then the text
 * into the temporary file, which is read back before it becomes the main file, and then the second
 * copy. Failures end in a flag that the caller polls, since the work runs long after Write has
 * returned. Reading tries the files in a fixed order and takes the first that parses.
 */
#include "framework/Base/SaveFiles.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <map>
#include <set>

#include "engine/content/Json.h"
#include "engine/files/DataFiles.h"
#include "engine/files/SerialQueue.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "engine/text/Letters.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/SaveText.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::SaveFiles {

namespace DataFiles = engine::DataFiles;

namespace {

constexpr std::array ALL = {MAIN, TEMPORARY, BACKUP};  // in the order in which they are read

std::atomic<int> reportsLeft = 0;
std::atomic<bool> hasWriteFailed = false;
engine::SerialQueue writes;

struct Companion {
    std::string content;
    FileWriter write;
};

// Only the work of that queue touches these, or who has waited for its end.
std::map<std::string, Companion> companions;  // still to be written
std::set<std::string> unfollowed;             // written, and no text has reached the disk since
std::string lastFailure;                      // told once, however often it is tried again

void WriteNow(const std::filesystem::path& folder, const std::string& text) {
    const std::filesystem::path main = folder / MAIN;
    const std::filesystem::path temporary = folder / TEMPORARY;
    DataFiles::Write(temporary, text);
    try {
        // A file that is gone gives no text, and value() then throws like a broken text does.
        // Either way the error goes on to the caller before the main file is touched.
        SaveText::Read(DataFiles::Read(temporary).value());
    } catch (const std::exception& error) {
        Report(fmt::format("SavedData::IsJsonFileValid: {}", error.what()));
        throw;
    }
    if (std::filesystem::exists(main)) {
        DataFiles::Replace(main, temporary, folder / BACKUP);
    } else {
        // Without a main file there is nothing to turn into a backup, so an existing backup stays
        // as it is.
        DataFiles::Write(main, text);
    }
}

// Gives what went wrong, or nothing.
std::string WriteCompanions() {
    std::string failure;
    // What was written leaves the map; what failed stays and is tried again before the next text.
    // One failure does not keep the others from their turn.
    std::erase_if(companions, [&](const auto& each) {
        const auto& [name, companion] = each;
        try {
            // The name is in the set from its last success until a text reaches the disk, so the
            // writer gets false when its previous file was written but the text after it failed.
            companion.write(companion.content, !unfollowed.contains(name));
            unfollowed.insert(name);
            return true;
        } catch (const std::exception& error) {
            failure = fmt::format("Error while writing data {}: {}", name, error.what());
            return false;
        }
    });
    return failure;
}

bool IsAnyThere(const std::filesystem::path& folder) {
    return std::ranges::any_of(ALL, [&](const char* name) {
        std::error_code isUnreadable;
        // The form with an error code gives false instead of throwing, so a file that cannot be
        // examined counts as absent.
        return std::filesystem::exists(folder / name, isUnreadable);
    });
}

}  // namespace

engine::OrderedMap<std::string, std::string> Read() {
    bool isMainBroken = false;
    for (const char* name : ALL) {
        const std::filesystem::path file = DataFiles::Folder() / name;
        const auto report = [&](const std::exception& error) {
            Report(fmt::format("SavedData::GetSavedData: Failed To read {} {}", name, error.what()));
        };
        try {
            if (const auto text = DataFiles::Read(file)) {
                auto pairs = SaveText::Read(*text);
                if (isMainBroken) {  // it would take the place of the backup in the next save
                    std::error_code isLocked;
                    std::filesystem::remove(DataFiles::Folder() / MAIN, isLocked);
                }
                return pairs;
            }
        } catch (const engine::JsonError& error) {
            // Only a main file that was read but does not parse counts as broken. One that could
            // not be read at all, perhaps just for now, is not removed.
            isMainBroken |= file.filename() == MAIN;
            report(error);
        } catch (const std::exception& error) {
            report(error);
        }
    }
    return {};
}

void Write(const std::filesystem::path& folder, std::string text, std::function<void()> writeSecondCopy) {
    const bool isProgress = folder == DataFiles::Folder();  // and no copy of it
    writes.Add([=, text = std::move(text), writeSecondCopy = std::move(writeSecondCopy)] {
        // Companions go with the progress only. An export into another folder neither writes them
        // nor clears their marks.
        std::string failure = isProgress ? WriteCompanions() : "";
        bool isWritten = true;
        try {
            WriteNow(folder, SaveText::FillUp(text));
        } catch (const std::exception& error) {
            isWritten = false;
            failure = error.what();
        }
        if (isWritten && isProgress) {
            unfollowed.clear();
        }
        // If a save fails while an old main file stands, the second copy is left out and stays at
        // the old moment too. If no file stands at all, the copy is the only record and is written
        // all the same.
        if (isWritten || !IsAnyThere(folder)) {
            engine::Guard(writeSecondCopy);
        }
        if (!failure.empty()) {
            // This is also set when just a companion failed and the text was written: another save
            // has to come to give the companion its next try.
            hasWriteFailed = true;
            if (failure != lastFailure) {
                VarnLogger::LogError("Progress could not be saved and will be tried again: " + failure);
            }
        }
        lastFailure = failure;
    });
}

void WriteBeforeNext(const std::string& name, std::string content, FileWriter write) {
    // Goes through the same queue as the texts, so a companion handed over before a Write is in
    // the map when that Write runs.
    writes.Add([name, companion = Companion{std::move(content), std::move(write)}] {
        companions[name] = companion;
    });
}

std::optional<std::string> FindWaiting(const std::string& name) {
    // The map belongs to the queue's work; only after this wait may the calling thread look into
    // it.
    WaitUntilWritten();
    const auto found = companions.find(name);
    return found == companions.end() ? std::nullopt : std::optional(found->second.content);
}

void WaitUntilWritten() {
    writes.WaitUntilEmpty();
}

bool HasWriteFailed() {
    // Asks and resets in one step, so a failure that the worker notes at the same time is not
    // lost.
    return hasWriteFailed.exchange(false);
}

bool IsMainThere() {
    std::error_code isUnreadable;
    return std::filesystem::exists(DataFiles::Folder() / MAIN, isUnreadable);
}

void Delete() {
    WaitUntilWritten();
    // Otherwise the next save would write companions from before the deletion.
    companions.clear();
    unfollowed.clear();
    for (const char* name : ALL) {
        if (std::filesystem::remove(DataFiles::Folder() / name)) {
            VarnLogger::Log(fmt::format("Data cleared from {}", name));
        }
    }
}

void Report(const std::string& message) {
    // Errors quote what was read, which may be the whole save, and name folders, which may be the player.
    constexpr size_t LONGEST_REPORT = 200;
    std::string text = message;
    const std::string home = DataFiles::Home().string();
    // An empty home would be found at place 0 again and again, and the loop would not end.
    for (size_t place; !home.empty() && (place = text.find(home)) != std::string::npos;) {
        text.erase(place, home.size());
    }
    // Cut only after the folders are out: a cut through the middle of one would leave a part that
    // the search no longer finds.
    text = engine::FirstLetters(text, LONGEST_REPORT);
    VarnLogger::Log(text);
    const std::string& api = GetBuildSettings().studioApi;
    // The count goes down before the other checks, so a message that cannot be sent uses up one of
    // the five too. After 5, the calls see 4 down to 0 and pass; the sixth sees -1.
    if (--reportsLeft < 0 || !engine::Http::IsPrivate(api) || !engine::Network::IsReachable()) {
        return;
    }
    engine::Http::Send(
        {.address =
             fmt::format("{}v3/insert/temp_event?title=test&bundle_id={}&param1=saved_data_error_v2"
                         "&param2=error_message&event_data={}",
                         api, engine::Http::Encode(SystemUtils::GetBundleID()), engine::Http::Encode(text))},
        {engine::FOREVER, [](const engine::Http::Response&) {}});  // goes on although nobody holds it
}

void AllowReports() {
    constexpr int ERROR_LIMIT = 5;
    reportsLeft = ERROR_LIMIT;
}

}  // namespace Varnholt::SaveFiles
