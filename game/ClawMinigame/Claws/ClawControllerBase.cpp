/*
 * Takes a claw from showing up through driving and grabbing to hiding. Init comes first, as it
 * sets the data, the filter and the drive that the rest works with. Buttons and fingers can start
 * a drive only while isTransitioning and isCollectingItems are both false. TryGrab switches on the
 * detector, whose events go through TryDetectItem and fill collectedItems. CollectDetectedItems
 * then turns these into prizes, frees the claw unless a power-up was won, and raises
 * ItemsReleased.
 */
#include "game/ClawMinigame/Claws/ClawControllerBase.h"

#include "game/ClawMinigame/Data/GameConfig.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::Vec2;
using engine::Vec3;

namespace {

void PlayGrabSound(Enums::ClawType type, const engine::AssetRef<Sound::ClawSoundsPackData>& soundsPack) {
    using Enums::ClawType;
    using Sound::ClawSound;
    constexpr float MAGNET_FADE_TIME = 0.45f;
    static const std::unordered_map<ClawType, ClawSound> SOUNDS = {
        {ClawType::BasicClaw, ClawSound::UseBasicClaw},
        {ClawType::BigClaws, ClawSound::UseBigClaw},
        {ClawType::Magnet, ClawSound::UseMagnet},
        {ClawType::RainbowVacuum, ClawSound::UseVacuum},
        {ClawType::BalloonShooter, ClawSound::UseBalloonShooter},
    };
    // at() throws for a type that is not in the table, so a new claw needs an entry there.
    Sound::CustomizableSound sound = Sound::PlayCustomizableSound(SOUNDS.at(type), soundsPack);
    if (type == ClawType::Magnet) {
        sound.SetFadeInOut(MAGNET_FADE_TIME);
    }
}

}  // namespace

void ClawControllerBase::Init(const GameConfig& newConfig, engine::Camera& camera,
                              engine::Transform& newItemsContainer, Bounds positionBounds,
                              engine::AssetRef<Sound::ClawSoundsPackData> newSoundsPack) {
    config = &newConfig;
    data = &newConfig.GetClawData(type);
    itemsContainer = newItemsContainer;
    soundsPack = std::move(newSoundsPack);
    // The basic claw has as many turns as the saved data holds energy; the others get theirs from
    // the claw data.
    remainingTurns = type == Enums::ClawType::BasicClaw
                         ? SavedData::SavedDataManager::Instance().HubData().energy.AccumulatedEnergy()
                         : data->turns;
    filter.emplace(type, newConfig.difficulty, data->GetMaxItemsCapacity(ItemSize::Small),
                   data->GetMaxItemsCapacity(ItemSize::Medium), data->GetMaxItemsCapacity(ItemSize::Big));
    std::vector<engine::Ref<engine::BodyShape>> shapes;
    for (engine::BodyShape* each : Head().Owner().GetAllInChildren<engine::BodyShape>()) {
        shapes.emplace_back(each);
        // Areas can be ignored by items too, but ToggleColliders switches the solid shapes only.
        if (!each->isArea) {
            colliders.emplace_back(each);
        }
    }
    ignoredItems.Init(std::move(shapes));
    // Takes the member soundsPack, since newSoundsPack has been moved from by now.
    drive.Init(*animator, moveEase, camera, positionBounds, soundsPack);
}

void ClawControllerBase::OnEnabled() {
    // TryDetectItem is virtual, so a claw's own override is what gets called.
    itemsDetector->ItemDetected.Subscribe(this, &ClawControllerBase::TryDetectItem);
}

void ClawControllerBase::OnDisabled() {
    itemsDetector->ItemDetected.Unsubscribe(this, &ClawControllerBase::TryDetectItem);
}

void ClawControllerBase::UpdateManually() {
    drive.Update();
    ignoredItems.UpdateDelays();
    engine::Transform& touch = touchCollider->GetTransform();
    const Vec3 local = touch.LocalPosition();
    // Only the height follows the head; x and z stay as they are on the parent.
    touch.SetLocalPosition({local.x, Head().Position().y + touchColliderHeightOffset, local.z});
}

// ---- Coming and going

