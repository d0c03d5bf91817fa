#pragma once

#include <string>

#include "engine/interface/Button.h"
#include "engine/interface/TextField.h"

namespace Varnholt {

/// Asks a tester for the name of a new snapshot. It can only be confirmed with one that can be kept.
class CreateSnapshotPopup : public engine::Component {
public:
    engine::Event<void(const std::string& name)> Confirmed;

    FIELDS(CreateSnapshotPopup, engine::Component, inputField, cancelButton, confirmButton)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnInputChanged(const std::string& text);

    engine::Ref<engine::TextField> inputField;
    engine::Ref<engine::Button> cancelButton;
    engine::Ref<engine::Button> confirmButton;
};

}  // namespace Varnholt
