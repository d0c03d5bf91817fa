#include "game/HubArea/Chars/PombitsDragReactions.h"

#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/States/HeadStand.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/Sound/HappyVoice.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using engine::Vec3;

namespace {

/// Whether such a thing, nearer than this depth, hides the point.
bool IsBehind(const engine::ColliderFilter& things, const engine::Camera& camera, Vec3 point, float depth) {
    constexpr float FARTHEST_THING = 30;  // from the camera
    return bool(engine::Colliders::FindNearest(
        camera.ScreenRay(engine::Vec2(camera.WorldToScreen(point))), FARTHEST_THING, things,
        [depth](const engine::Collider& each) { return each.GetTransform().Position().z < depth; }));
}

}  // namespace

void PombitsDragReactions::OnDragStart(CharControllerBase& dragged) {
    grip.reset();
    if (poolHandler.IsActive(dragged)) {
        ShowMergeHints(dragged);
        dragged.OnTouchStart();
    }
}

// What stands on the floor is held where the finger has touched it, so a poke moves nothing. What comes out
// of an object or out of the air hangs at the finger.
PombitsDragReactions::Grip PombitsDragReactions::FindGrip(const CharControllerBase& pet,
                                                          engine::Vec2 screenPosition) const {
    constexpr float NEARLY_ON_FLOOR = 0.01f;
    const Vec3 feet = pet.GetTransform().Position();
    if (feet.y > NEARLY_ON_FLOOR || pet.IsPlacedInOccupiableObject()) {
        return {{0, 0}, pet.InputOffsetY()};
    }
    return {engine::Vec2(hub.gameCamera.GetCamera().WorldToScreen(feet)) - screenPosition, 0};
}

void PombitsDragReactions::OnDrag(CharControllerBase& dragged, engine::Vec2 screenPosition) {
    const engine::Camera& camera = hub.gameCamera.GetCamera();
    grip = grip ? grip : FindGrip(dragged, screenPosition);
    const GridBounds& floor = hub.gridSystem.GetGridCells().CurrentGrid();
    // Where the pet stands depends on its depth, and its depth on where it stands. A few steps settle it, so
    // that it is under the finger in this very frame.
    constexpr int STEPS = 12;
    for (int i = 0; i < STEPS; ++i) {
        const Vec3 place = dragged.GetTransform().Position();
        const float depth = camera.DepthOf({place.x, 0, place.z}) - grip->offsetY;
        const Vec3 finger = camera.ScreenToWorld(Vec3(screenPosition + grip->toFeet, depth));
        const float x = std::clamp(finger.x, floor.minMoveX, floor.maxMoveX);
        dragged.GetTransform().SetPosition({x, 0, hub.gridSystem.GetZPosAtX(x, finger.z)});
    }
    LetMarvel(dragged);
}

void PombitsDragReactions::LetMarvel(CharControllerBase& dragged) const {
    constexpr float NEAR = 4;
    constexpr float VOLUME = 0.6f;
    constexpr float MIX_DURATION = 0.2f;
    if (dragged.Drawing().LocalPosition().y < dragged.DragOffsetY()) {  // it is only poked
        return;
    }
    const Vec3 place = dragged.GetTransform().Position();
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        const Vec3 way = place - pet->GetTransform().Position();
        if (pet == &dragged || glm::length(way) > NEAR || !HeadStand::HasFreeHead(*pet)) {
            continue;
        }
        if (IsAboveHead(dragged, *pet)) {
            if (pet->Animator().TryChangeEmotion("PlaysWithFeet", MIX_DURATION)) {
                pet->StopAndPauseMove(false);  // until the drop
                pet->TryPlaySound(Sound::HappyVoice(pet->GetCharType()), VOLUME);
            }
            dragged.Animator().TryChangeEmotion("FeetArePlayedWith", MIX_DURATION);
        } else {
            pet->Animator().TryPlayEmotion(way.x < 0 ? "MarvelsLeft" : "MarvelsRight", MIX_DURATION);
        }
    }
}

bool PombitsDragReactions::IsAboveHead(const CharControllerBase& dragged,
                                       const CharControllerBase& pet) const {
    // As shares of the screen's height. The floor ends before one could be held above a tower everywhere, so
    // there it is enough to hold it before whoever stands on top.
    constexpr engine::Rect ABOVE_HEAD{{-0.065f, -0.04f}, {0.13f, 0.16f}};
    constexpr engine::Rect ON_TOWER{{-0.1f, -0.24f}, {0.2f, 0.36f}};
    const engine::Camera& camera = hub.gameCamera.GetCamera();
    const Vec3 way =
        camera.WorldToScreen(dragged.Drawing().Position()) - camera.WorldToScreen(pet.TopOfHead());
    return (pet.wishes.standOn ? ON_TOWER : ABOVE_HEAD).Contains(engine::Vec2(way) / camera.PixelSize().y);
}

void PombitsDragReactions::OnDragStop(CharControllerBase& dragged) {
    mergeHintSound.Stop();
    if (CharControllerBase* other = std::exchange(overlapped, nullptr).Get()) {
        other->OnMergeOverlapEnd(false);
        dragged.OnMergeOverlapEnd(true);
    }
    if (!poolHandler.IsActive(dragged)) {
        return;
    }
    dragged.OnTouchEnd();
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        pet->ToggleMergeHint(false);
        pet->ResumeMove(false);
    }
}

