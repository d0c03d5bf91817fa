#pragma once

#include "engine/base/Event.h"

/// What is known about the player's age and consent. Without a consent screen the player counts as a child
/// who has agreed to nothing. A consent screen calls WaitForPrivacySettings before the configuration arrives;
/// only then may it change anything.
namespace Varnholt::PrivacySettings {

struct Facts {
    bool isAgeOverKidsProtectionLimit = false;
    bool hasConsentToCollectData = false;
    int userAge = 1;                   // the group, as the consent screen numbers them
    bool isCollected = false;          // a consent screen has asked for all of this
    bool isInitLocked = false;         // ads must wait until it has
    bool isNativePopupWanted = false;  // the consent screen should open by itself
};

const Facts& Current();
/// Raised when a consent screen has changed the age or the consent.
engine::Event<void()>& Changed();

/// Applies what the configuration forces and reads what was saved. Called for every configuration that was
/// applied.
void Init();
void ReadPrivacySettings();

void WaitForPrivacySettings(bool isInitLocked, bool isPopupWanted);
void UnlockPrivacyInit();

void SetAgeOverKidsProtectionLimit(bool isOver);
void SetDataCollectionConsent(bool hasConsent);
void SetUserAge(int group);
void PrivacySettingsCollected();

}  // namespace Varnholt::PrivacySettings
