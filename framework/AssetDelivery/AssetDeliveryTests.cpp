/*
 * Holds two checks of the content under "bundles": one that the pack of each bundle found there
 * has come, the other that the listed files exist. Both succeed when the list is empty.
 */
#include "framework/AssetDelivery/AssetDeliveryTests.h"

#include <algorithm>
#include <set>

#include "engine/files/ContentFiles.h"
#include "framework/AssetDelivery/AssetPacks.h"

namespace Varnholt {

namespace {

constexpr std::string_view BUNDLES = "bundles";

}  // namespace

IntegrationTest::Result AssetDeliveryTest::CheckIfPackagesInitialised() {
    // A set, because a bundle with many files would otherwise be asked about once for each file.
    std::set<std::string> names;
    for (const std::string& path : engine::ContentFiles::List(BUNDLES)) {
        const size_t start = BUNDLES.size() + 1;
        // Cuts out the folder below "bundles": in "bundles/music/a.ogg" start is 8 and the next
        // slash is at 13, which leaves "music".
        names.insert(path.substr(start, path.find('/', start) - start));
    }
    const auto hasCome = [](const std::string& name) { return AssetPacks::Instance().IsDownloaded(name); };
    return std::ranges::all_of(names, hasCome) ? Result::Succeeded : Result::Failed;
}

IntegrationTest::Result AssetValidationTest::CheckIfPackagesInitialised() {
    // The build puts pictures together into larger ones.
    const auto isThere = [](const std::string& path) {
        // Pictures pass unchecked, as they need not exist as files of their own.
        return path.ends_with(".png") || engine::ContentFiles::Exists(path);
    };
    return std::ranges::all_of(engine::ContentFiles::List(BUNDLES), isThere) ? Result::Succeeded
                                                                             : Result::Failed;
}

}  // namespace Varnholt
