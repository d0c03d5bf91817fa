#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/Base/LaunchFacts.h"

/// The store of all that must outlive the process: texts by their keys. The game's SavedData stands on it and
/// calls it Store. A change is in memory and in the device's preferences at once, and a second later in the
/// save files; if these are lost, the preferences stand in. The framework's root drives it; main thread only.
namespace Varnholt::SavedData {

/// Reads what was saved, or begins anew for a new player. Forced, it reads again what others have put into
/// the files.
void Init(bool isForced = false);
bool IsInitialized();
const LaunchFacts& Launch();
/// Raised at the end of a forced Init: whoever keeps values of his own reads them anew. Listeners are told in
/// the order in which they subscribed, so who reads another one's values subscribes after him.
engine::Event<void()>& Replaced();
/// Raised within Init when the data had to be found again.
engine::Event<void(const std::string& cause)>& Recovered();

bool HasKey(const std::string& key);
void DeleteKey(const std::string& key);

/// A key that is missing, or holds something else than a number, gives the default.
int GetInt(const std::string& key, int otherwise = 0);
double GetDouble(const std::string& key, double otherwise = 0);
std::string GetString(const std::string& key, const std::string& otherwise = "");
/// For what SetJSON has stored.
std::string GetJSON(const std::string& key, const std::string& otherwise = "");

void SetInt(const std::string& key, int value);
void SetDouble(const std::string& key, double value);
void SetString(const std::string& key, const std::string& value);
void SetJSON(const std::string& key, const std::string& json);

/// Counts the play time and saves a second after the first unsaved change. Once a frame.
void Update();
void SetAutosaveTimeout(double seconds);
void SetAutosaveState(bool isEnabled);

/// Hands everything to the workers as it is in this moment.
void Save();
/// Writes other pairs into the files. They must hold the launch facts, which the store takes over; false when
/// they don't.
bool Save(const engine::OrderedMap<std::string, std::string>& pairs);
/// Writes a copy of the save files into a folder below the data folder.
void Export(const std::string& folder);
/// Waits for all saves that are under way.
void WaitUntilSaved();

/// Forgets everything, on the disk too.
void Clear();

}  // namespace Varnholt::SavedData
