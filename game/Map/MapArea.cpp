/*
 * Draws one area as the saved data has it and turns taps on it into events. Init has to come
 * first, since it sets the camera and the progress that later calls read; SetUnlocked then has to
 * precede UpdateAllRenderers, which shows toys and residents by isUnlocked. UpdateManually fades
 * the lock's hint and the progress bar by the camera's distance. While isInputLocked is on, as it
 * is at the start, no touch raises an event. Size changes of the pivot share scaleTween, so a new
 * one ends the one before.
 */
#include "game/Map/MapArea.h"

#include "engine/app/Screen.h"
#include "engine/base/Time.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/tweens/Swings.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace Map {

using engine::Vec2;
using SavedData::SavedDataManager;

namespace {

constexpr float DRAGGED_CAMERA_STATE_LENGTH = 0.25f;

/// A finger that has moved further was scrolling.
bool HasSwiped(const engine::PointerEvent& event) {
    constexpr float DRAG_SENSITIVITY = 30;
    constexpr float SLIP = 0.04f;  // of the screen's height, where its pixels are small
    // A screen 600 high gives 24 by its share, so 30 counts; one 1500 high gives 60.
    const float reach = std::max(DRAG_SENSITIVITY, SLIP * engine::Screen::Size().y);
    const Vec2 way = glm::abs(event.position - event.pressPosition);
    return way.x > reach || way.y > reach;
}

}  // namespace

void MapAreaBase::OnCreated() {
    areaLockButton->AreaLockPressed.Subscribe(this, &MapAreaBase::ProcessClickOnLockEvent);
}

void MapAreaBase::Init(const Shared::MergeProgressDataManager& newProgress,
                       const Shared::MapProgressionLocksData& locksData, const CameraController& newCamera) {
    camera = &newCamera;
    progress = &newProgress;
    // Starts at the present place, so that the first frame doesn't look like a jump of the camera.
    lastCameraPosition = camera->Position();
    if (lockType == HubAreaLockType::Default) {
        areaLockButton->Init(locksData.GetRequiredAreaToComplete(areaType),
                             locksData.GetLockSpriteForUnlockableArea(areaType));
    }
    progressBarGroup = progressBar->Owner().Parent()->Get<engine::CanvasGroup>();
    progressBar->Init(newProgress, locksData.GetLockSpriteByRequiredArea(areaType), areaType);
    if (progressBar->TryUpdateMilestones(false)) {
        progressBar->Show(0);
        progressBar->isInteractable = false;
    }
}

// ---- What it looks like

void MapAreaBase::UpdateAllRenderers() {
    const int level = UpgradeLevel();
    for (const HousePiece& each : housePieces) {
        // Both ends count: a piece from 1 to 2 is seen at levels 1 and 2, and gone at 3.
        each.piece->SetActive(each.firstLevel <= level && level <= each.lastLevel);
    }
    finalStageVisuals->SetActive(IsCompleted());
    const auto& toys = SavedDataManager::Instance().HubData(areaType).toys.UnlockedToys();
    for (const ToyDisplayData& each : toyData) {
        each.picture->SetActive(isUnlocked && Utils::Contains(toys, each.type));
    }
    for (const auto& each : residents) {
        if (isUnlocked && progress->IsTypeUnlocked(each->Type(), Enums::CharProgressState::Adult)) {
            each->MoveIn(areaType);
        }
    }
}

int MapAreaBase::UpgradeLevel() const {
    const auto& spots = SavedDataManager::Instance().HubData(areaType).spots.CapsuleSpots();
    const auto open = std::ranges::count_if(
        spots, [](const auto& spot) { return spot.capsuleSpotState != Enums::CapsuleSpotState::Locked; });
    // The first open spot is level 0 already: none or one gives 0, three give 2.
    return std::max(0, static_cast<int>(open) - 1);
}

void MapAreaBase::SetUnlocked(bool isOpen) {
    isUnlocked = isOpen;
    // A forced area only notes its state here and keeps its scenery as it is.
    if (lockType != HubAreaLockType::ForceUnlock) {
        ShowAsleep(!isUnlocked);
    }
}

template <class Change>
void MapAreaBase::ForEachPicture(Change&& change) {
    for (engine::SpriteRenderer* each : pivot->Owner().GetAllInChildren<engine::SpriteRenderer>()) {
        change(each);
    }
    const auto sleepers = asleepScenery->GetAllInChildren<engine::SkeletonRenderer>();
    for (engine::SkeletonRenderer* each : pivot->Owner().GetAllInChildren<engine::SkeletonRenderer>()) {
        if (!Utils::Contains(sleepers, each)) {  // they have a dusk of their own
            change(each);
        }
    }
}

void MapAreaBase::ShowAsleep(bool isAsleep) {
    areaLockButton->Owner().SetActive(isAsleep);
    awakeScenery->SetActive(!isAsleep);
    asleepScenery->SetActive(isAsleep);
    // The fill lies over the pictures, so a clear one gives them their own colours back.
    ForEachPicture([&](auto* each) { each->fill = isAsleep ? lockedObjectTint : engine::CLEAR; });
}

void MapAreaBase::WakeUp(engine::Callback<void()> whenOpen) {
    // This changes looks only; isUnlocked has to be set before, by SetUnlocked.
    areaLockButton->SpringOpen({this, [this, whenOpen = std::move(whenOpen)] {
                                    Brighten();
                                    whenOpen();
                                }});
}

