/*
 * Spawns, saves and breaks the obstacles in the machine. UpdateManually times the grab and hits
 * what the claw has reached, while the shooter comes in through SetShooterTarget; both end in Hit.
 * They share the processed list, which keeps an obstacle from being hit again until the claw has
 * stopped collecting. A claw must be set before the first update, and freezeItems before the first
 * ice block.
 */
#include "game/ClawMinigame/Obstacles/ObstaclesManager.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::Ref;
using engine::Vec3;

namespace {

/// How long a grab must have gone on until the claw reaches an obstacle.
float HitDelay(ClawType claw, ObstacleType obstacle) {
    const bool isSmoke = obstacle == ObstacleType::Smoke;
    // Seconds, compared with secondsOfGrab. The magnet reaches smoke after 0.15 but ice only after
    // 1.5; the basic and the big claws take equally long for both.
    switch (claw) {
        case ClawType::BasicClaw:
            return 0.75f;
        case ClawType::BigClaws:
            return 1;
        case ClawType::Magnet:
            return isSmoke ? 0.15f : 1.5f;
        case ClawType::RainbowVacuum:
            return isSmoke ? 0.2f : 2;
        case ClawType::BalloonShooter:
            // IsReachedByGrab turns the shooter away before it asks for a delay.
            break;
    }
    return 0;
}

}  // namespace

void ObstaclesManager::Init(Effects::EffectsManager& newEffects,
                            engine::AssetRef<Sound::ClawGameSoundsPackData> newSoundsPack) {
    effects = newEffects;
    soundsPack = std::move(newSoundsPack);
}

// ---- Coming and going

ObstacleBase& ObstaclesManager::SpawnObstacle(ObstacleType type, Vec3 position, int stage) {
    auto& obstacle = obstaclePrefabs.At(type)->CopyTo<ObstacleBase>(position, &obstaclesContainer->Owner());
    obstacle.Init(stage);
    obstacles.emplace_back(obstacle);
    // Keeps the grab that is going on from breaking what has only just appeared. Loaded obstacles
    // are barred too, until an update finds the claw not collecting.
    processed.emplace_back(obstacle);
    return obstacle;
}

IceBlock& ObstaclesManager::SpawnIceBlock(Vec3 position, int stage) {
    auto& block = static_cast<IceBlock&>(SpawnObstacle(ObstacleType::IceBlock, position, stage));
    // A block without a list ignores hits. An empty list is still a list, so a block with nothing
    // around it can be broken.
    block.SetFrozenItems(freezeItems(block.GetTransform()));
    // The callback is looked up when the ice has melted, so it may be set after the block was
    // spawned.
    block.ItemsReleased.Subscribe(this, [this](const IceBlock::Items& items) { itemsReleased(items); });
    return block;
}

std::vector<SaveableObstacleData> ObstaclesManager::GetSaveableObstaclesData() const {
    std::vector<SaveableObstacleData> saved;
    for (const Ref<ObstacleBase>& each : obstacles) {
        // Broken obstacles linger in the list: ice fades for one second and waits two more before
        // it is removed. They must not come back with the level.
        if (!each->HasReachedFinalStage()) {
            saved.push_back({.key = each->Key(),
                             .stage = each->CurrentStage(),
                             .position = each->GetTransform().Position()});
        }
    }
    return saved;
}

void ObstaclesManager::LoadObstacles(const std::vector<SaveableObstacleData>& saved) {
    for (const SaveableObstacleData& each : saved) {
        const auto type = engine::EnumFromName<ObstacleType>(each.key);
        // A bad entry is skipped and the rest still load. A stage that is too high passes here,
        // and Init clamps it: with three stages, 7 becomes 2.
        if (!type || each.stage < 0 || !each.position.IsValid()) {
            continue;
        }
        const Vec3 place(each.position.x, each.position.y, 0);
        // Spawned the plain way, ice would get no items and could never be broken.
        if (*type == ObstacleType::IceBlock) {
            SpawnIceBlock(place, each.stage);
        } else {
            SpawnObstacle(*type, place, each.stage);
        }
    }
}

IceBlock::Items ObstaclesManager::GetBlockedItems() const {
    IceBlock::Items blocked;
    for (const Ref<ObstacleBase>& each : obstacles) {
        const auto* block = dynamic_cast<const IceBlock*>(each.Get());
        // A melted block stays in the list for a while without items, hence the second check.
        if (block && block->FrozenItems()) {
            std::ranges::copy(*block->FrozenItems(), std::back_inserter(blocked));
        }
    }
    return blocked;
}

// ---- Hits

void ObstaclesManager::UpdateManually() {
    const bool isGrabbing = claw->IsGrabbing() && !claw->IsTransitioning();
    // One frame without a grab sets the time back to 0, so two short grabs don't add up to a long
    // one.
    secondsOfGrab = isGrabbing ? secondsOfGrab + engine::Time::Delta() : 0;
    std::erase_if(obstacles, [](const Ref<ObstacleBase>& each) {
        if (!each->IsActive()) {
            each->Owner().Destroy();
            return true;
        }
        return false;
    });
    for (size_t i = 0; i < obstacles.size(); ++i) {
        if (IsReachedByGrab(*obstacles[i])) {
            Hit(*obstacles[i]);
        }
    }
    // After the hits, and tied to collecting rather than to the grab, so the end of a grab alone
    // doesn't free an obstacle for another hit.
    if (!claw->IsCollectingItems()) {
        processed.clear();
    }
}

bool ObstaclesManager::IsReachedByGrab(const ObstacleBase& obstacle) const {
    return claw->Type() != ClawType::BalloonShooter && secondsOfGrab > 0 &&
           secondsOfGrab >= HitDelay(claw->Type(), obstacle.Type()) && !IsProcessed(obstacle) &&
           claw->IsInsidePhysicsBounds(obstacle.GetTransform().Position());
}

void ObstaclesManager::SetShooterTarget(Vec3 place) {
    // About 3.16 units, with depth counted in. A burst 3 away in x and 1 in y gives 9 + 1 = 10 and
    // still hits.
    constexpr float MAX_SQUARED_DISTANCE = 10;
    // Takes the first within reach in the order of spawning, which need not be the nearest.
    const auto near = std::ranges::find_if(obstacles, [&](const Ref<ObstacleBase>& each) {
        const Vec3 way = each->GetTransform().Position() - place;
        return !IsProcessed(*each) && glm::dot(way, way) <= MAX_SQUARED_DISTANCE;
    });
    if (near != obstacles.end()) {
        Hit(**near);
    }
}

bool ObstaclesManager::IsProcessed(const ObstacleBase& obstacle) const {
    return std::ranges::any_of(processed, [&](const auto& each) { return each == &obstacle; });
}

void ObstaclesManager::Hit(ObstacleBase& obstacle) {
    constexpr float EFFECT_Z_OFFSET = -0.05f;
    const Vec3 place = obstacle.GetTransform().Position();
    obstacle.HandleCollisionWithClaw(claw->Type());
    // Asked after the hit, so that sound and effect fit the new stage. Either may be none.
    if (const auto sound = obstacle.SoundOnCollision()) {
        Sound::PlaySound(*sound, soundsPack, place, 1);
    }
    if (const auto effect = obstacle.EffectOnCollision()) {
        effects->PlayEffect(*effect, place + Vec3(0, 0, EFFECT_Z_OFFSET));
    }
    // Without this the delay would be met again in the next frame, and one grab would break a
    // stage per frame.
    processed.emplace_back(obstacle);
}

}  // namespace ClawMinigame
