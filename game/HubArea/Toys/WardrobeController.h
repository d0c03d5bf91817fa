#pragma once

#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/HubArea/Toys/WardrobeAnimators.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/EffectSound.h"
#include "game/Utils/CharacterMetadata.h"

namespace HubArea::Toys {

/// The way to the dress-up room. It opens for a pet that the player brings; none comes by itself. So it plays
/// to whoever taps it what happens to a pet in there, and holds its doors open while one is carried about.
/// Now and then it holds out one of the player's clothes that hangs in it, after each tap another.
class WardrobeController : public ToyStatesManagerBase {
public:
    engine::Event<void(const Utils::CharacterMetadata& pet, engine::Vec3 centre)> InteractionStarted;

    void InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) override;
    bool IsAutoOccupancyEnabled() const override { return false; }
    void ShowHint() override;
    void HideHint() override;

    FIELDS(WardrobeController, ToyStatesManagerBase, animator, characterSoundsPackData, effectsSoundsPackData)

private:
    void PlayInvitation() override;
    /// To be held out: not the same as before, if there are others.
    void ChooseCloth();
    void Open();
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override {}
    void OnInteractionResumed() override {}
    void Close();

    engine::Ref<WardrobeAnimator> animator;
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPackData;
    engine::AssetRef<Sound::EffectSoundsPackData> effectsSoundsPackData;

    engine::AssetRef<SkinManagement::ClothData> chosenCloth;
};

}  // namespace HubArea::Toys
