#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace Varnholt {

/// A sample to copy: how a package or a game adds a tab and a command of its own to the testers' console. It
/// stands in no scene.
class CustomTabsAndCommands : public engine::Component {
public:
    FIELDS(CustomTabsAndCommands, engine::Component, tab)

protected:
    void OnStarted() override;

private:
    void ChangeValue(const std::string& line);

    std::string tab;  // its template
};

}  // namespace Varnholt
