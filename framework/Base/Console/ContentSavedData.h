#pragma once

#include <vector>

#include "framework/Base/Console/ConfirmationDialogPopup.h"
#include "framework/Base/Console/CreateSnapshotPopup.h"
#include "framework/Base/Console/DropDown.h"
#include "framework/Base/Console/LoginForm.h"

namespace Varnholt {

/// A snapshot in the tab, with buttons that bring it back and delete it.
class SavedDataSnapshotEntry : public engine::Component {
public:
    void Init(const GameSnapshot& newSnapshot, ConfirmationDialogPopup& popup);
    const GameSnapshot& GetSnapshot() const { return snapshot; }

    FIELDS(SavedDataSnapshotEntry, engine::Component, label, loadButton, deleteButton)

private:
    void OnClickDelete();

    engine::Ref<engine::Text> label;
    engine::Ref<engine::Button> loadButton;
    engine::Ref<engine::Button> deleteButton;

    GameSnapshot snapshot;
    engine::Ref<ConfirmationDialogPopup> confirmationPopup;
};

/// The console's tab "Saved Data": whole games that testers keep under a name, and the way back to a new
/// player's start. Its rows are there only while it is seen.
class ContentSavedData : public engine::Component {
public:
    enum class SortByParameter { Name, Date };
    enum class SortByOrder { ASC, DSC };

    FIELDS(ContentSavedData, engine::Component, storageType, entryTemplate, snapshotsGroup, infoText,
           sortParameterDropdown, sortOrderDropdown, createButton, refreshEntriesButton, resetButton,
           createSnapshotPopup, popup, loginScreen)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CreateSnapshotEntries();
    void ShowEntries(const std::vector<GameSnapshot>& snapshots);
    void DestroySnapshotEntries();
    void Sort();

    engine::Routine OnSaveSnapshot(std::string name);
    void OnSnapshotDeleted(const GameSnapshot& snapshot);
    void SetInfoText(const SnapshotMessage& message);

    SnapshotStorageType storageType{};
    engine::AssetRef<engine::Template> entryTemplate;  // a SavedDataSnapshotEntry
    engine::Ref<engine::Object> snapshotsGroup;        // holds the rows
    engine::Ref<engine::Text> infoText;
    engine::Ref<DropDown> sortParameterDropdown;
    engine::Ref<DropDown> sortOrderDropdown;
    engine::Ref<engine::Button> createButton;
    engine::Ref<engine::Button> refreshEntriesButton;
    engine::Ref<engine::Button> resetButton;
    engine::Ref<CreateSnapshotPopup> createSnapshotPopup;
    engine::Ref<ConfirmationDialogPopup> popup;
    engine::Ref<LoginForm> loginScreen;  // for snapshots on the studio's service

    std::vector<engine::Ref<SavedDataSnapshotEntry>> entries;
};

}  // namespace Varnholt
