/*
 * Differs from HubManagerBase in one thing only: its camera starts at 2.
 */
#pragma once

#include "game/HubArea/HubManagerBase.h"

namespace HubArea {

class YardHubManager : public HubManagerBase {
public:
    FIELDS(YardHubManager, HubManagerBase)

protected:
    float CameraStartingPosition() const override { return 2; }
};

}  // namespace HubArea
