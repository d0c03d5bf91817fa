/*
 * Adds nothing to HubManagerBase but its own FIELDS entry.
 */
#pragma once

#include "game/HubArea/HubManagerBase.h"

namespace HubArea {

class JapanHubManager : public HubManagerBase {
public:
    FIELDS(JapanHubManager, HubManagerBase)
};

}  // namespace HubArea
