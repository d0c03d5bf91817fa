#pragma once

#include "game/HubArea/ClawRewards/ItemRewards.h"
#include "game/HubArea/ClawRewards/RewardBoxBase.h"
#include "game/Sound/Data/GiftBoxSound.h"

namespace HubArea::ClawRewards {

/// What the hub's claw sets down with new things in it. It opens and sends them off kind by kind: clothes,
/// pets, food, materials, coins. The claw reward sequence drives it, and each delivery begins with what is
/// saved.
class ClawRewardContainerBase : public RewardBoxBase {
public:
    /// Once, when the scene is made.
    void Init(const RewardServices& newServices);
    /// When the claw begins to carry it.
    virtual void Show(RewardContainerType newType, int sortingOrder);
    virtual void PlaceOnGround();
    /// Opens the container and empties it. In the end its object is inactive.
    engine::Routine GetItemsSpawnSubroutine();

    FIELDS(ClawRewardContainerBase, RewardBoxBase, particlesPivot, charCapsuleRewards, clothCapsuleRewards,
           foodItemRewards, soundsPack)

protected:
    virtual SavedData::WaitingItems& SavedItems() const = 0;
    virtual int Coins() const { return 0; }
    virtual int Materials() const { return 0; }
    /// Until the first thing may leave.
    virtual engine::Routine GetSpawnWaitSubroutine() = 0;

    /// In the order in which they are emptied.
    std::array<ItemRewards*, 3> Rewards() const {
        return {&*clothCapsuleRewards, &*charCapsuleRewards, &*foodItemRewards};
    }
    RewardContainerType Type() const { return type; }
    Effects::EffectsManager& FXManager() const { return *services.fxManager; }
    void PlaySound(Sound::GiftBoxSound sound) const;

private:
    void OnItemReleased();
    engine::Routine SpawnMaterials(int amount);
    engine::Routine SpawnCoins(int amount);
    /// Waits for enough free trails, then jumps along with what flies.
    engine::Routine FlyToBar(engine::Routine flight, Sound::GiftBoxSound sound);
    void Jump(float duration, int vibrato);
    void Hide();
    engine::Vec3 CurrencyPosition() const;

    engine::Ref<engine::Transform> particlesPivot;
    engine::Ref<ItemRewards> charCapsuleRewards;
    engine::Ref<ItemRewards> clothCapsuleRewards;
    engine::Ref<ItemRewards> foodItemRewards;
    engine::AssetRef<Sound::GiftBoxSoundsPackData> soundsPack;

    RewardServices services;
    RewardContainerType type{};
};

}  // namespace HubArea::ClawRewards
