/*
 * Declares a form that asks for a login, reports how it went and hides itself after success; being
 * switched on or off resets its fields and message.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/interface/Button.h"
#include "engine/interface/Text.h"
#include "engine/interface/TextField.h"
#include "framework/Base/Snapshots/OnlineSnapshots.h"

namespace Varnholt {

/// Where testers log in to the studio's snapshot service. It stays until the service has let them in.
class LoginForm : public engine::Component {
public:
    // Raised on success, before the form hides.
    engine::Event<void()> LoggedIn;

    void Show(const SnapshotMessage& message = {});

    FIELDS(LoginForm, engine::Component, usernameInput, passwordInput, loginButton, infoMessage)

protected:
    void OnCreated() override;
    void OnEnabled() override { Reset(); }
    // So a typed password does not stay in the form once it is closed.
    void OnDisabled() override { Reset(); }

private:
    void OnSubmitForm();
    // An empty response is shown as failed communication.
    void TakeAnswer(const std::optional<OnlineSnapshots::LoginResponse>& response);
    engine::Routine HideSoon();
    void SetInfoText(const SnapshotMessage& message);
    void ResetInputFields();
    void Reset();

    engine::Ref<engine::TextField> usernameInput;
    engine::Ref<engine::TextField> passwordInput;
    engine::Ref<engine::Button> loginButton;
    engine::Ref<engine::Text> infoMessage;
};

}  // namespace Varnholt
