#include "game/SavedData/SavedDataManager.h"

namespace SavedData {

SavedDataManager& SavedDataManager::Instance() {
    static SavedDataManager instance;
    return instance;
}

}  // namespace SavedData
