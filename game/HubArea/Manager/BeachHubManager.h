#pragma once

#include "game/HubArea/Manager/HubManagerBase.h"

namespace HubArea {

/// The hub at the beach. All that sets it apart stands in its scene.
class BeachHubManager : public HubManagerBase {
public:
    FIELDS(BeachHubManager, HubManagerBase)
};

}  // namespace HubArea
