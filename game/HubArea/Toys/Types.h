#pragma once

namespace HubArea::Toys {

/// Makes the toys, their boxes and their data known to the content.
void RegisterTypes();

}  // namespace HubArea::Toys
