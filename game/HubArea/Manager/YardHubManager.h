#pragma once

#include "game/HubArea/Manager/HubManagerBase.h"

namespace HubArea {

/// The hub in the yard. What else sets it apart stands in its scene.
class YardHubManager : public HubManagerBase {
public:
    FIELDS(YardHubManager, HubManagerBase)

protected:
    float CameraStartingPosition() const override { return 2; }
};

}  // namespace HubArea
