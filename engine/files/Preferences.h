#pragma once

#include <string>

/// Small texts that the device keeps for the game, by name. They lie outside the data folder and outlive
/// whatever happens to it. Changes are in memory until they are saved. Main thread only.
namespace engine::Preferences {

bool Has(const std::string& name);
std::string Get(const std::string& name, const std::string& otherwise = "");
void Set(const std::string& name, const std::string& value);
void Delete(const std::string& name);
void DeleteAll();

/// Writes the texts as they are in this moment, on a worker. What could not be written is tried again next
/// time.
void Save();
void WaitUntilSaved();

}  // namespace engine::Preferences
