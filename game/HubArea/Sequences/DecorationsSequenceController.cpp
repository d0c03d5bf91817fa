/*
 * Shows a gift box for new decorations and unpacks it on a tap or on request. Both ways meet in
 * Unpack, which ignores them during a party or another unpacking; the UnpackGift routine then
 * pauses the decorations manager, plays the box's spawning and lets the manager go on.
 */
#include "game/HubArea/Sequences/DecorationsSequenceController.h"

#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::Sequences {

namespace {

SavedData::DecorationSavedDataManagerBase& SavedDecorations() {
    return SavedData::SavedDataManager::Instance().DecorationsData();
}

}  // namespace

void DecorationsSequenceController::Init(const SequenceServices& services) {
    Area().InitCelebrationSpots();
    decorationsManager = services.decorationsManager;
    giftBox->Init(services.fxManager, services.decorationsManager, services.camera,
                  services.gridSystem.GetGridCells());
    giftBox->BoxClicked.Subscribe(this, &DecorationsSequenceController::Unpack);
}

void DecorationsSequenceController::TrySpawnDecorationGiftBox(Decorations::DecorationType type) {
    // Replaced even when a box is already out, so one box serves for the later decoration as well.
    decorationTypeToSpawn = type;
    if (!giftBox->IsVisualActive()) {
        giftBox->Show();
    }
}

void DecorationsSequenceController::TryUnpackActiveGiftbox() {
    if (giftBox->IsVisualActive()) {
        Unpack();
    }
}

void DecorationsSequenceController::Unpack() {
    if (!isPartyPlaying && !isPlaying) {
        isPlaying = true;
        StartRoutine(UnpackGift());
    }
}

engine::Routine DecorationsSequenceController::UnpackGift() {
    // Nothing else is placed or offered until the last decoration stands, or it would come twice.
    decorationsManager->isPaused = true;
    // Read before it is overwritten, since the spawning needs both the old and the new id. The new
    // one is stored before the first wait, not after the last decoration.
    const int unpackedBefore = SavedDecorations().GetUnpackedGiftboxId();
    SavedDecorations().SetUnpackedGiftboxId(static_cast<int>(decorationTypeToSpawn));
    OnSequenceStarted(false);
    for (const engine::Wait wait :
         giftBox->GetDecorationsSpawnSubroutine(unpackedBefore, decorationTypeToSpawn)) {
        co_yield wait;
    }
    // Cleared before the end is announced, so that the hub finds nothing playing and refreshes its
    // objects; no notice does that later.
    isPlaying = false;
    OnSequenceEnded({});
    giftBox->Disappear();
    decorationsManager->isPaused = false;
    decorationsManager->SpawnDecorations();
}

}  // namespace HubArea::Sequences
