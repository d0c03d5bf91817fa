/*
 * Ties a loaded page loader to its skeleton data and registers it.
 */
#include "engine/skeleton/PageLoader.h"

#include "engine/skeleton/Skeletons.h"

namespace engine {

void PageLoader::OnLoaded() {
    if (skeleton) {
        skeleton->loader = this;
        Skeletons::Add(*this);
    }
}

}  // namespace engine
