#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/ClawMinigame/Obstacles/ObstacleBase.h"

namespace ClawMinigame {

/// How the block looks in one of its stages.
struct StageRendererPair {
    engine::Ref<engine::SpriteRenderer> main;
    engine::Ref<engine::SpriteRenderer> additional;  // may be none

    FIELDS(StageRendererPair, engine::NoBase, main, additional)
};

/// Holds the items around it until it is broken. The basic claw and the shooter crack it bit by bit.
class IceBlock : public ObstacleBase {
public:
    using Items = std::vector<engine::Ref<ItemBase>>;

    /// The block has melted. Told once.
    engine::Event<void(const Items& items)> ItemsReleased;

    ObstacleType Type() const override { return ObstacleType::IceBlock; }
    std::optional<Effects::EffectType> EffectOnCollision() const override;
    std::optional<Sound::ClawGameSound> SoundOnCollision() const override;
    int TotalStages() const override { return static_cast<int>(renderers.size()); }
    void HandleCollisionWithClaw(ClawType claw) override;

    void SetFrozenItems(Items items) { frozenItems = std::move(items); }
    /// None once they are free.
    const std::optional<Items>& FrozenItems() const { return frozenItems; }

    FIELDS(IceBlock, ObstacleBase, freezeFX, renderers)

protected:
    void OnDestroyed() override { ItemsReleased.Clear(); }

private:
    void PlaySpawnAnimation() override;
    void ShowStage(int stage);
    engine::Tween Fade(float alpha);
    void ReleaseFrozenItems();

    std::vector<engine::Ref<engine::ParticleSystem>> freezeFX;
    std::vector<StageRendererPair> renderers;  // one for each stage

    std::optional<Items> frozenItems;
    size_t shownStage = 0;
};

}  // namespace ClawMinigame
