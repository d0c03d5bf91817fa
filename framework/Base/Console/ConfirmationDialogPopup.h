/*
 * A popup for one question at a time, which Present fills and shows and either button closes.
 */
#pragma once

#include <string>

#include "engine/interface/Button.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// Asks a tester before something that cannot be taken back.
class ConfirmationDialogPopup : public engine::Component {
public:
    // Replaces texts and callbacks alike. A question that is still open is dropped, and neither of
    // its callbacks runs.
    void Present(const std::string& question, const std::string& cancelText, const std::string& confirmText,
                 engine::Callback<void()> whenCancelled, engine::Callback<void()> whenConfirmed);

    FIELDS(ConfirmationDialogPopup, engine::Component, label, cancelButton, confirmButton)

protected:
    void OnCreated() override;

private:
    void Close(const engine::Callback<void()>& answer);

    engine::Ref<engine::Text> label;
    engine::Ref<engine::Button> cancelButton;
    engine::Ref<engine::Button> confirmButton;

    // Taken out when its button is pressed; the one not chosen stays until the next Present
    // replaces it.
    engine::Callback<void()> onCancel;
    engine::Callback<void()> onConfirm;
};

}  // namespace Varnholt
