#include "game/Utils/SingletonManager.h"

namespace Utils {

void SingletonManager::OnCreated() {
    if (instance) {
        Owner().DestroyNow();
        return;
    }
    instance = this;
    Owner().KeepAcrossScenes();
}

}  // namespace Utils
