/*
 * Writes the note for another application and takes the source text of such a note apart again.
 * Make joins four values with ";", and the accessors fetch them by position, so the order in the
 * format must match their indexes.
 */
#include "framework/Native/InstallTrackerData.h"

#include <ranges>

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SystemUtils.h"

namespace Varnholt {

InstallTrackerData InstallTrackerData::Make(const std::string& keyword, const std::string& target,
                                            const std::string& referrer) {
    const ABTesting::Assignment& test = ABTesting::Current();
    const int version = SystemUtils::ConvertVersionStringToCode(engine::Settings::App().version);
    InstallTrackerData data;
    data.source =
        fmt::format("{};{};{};{}", SystemUtils::GetBundleID(), version, test.testId, test.variantId);
    data.referrer = referrer;
    data.keyword = keyword;
    data.target = target;
    data.timestamp = static_cast<int64_t>(engine::Time::UtcNow().ToUnixSeconds());
    return data;
}

// Counts index down while walking the parts. For "app;120;7;2" and index 1, "app" lowers it to 0
// and "120" is returned; index 4 runs past the end.
std::string InstallTrackerData::SourcePart(int index) const {
    for (const auto part : std::views::split(source, ';')) {
        if (index-- == 0) {
            return {part.begin(), part.end()};
        }
    }
    return "";
}

int InstallTrackerData::SourceNumber(int index) const {
    return MathUtils::ParseInt(SourcePart(index)).value_or(0);
}

}  // namespace Varnholt
