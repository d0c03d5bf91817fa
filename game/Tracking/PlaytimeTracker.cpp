/*
 * Reports play time milestones by counting down to the next one instead of comparing the total in
 * each frame. OnStarted decides whether the countdown runs; TrackMilestone reports the current
 * group and sets the timer anew. Once the limit is reached, the component switches itself off.
 */
#include "game/Tracking/PlaytimeTracker.h"

#include "engine/base/Time.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/SavedData.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TrackingDataManager.h"
#include "game/Tracking/TrackingHelper.h"
#include "game/Tracking/TrackingManager.h"

namespace Tracking {

void PlaytimeTracker::OnCreated() {
    if (!engine::KeepFirst(*this)) {
        return;
    }
    SavedData::SavedDataManager::Instance();  // listens first, so that it holds the other game by then
    Varnholt::SavedData::Replaced().Subscribe(this, &PlaytimeTracker::OnStarted);
}

void PlaytimeTracker::OnStarted() {
    SavedData::TrackingDataManager& tracked = SavedData::SavedDataManager::Instance().TrackingData();
    // Only a first run turns the flag on; on later runs the saved one decides.
    if (Varnholt::SavedData::Launch().isFirstRun) {
        tracked.SetPlaytimeIntervalTrackingEnabled(true);
    }
    if (tracked.IsPlaytimeIntervalTrackingEnabled() && !IsPlaytimeOverLimit()) {
        SetEnabled(true);
        TrackMilestone();
    } else {
        SetEnabled(false);
    }
}

void PlaytimeTracker::Update() {
    eventTrackTimer -= engine::Time::Delta();
    if (eventTrackTimer <= 0) {
        // Reports before the limit is tested, so the group reached at the limit is still sent.
        TrackMilestone();
        SetEnabled(!IsPlaytimeOverLimit());
    }
}

void PlaytimeTracker::TrackMilestone() {
    TrackingManager::TryTrackPlaytimeMilestone();
    eventTrackTimer = static_cast<float>(GetDurationTillNextMilestone());
}

}  // namespace Tracking
