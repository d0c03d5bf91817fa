/*
 * Turns the player's age and consent into one consent flag and a set of key and value pairs for
 * the ironSource library. Each row of the table holds a text for a child, for an older player
 * without consent and for one with it, and a call uses a single column throughout.
 * IronSourceWrapper::Init calls it before it starts the library.
 */
#include "framework/Ironsource/IronSourcePrivacy.h"

#include "framework/Base/PrivacySettings.h"

namespace Varnholt {

namespace {

// A null text means that the key is not sent for such a player.
struct MetaData {
    const char* key;
    const char* forChild;
    const char* withoutConsent;  // for players above the age of children's protection
    const char* withConsent;
};

// In the order in which the library wants them.
constexpr MetaData META_DATA[] = {
    {"do_not_sell", "true", "true", "true"},
    {"is_child_directed", "true", "false", "false"},
    {"is_deviceid_optout", "true", "true", "false"},
    {"Google_Family_Self_Certified_SDKS", "true", "false", "false"},
    {"AdMob_TFCD", "true", "false", "false"},
    {"AdMob_TFUA", "true", "false", "false"},
    {"Chartboost_Coppa", "true", "false", "false"},
    {"AppLovin_AgeRestrictedUser", "true", "false", "false"},
    {"AdMob_MaxContentRating", "MAX_AD_CONTENT_RATING_G", nullptr, nullptr},
    {"UnityAds_coppa", "true", "false", "false"},
    {"Vungle_coppa", "true", "false", "false"},
    {"Pangle_COPPA", "1", "0", "0"},
    {"InMobi_AgeRestricted", "true", "false", "false"},
    {"META_Mixed_Audience", "false", "true", "true"},
};

}  // namespace

void SetPrivacyMetaData(IronSourceSdk& sdk) {
    const PrivacySettings::Facts& player = PrivacySettings::Current();
    const bool isChild = !player.isAgeOverKidsProtectionLimit;
    // A child counts as not consenting, whatever consent is stored.
    const bool hasConsent = !isChild && player.hasConsentToCollectData;
    sdk.SetConsent(hasConsent);
    for (const MetaData& each : META_DATA) {
        const char* older = hasConsent ? each.withConsent : each.withoutConsent;
        // For an older player without consent, "is_deviceid_optout" goes out as "true" and
        // "AdMob_MaxContentRating" is skipped.
        if (const char* value = isChild ? each.forChild : older) {
            sdk.SetMetaData(each.key, value);
        }
    }
}

}  // namespace Varnholt
