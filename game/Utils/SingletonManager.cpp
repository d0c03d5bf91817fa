/*
 * Hands each instance to KeepFirst as it is created; it has no other work.
 */
#include "game/Utils/SingletonManager.h"

#include "engine/objects/KeepFirst.h"

namespace Utils {

void SingletonManager::OnCreated() {
    engine::KeepFirst(*this);
}

}  // namespace Utils
