#pragma once

namespace HubArea::Decorations {

void RegisterTypes();

}  // namespace HubArea::Decorations
