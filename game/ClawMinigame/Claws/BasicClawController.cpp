/*
 * Adds a livelier look to the common claw: its drawing layer changes around a grab, a capsule left
 * behind may tease it, and a trail follows it as it drives. TryGrab starts the grab and plans the
 * teasing, and CollectDetectedItems puts the claw back on its own layer. Each frame the base moves
 * on first, and the look, the held items and the trail then follow the new state.
 */
#include "game/ClawMinigame/Claws/BasicClawController.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::SortingLayer;
using engine::Vec2;

void BasicClawController::Init(const GameConfig& config, engine::Camera& camera,
                               engine::Transform& itemsContainer, Bounds positionBounds,
                               engine::AssetRef<Sound::ClawSoundsPackData> soundsPack) {
    ClawControllerBase::Init(config, camera, itemsContainer, positionBounds, std::move(soundsPack));
    look->SetSortingLayer(SortingLayer::Claw);
}

bool BasicClawController::TryGrab(engine::Ref<engine::Transform> target) {
    constexpr float LIFT_OFF = 1.5f;  // it is on its way up, and the heap in sight again
    if (!ClawControllerBase::TryGrab(target)) {
        return false;
    }
    look->SetSortingLayer(SortingLayer::Collectable);
    PlayFlashColorAnimation();
    // FindMissedCapsule judges by what the claw holds, so it is asked only after the grab has had
    // time to catch something.
    engine::Tween::Call(this, LIFT_OFF, [this] {
        if (const MissedCapsule missed = FindMissedCapsule(); missed.capsule) {
            missed.capsule->Tease(Position().x, missed.depth);
            Sound::PlaySound(Sound::ClawSound::IsTeased, SoundsPack());
            look->LookBack();
        }
    });
    return true;
}

BasicClawController::MissedCapsule BasicClawController::FindMissedCapsule() const {
    constexpr float REACH = 1;
    constexpr float REACH_OF_EMPTY_CLAW = 10;  // wherever it is in view
    constexpr float OVERLAP = 0.6f;
    // A claw that brings a capsule has missed nothing, so nobody teases it.
    if (std::ranges::any_of(CollectedItems(), [](const engine::Ref<ItemBase>& each) {
            return each->Get<CapsuleBase>() != nullptr;
        })) {
        return {};
    }
    const bool isEmpty = CollectedItems().empty();
    const engine::Object& machine = ItemsContainer().Owner();
    const std::vector<ItemBase*> items = machine.GetAllInChildren<ItemBase>();
    MissedCapsule nearest;
    // Starts as the limit of the search and then holds the best distance so far, so one comparison
    // serves for both.
    float nearestDistance = isEmpty ? REACH_OF_EMPTY_CLAW : REACH;
    for (CapsuleBase* capsule : machine.GetAllInChildren<CapsuleBase>()) {
        float depth = 0;
        for (const ItemBase* each : items) {
            const Vec2 way = each->Position() - capsule->Position();
            // An item covers the capsule when its middle is higher and the two overlap enough
            // sideways: with radii of 0.5 each, less than 0.6 apart. Depth reaches to the top of
            // the highest such item, so one lying 1 higher gives 1.5. The capsule does not cover
            // itself, as its own way.y is 0.
            if (!each->IsDeactivated() && way.y > 0 &&
                std::abs(way.x) < OVERLAP * (each->Radius() + capsule->Radius())) {
                depth = std::max(depth, way.y + each->Radius());
            }
        }
        // Depth counts like distance to the side. For an empty claw, an open capsule 2 to the side
        // beats one right below it under a depth of 2.5. A claw that holds something considers
        // only capsules with nothing on top.
        const float distance = std::abs(capsule->Position().x - Position().x) + depth;
        if (!capsule->IsDeactivated() && (isEmpty || depth == 0) && distance < nearestDistance) {
            nearest = {capsule, depth};
            nearestDistance = distance;
        }
    }
    return nearest;
}

void BasicClawController::CollectDetectedItems() {
    // Takes back the layer that TryGrab set for the grab.
    look->SetSortingLayer(SortingLayer::Claw);
    for (const auto& each : CollectedItems()) {
        if (IsItemProperlyGrabbed(*each)) {
            each->SetSortingOrder(SortingLayer::Claw);
        } else {
            each->RestPicture();
        }
    }
    ClawControllerBase::CollectDetectedItems();
}

void BasicClawController::PlayExhaustedAnimation() {
    // The first callback plays the sound, the second ends the transition that is marked as begun
    // below.
    look->PlayBasicClawExhaustedAnimation(
        {this, [this] { Sound::PlaySound(Sound::ClawSound::NoEnergy, SoundsPack()); }},
        {this, &BasicClawController::OnTransitionComplete});
    OnTransitionStart();
}

void BasicClawController::UpdateManually() {
    ClawControllerBase::UpdateManually();
    look->UpdatePipePosition();
    look->ShowWhetherItHolds(!CollectedItems().empty());
    for (const engine::Ref<ItemBase>& each : CollectedItems()) {
        each->ShowUpright();
    }
    // Compares with the direction and position of the last frame, so it has to run before these
    // are overwritten below.
    UpdateTrail(IsTransitioning() || IsCollectingItems(), std::abs(lastPosition.x - Position().x));
    lastDirection = Direction();
    lastPosition = Position();
}

void BasicClawController::UpdateTrail(bool isHidden, float distance) {
    constexpr float TRAIL_THRESHOLD_VELOCITY = 0.1f;  // units a frame
    constexpr float TRAIL_TIME_REDUCTION = 0.05f;
    constexpr float TRAIL_MAX_TIME = 0.3f;
    if (!rainbowTrail->Owner().IsSwitchedOn()) {
        return;
    }
    // A change of direction drops the old trail, and a new one grows behind the claw.
    if (isHidden || Direction() != lastDirection) {
        rainbowTrail->Clear();
    }
    if (isHidden) {
        trailParticles->Stop();
        return;
    }
    float& time = rainbowTrail->duration;
    // A slow frame takes 0.05 off the trail's time, so a full 0.3 is gone after about six. In a
    // faster one it grows by the frame's time, scaled down by the distance: by 0.6 of it at 0.4
    // units.
    if (distance <= TRAIL_THRESHOLD_VELOCITY) {
        time = std::max(0.0f, time - TRAIL_TIME_REDUCTION);
    } else if (time < TRAIL_MAX_TIME) {
        time += (1 - distance) * engine::Time::Delta();
    }
    // Ties the opacity to the trail's size: a length of 4 and a time of 0.2 give 0.8. The trail
    // needs at least two alpha keys.
    rainbowTrail->alphaKeys.at(1).y = engine::Clamp01(rainbowTrail->Length() * time);
    trailParticles->Play();
}

}  // namespace ClawMinigame
