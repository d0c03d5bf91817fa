/*
 * Lists the snapshots of one storage type and lets a tester create, load, sort and delete them. No
 * row is added or removed singly: a refresh, a login, a save or a reported deletion asks the
 * controller again through CreateSnapshotEntries, and the answer reaches ShowEntries, which
 * rebuilds and sorts all rows. Disabling the tab destroys the rows, and enabling it asks for them
 * again. An online tab without a session token leaves that to the login screen's event.
 */
#include "framework/Base/Console/ContentSavedData.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "framework/Base/Console/LongTexts.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"

namespace Varnholt {

namespace Controller = GameSnapshotController;
using Type = SnapshotMessage::Type;

namespace {

std::string GetFormattedLabel(const GameSnapshot& snapshot) {
    const engine::DateTime& date = snapshot.creationDate;
    // Cuts the slashes off both ends: "/a/b/" gives begin 1, end 4 and the name "a/b". For slashes
    // alone, such as "//", begin is 2 and end is 0; the unsigned length wraps round to a huge
    // number, which the constructor cuts down to the nothing that follows position 2.
    const size_t begin = std::min(snapshot.name.find_first_not_of('/'), snapshot.name.size());
    const size_t end = snapshot.name.find_last_not_of('/') + 1;
    const std::string name(snapshot.name, begin, end - begin);
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02} {}", date.Year(), date.Month(), date.Day(),
                       date.Hour(), date.Minute(), date.Second(), LongTexts::BreakWords(name, 60));
}

}  // namespace

void SavedDataSnapshotEntry::Init(const GameSnapshot& newSnapshot, ConfirmationDialogPopup& popup) {
    snapshot = newSnapshot;
    // All rows share the tab's one dialog, which has to outlive them.
    confirmationPopup = &popup;
    label->SetText(GetFormattedLabel(snapshot));
    loadButton->Clicked.Subscribe(this, [this] { Controller::Load(snapshot); });
    deleteButton->Clicked.Subscribe(this, &SavedDataSnapshotEntry::OnClickDelete);
}

void SavedDataSnapshotEntry::OnClickDelete() {
    // The callback holds its own copy of the snapshot and is bound to FOREVER instead of this row,
    // because a refresh can destroy the row while the dialog is still open.
    confirmationPopup->Present(
        fmt::format("Delete '{}' snapshot?", snapshot.name), "Cancel", "Delete", {},
        {engine::FOREVER, [deleted = snapshot] { Controller::RemoveSnapshot(deleted); }});
}

void ContentSavedData::OnCreated() {
    // Sort compares the chosen position with the enum's value, so the options have to stand in the
    // order of the enums. The list begins with the newest first.
    sortParameterDropdown->SetOptions({"Name", "Date"}, static_cast<int>(SortByParameter::Date));
    sortOrderDropdown->SetOptions({"ASC", "DSC"}, static_cast<int>(SortByOrder::DSC));
    sortParameterDropdown->Changed.Subscribe(this, &ContentSavedData::Sort);
    sortOrderDropdown->Changed.Subscribe(this, &ContentSavedData::Sort);
    createButton->Clicked.Subscribe(this, [this] { createSnapshotPopup->Owner().SetActive(true); });
    createSnapshotPopup->Confirmed.Subscribe(
        this, [this](const std::string& name) { StartRoutine(OnSaveSnapshot(name)); });
    refreshEntriesButton->Clicked.Subscribe(this, [this] {
        SetInfoText({});
        CreateSnapshotEntries();
    });
    resetButton->Clicked.Subscribe(this, [this] {
        SetInfoText({});
        Controller::ResetSavedData();
    });
    if (storageType == SnapshotStorageType::Online) {
        loginScreen->Show();
        loginScreen->LoggedIn.Subscribe(this, &ContentSavedData::CreateSnapshotEntries);
        Controller::NotAuthenticated().Subscribe(
            this, [this](const SnapshotMessage& message) { loginScreen->Show(message); });
        Controller::FailedCommunicatingWithServer().Subscribe(this, [this] {
            SetInfoText({"Failed communicating with server.", Type::Error});
        });
    }
}

void ContentSavedData::OnEnabled() {
    // Subscribed here and not in OnCreated, as OnDisabled ends both: a hidden tab shows no
    // messages and asks for no lists.
    Controller::MessageSent().Subscribe(this, &ContentSavedData::SetInfoText);
    Controller::SnapshotDeleted().Subscribe(this, &ContentSavedData::OnSnapshotDeleted);
    if (storageType == SnapshotStorageType::Local || OnlineSnapshots::HasSessionToken()) {
        CreateSnapshotEntries();
    }
}

void ContentSavedData::OnDisabled() {
    Controller::MessageSent().Unsubscribe(this);
    Controller::SnapshotDeleted().Unsubscribe(this);
    DestroySnapshotEntries();
}

void ContentSavedData::CreateSnapshotEntries() {
    Controller::GetSnapshots(storageType, {this, &ContentSavedData::ShowEntries});
}

void ContentSavedData::ShowEntries(const std::vector<GameSnapshot>& snapshots) {
    DestroySnapshotEntries();
    if (!Owner().IsActive()) {
        return;  // the service's answer came too late
    }
    for (const GameSnapshot& snapshot : snapshots) {
        auto& entry = entryTemplate->Copy<SavedDataSnapshotEntry>(snapshotsGroup.Get());
        entry.Init(snapshot, *popup);
        entries.emplace_back(&entry);
    }
    Sort();
}

void ContentSavedData::DestroySnapshotEntries() {
    entries.clear();
    for (const auto& child : snapshotsGroup->Children()) {
        child->Destroy();
    }
}

void ContentSavedData::Sort() {
    const bool isByName = sortParameterDropdown->Chosen() == static_cast<int>(SortByParameter::Name);
    const bool isDescending = sortOrderDropdown->Chosen() == static_cast<int>(SortByOrder::DSC);
    std::ranges::stable_sort(entries, [&](const auto& left, const auto& right) {
        // Descending swaps the two sides instead of negating the result, so equal snapshots still
        // count as equal, which the sort requires, and keep their order. With "b" on the left and
        // "A" on the right, descending asks whether "a" comes before "b", which is true, and puts
        // "b" first.
        const GameSnapshot& first = (isDescending ? right : left)->GetSnapshot();
        const GameSnapshot& second = (isDescending ? left : right)->GetSnapshot();
        return isByName ? engine::ToLower(first.name) < engine::ToLower(second.name)
                        : first.creationDate < second.creationDate;
    });
    for (size_t i = 0; i < entries.size(); ++i) {
        entries[i]->Owner().SetSiblingIndex(static_cast<int>(i));
    }
}

// The name is taken by value, because the routine goes on after a pause, when the caller's string
// may be gone.
engine::Routine ContentSavedData::OnSaveSnapshot(std::string name) {
    SetInfoText({});
    Controller::CreateSnapshot(name, storageType);
    if (storageType == SnapshotStorageType::Online) {
        co_yield engine::RealSeconds(1);  // the service lists a new one a little later
    }
    CreateSnapshotEntries();
}

void ContentSavedData::OnSnapshotDeleted(const GameSnapshot& snapshot) {
    // The event may tell of a snapshot in the other storage, which this tab does not list.
    if (snapshot.storageType == storageType) {
        SetInfoText({fmt::format("Deleted '{}' snapshot", snapshot.name), Type::Success});
        CreateSnapshotEntries();
    }
}

void ContentSavedData::SetInfoText(const SnapshotMessage& message) {
    infoText->SetText(message.text);
    infoText->color = message.TextColor();
}

}  // namespace Varnholt
