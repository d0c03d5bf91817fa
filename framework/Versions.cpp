/*
 * Hands over a fixed table of versions, one call for each package. The package comes first in its
 * call with its own date, and the libraries listed after it carry none. All values are written out
 * here and compared with nothing, so a package or library that is updated has to be changed by
 * hand in this table as well.
 */
#include "framework/Versions.h"

#include "framework/Base/Console/PackageVersion.h"

namespace Varnholt {

void RegisterVersions() {
    // Takes the year first, then the month, then the day. All three are plain integers, so the
    // compiler does not notice when two are swapped.
    const auto on = [](int year, int month, int day) {
        return engine::DateTime::FromParts(year, month, day);
    };
    constexpr std::nullopt_t UNDATED = std::nullopt;  // the partners' own

    // The outer braces make the list and the inner ones an entry, so a package without libraries
    // needs both pairs too.
    AddVersions({{"Varnholt Base", "2.1.92", on(2025, 10, 15)}});
    AddVersions({{"Varnholt AssetDelivery", "1.1.8", on(2025, 5, 26)}, {"Asset Delivery", "2.2.1", UNDATED}});
    AddVersions({{"Varnholt AssetValidation", "0.0.45", on(2025, 4, 23)}});
    AddVersions({{"Varnholt IronSourceMediation", "2.2.15", on(2025, 9, 23)},
                 {"IronSource SDK", "8.10.0", UNDATED},
                 {"AdMob SDK", "24.5.0", UNDATED},
                 {"IS AdMob Adapter", "4.3.53", UNDATED},
                 {"UnityAds SDK", "4.16.0", UNDATED},
                 {"IS UnityAds Adapter", "4.3.58", UNDATED},
                 {"Vungle SDK", "7.5.0", UNDATED},
                 {"IS Vungle Adapter", "4.3.30", UNDATED}});
    AddVersions({{"Varnholt Kidoz", "2.1.0", on(2025, 3, 5)},
                 {"Kidoz SDK", "9.1.2", UNDATED},
                 {"Green Robot Event Bus", "3.3.1", UNDATED}});
    AddVersions({{"Varnholt SuperAwesome", "2.1.1", on(2025, 5, 27)},
                 {"SuperAwesome Plugin", "9.4.0", UNDATED},
                 {"SuperAwesome (Android) SDK", "9.4.0", UNDATED}});
    AddVersions({{"Varnholt VarnAds", "2.1.19", on(2025, 8, 19)},
                 {"Google Exoplayer SDK", "2.12.1", UNDATED},
                 {"Android GIF Drawable", "1.2.24", UNDATED}});
    AddVersions({{"Varnholt VarnPulse", "2.1.19", on(2025, 10, 13)}});
    // Versions are text and not numbers, which leaves room for a suffix as in "5.4.1-KIDS".
    AddVersions({{"Varnholt DezovovoDiro", "2.2.1", on(2025, 7, 29)},
                 {"Singular Plugin", "5.4.1-KIDS", UNDATED},
                 {"Singular SDK", "12.9.1", UNDATED}});
    AddVersions(
        {{"Varnholt AppAnalytics", "2.2.0", on(2025, 3, 5)}, {"App Analytics SDK", "12.5.0", UNDATED}});
    // "App Analytics SDK" stands in this call and in the one before it, so a new version has to be
    // entered twice.
    AddVersions({{"Varnholt AppAnalyticsCore", "2.2.0", on(2025, 3, 5)},
                 {"App Analytics SDK", "12.5.0", UNDATED},
                 {"Analytics Library", "22.1.2", UNDATED},
                 {"Analytics Common Library", "21.0.0", UNDATED},
                 {"Base Services Library", "18.5.0", UNDATED}});
}

}  // namespace Varnholt