void ClawControllerBase::Activate(bool isShown, Vec3 position) {
    // This has to come before the hide animation: isTransitioning is still false for a claw in
    // play, so collecting ends by playing the idle animation, which would replace the hiding.
    if (!isShown && !collectedItems.empty()) {
        CollectDetectedItems();  // the player leaves in the middle of a grab, with what the claw holds by now
    }
    // Whoever looks for the claw finds the one in play.
    Owner().SetName(isShown ? "Claw" : engine::NameOf(type));
    if (isShown) {
        GetTransform().SetPosition(position);
        const Vec3 head = Head().LocalPosition();
        // The head goes up before the object is switched on, so that it does not show at its old
        // height first.
        Head().SetLocalPosition({head.x, heightToHide, head.z});
        Owner().SetActive(true);
        animator->PlayShowUpAnimation({this, &ClawControllerBase::OnTransitionComplete});
    } else {
        animator->PlayHideAnimation({this, &ClawControllerBase::OnTransitionComplete});
    }
    OnTransitionStart();
}

void ClawControllerBase::OnTransitionStart() {
    ToggleColliders(false);
    drive.Halt();
    isTransitioning = true;
    touchCollider->SetEnabled(false);  // so that the one which goes does not cover the next
}

void ClawControllerBase::OnTransitionComplete(bool isShown) {
    if (isShown) {
        touchCollider->SetEnabled(true);
        animator->PlayIdleAnimation();
        // A claw may have left while busy, for instance after winning a power-up. Without this,
        // MayDrive stays false until ToggleItemsCollection(true).
        if (enableItemsCollectingOnTransitionEnd) {
            isCollectingItems = false;
        }
    } else {
        Owner().SetActive(false);
    }
    isTransitioning = false;
}

// ---- What the player wants

void ClawControllerBase::MoveToPosition(Vec3 position) {
    // Swinging out does not count as moving, so a new drive can start before the claw stands
    // still.
    if (MayDrive() && !drive.IsMoving()) {
        drive.MoveToPosition(position);
    }
}

void ClawControllerBase::Move(Enums::Directions direction) {
    if (MayDrive() && !drive.IsMoving()) {
        drive.Move(direction);
    }
}

void ClawControllerBase::OnBeginDrag(engine::PointerEvent& event) {
    // No check for IsMoving here, because a drag may take over from a drive to a touched place;
    // BeginDrag sorts that out.
    if (MayDrive()) {
        drive.BeginDrag(event.position);
    }
}

void ClawControllerBase::OnDrag(engine::PointerEvent& event) {
    if (MayDrive()) {
        drive.Drag(event.position);
    }
}

void ClawControllerBase::OnEndDrag(engine::PointerEvent&) {
    drive.EndDrag();  // also when busy, or the claw would go on as if a finger held it
}

void ClawControllerBase::OnPointerClick(engine::PointerEvent&) {
    if (MayDrive()) {
        GrabSequenceStarted.Raise();
    }
}

// ---- A grab

bool ClawControllerBase::TryGrab(engine::Ref<engine::Transform> target) {
    if (drive.IsMoving() || !MayDrive()) {
        return false;
    }
    PlayGrabSound(type, soundsPack);
    ToggleColliders(true);
    // Set before the detector goes on, as TryDetectItem turns everything down while this is false.
    isCollectingItems = true;
    ignoredItems.Release();
    ToggleDetector(true);
    // A claw that answers false here has to call CollectDetectedItems itself, or it stays busy
    // with its detector on.
    animator->PlayGrabAnimation(target, {this, [this] {
                                             if (IsItemCollectedOnGrabAnimationEnd()) {
                                                 CollectDetectedItems();
                                             }
                                         }});
    drive.Halt();
    --remainingTurns;
    return true;
}

// Obtainable items are held, others burst. Listeners hear of an item only if one of the two
// happened, so one that is refused or held already raises no event.
bool ClawControllerBase::TryDetectItem(ItemBase& item) {
    if (!isCollectingItems || item.IsStatic() || IsCollisionIgnored(item) ||
        item.IsAffectedByObstacle(ObstacleType::IceBlock)) {
        return false;
    }
    if (item.IsObtainable()) {
        if (!TryHold(item)) {
            return false;
        }
    } else {
        item.Deactivate(true);
    }
    ItemDetected.Raise(item);
    return true;
}

bool ClawControllerBase::TryHold(ItemBase& item) {
    // A second touch of a held item must not add it again, or it would be counted as two prizes.
    if (std::ranges::find(collectedItems, &item) != collectedItems.end()) {
        return false;
    }
    // The filter sees what is held so far, so the same item may fit early in a grab and be refused
    // later.
    if (!filter->IsItemEligibleForCollection(item.Type(), item.Size(), collectedItems)) {
        // The refused item passes through the claw from now on and is sent downwards, so it does
        // not block the way for others.
        ignoredItems.Add(item, 0);
        PushDown(item);
        return false;
    }
    // As a child of the head, the item travels up with it.
    item.Owner().SetParent(&Head().Owner());
    collectedItems.emplace_back(item);
    ignoredItems.Hold(item);
    item.OnTaken();
    return true;
}

