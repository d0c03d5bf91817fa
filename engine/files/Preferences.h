#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"

/// Small texts that the device keeps for the game, by name. They lie outside the data folder and outlive
/// whatever happens to it. Changes are in memory until they are saved. Main thread only.
namespace engine::Preferences {

bool Has(const std::string& name);
std::string Get(const std::string& name, const std::string& otherwise = "");
void Set(const std::string& name, const std::string& value);
void Delete(const std::string& name);
void DeleteAll();
const OrderedMap<std::string, std::string>& All();

/// Work that writes the texts as they are in this moment. Its caller decides on which thread it is done and
/// what comes before it; throws there when the texts could not be written.
std::function<void()> MakeSave();

}  // namespace engine::Preferences
