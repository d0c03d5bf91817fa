#include "game/Utils/TempDataManager.h"

namespace Utils {

TempDataManager& TempDataManager::Instance() {
    static TempDataManager instance;
    return instance;
}

}  // namespace Utils
