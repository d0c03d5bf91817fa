#pragma once

namespace HubArea::House {

/// Makes the classes of the house known to the content.
void RegisterTypes();

}  // namespace HubArea::House
