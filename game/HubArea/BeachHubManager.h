/*
 * Gives the beach a hub manager type that adds nothing to its base.
 */
#pragma once

#include "game/HubArea/HubManagerBase.h"

namespace HubArea {

class BeachHubManager : public HubManagerBase {
public:
    FIELDS(BeachHubManager, HubManagerBase)
};

}  // namespace HubArea
