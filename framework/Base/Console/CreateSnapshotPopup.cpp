/*
 * Takes a name from the tester and raises Confirmed with it after hiding the popup; each opening
 * starts with an empty field.
 */
#include "framework/Base/Console/CreateSnapshotPopup.h"

#include "framework/Base/Snapshots/GameSnapshotController.h"

namespace Varnholt {

void CreateSnapshotPopup::OnCreated() {
    inputField->Changed.Subscribe(this, &CreateSnapshotPopup::OnInputChanged);
    cancelButton->Clicked.Subscribe(this, [this] { Owner().SetActive(false); });
    confirmButton->Clicked.Subscribe(this, [this] {
        const std::string name = inputField->Content();
        Owner().SetActive(false);
        Confirmed.Raise(name);
    });
}

void CreateSnapshotPopup::OnEnabled() {
    inputField->SetText("");
    // Sets the button directly, without relying on SetText to raise Changed.
    OnInputChanged("");
}

void CreateSnapshotPopup::OnInputChanged(const std::string& text) {
    confirmButton->SetInteractable(GameSnapshotController::IsNameValid(text));
}

}  // namespace Varnholt
