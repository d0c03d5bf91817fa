#pragma once

namespace HubArea::Beach {

/// Makes what lives at the beach house known to the content.
void RegisterTypes();

}  // namespace HubArea::Beach
