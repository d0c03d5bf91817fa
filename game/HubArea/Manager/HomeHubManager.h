#pragma once

#include "game/HubArea/Manager/HubManagerBase.h"

namespace HubArea {

/// The hub at home. What else sets it apart stands in its scene.
class HomeHubManager : public HubManagerBase {
public:
    FIELDS(HomeHubManager, HubManagerBase)

protected:
    float CameraStartingPosition() const override { return -0.87f; }
};

}  // namespace HubArea
