/*
 * Sets up a saved-data test with the content folder the program began with, and gathers the text
 * of the engine's log lines in one string. The types are registered in the constructor, before the
 * body of a derived test runs.
 */
#pragma once

#include "engine/draw/Drawing.h"
#include "engine/skeleton/Skeletons.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/Types.h"
#include "tests/game/SavedGame.h"

namespace tests {

// Read while statics are initialised, before a test sets another folder.
inline const std::string REAL_CONTENT = engine::ContentFiles::Folder();

/// A new player in Home, with the pets and clothes of the real game.
class Wardrobe : public SavedGame {
protected:
    Wardrobe() {
        engine::ContentFiles::SetFolder(REAL_CONTENT);
        engine::Drawing::Register();
        engine::Skeletons::Register();
        SkinManagement::RegisterTypes();
        engine::LogWritten().Subscribe(&listener,
                                       [this](const engine::LogLine& line) { log += line.text + "\n"; });
    }

    engine::Tracked listener;
    std::string log;
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
};

}  // namespace tests