void ClawControllerBase::PushDown(ItemBase& item) const {
    constexpr float IGNORED_ITEM_VELOCITY = -5;
    constexpr float MIN_ITEM_VELOCITY_MULTIPLIER = 0.1f;
    // The higher the head, the harder the push: at a height of 4 the item gets -20. At 0 or below,
    // the multiplier 0.1 still gives -0.5.
    item.SetVelocity(
        {0, IGNORED_ITEM_VELOCITY * std::max(Head().Position().y, MIN_ITEM_VELOCITY_MULTIPLIER)});
}

bool ClawControllerBase::IsItemProperlyGrabbed(const ItemBase& item) const {
    const Vec2 way = item.GetTransform().Position() - itemsDetector->GetTransform().Position();
    // The distance is measured from the detector in x and y only. Static items count as grabbed
    // however far away they are.
    return item.IsStatic() || glm::length(way) <= data->obtainableItemsDistance;
}

void ClawControllerBase::CollectDetectedItems() {
    // Goes first, because a touch reported during the loop below could add to collectedItems while
    // it is being walked through.
    ToggleDetector(false);
    std::vector<CollectedItemData> prizes;
    std::vector<engine::Ref<ItemBase>> kept;
    for (const engine::Ref<ItemBase>& item : collectedItems) {
        // Kept or lost, the item leaves the head, so nothing goes on moving with the claw.
        item->Owner().SetParent(&ItemsContainer().Owner());
        if (IsItemProperlyGrabbed(*item)) {
            prizes.push_back(item->MakePrize());
            // When the prizes shrink together, the item is told not to animate by itself, and
            // ShrinkTogether takes care of it.
            item->Deactivate(!IsCollectedItemAnimationOptimized());
            kept.push_back(item);
        } else {
            PushDown(*item);
        }
    }
    if (IsCollectedItemAnimationOptimized()) {
        ShrinkTogether(kept);
    }
    // A power-up keeps the claw busy after the grab, so the player can't drive until it is
    // released from outside or shows up anew.
    isCollectingItems =
        std::ranges::any_of(prizes, [](const auto& prize) { return IsItemPowerUp(prize.type); });
    collectedItems.clear();
    ignoredItems.Release();
    ToggleColliders(false);
    // Stable, so prizes of one type stay in the order in which they were touched.
    std::ranges::stable_sort(prizes, {}, &CollectedItemData::type);
    // Raised once the claw has let go of everything and its state is settled, since listeners may
    // ask for it or call back.
    ItemsReleased.Raise(prizes);
    // A listener may have just sent the claw away, and the idle animation would then break off the
    // hiding.
    if (!IsTransitioning()) {
        animator->PlayIdleAnimation();
    }
}

// One tween scales all items from 1 to 0, with the time and ease of the first. The list must not
// be empty for that.
void ClawControllerBase::ShrinkTogether(const std::vector<engine::Ref<ItemBase>>& items) {
    if (items.empty()) {
        return;
    }
    // Both lambdas hold a copy of the list, because the tween runs on long after this call has
    // returned.
    const auto shrink = [items](float scale) {
        for (const engine::Ref<ItemBase>& each : items) {
            each->GetTransform().SetScale(scale);
        }
    };
    const auto hide = [items] {
        for (const engine::Ref<ItemBase>& each : items) {
            each->Hide();
        }
    };
    engine::Tween::Value(this, 1, 0, items.front()->HideTime(), {this, shrink})
        .SetEase(items.front()->HideEase())
        .OnComplete(this, hide);
}

void ClawControllerBase::ToggleColliders(bool isOn) {
    for (const auto& each : colliders) {
        each->SetEnabled(isOn);
    }
}

// ---- What the machine asks

IClawProperties::Pivot ClawControllerBase::PivotPoint() const {
    // Column 1 of the world matrix is the head's up axis; normalised to drop the scale and
    // negated, it points down. An upright head gives (0, -1, 0).
    return {Head().Position(), -glm::normalize(Vec3(Head().WorldMatrix()[1]))};
}

bool ClawControllerBase::IsInsidePhysicsBounds(Vec3 position) const {
    // The bounds are a full size centred on the claw, so the distance is doubled: a width of 6
    // reaches 3 to either side.
    const Vec2 way = glm::abs(Vec2(position - Position())) * 2.0f;
    return way.x <= data->physicsUpdateBoundsSize.x && way.y <= data->physicsUpdateBoundsSize.y;
}

}  // namespace ClawMinigame
