/*
 * Keeps all entries in memory and mirrors each change into the preferences at once, while the
 * files follow in whole saves. Init reads the files, reconciles them with the preferences, loads
 * the launch facts and saves the joined result. After that Set marks the store as modified, and
 * Update counts from the first unsaved change until it calls Save. Save builds the text on the
 * calling thread and hands it to SaveFiles, whose failures come back through a flag that Update
 * asks for.
 */
#include "framework/Base/SavedData.h"

#include <optional>

#include "engine/app/Application.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Time.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Preferences.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SaveFiles.h"
#include "framework/Base/SaveText.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::SavedData {

namespace Preferences = engine::Preferences;

namespace {

// These stand in the preferences only.
constexpr const char* DATA_FOLDER = "android_persistentDataPath";
constexpr const char* HAS_BACKUP = "PlayerPref_has_backup";

struct Entry {
    std::string value;
    std::string pair;  // as it stands in the save files, made when it is set: a save only has to copy
};

struct Store {
    engine::OrderedMap<std::string, Entry> entries;
    LaunchFacts launch;
    bool isInitialized = false;
    bool hasModifications = false;
    double timeSinceFirstModification = 0;
};

std::optional<Store> store;  // none before the first Init
bool isAutosaving = true;
double autosaveTimeout = 1;

void SetModified() {
    // Only the first change starts the clock. Later ones leave it running, so steady changes
    // cannot put the save off forever.
    if (!std::exchange(store->hasModifications, true)) {
        store->timeSinceFirstModification = 0;
    }
}

void Set(const std::string& key, const std::string& value, bool isJson = false) {
    if (!store) {
        // Before the first Init a change is dropped, not kept for later.
        return;
    }
    const std::string validKey = SaveText::MakeValid(key);
    const std::string validValue = SaveText::MakeValid(value);
    store->entries.Set(validKey, {validValue, SaveText::MakePair(validKey, validValue, isJson)});
    Preferences::Set(validKey, validValue);
    SetModified();
}

// Who reads before Init finds the copy in the preferences.
std::optional<std::string> Find(const std::string& key) {
    if (!store) {
        return Preferences::Has(key) ? std::optional(Preferences::Get(key)) : std::nullopt;
    }
    const Entry* entry = store->entries.Find(key);
    return entry ? std::optional(entry->value) : std::nullopt;
}

void ReadFiles() {
    for (const auto& [key, value] : SaveFiles::Read()) {
        // A value that was set as JSON comes back from the file without the backslashes before its
        // quotes; MakePair puts them in again.
        store->entries.Set(key, {value, SaveText::MakePair(key, value)});
    }
}

// Makes both copies one, and the files the first of them. Preferences of another moment would tell, together
// with the files, of what never was; those from before they were a copy hold what is nowhere else.
void JoinPreferences(bool areCopy) {
    // With a copy and files, the files win and the preferences are filled anew from them. With a
    // copy but no entries from files, the preferences are kept and restore the entries below.
    // Older preferences that are no copy are merged in, and the files win where both have a key.
    if (areCopy && !store->entries.IsEmpty()) {
        Preferences::DeleteAll();
    }
    for (const auto& [key, value] : Preferences::All()) {
        if (key != DATA_FOLDER && key != HAS_BACKUP && !store->entries.Contains(key)) {
            store->entries.Set(key, {value, SaveText::MakePair(key, value)});
        }
    }
    for (const auto& [key, entry] : store->entries) {
        Preferences::Set(key, entry.value);
    }
    Preferences::Set(DATA_FOLDER, engine::DataFiles::Folder());
    Preferences::Set(HAS_BACKUP, "1");
}

std::string FileText() {
    SaveText::Writer writer;
    if (store) {
        for (const auto& each : store->entries) {
            writer.Add(each.second.pair);
        }
    }
    return writer.Finish();
}

void WriteAll(std::string text) {
    // The save of the preferences is made here, not on the worker, so that it belongs to the same
    // moment as the text.
    SaveFiles::Write(engine::DataFiles::Folder(), std::move(text), Preferences::MakeSave());
    // The text is only on its way now. If its write fails, HasWriteFailed brings the mark back.
    store->hasModifications = false;
}

// Objects still write while they are destroyed, which is after the save at quit.
void SaveLastChanges() {
    // Waits first, so that a failure of a save still under way is known when the next line asks
    // for it.
    WaitUntilSaved();
    if (store->hasModifications || SaveFiles::HasWriteFailed()) {
        Save();
        WaitUntilSaved();
    }
}

}  // namespace

