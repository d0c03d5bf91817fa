/*
 * Puts a question with two answers and runs the callback of the button that is pressed. Present
 * stores both callbacks and shows the popup; a press takes its callback out, hides the popup and
 * then runs it.
 */
#include "framework/Base/Console/ConfirmationDialogPopup.h"

#include "framework/Base/Console/LongTexts.h"

namespace Varnholt {

namespace {

constexpr int MOST_LETTERS_OF_WORD = 30;

}  // namespace

void ConfirmationDialogPopup::OnCreated() {
    // The exchange empties the member before the answer runs, so an answer that calls Present
    // stores its new callbacks without overwriting the one still running.
    cancelButton->Clicked.Subscribe(this, [this] { Close(std::exchange(onCancel, {})); });
    confirmButton->Clicked.Subscribe(this, [this] { Close(std::exchange(onConfirm, {})); });
}

void ConfirmationDialogPopup::Present(const std::string& question, const std::string& cancelText,
                                      const std::string& confirmText, engine::Callback<void()> whenCancelled,
                                      engine::Callback<void()> whenConfirmed) {
    label->SetText(LongTexts::BreakWords(question, MOST_LETTERS_OF_WORD));
    cancelButton->Owner().GetInChildren<engine::Text>()->SetText(cancelText);
    confirmButton->Owner().GetInChildren<engine::Text>()->SetText(confirmText);
    onCancel = std::move(whenCancelled);
    onConfirm = std::move(whenConfirmed);
    Owner().SetActive(true);
}

void ConfirmationDialogPopup::Close(const engine::Callback<void()>& answer) {
    Owner().SetActive(false);  // the answer may ask the next question
    answer();
}

}  // namespace Varnholt
