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

void ObstaclesManager::SetCurrentClaw(const IClawProperties& newClaw) {
    claw = &newClaw;
    shooterTarget.reset();
}

// ---- Coming and going

ObstacleBase& ObstaclesManager::SpawnObstacle(ObstacleType type, Vec3 position, int stage) {
    auto& obstacle = obstaclePrefabs.At(type)->CopyTo<ObstacleBase>(position, &obstaclesContainer->Owner());
    obstacle.Init(stage);
    obstacles.emplace_back(obstacle);
    processed.emplace_back(obstacle);
    return obstacle;
}

IceBlock& ObstaclesManager::SpawnIceBlock(Vec3 position, int stage) {
    auto& block = static_cast<IceBlock&>(SpawnObstacle(ObstacleType::IceBlock, position, stage));
    block.SetFrozenItems(freezeItems(block.GetTransform()));
    block.ItemsReleased.Subscribe(this, [this](const IceBlock::Items& items) { itemsReleased(items); });
    return block;
}

std::vector<SaveableObstacleData> ObstaclesManager::GetSaveableObstaclesData() const {
    std::vector<SaveableObstacleData> saved;
    for (const Ref<ObstacleBase>& each : obstacles) {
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
        if (!type || each.stage < 0 || !each.position.IsValid()) {
            continue;
        }
        const Vec3 place(each.position.x, each.position.y, 0);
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
        if (block && block->FrozenItems()) {
            std::ranges::copy(*block->FrozenItems(), std::back_inserter(blocked));
        }
    }
    return blocked;
}

// ---- Hits

void ObstaclesManager::UpdateManually() {
    const bool isGrabbing = claw->IsCollectingItems() && !claw->IsTransitioning();
    secondsOfGrab = isGrabbing ? secondsOfGrab + engine::Time::Delta() : 0;
    std::erase_if(obstacles, [](const Ref<ObstacleBase>& each) {
        if (!each->IsActive()) {
            each->Owner().Destroy();
            return true;
        }
        return false;
    });
    for (size_t i = 0; i < obstacles.size(); ++i) {
        ObstacleBase& obstacle = *obstacles[i];
        if (AreHitsEnabled(obstacle.Type()) && CanBeHit(obstacle)) {
            Hit(obstacle);
        }
    }
    if (!claw->IsCollectingItems()) {
        processed.clear();
        shooterTarget.reset();
    }
}

bool ObstaclesManager::AreHitsEnabled(ObstacleType type) const {
    const bool isShooterActivated = claw->Type() == ClawType::BalloonShooter && shooterTarget;
    return isShooterActivated || (secondsOfGrab > 0 && secondsOfGrab >= HitDelay(claw->Type(), type));
}

bool ObstaclesManager::CanBeHit(const ObstacleBase& obstacle) const {
    constexpr float MAX_SQUARED_DISTANCE = 10;
    const Vec3 place = obstacle.GetTransform().Position();
    if (std::ranges::any_of(processed, [&](const auto& each) { return each == &obstacle; })) {
        return false;
    }
    if (claw->Type() == ClawType::BalloonShooter) {
        return shooterTarget &&
               glm::dot(place - *shooterTarget, place - *shooterTarget) <= MAX_SQUARED_DISTANCE;
    }
    return claw->IsInsidePhysicsBounds(place);
}

void ObstaclesManager::Hit(ObstacleBase& obstacle) {
    constexpr float EFFECT_Z_OFFSET = -0.05f;
    const Vec3 place = obstacle.GetTransform().Position();
    obstacle.HandleCollisionWithClaw(claw->Type());
    if (const auto sound = obstacle.SoundOnCollision()) {
        Sound::PlaySound(*sound, soundsPack, place, 1);
    }
    if (const auto effect = obstacle.EffectOnCollision()) {
        effects->PlayEffect(*effect, place + Vec3(0, 0, EFFECT_Z_OFFSET));
    }
    processed.emplace_back(obstacle);
    shooterTarget.reset();
}

}  // namespace ClawMinigame