void Init(bool isForced) {
    if (IsInitialized() && !isForced) {
        return;
    }
    // The store is never taken away again once it exists, so a forced Init does not subscribe a
    // second time.
    if (!store) {
        engine::Application::Ended().Subscribe(engine::FOREVER, SaveLastChanges);
    }
    WaitUntilSaved();  // a late write would land on the files that are read here
    // From here on Set works, but IsInitialized is false until the end of Init. The autosave
    // settings lie outside the store and outlast a forced Init.
    store.emplace();
    SaveFiles::AllowReports();
    const std::string folder = engine::DataFiles::Folder();
    // A missing key gives the current folder, so a first start raises nothing.
    if (Preferences::Get(DATA_FOLDER, folder) != folder) {
        Recovered().Raise("data_path_changed");
    }
    ReadFiles();
    const bool hasFiles = !store->entries.IsEmpty();
    const bool hasCopy = Preferences::Get(HAS_BACKUP, "0") != "0";
    // The mark says that the preferences were once filled as a copy, so there must have been a
    // save. The cause tells a main file that is there but gave nothing from one that is gone.
    if (!hasFiles && hasCopy) {
        Recovered().Raise(SaveFiles::IsMainThere() ? "file_parse_failed" : "file_does_not_exist");
    }
    // Has to come after both questions above, since it fills the entries and sets the mark itself.
    JoinPreferences(hasCopy);
    if (hasFiles || hasCopy) {
        store->launch = LaunchFacts::FromStore();
    } else {
        VarnLogger::Log("SavedData doesn't exist, creating new.");
        store->launch = LaunchFacts::ForNewPlayer();
    }
    LaunchFacts::NoteVersion();
    Save();
    store->isInitialized = true;
    if (isForced) {
        Replaced().Raise();
    }
}

engine::Event<void()>& Replaced() {
    static engine::Event<void()> event;
    return event;
}

engine::Event<void(const std::string&)>& Recovered() {
    static engine::Event<void(const std::string&)> event;
    return event;
}

bool IsInitialized() {
    return store && store->isInitialized;
}

const LaunchFacts& Launch() {
    static const LaunchFacts NONE;
    return store ? store->launch : NONE;
}

bool HasKey(const std::string& key) {
    // Reads the files first if that has not happened yet. The getters don't; they look into the
    // preferences until then.
    Init();
    return Find(key).has_value();
}

void DeleteKey(const std::string& key) {
    if (store) {
        store->entries.Erase(key);
        Preferences::Delete(key);
        SetModified();
    }
}

int GetInt(const std::string& key, int otherwise) {
    return MathUtils::ParseInt(GetString(key)).value_or(otherwise);
}

double GetDouble(const std::string& key, double otherwise) {
    const auto text = Find(key);
    return text ? MathUtils::ParseDouble(*text, otherwise) : otherwise;
}

std::string GetString(const std::string& key, const std::string& otherwise) {
    return Find(key).value_or(otherwise);
}

std::string GetJSON(const std::string& key, const std::string& otherwise) {
    // In memory the value is {\"a\":1} until the files are read again, and {"a":1} afterwards.
    // Unmarking gives the same JSON for both.
    return SaveText::UnmarkQuotes(GetString(key, otherwise));
}

void SetInt(const std::string& key, int value) {
    Set(key, std::to_string(value));
}

void SetDouble(const std::string& key, double value) {
    // This gives the shortest text that reads back as the same number, such as 0.1, and does not
    // depend on the locale.
    Set(key, fmt::format("{}", value));
}

void SetString(const std::string& key, const std::string& value) {
    Set(key, value);
}

void SetJSON(const std::string& key, const std::string& json) {
    Set(key, SaveText::MarkQuotes(json), true);
}

void Update() {
    // Needs an Init before the first call, since the store is used without a check.
    const double seconds = engine::Time::CappedDelta();
    store->launch.totalPlayTime += seconds;
    if (SaveFiles::HasWriteFailed()) {
        // When nothing else is unsaved, this starts the clock anew, so a failing disk is tried
        // once per timeout and not in every frame.
        SetModified();
    }
    if (store->hasModifications) {
        store->timeSinceFirstModification += seconds;
        // The clock runs on while autosaving is off. With a timeout of 1 and a change 5 seconds
        // old, the first Update after switching it on saves.
        if (isAutosaving && store->timeSinceFirstModification >= autosaveTimeout) {
            Save();
        }
    }
}

void SetAutosaveTimeout(double seconds) {
    autosaveTimeout = seconds;
}
void SetAutosaveState(bool isEnabled) {
    isAutosaving = isEnabled;
}

void Save() {
    if (store) {
        store->launch.WriteToStore();
        WriteAll(FileText());
    }
}

bool Save(const engine::OrderedMap<std::string, std::string>& pairs) {
    // Read before anything is changed, so pairs without the facts leave the store and the files as
    // they were.
    const std::optional<LaunchFacts> launch = LaunchFacts::FromPairs(pairs);
    if (!store || !launch) {
        VarnLogger::LogError("Failed parsing save parameters");
        VarnLogger::LogError("Failed saving data.");
        return false;
    }
    store->launch = *launch;
    launch->WriteToStore();
    SaveText::Writer writer;
    for (const auto& [key, value] : pairs) {
        writer.Add(SaveText::MakePair(key, value));
    }
    // The pairs go into the files only, and the entries in memory stay the old ones. A forced Init
    // must follow before the next plain Save, which would write the old entries over them.
    WriteAll(writer.Finish());
    return true;
}

void Export(const std::string& folder) {
    // Goes without a second copy and leaves the modified mark alone, so an export does not stand
    // in for a save.
    SaveFiles::Write(engine::DataFiles::Folder() / folder, FileText());
}

void WaitUntilSaved() {
    SaveFiles::WaitUntilWritten();
}

void Clear() {
    // A save still in the queue would otherwise bring the files back after their deletion.
    WaitUntilSaved();
    SaveFiles::Delete();
    Preferences::DeleteAll();
    Preferences::MakeSave()();
    if (store) {
        // Without this the next save would write all the old entries again.
        store->entries.Clear();
    }
}

}  // namespace Varnholt::SavedData
