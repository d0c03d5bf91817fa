/*
 * Holds the player's age and consent in one shared set of facts and keeps the answers in
 * SavedData. A consent screen must call WaitForPrivacySettings before Init has run, for this
 * unlocks the setters; until then they return without doing anything. A replaced store leads to a
 * fresh set of facts, read from the new data.
 */
#include "framework/Base/PrivacySettings.h"

#include <utility>

#include "framework/Base/AdServices.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::PrivacySettings {

namespace {

constexpr const char* AGE_OVER_KIDS_PROTECTION_LIMIT_KEY = "age_over_kids_protection_limit";
constexpr const char* GAVE_CONSENT_TO_COLLECT_DATA_KEY = "gave_consent_to_collect_data";
constexpr const char* AGE_PRIVACY_KEY = "age_privacy";
constexpr const char* PRIVACY_SETTINGS_COLLECTED_KEY = "privacy_settings_collected";

Facts facts;
bool isInitialized = false;
bool isListening = false;
bool isChangeAllowed = false;

bool IsAgeForced() {
    return AppConfig::Settings().overridePrivacyComp && AppConfig::Settings().overrideAgeSettings;
}

bool IsConsentForced() {
    return AppConfig::Settings().overridePrivacyComp && AppConfig::Settings().overrideDataSettings;
}

// A missing key leaves the flag as it was, so the caller's default or forced value stands.
void ReadFlag(const char* key, bool& flag) {
    if (SavedData::HasKey(key)) {
        flag = SavedData::GetInt(key) > 0;
    }
}

// Another player's game stands in the store: what this one has said is forgotten.
void BeginAnew() {
    // Both kept fields come from the consent screen's call in this run and are not in the store;
    // the rest returns to its defaults before reading.
    facts = {.isInitLocked = facts.isInitLocked, .isNativePopupWanted = facts.isNativePopupWanted};
    ReadPrivacySettings();
    Changed().Raise();
}

}  // namespace

const Facts& Current() {
    return facts;
}

engine::Event<void()>& Changed() {
    static engine::Event<void()> event;
    return event;
}

void Init() {
    if (IsAgeForced()) {
        facts.isAgeOverKidsProtectionLimit = false;
        facts.userAge = 1;
    }
    if (IsConsentForced()) {
        facts.hasConsentToCollectData = false;
    }
    if (!facts.isAgeOverKidsProtectionLimit && facts.hasConsentToCollectData) {
        // Cleared directly as well, because the setter returns early while changes are locked and
        // leaves the fact alone while consent is forced.
        facts.hasConsentToCollectData = false;
        SetDataCollectionConsent(false);
    }
    ReadPrivacySettings();
    isInitialized = true;
}

void ReadPrivacySettings() {
    // Reading happens again for every configuration, but the subscription is made once; otherwise
    // one replacement would run BeginAnew several times.
    if (!std::exchange(isListening, true)) {
        SavedData::Replaced().Subscribe(engine::FOREVER, BeginAnew);
    }
    ReadFlag(AGE_OVER_KIDS_PROTECTION_LIMIT_KEY, facts.isAgeOverKidsProtectionLimit);
    ReadFlag(GAVE_CONSENT_TO_COLLECT_DATA_KEY, facts.hasConsentToCollectData);
    ReadFlag(PRIVACY_SETTINGS_COLLECTED_KEY, facts.isCollected);
    facts.userAge = SavedData::GetInt(AGE_PRIVACY_KEY, facts.userAge);
}

void WaitForPrivacySettings(bool isInitLocked, bool isPopupWanted) {
    // Once Init has run it is too late: the setters are not unlocked by this call and the ad state
    // stays as it is.
    if (isInitialized) {
        VarnLogger::Log("PrivacySettings.WaitForPrivacySettings: Failed to initialize.");
        return;
    }
    facts.isInitLocked = isInitLocked;
    facts.isNativePopupWanted = isPopupWanted;
    isChangeAllowed = true;
    AdServices::SetState(AdServices::State::WaitingForPrivacySettings);
    VarnLogger::Log("PrivacySettings.WaitForPrivacySettings: Initialized successfully!");
}

void UnlockPrivacyInit() {
    facts.isInitLocked = false;
}

void SetAgeOverKidsProtectionLimit(bool isOver) {
    if (!isChangeAllowed) {
        return;
    }
    if (!IsAgeForced()) {
        facts.isAgeOverKidsProtectionLimit = isOver;
    }
    if (!AppConfig::HasSettings() && !isOver) {  // there is nothing more to ask a child
        facts.isNativePopupWanted = false;
        // Set in memory only; PrivacySettingsCollected is what saves this flag.
        facts.isCollected = true;
    }
    SavedData::SetInt(AGE_OVER_KIDS_PROTECTION_LIMIT_KEY, isOver);
}

void SetDataCollectionConsent(bool hasConsent) {
    if (!isChangeAllowed) {
        return;
    }
    // A forced consent keeps its value for this run, yet the player's answer is still saved below.
    if (!IsConsentForced()) {
        facts.hasConsentToCollectData = hasConsent;
    }
    SavedData::SetInt(GAVE_CONSENT_TO_COLLECT_DATA_KEY, hasConsent);
    Changed().Raise();
}

void SetUserAge(int group) {
    if (!isChangeAllowed) {
        return;
    }
    if (!IsAgeForced()) {
        facts.userAge = group;
    }
    SavedData::SetInt(AGE_PRIVACY_KEY, group);
    Changed().Raise();
}

void PrivacySettingsCollected() {
    if (isChangeAllowed) {
        facts.isCollected = true;
        SavedData::SetInt(PRIVACY_SETTINGS_COLLECTED_KEY, 1);
    }
}

}  // namespace Varnholt::PrivacySettings
