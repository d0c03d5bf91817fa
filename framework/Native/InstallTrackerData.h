#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Fields.h"

namespace Varnholt {

/// A note that one of the studio's applications leaves on the device when it sends the player to the store
/// for another one. That one finds it in its first run.
struct InstallTrackerData {
    /// Who wrote it: application, version code, A/B test and variant, with ";" between them.
    std::string source;
    std::string referrer;
    std::string keyword;
    std::string target;     // the application that is to be installed
    int64_t timestamp = 0;  // in Unix seconds

    /// A note that this application leaves now.
    static InstallTrackerData Make(const std::string& keyword, const std::string& target,
                                   const std::string& referrer);

    /// The parts of the source; empty and 0 for those that it lacks.
    std::string SourceBundleId() const { return SourcePart(0); }
    int SourceVersion() const { return SourceNumber(1); }
    int SourceABTestId() const { return SourceNumber(2); }
    int SourceABTestVariantId() const { return SourceNumber(3); }

    FIELDS(InstallTrackerData, engine::NoBase, source, referrer, keyword, target, timestamp)

private:
    std::string SourcePart(int index) const;
    int SourceNumber(int index) const;
};

}  // namespace Varnholt
