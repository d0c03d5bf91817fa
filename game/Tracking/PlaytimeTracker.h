#pragma once

#include "engine/objects/Component.h"

namespace Tracking {

/// Tells the analytics each milestone of the total play time, for players whose first start it has seen. Sits
/// in the boot scene and stays for the whole run.
class PlaytimeTracker : public engine::Component {
public:
    FIELDS(PlaytimeTracker, engine::Component)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Update() override;
    void TrackMilestone();

    float eventTrackTimer = 0;  // seconds until the next one
};

}  // namespace Tracking
