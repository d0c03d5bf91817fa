/*
 * Reads the "build" settings on the first call and hands out the same object from then on.
 */
#include "framework/Base/BuildSettings.h"

#include "engine/files/Settings.h"

namespace Varnholt {

const BuildSettings& GetBuildSettings() {
    static const BuildSettings settings = engine::Settings::Read<BuildSettings>("build");
    return settings;
}

}  // namespace Varnholt
