/*
 * Runs the map scene: it prepares the areas, steers the camera and answers taps. OnBundlesLoaded
 * sets up camera, areas and tutorials, then ComeIntoSight and StartIntroSequence follow, through
 * the loading screen or directly. From then on Update feeds the finger to the camera and, when it
 * is gone, lets the camera settle on an area. Areas report taps by events, and the handlers here
 * move the camera, send the key or load a scene. The temporary data's latestUnlockedArea links the
 * steps: while it is set, that area looks asleep until the camera reaches it or the player enters
 * it.
 */
#include "game/Map/MapManager.h"

#include <fmt/format.h>

#include <ranges>

#include "engine/base/Time.h"
#include "engine/draw/Texture.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/InputHelper.h"
#include "game/Utils/TempDataManager.h"

namespace Map {

using Enums::MapTutorials;
using Sound::UISounds;

namespace {

SavedData::PlayerDataManager& Player() {
    return SavedData::SavedDataManager::Instance().PlayerData();
}

}  // namespace

// ---- Wiring

void MapManager::OnCreated() {
    SceneHandlerBase::OnCreated();
    ShowPetsSmall(true);
    uiManager->Init();
}

void MapManager::OnDestroyed() {
    // The list belongs to engine::Texture as a whole and would outlast the map.
    engine::Texture::ShowSmall({});
    SceneHandlerBase::OnDestroyed();
}

void MapManager::ShowPetsSmall(bool areSmall) {
    // The pictures in smallPictures stay on the list either way; only the pets come and go with
    // the popups.
    std::vector<std::string> beginnings = smallPictures;
    if (areSmall) {
        beginnings.insert(beginnings.end(), smallPets.begin(), smallPets.end());
    }
    engine::Texture::ShowSmall(std::move(beginnings));
}

void MapManager::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    subscriptions.Add(uiManager->Popups().PopupOpening, this, [this](auto...) { ShowPetsSmall(false); });
    subscriptions.Add(uiManager->Popups().PopupClosed, this, [this](auto...) { ShowPetsSmall(true); });
    // The end of a touch may go unseen while the application is out of focus, so the old finger is
    // forgotten.
    subscriptions.Add(Utils::InputHelper::ApplicationFocusChanged(), this,
                      [this] { inputController.CancelTouch(); });
    for (const auto& area : mapAreas) {
        subscriptions.Add(area->Click, this, &MapManager::HandleAreaClickedEvent);
        subscriptions.Add(area->AreaTouch, this,
                          [this](HubAreaType touched) { ToggleOtherAreas(touched, true); });
        subscriptions.Add(area->AreaRelease, this,
                          [this](HubAreaType touched) { ToggleOtherAreas(touched, false); });
        subscriptions.Add(area->DefaultLockPressed, this, &MapManager::HandleClickedOnAreaLockEvent);
    }
}

// ---- The map

void MapManager::OnBundlesLoaded() {
    charSkinsLoader->Initialize();
    // With a target set, Update leaves the camera here instead of looking for the nearest area.
    targetedArea = Player().CurrentArea();
    // This has to precede SetToPosition, which clamps to these two places. It takes mapAreas to
    // run from left to right.
    uiManager->Camera().Reach(mapAreas.front()->X(), mapAreas.back()->X());
    uiManager->Camera().SetToPosition(GetMapArea(*targetedArea).X());
    InitAreas();
    uiManager->InitCollectionPopup(*progressionData, charSoundsPack);
    // Update takes this object as the sign that all is ready, so it comes after InitAreas has
    // given the areas their camera and progress.
    tutorialsManager.emplace(*this);

    Utils::TempDataManager& temporary = Utils::TempDataManager::Instance();
    temporary.hasReturnedFromClawGame = false;
    temporary.hasReturnedFromDressUp = false;
    temporary.hasActivatedClothesHintPopup = false;
    // If the loading screen doesn't take the two callbacks, both steps run at once, in the same
    // order.
    if (!Shared::TransitionController::Instance().TryHideLoadingScreen(
            0, {this, &MapManager::ComeIntoSight}, {this, &MapManager::StartIntroSequence})) {
        ComeIntoSight();
        StartIntroSequence();
    }
}

void MapManager::InitAreas() {
    for (const auto& area : mapAreas) {
        area->Init(progressionData->MergeProgression(area->Type()), *mapProgressionLocksData,
                   uiManager->Camera());
        UpdateAreaLockState(*area);
    }
    // After all of them, since one may have opened another.
    for (const auto& area : mapAreas) {
        area->UpdateAllRenderers();
        // PointTo reads the other area's progress, which the first loop has set for all of them.
        area->PointTo(GetMapArea(mapProgressionLocksData->GetRequiredAreaToComplete(area->Type())));
    }
    if (const auto opened = Utils::TempDataManager::Instance().latestUnlockedArea) {
        // The area is open by now and only looks asleep; any later SetUnlocked would undo that.
        GetMapArea(*opened).SleepOn();
    }
}

