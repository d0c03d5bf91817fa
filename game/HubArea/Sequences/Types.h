#pragma once

namespace HubArea::Sequences {

void RegisterTypes();

}  // namespace HubArea::Sequences