void PombitsDragReactions::OnDropped(CharControllerBase& dragged) {
    constexpr float HOP_TIME = 0.3f;
    const bool isBusy = dragged.IsCurrentOccupiableObjectSet() || dragged.IsMerging() ||
                        dragged.GetCurrentIntention() != IntentionType::None || dragged.wishes.placeTarget ||
                        dragged.wishes.eat || dragged.wishes.hang;
    if (isBusy || !poolHandler.IsActive(dragged)) {
        return;
    }
    const bool isCovered = IsBehind(TouchTags::OCCUPIABLE_OBJECT, hub.gameCamera.GetCamera(),
                                    dragged.GetCenterPosition(), dragged.GetTransform().Position().z);
    const bool isCrowded =
        PombitsDetector::IsTaken(poolHandler.ActivePombits(), dragged.GetTransform().Position(),
                                 PombitsDetector::ELBOW_ROOM, &dragged);
    const bool isInTheWay = hub.gridSystem.GetGridCells().IsKeptClear(dragged.GetTransform().Position());
    CharControllerBase* below = FindPetBelow(dragged);
    if (const std::optional<Vec3> place =
            below || isCovered || isCrowded || isInTheWay ? FindPlaceInSight(dragged) : std::nullopt) {
        dragged.wishes.standOn = below;
        dragged.GetTransform().SetPosition(dragged.Drawing().Position());  // from where the finger held it
        dragged.SetPos(*place, HOP_TIME);
    }
}

bool PombitsDragReactions::IsAboveTower(const CharControllerBase& dragged) const {
    const CharControllerBase* below = FindPetBelow(dragged);
    return below && below->wishes.standOn;
}

CharControllerBase* PombitsDragReactions::FindPetBelow(const CharControllerBase& dragged) const {
    const auto& pets = poolHandler.ActivePombits();
    const auto mayStop = [this](const CharControllerBase& pet) {
        return !pet.IsMoving() && !hub.gridSystem.GetGridCells().IsKeptClear(pet.GetTransform().Position());
    };
    const auto below = std::ranges::find_if(pets, [&](const CharControllerBase* pet) {
        return pet != &dragged && IsAboveHead(dragged, *pet) && HeadStand::HasFreeHead(*pet) &&
               (pet->wishes.standOn || mayStop(*pet)) && !merger.CanMerge(dragged, *pet);
    });
    return below == pets.end() ? nullptr : *below;
}

// Before a thing it would take the taps that are meant for that.
bool PombitsDragReactions::IsInSight(Vec3 place) const {
    constexpr float SCREEN_EDGE = 0.08f;
    const engine::Camera& camera = hub.gameCamera.GetCamera();
    const float x = camera.WorldToScreen(place).x / camera.PixelSize().x;
    return x > SCREEN_EDGE && x < 1 - SCREEN_EDGE &&
           !IsCovered(place, std::numeric_limits<float>::infinity());
}

bool PombitsDragReactions::IsCovered(Vec3 point, float depth) const {
    constexpr engine::CollisionLayers THINGS{engine::CollisionLayer::Toys, engine::CollisionLayer::GiftBoxes};
    return IsBehind({THINGS}, hub.gameCamera.GetCamera(), point, depth);
}

std::optional<Vec3> PombitsDragReactions::FindPlaceInSight(const CharControllerBase& pet, Vec3 from) const {
    const GridCells& cells = hub.gridSystem.GetGridCells();
    const Vec3 toCentre = pet.GetCenterPosition() - pet.GetTransform().Position();
    constexpr Vec3 BESIDE_RATHER_THAN_BEFORE{1, 1, 2};  // where one would hide the other one's body
    const auto wayTo = [&](Vec3 place) { return glm::length((place - from) * BESIDE_RATHER_THAN_BEFORE); };
    std::optional<Vec3> nearest;
    for (const Cell& cell : cells.Cells()) {
        const Vec3 place = cells.GetWorldPosition(cell.position);
        if (cell.isOccupied || cell.type != CellType::Walkable ||
            (nearest && wayTo(place) >= wayTo(*nearest))) {
            continue;
        }
        if (!PombitsDetector::IsTaken(poolHandler.ActivePombits(), place, PombitsDetector::ELBOW_ROOM,
                                      &pet) &&
            IsInSight(place + toCentre) && IsInSight(place)) {
            nearest = place;
        }
    }
    return nearest;
}

void PombitsDragReactions::OnOverlapStart(CharControllerBase& dragged, CharControllerBase& other) {
    if (!merger.CanMerge(dragged, other)) {
        return;
    }
    overlapped = other;
    if (!mergeHintSound.IsPlaying()) {
        mergeHintSound = Sound::PlayCustomizableSound(Sound::HubSound::MergeAvailable, hub.soundsPack);
        mergeHintSound.SetLooping(true);
    }
    dragged.OnMergeOverlapStart(true);
    other.OnMergeOverlapStart(false);
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        if (pet != &dragged && pet != &other) {
            pet->ToggleMergeHint(false);
        }
    }
}

void PombitsDragReactions::OnOverlapEnd(CharControllerBase& dragged, CharControllerBase& other) {
    mergeHintSound.Stop();
    if (overlapped == &other) {
        ShowMergeHints(dragged);
        overlapped = nullptr;
        other.OnMergeOverlapEnd(false);
        dragged.OnMergeOverlapEnd(true);
    }
}

void PombitsDragReactions::ShowMergeHints(const CharControllerBase& dragged) {
    for (CharControllerBase* pet : poolHandler.ActivePombits()) {
        if (pet != overlapped && merger.CanMerge(dragged, *pet)) {
            pet->ToggleMergeHint(true);
        }
    }
}

}  // namespace HubArea
