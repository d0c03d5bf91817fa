#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Enums/CharType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Things/TouchableObjectBase.h"
#include "game/Shared/Interface/Hints/HintSpineAnimator.h"
#include "game/Sound/Data/UISounds.h"

namespace HubArea {

/// The hand that points at something in the hub: a pet, a toy, a seat, a capsule. It is switched off until a
/// tutorial needs it. In the interface, Shared::HintUI does the same.
class Hint : public RenderedObjectBase {
public:
    /// Over the middle of the target, where it stays.
    void Show(TouchableObjectBase& newTarget, Shared::HintAnimations animation);
    void Hide();
    /// Only when it points at this very target.
    void TryHide(const TouchableObjectBase& oldTarget);

    /// A see-through picture of the pet hangs from the finger, at first right over the pet itself.
    void Carry(engine::SkeletonRenderer& pet);
    /// It is gone, and what the hand has promised.
    void LetGo();
    bool IsCarrying() const { return carriedPet->Owner().IsSwitchedOn(); }
    void PopHearts() { hearts->Play(); }
    /// For a moment a cloud over it shows who comes of what it does.
    void Promise(Enums::PombitType kind, Enums::CharType form);
    static constexpr float TIME_OF_PROMISE = 2;

    Shared::HintSpineSkeletonAnimator& Animator() const { return *animator; }

    FIELDS(Hint, RenderedObjectBase, animator, carriedPet, hearts, cloud, promisedAdult, promisedBaby,
           uiSoundsPackData)

private:
    engine::Ref<Shared::HintSpineSkeletonAnimator> animator;
    engine::Ref<engine::SkeletonRenderer> carriedPet;
    engine::Ref<engine::ParticleSystem> hearts;
    engine::Ref<engine::Transform> cloud;  // with one of these two in it
    engine::Ref<engine::SkeletonRenderer> promisedAdult;
    engine::Ref<engine::SkeletonRenderer> promisedBaby;
    engine::AssetRef<Sound::UISoundsPackData> uiSoundsPackData;

    engine::Ref<TouchableObjectBase> target;
};

}  // namespace HubArea
