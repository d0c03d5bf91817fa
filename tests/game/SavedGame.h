#pragma once

#include "framework/Base/SavedData.h"
#include "tests/framework/Device.h"

namespace tests {

/// A new player's game: the store is open and empty.
class SavedGame : public Device {
protected:
    SavedGame() { Varnholt::SavedData::Init(); }
    ~SavedGame() override { Varnholt::SavedData::WaitUntilSaved(); }  // the folder goes next
};

}  // namespace tests
