#include "game/Utils/TempDataManager.h"

#include "framework/Base/SavedData.h"

namespace Utils {

namespace {

/// Another player's game knows nothing of what this one's scenes had to tell.
struct Messages : TempDataManager {
    Messages() {
        Varnholt::SavedData::Replaced().Subscribe(engine::FOREVER, [this] {
            const Scene scene = currentScene;
            static_cast<TempDataManager&>(*this) = {};
            currentScene = scene;
        });
    }
};

}  // namespace

TempDataManager& TempDataManager::Instance() {
    static Messages instance;
    return instance;
}

}  // namespace Utils
