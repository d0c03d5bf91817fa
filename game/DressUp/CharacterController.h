#pragma once

#include <optional>

#include "game/DressUp/CharacterAnimationsController.h"
#include "game/SkinManagement/DressUp/DressUpSkinEditingManager.h"
#include "game/Utils/CharacterMetadata.h"

namespace DressUp {

using SavedData::EquipedClothes;
using SkinManagement::ClothData;

/// The pet in the dress-up room, and what it wears. Nothing is saved before SaveClothes or SaveOutfit.
class CharacterController : public engine::Component {
public:
    /// Its outfit must exist, if only an empty one.
    void Init(const Utils::CharacterMetadata& pet, CameraController& camera,
              engine::AssetRef<Sound::EffectSoundsPackData> effectSounds);

    CharacterAnimationsController& MainAnimator() const { return *mainAnimator; }
    const SkinManagement::DressUpSkinEditingManager& Outfit() const { return *outfit; }

    /// What is in its way comes off.
    void AddCloth(const ClothData& cloth);
    void RemoveCloth(Enums::ClothType type);
    void RemoveAllClothes();
    /// Together with what is left in the wardrobe. The pet may be dressed further.
    void SaveClothes();
    /// The same when the pet leaves the room.
    void SaveOutfit() { outfit->SaveSkinData(); }

    FIELDS(CharacterController, engine::Component, mainAnimator, adultAnimator, blobAnimator)

private:
    engine::Ref<CharacterAnimationsController> mainAnimator;
    engine::Ref<Animation::CharSpineAnimator> adultAnimator;  // both begin switched off
    engine::Ref<Animation::CharSpineAnimator> blobAnimator;

    engine::Ref<Animation::CharSpineAnimator> animator;  // the one of the two that is seen
    std::optional<SkinManagement::DressUpSkinEditingManager> outfit;
};

}  // namespace DressUp
