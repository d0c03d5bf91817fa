/*
 * Passes ad impressions on to the app analytics once RegisterAppAnalytics has added the tracker to
 * AnalyticsHelper. An impression is told through AnalyticsSdkWrapper, and one that comes with
 * revenue data also makes an "ad_impression" event with its value and currency. The daily figures
 * go through the wrapper alone.
 */
#include "framework/AppAnalytics/AppAnalyticsAdTracker.h"

#include <string_view>

#include "engine/base/Strings.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"

namespace Varnholt {

// The keyword is not passed on, hence the parameter without a name.
void AppAnalyticsAdTracker::TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                                   const std::string& count, const std::string&,
                                                   const ImpressionData* impression) {
    AnalyticsSdkWrapper::TrackAdImpressionEvent(network, adType, count, impression);
    if (impression) {
        AnalyticsSdk::Instance().LogEvent("ad_impression",
                                          {{"ad_platform", impression->adPlatform},
                                           {"ad_source", impression->adSource},
                                           {"ad_unit_name", impression->adUnitName},
                                           {"ad_format", impression->adFormat},
                                           {"currency", GetAnalyticsCurrency(impression->currency)},
                                           {"value", impression->value}});
    }
}

// Network and ad type play no part here; the day goes out as text, so the day of installation is
// "0" if it is counted from zero.
void AppAnalyticsAdTracker::TrackAdDayImpressionEvents(int daysSinceInstall, const std::string&,
                                                       const std::string&, const std::string& count) {
    AnalyticsSdkWrapper::TrackAdImpressionDay(std::to_string(daysSinceInstall));
    AnalyticsSdkWrapper::TrackAdFirst24hImpressions(daysSinceInstall, count);
}

// Compares without regard to case and returns the spelling of the list: "eur" gives "EUR", while
// an empty code matches nothing and gives "USD".
std::string AppAnalyticsAdTracker::GetAnalyticsCurrency(const std::string& code) {
    // Each code takes three letters and one space, also across the line ends, and the search below
    // counts on that. A new code needs its space too, except at the very end.
    static constexpr std::string_view KNOWN =
        "AED ANG ARS AUD AZN BAM BBD BDT BGN BHD BND BOB BRL BWP CAD CHF CLP CNY COP CZK DKK DOP DZD EGP EUR "
        "FJD GBP GHS GTQ HKD HNL HRK HUF IDR ILS INR ISK JMD JOD JPY KES KRW KWD KYD KZT LBP LKR LTL MAD MDL "
        "MKD MMK MRO MUR MVR MXN MYR NAD NGN NIO NOK NPR NZD OMR PEN PGK PHP PKR PLN PYG QAR RON RSD RUB SAR "
        "SCR SEK SGD SLL SRD THB TND TRY TTD TWD TZS UAH UGX USD UYU UZS VEF VND XAF XOF YER ZAR ZMW";
    const std::string lower = engine::ToLower(code);
    // Steps from code to code: i = 0 reads "AED", i = 4 reads "ANG". Whole codes are compared, so
    // a match can't straddle two of them.
    for (size_t i = 0; i < KNOWN.size(); i += 4) {
        const std::string_view known = KNOWN.substr(i, 3);
        if (engine::ToLower(known) == lower) {
            return std::string(known);
        }
    }
    return "USD";
}

void RegisterAppAnalytics() {
    // Static, so that the tracker is still there after this function has returned.
    static AppAnalyticsAdTracker ads;
    AnalyticsHelper::AddTracker(ads);
}

}  // namespace Varnholt
