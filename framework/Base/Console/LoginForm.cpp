/*
 * Sends the typed name and password to OnlineSnapshots and turns the answer into a message.
 * OnSubmitForm starts the request, TakeAnswer receives the result, and success raises LoggedIn and
 * hides the form.
 */
#include "framework/Base/Console/LoginForm.h"

#include "engine/base/Strings.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

using Type = SnapshotMessage::Type;

void LoginForm::OnCreated() {
    loginButton->Clicked.Subscribe(this, &LoginForm::OnSubmitForm);
}

void LoginForm::Show(const SnapshotMessage& message) {
    Owner().SetActive(true);
    // After switching on, since OnEnabled resets the form and would clear the message.
    SetInfoText(message);
}

void LoginForm::OnSubmitForm() {
    const std::string& user = usernameInput->Content();
    const std::string& password = passwordInput->Content();
    // Blanks alone count as empty, but the check trims only for itself: the text is sent as typed.
    if (engine::Trim(user).empty() || engine::Trim(password).empty()) {
        SetInfoText({"Username/password cannot be empty.", Type::Error});
        return;
    }
    SetInfoText({"Authenticating...", Type::Info});
    OnlineSnapshots::Authenticate(user, password, {this, &LoginForm::TakeAnswer});
}

void LoginForm::TakeAnswer(const std::optional<OnlineSnapshots::LoginResponse>& response) {
    if (!IsRunning()) {
        return;  // the tab lists the snapshots when it is seen again
    }
    if (!response) {
        // No answer leaves the fields filled, so the tester can press again; a refused login
        // empties them.
        SetInfoText({"Failed communicating with server.", Type::Error});
    } else if (response->status == "success") {
        SetInfoText({"Authenticated successfully.", Type::Success});
        LoggedIn.Raise();
        StartRoutine(HideSoon());
    } else if (response->status == "failed") {
        SetInfoText({"Authentication failed.", Type::Error});
        ResetInputFields();
    } else {
        SetInfoText({"Unhandled response from server.", Type::Error});
        VarnLogger::LogWarning("Unhandled login response with status: " + response->status);
    }
}

engine::Routine LoginForm::HideSoon() {
    // Leaves the success message readable for half a second.
    co_yield engine::RealSeconds(0.5f);
    Owner().SetActive(false);
}

void LoginForm::SetInfoText(const SnapshotMessage& message) {
    infoMessage->SetText(message.text);
    infoMessage->color = message.TextColor();
}

void LoginForm::ResetInputFields() {
    usernameInput->SetText("");
    passwordInput->SetText("");
}

void LoginForm::Reset() {
    ResetInputFields();
    SetInfoText({});
}

}  // namespace Varnholt
