#pragma once

#include "game/HubArea/Manager/HubManagerBase.h"

namespace HubArea {

/// The hub in Japan. All that sets it apart stands in its scene.
class JapanHubManager : public HubManagerBase {
public:
    FIELDS(JapanHubManager, HubManagerBase)
};

}  // namespace HubArea
