/*
 * Builds on the shared hub manager without fields of its own and fixes the camera's start.
 */
#pragma once

#include "game/HubArea/HubManagerBase.h"

namespace HubArea {

class HomeHubManager : public HubManagerBase {
public:
    FIELDS(HomeHubManager, HubManagerBase)

protected:
    float CameraStartingPosition() const override { return -0.87f; }
};

}  // namespace HubArea
