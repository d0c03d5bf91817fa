#pragma once

#include <string>

#include "engine/base/Fields.h"

namespace Varnholt {

/// What the studio's build pipeline writes into the settings of a build.
struct BuildSettings {
    std::string generatorName;
    std::string branchName;
    std::string commitId;  // the source revision, 40 hexadecimal digits
    std::string bundleId;  // the identifier of the application that the build is made for
    std::string androidSdkVersion;
    std::string appId = "0";            // in the studio's catalogue of applications
    std::string productionAppId = "0";  // the same for the application in the store
    std::string studioApi;              // where faults of the saved data are reported

    FIELDS(BuildSettings, engine::NoBase, generatorName, branchName, commitId, bundleId, androidSdkVersion,
           appId, productionAppId, studioApi)
};

const BuildSettings& GetBuildSettings();

}  // namespace Varnholt
