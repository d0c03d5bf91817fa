#pragma once

namespace HubArea {

/// Makes the classes of the hub known to the content. The larger folders list their own.
void RegisterTypes();
void RegisterCharTypes();
void RegisterDataTypes();
void RegisterEffectTypes();

}  // namespace HubArea
