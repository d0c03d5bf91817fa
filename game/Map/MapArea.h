#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/PointerEvent.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Map/AreaLockButton.h"
#include "game/Map/CameraController.h"
#include "game/Map/Resident.h"
#include "game/Shared/Data/MapProgressionLocksData.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"

namespace Map {

using Enums::ToyType;

enum class HubAreaLockType {
    Default = 0,  // opens when the area before it is complete
    ForceUnlock = 2
};
ENUM_NAMES(HubAreaLockType, Default, ForceUnlock)

/// A part of an area's house, and the upgrades between which it is seen.
struct HousePiece {
    engine::Ref<engine::Object> piece;
    int firstLevel = 0;
    int lastLevel = 99;

    FIELDS(HousePiece, engine::NoBase, piece, firstLevel, lastLevel)
};

struct ToyDisplayData {
    ToyType type{};
    engine::Ref<engine::Object> picture;  // begins switched off

    FIELDS(ToyDisplayData, engine::NoBase, type, picture)
};

/// One area on the world map, with its house and toys as the player has them, its progress and its lock. What
/// is locked lies in the dusk and sleeps. It tells of taps; the map's manager decides what they do, and
/// drives it.
class MapAreaBase : public engine::Component,
                    public engine::PointerDownHandler,
                    public engine::PointerUpHandler,
                    public engine::PointerClickHandler {
public:
    engine::Event<void(HubAreaType area)> Click;
    engine::Event<void(HubAreaType area)> AreaTouch;
    engine::Event<void(HubAreaType area)> AreaRelease;
    /// With the area that has to be finished first.
    engine::Event<void(HubAreaType area)> DefaultLockPressed;

    /// The progress must outlive the area.
    void Init(const Shared::MergeProgressDataManager& newProgress,
              const Shared::MapProgressionLocksData& locksData, const CameraController& newCamera);
    virtual void UpdateManually();
    /// Shows what the player has.
    void UpdateAllRenderers();

    HubAreaType Type() const { return areaType; }
    bool IsUnlocked() const { return isUnlocked; }
    bool IsCompleted() const;
    /// What the rules say; whether it is open now is told by SetUnlocked.
    bool CanBeUnlocked() const;
    void SetUnlocked(bool isOpen);
    /// One that has been opened sleeps on until the player looks, and then wakes up before his eyes. The
    /// callback comes when the lock springs open.
    void SleepOn() { ShowAsleep(true); }
    void WakeUp(engine::Callback<void()> whenOpen);
    /// While it is on, the area feels no finger.
    void ToggleInputLock(bool isLocked) { isInputLocked = isLocked; }
    /// Shows on the progress bar what the last pet opens, and all the pets that lead there.
    void PlayAreaLockHintAnimation();
    /// In the row of its pets, the first that isn't grown yet.
    size_t MissingPet() const;
    /// That one answers the key that comes to hide there.
    void GreetKey() {
        progressBar->PlayMilestoneHintAnimation(progress->TypesForProgression()[MissingPet()]);
    }

    /// It sleeps itself, so its lock won't have the key.
    void RefuseKey() { areaLockButton->StayShut(); }
    /// While it sleeps, its bubble shows the area that has to be finished first.
    void PointTo(const MapAreaBase& required) {
        areaLockButton->PointTo(required.areaType, required.emblem, *required.progress);
    }

    float X() const { return GetTransform().Position().x; }
    /// How far a place is from the nearer end of the area.
    float SnapDistance(float x) const;

    FIELDS(MapAreaBase, engine::Component, areaType, emblem, lockType, pivot, awakeScenery, asleepScenery,
           lockedObjectTint, housePieces, finalStageVisuals, toyData, residents, cameraSnapBounds,
           areaLockButton, progressBar)

protected:
    void OnCreated() override;
    const CameraController& Camera() const { return *camera; }

private:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;

    template <class Change>
    void ForEachPicture(Change&& change);
    void ShowAsleep(bool isAsleep);
    void Brighten();
    engine::Tween ScaleTo(float scale, float time);
    void ProcessClickOnLockEvent(HubAreaType area);
    void UpdateDragState();
    int UpgradeLevel() const;

    HubAreaType areaType{};
    engine::AssetRef<engine::Texture> emblem;  // seen in the bubbles of those who wait for it
    HubAreaLockType lockType{};
    engine::Ref<engine::Transform> pivot;      // grows under the finger
    engine::Ref<engine::Object> awakeScenery;  // what lives there
    engine::Ref<engine::Object> asleepScenery;
    engine::Color lockedObjectTint;  // covers all its pictures while it sleeps, as far as its alpha says
    std::vector<HousePiece> housePieces;
    engine::Ref<engine::Object> finalStageVisuals;  // bunting and lit windows, when the area is complete
    std::vector<ToyDisplayData> toyData;
    std::vector<engine::Ref<Resident>> residents;
    engine::Vec2 cameraSnapBounds{0};  // how far it reaches to the left and to the right
    engine::Ref<AreaLockButton> areaLockButton;
    engine::Ref<Shared::MergeProgressBar> progressBar;

    engine::Ref<engine::CanvasGroup> progressBarGroup;
    const CameraController* camera = nullptr;
    const Shared::MergeProgressDataManager* progress = nullptr;
    bool isUnlocked = false;
    bool isInputLocked = true;
    float lastCameraPosition = 0;
    float secondsSinceCameraMoved = 0;
    engine::Tween scaleTween;
};

/// Under a roof that gives way when the camera comes near: then one looks into it as into a doll's house.
class IndoorsMapArea : public MapAreaBase {
public:
    void UpdateManually() override;

    FIELDS(IndoorsMapArea, MapAreaBase, outsideViewRenderer)

private:
    engine::Ref<engine::SpriteRenderer> outsideViewRenderer;
};

class OutdoorsMapArea : public MapAreaBase {
public:
    FIELDS(OutdoorsMapArea, MapAreaBase)
};

}  // namespace Map
