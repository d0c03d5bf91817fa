#pragma once

#include "engine/content/Template.h"
#include "engine/interface/PointerEvent.h"
#include "engine/objects/Routine.h"
#include "game/Animation/Character/CharSpineAnimator.h"
#include "game/DressUp/CameraController.h"
#include "game/DressUp/CharacterDressUpReactAnimationsData.h"
#include "game/DressUp/Reflection.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/EffectSound.h"

namespace DressUp {

using Enums::CharType;

/// What the pet in the dress-up room does: it comes in with a pose, likes what it is given, and now and then,
/// or when it is tapped, shows itself to the mirror.
class CharacterAnimationsController : public engine::Component, public engine::PointerDownHandler {
public:
    void Init(CameraController& newCamera, Animation::CharSpineAnimator& animator, CharType newForm,
              engine::AssetRef<Sound::EffectSoundsPackData> effectSounds);

    /// Once: later calls do nothing.
    void TryPlayCharEnterAnimation();
    /// The farewell is empty for whoever wears nothing.
    void PlayCharExitAnimation(std::string_view farewell);
    /// It has got something of this sort. Some clothes have an act of their own.
    void PlayCharReactAnimation(const SkinManagement::ClothData& cloth, ClothCategory category);
    /// Where in the world it wears things of this sort.
    engine::Vec3 PlaceOf(ClothCategory category) const;
    void PlayIdleAnimation() { charAnimator->PlayAnimation(Animation::CharAnimations::Idle, true); }
    void PlayEmptyAnimation() { charAnimator->SetEmptyAnimation(0, 0); }

    void OnPointerDown(engine::PointerEvent&) override { TryPlayCharRandomReactAnimation(); }

    FIELDS(CharacterAnimationsController, engine::Component, adultReactAnimationsData,
           blobReactAnimationsData, characterSoundsPackData, dressUpParticle, reflection)

private:
    void Update() override;
    void TryPlayCharRandomReactAnimation();
    /// As far as its hat needs to be in the last picture, also in a jump.
    void StepBack();
    /// Nothing else begins for a while.
    void BeginReaction();
    engine::TrackEntryPtr PlayThenIdle(Animation::CharAnimations animation);
    /// What suits the cloth hides the usual movement below it. Nothing when it is empty.
    void PlayOver(std::string_view movement);
    /// An event of it that is called like a movement of the reflection begins that, and one that is called
    /// like a sound of CharacterSounds is heard.
    void ListenTo(const engine::TrackEntryPtr& movement);
    void GiveCue(const std::string& event);
    void PlayHappySound() const;
    void PlayDressUpAppearParticle(ClothCategory category, ParticleDirection direction);
    engine::Routine ShowParticle(engine::Ref<DressUpParticle> particle, ParticleSize size);

    engine::AssetRef<CharacterDressUpReactAnimationsData> adultReactAnimationsData;
    engine::AssetRef<CharacterDressUpReactAnimationsData> blobReactAnimationsData;
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPackData;
    engine::AssetRef<engine::Template> dressUpParticle;  // a DressUpParticle
    engine::Ref<Reflection> reflection;

    engine::Ref<CameraController> cameraController;
    engine::Ref<Animation::CharSpineAnimator> charAnimator;
    CharType form{};
    engine::AssetRef<Sound::EffectSoundsPackData> effectsSoundsPackData;
    bool isCharEnterAnimationPlayed = false;
    float reactAnimationClickCooldown = 0;   // seconds before a tap counts again
    float reactAnimationRandomCooldown = 0;  // seconds before it does something by itself
};

}  // namespace DressUp
