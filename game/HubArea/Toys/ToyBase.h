#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Toys/CharDropHint.h"
#include "game/HubArea/Toys/ToyEffectsData.h"
#include "game/HubArea/Toys/ToyEnergyHandler.h"
#include "game/HubArea/Toys/ToyShow.h"
#include "game/HubArea/Toys/ToySoundHandler.h"

namespace HubArea::Toys {

enum class BaseState { Empty, Waiting, Occupied, Exiting };

/// A toy that pets play in. Taps charge it: it then moves faster and gives more energy to the battery. The
/// toys manager makes it, brings pets in and takes them out, and updates it in every frame.
class ToyBase : public OccupiableObject {
public:
    const ToyData* data = nullptr;  // what it shows while it is empty; set it before InitToy

    /// Once, when it has been placed.
    virtual void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData);
    virtual void UpdateManually();
    /// When everything has moved: for toys that carry their pets.
    virtual void LateUpdateManually() {}

    ToyType Type() const { return type; }
    ToyEnergyHandler& EnergyHandler() const { return *energyHandler; }
    ToySoundHandler& SoundHandler() const { return *soundHandler; }
    /// What taps bring up around it; none for what is usual in its area.
    const engine::AssetRef<ToyEffectsData>& EffectsOverride() const { return effectsOverride; }

    /// Invites a pet that is being dragged, when there is room for it.
    virtual void ShowHint();
    virtual void HideHint() { dropHint->HideHint(); }
    /// The empty toy shows what it is for.
    void Invite();

    bool IsOccupied() const override { return baseState == BaseState::Occupied; }
    bool IsOccupiable() const override { return IsAnySlotEmpty(); }

    void BeginInteraction(CharControllerBase& pet) override;
    void StopInteraction(CharControllerBase& pet, bool immediately) override;
    void InterruptInteraction() override;
    void ReinitializeState() override;

    void OnTouchStart() override;
    void OnTouchEnd() override;
    float ScaleOnTouch() const override { return 1.14f; }
    float GetColliderRadius() const override { return InitialColliderRadius() * OCCUPIED_RADIUS_SCALE; }

    FIELDS(ToyBase, OccupiableObject, type, energyMeter, dropHint, effectsOverride, enableWaitingState)

protected:
    static constexpr float MAX_ANIMATION_SPEED = 1.71f;

    /// From 1 to the greatest speed, by the charge.
    float AnimationSpeed() const;
    /// How long things take at this speed, compared with an uncharged toy.
    float AnimationDurationScale() const { return 2 - AnimationSpeed(); }
    /// From the one value without a charge to the other with a full one.
    float ByCharge(float empty, float full) const;

    void SetOccupied() { baseState = BaseState::Occupied; }
    virtual void PlayInvitation();

private:
    static constexpr float OCCUPIED_RADIUS_SCALE = 1.25f;

    void OnDisabled() override;
    void OnUnoccupancySequenceFinished(CharControllerBase& pet) override;

    ToyType type{};
    engine::Ref<EnergyMeter> energyMeter;
    engine::Ref<CharDropHint> dropHint;
    engine::AssetRef<ToyEffectsData> effectsOverride;
    bool enableWaitingState = false;  // whether it only plays when all its slots are taken

    BaseState baseState{};
    std::unique_ptr<ToyEnergyHandler> energyHandler;  // from InitToy on
    std::unique_ptr<ToySoundHandler> soundHandler;    // likewise
    ToyShow show;
};

}  // namespace HubArea::Toys