void MapManager::UpdateAreaLockState(MapAreaBase& area) {
    ToggleAreaLockState(area, area.CanBeUnlocked());
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(area.Type());
    // A complete area opens the next one; the last in the chain has none.
    if (area.IsCompleted() && next) {
        ToggleAreaLockState(GetMapArea(*next), true);
    }
}

void MapManager::ToggleAreaLockState(MapAreaBase& area, bool isOpen) {
    area.SetUnlocked(isOpen);
    // Only a change is written. As it goes into the player's data, an area opened by the one
    // before it is still open when its own turn comes and CanBeUnlocked looks there.
    if (isOpen != Player().IsAreaUnlocked(area.Type())) {
        Player().ToggleAreaLock(area.Type(), isOpen);
    }
}

void MapManager::ComeIntoSight() {
    constexpr int MUSIC_TRACK = 0;
    Sound::SoundManager::Instance().FadeInSfx();
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    greeter->PlayAnew("Greet", "Swim");
    for (const auto& sleepover : sleepovers) {
        sleepover->GreetPlayer();
    }
}

void MapManager::StartIntroSequence() {
    // Areas start with their input locked, so no tap gets through before this.
    ToggleAreasInputLock(false);
    if (const auto unlocked = Utils::TempDataManager::Instance().latestUnlockedArea) {
        ScrollToAreaAndWakeIt(*unlocked);
    } else {
        tutorialsManager->CheckAndTryExecuteTutorial(MapTutorials::FirstVisitTutorial);
    }
}

void MapManager::ScrollToAreaAndWakeIt(HubAreaType area) {
    // The way to the new area takes the place of the first lesson, which counts as done.
    tutorialsManager->ForceCompleteTutorial(MapTutorials::FirstVisitTutorial);
    SendKey(mapProgressionLocksData->GetRequiredAreaToComplete(area), area, "Open");
    MoveCameraToArea(area, false, {this, [this, area] {
                                       GetMapArea(area).WakeUp({this, [this, area] { CelebrateArea(area); }});
                                       // Kept until the camera has arrived, since
                                       // StartIntroSequence and InitAreas go by it.
                                       Utils::TempDataManager::Instance().latestUnlockedArea.reset();
                                   }});
}

void MapManager::CelebrateArea(HubAreaType area) {
    constexpr float UNTIL_HINT = 1.2f;
    for (const auto& effect : wakeUpFX) {
        effect->GetTransform().Parent()->SetPosition(GetMapArea(area).GetTransform().Position());
        effect->Play();
    }
    Sound::PlaySound(Sound::HubUISound::NewUnlock, hubUISoundsPack);
    // The 0.6 seconds in which the area brightens and bounces are over by then.
    engine::Tween::Call(this, UNTIL_HINT, [this, area] { ShowAreaHint(area); });
}

// ---- Areas

MapAreaBase& MapManager::GetMapArea(HubAreaType area) const {
    // The area has to be in mapAreas, as there is no answer for a missing one. The two stars go
    // through the iterator and then the reference.
    return **std::ranges::find(mapAreas, area, [](const auto& each) { return each->Type(); });
}

void MapManager::ToggleAreasInputLock(bool isLocked) {
    for (const auto& area : mapAreas) {
        area->ToggleInputLock(isLocked);
    }
}

void MapManager::ToggleOtherAreas(HubAreaType area, bool areLocked) {
    for (const auto& each : mapAreas) {
        // The touched area stays free, or it couldn't report its own release, which unlocks the
        // others.
        if (each->Type() != area) {
            each->ToggleInputLock(areLocked);
        }
    }
}

void MapManager::MoveCameraToArea(HubAreaType area, bool canBeInterrupted,
                                  engine::Callback<void()> whenThere) {
    targetedArea = area;
    uiManager->Camera().MoveToPosition(GetMapArea(area).X(), canBeInterrupted, std::move(whenThere));
}

void MapManager::ShowAreaHint(HubAreaType area) {
    hint->Show(GetMapArea(area).GetTransform(), Shared::HintAnimations::Tap);
}

// ---- Every frame

void MapManager::Update() {
    if (!tutorialsManager) {
        return;  // the content is still on its way
    }
    constexpr float RESTING = 0.01f;
    CameraController& camera = uiManager->Camera();
    for (const auto& area : mapAreas) {
        area->UpdateManually();
    }
    // A finger on a popup or button must not drag the map. The areas above are still updated, so
    // their fading goes on.
    if (uiManager->Popups().IsAnyPopupOpen() || uiManager->Buttons().IsPressingAnyButton()) {
        return inputController.CancelTouch();
    }
    inputController.UpdateManually();
    if (const auto finger = inputController.Finger()) {
        // A finger takes the target away. After it leaves, SetCameraTargetedArea runs once and
        // sets a new one, which stops the search in the frames that follow.
        targetedArea.reset();
        if (inputController.HasBegun()) {
            camera.BeginDrag(*finger);
        } else if (const float way = camera.Drag(*finger); std::abs(way) > RESTING) {
            lastFrameDistance = way;  // still known in the frame in which the finger leaves
        }
    } else if (camera.IsInterruptible() && !targetedArea) {
        SetCameraTargetedArea();
    }
}

