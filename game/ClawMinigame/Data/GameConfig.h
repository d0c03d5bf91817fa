#pragma once

#include "engine/physics/RigidBody.h"
#include "game/ClawMinigame/Data/ClawData.h"
#include "game/ClawMinigame/Data/LevelVariation.h"
#include "game/ClawMinigame/Difficulty/DifficultyTypes.h"
#include "game/Enums/BuildPlatform.h"
#include "game/Enums/HubAreaType.h"

namespace ClawMinigame {

using namespace Enums;

/// The tuning of the claw game, the same in all areas. Seconds and world units.
class GameConfig : public engine::DataAsset {
public:
    float fixedTimeStep = 1.0f / 60;  // of the physics
    float maxGravityScale = 1;        // items come to it little by little
    float gravityUpdateSpeed = 1;     // by so much a second
    float gravityUpdateDelay = 0;     // after they woke up
    float shootForce = 0;             // of the balloon shooter
    float magnetForce = 0;            // below 0, since it draws
    float suctionForce = 0;           // above 0, since it lifts
    float explosionForce = 0;         // of a balloon that bursts
    float explosionRadius = 0;
    float physicsModeUpdateTime = 1;  // after which items go back to the default state
    float ignoredColliderDelay = 0;   // in which an item from a bubble falls through the claw
    engine::Vec2 maxVelocity{0};      // to the right and up
    engine::BodyType defaultPhysicsState{};
    bool enableDynamicDifficulty = false;  // harder with a full battery
    DifficultyTypes difficulty{};          // otherwise
    int bonusEnergyAmount = 0;             // turns for a bonus energy
    std::vector<engine::AssetRef<ClawData>> clawsData;

    // For the debug mode.
    int debugInitialEnergy = 0;
    int debugInitialClawTurnsAmount = 0;
    ClawType debugInitialClawType{};
    HubAreaType debugArea{};
    LevelVariation levelVariation{};
    BuildPlatform debugPlatform{};
    int balanceTestVariant = -1;  // -1 is the default version
    bool debugForceItemsRefill = false;

    /// Throws when the claw has none.
    const ClawData& GetClawData(ClawType type) const;

    FIELDS(GameConfig, engine::DataAsset, fixedTimeStep, maxGravityScale, gravityUpdateSpeed,
           gravityUpdateDelay, shootForce, magnetForce, suctionForce, explosionForce, explosionRadius,
           physicsModeUpdateTime, ignoredColliderDelay, maxVelocity, defaultPhysicsState,
           enableDynamicDifficulty, difficulty, bonusEnergyAmount, clawsData, debugInitialEnergy,
           debugInitialClawTurnsAmount, debugInitialClawType, debugArea, levelVariation, debugPlatform,
           balanceTestVariant, debugForceItemsRefill)
};

}  // namespace ClawMinigame