void MapAreaBase::Brighten() {
    constexpr float TIME = 0.6f;
    awakeScenery->SetActive(true);
    asleepScenery->SetActive(false);
    ForEachPicture([&](auto* each) {
        // Each picture starts in full dusk and only the alpha runs down, so the tint keeps its hue
        // while it fades.
        each->fill = lockedObjectTint;
        engine::Tween::To(
            each, [each] { return each->fill; }, [each](const engine::Color& value) { each->fill = value; },
            lockedObjectTint.WithAlpha(0), TIME);
    });
    // A touch may have left the pivot half grown. Without the reset the punch would swing around
    // that size instead of 1.
    scaleTween.Kill();
    pivot->SetScale(1);
    scaleTween = engine::PunchScale(*pivot, {0.06f, 0.1f, 0}, TIME, {.vibrato = 4});
}

// ---- What the player has

bool MapAreaBase::IsCompleted() const {
    return SavedDataManager::Instance().PlayerData().IsAreaComplete(areaType);
}

bool MapAreaBase::CanBeUnlocked() const {
    // Whoever has had the first lesson of an area has been there.
    return lockType == HubAreaLockType::ForceUnlock ||
           SavedDataManager::Instance().PlayerData().IsAreaUnlocked(areaType) ||
           SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(
               Enums::HubTutorials::AreaUnlock, Enums::TutorialExecutionType::HubSpecific, areaType);
}

size_t MapAreaBase::MissingPet() const {
    const auto& pets = progress->TypesForProgression();
    const auto missing = std::ranges::find_if_not(pets, [this](Enums::PombitType pet) {
        return progress->IsTypeUnlocked(pet, Enums::CharProgressState::Adult);
    });
    // When all pets are grown the search ends past the row, and the last pet is taken: with four
    // of them, 3 instead of 4.
    return std::min<size_t>(missing - pets.begin(), pets.size() - 1);
}

void MapAreaBase::PlayAreaLockHintAnimation() {
    progressBar->PlayLockHintAnimation();
    if (isUnlocked) {  // or nothing can be done about them
        progressBar->CallPets();
    }
}

float MapAreaBase::SnapDistance(float x) const {
    // For an area at 10 that reaches 3 to the left and 5 to the right, a place at 14 is 7 from one
    // end and 1 from the other, which gives 1.
    return std::min(std::abs(X() - cameraSnapBounds.x - x), std::abs(X() + cameraSnapBounds.y - x));
}

// ---- Every frame

void MapAreaBase::UpdateManually() {
    UpdateDragState();
    // The hint fades evenly from the area's middle outwards. The bar below starts from 2, which is
    // clamped to 1, so it stays full for half the distance and fades over the rest.
    areaLockButton->UpdateLockHintVisibility(camera->ByDistance(X(), 1, 0));
    // Only that of the area in view, or the button of the collection would hide one half of a neighbour's.
    progressBarGroup->alpha = camera->ByDistance(X(), 2, 0);
}

void MapAreaBase::UpdateDragState() {
    constexpr float MOVED = 0.3f;
    secondsSinceCameraMoved += engine::Time::Delta();
    // This is the way within one frame; a slower drift counts as standing still.
    if (std::abs(camera->Position() - lastCameraPosition) >= MOVED) {
        secondsSinceCameraMoved = 0;
    }
    lastCameraPosition = camera->Position();
}

void IndoorsMapArea::UpdateManually() {
    MapAreaBase::UpdateManually();
    // The ease keeps the roof thin for long: at half the distance its alpha is 0.5 to the fourth,
    // about 0.06.
    outsideViewRenderer->color.a = engine::Evaluate(engine::Ease::InQuart, Camera().ByDistance(X(), 0, 1));
}

// ---- Fingers

void MapAreaBase::OnPointerDown(engine::PointerEvent&) {
    if (!isInputLocked) {
        AreaTouch.Raise(areaType);
        ScaleTo(1.1f, 0.2f);
    }
}

void MapAreaBase::OnPointerUp(engine::PointerEvent&) {
    if (!isInputLocked) {
        AreaRelease.Raise(areaType);
        ScaleTo(1, 0.1f);
    }
}

void MapAreaBase::OnPointerClick(engine::PointerEvent& event) {
    if (isInputLocked || HasSwiped(event)) {
        return;
    }
    // The pointer's release has already begun to shrink the area; this kills that tween and lets
    // it swell once more before it settles.
    ScaleTo(1.1f, 0.2f).OnComplete(this, [this] { ScaleTo(1, 0.1f); });
    Click.Raise(areaType);
}

engine::Tween MapAreaBase::ScaleTo(float scale, float time) {
    scaleTween.Kill();
    // A locked area doesn't grow. It gets an empty tween, which also replaces the killed one.
    scaleTween =
        isUnlocked ? pivot->TweenScale(scale, time).SetEase(engine::Ease::InOutSine) : engine::Tween();
    return scaleTween;
}

void MapAreaBase::ProcessClickOnLockEvent(HubAreaType area) {
    // A tap within a quarter of a second after the camera moved may be the end of a drag, so it is
    // dropped.
    if (!isInputLocked && secondsSinceCameraMoved >= DRAGGED_CAMERA_STATE_LENGTH) {
        DefaultLockPressed.Raise(area);
    }
}

}  // namespace Map
