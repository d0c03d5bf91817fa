#include "game/SavedData/SavedDataManager.h"

#include <new>

#include "framework/Base/SavedData.h"

namespace SavedData {

SavedDataManager& SavedDataManager::Instance() {
    /// Begins anew in its place when the store holds another game: others keep references into it.
    struct Lasting {
        SavedDataManager manager;

        Lasting() {
            Varnholt::SavedData::Replaced().Subscribe(engine::FOREVER, [this] {
                manager.~SavedDataManager();
                new (&manager) SavedDataManager;
            });
        }
    };
    static Lasting instance;
    return instance.manager;
}

}  // namespace SavedData
