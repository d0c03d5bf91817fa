#pragma once

namespace HubArea::ClawRewards {

void RegisterTypes();

}  // namespace HubArea::ClawRewards