void MapManager::SetCameraTargetedArea() {
    constexpr float AHEAD = 4;
    // The last direction counts far more than the speed: a way of 0.5 in a frame of 0.016 seconds
    // adds 0.008 to the 4. From 10, a drag of the camera to the left looks near 6.
    const float ahead = engine::Time::SmoothDelta() * std::abs(lastFrameDistance) + AHEAD;
    const float place = uiManager->Camera().Position() + (lastFrameDistance < 0 ? -ahead : ahead);
    // Of two that are as near, the later one.
    const auto nearest = std::ranges::min_element(
        std::views::reverse(mapAreas), {}, [place](const auto& area) { return area->SnapDistance(place); });
    // The finger may catch the camera again on this way.
    MoveCameraToArea((*nearest)->Type(), true);
}

// ---- Taps

void MapManager::HandleAreaClickedEvent(HubAreaType area) {
    constexpr float CAMERA_ZOOM_TARGET = 3.15f;
    constexpr float CAMERA_ZOOM_TIME = 0.5f;
    constexpr float TRANSITION_FADE_DELAY = 0.4f;
    // A second tap on a lock must not lead into the area that has just come below the finger.
    if (!IsAreaUnlocked(area) || !uiManager->Camera().IsInterruptible()) {
        return;
    }
    auto& sleeping = Utils::TempDataManager::Instance().latestUnlockedArea;
    if (sleeping == area) {
        sleeping.reset();  // whoever has been there need not see it wake up
    }
    // Stays on while the scene is loading, so no other tap can start a second one.
    ToggleAreasInputLock(true);
    // The move takes 0.4 seconds, as long as the delay below, so the zoom begins about when the
    // scene starts to load.
    MoveCameraToArea(area, false,
                     {this, [this] { uiManager->Camera().ZoomTo(CAMERA_ZOOM_TARGET, CAMERA_ZOOM_TIME); }});
    engine::Tween::Call(this, TRANSITION_FADE_DELAY,
                        [this, area] { GetSceneLoader().LoadScene(Utils::SceneFromHub(area), true); });
    if (area != HubAreaType::Home) {
        tutorialsManager->ForceCompleteTutorial(MapTutorials::FirstVisitTutorial);
    }
    Sound::PlaySound(UISounds::Click, uiManager->UISoundsPack());
}

void MapManager::HandleClickedOnAreaLockEvent(HubAreaType area) {
    if (!uiManager->Camera().IsInterruptible()) {
        return;  // it is on its way
    }
    Sound::PlaySound(UISounds::Click, uiManager->UISoundsPack());
    // The area given is the one to finish, not the one tapped, so the key starts at the area that
    // it would open. If the one to finish is open, the key falls to its first pet that isn't
    // grown, as in FallsThroughPet2 for index 2; otherwise it knocks.
    SendKey(mapProgressionLocksData->TryGetUnlockableArea(area).value_or(area), area,
            IsAreaUnlocked(area) ? fmt::format("FallsThroughPet{}", GetMapArea(area).MissingPet())
                                 : "KnocksAtLock");
    MoveCameraToArea(area, false, {this, [this, area] {
                                       GetMapArea(area).PlayAreaLockHintAnimation();
                                       Sound::PlaySound(UISounds::HintShow, uiManager->UISoundsPack());
                                   }});
}

void MapManager::SendKey(HubAreaType from, HubAreaType to, std::string_view flight) {
    engine::Transform& place = key->GetTransform();
    // A flight still under way would go on pulling the key to its old goal.
    place.KillTweens();
    place.SetPosition(GetMapArea(from).GetTransform().Position());
    // Time and ease are those of the camera, so the two travel in step.
    place.TweenPosition(GetMapArea(to).GetTransform().Position(), CameraController::MOVE_TIME)
        .SetEase(CameraController::MOVE_EASE);
    key->PlayAnew(flight, "Hidden");
    // This has to follow PlayAnew, since it listens to the animation now on track 0 and not to the
    // one before.
    key->Animations().Current(0)->Reached.Subscribe(this, [this, to](const std::string& moment) {
        // A moment named like a character sound plays it; of the rest, only the two names below do
        // something.
        if (const auto sound = engine::EnumFromName<Sound::CharacterSounds>(moment)) {
            Sound::PlaySound(*sound, charSoundsPack);
        } else if (moment == "hides") {
            GetMapArea(to).GreetKey();
        } else if (moment == "knocks") {
            GetMapArea(to).RefuseKey();
        }
    });
}

void MapManager::HandleBackButtonClick() {
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    // The button closes popups first; only with none open does it lead back to the current area.
    if (uiManager->Popups().IsAnyPopupOpen()) {
        return uiManager->Popups().CloseAllPopups(true);
    }
    ToggleAreasInputLock(true);
    GetSceneLoader().LoadScene(Utils::SceneFromHub(Player().CurrentArea()), false);
}

}  // namespace Map
