#pragma once

#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/HubArea/Toys/WardrobeAnimators.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/EffectSound.h"
#include "game/Utils/CharacterMetadata.h"

namespace HubArea::Toys {

/// The way to the dress-up room. It opens for a pet that the player brings; none comes by itself. So it plays
/// to whoever taps it what happens to a pet in there, and holds its doors open while one is carried about.
class WardrobeController : public ToyStatesManagerBase {
public:
    engine::Event<void(const Utils::CharacterMetadata& pet, engine::Vec3 centre)> InteractionStarted;

    /// One is on its way: the doors open, unless a pet has them.
    void AwaitCloth();
    /// It is there and swallowed. The invitation shows it from now on, and at once.
    void TakeCloth(const engine::AssetRef<engine::Texture>& picture);

    bool IsAutoOccupancyEnabled() const override { return false; }
    void ShowHint() override;
    void HideHint() override;

    /// What pets think of that want to be dressed.
    const engine::AssetRef<engine::Texture>& Wish() const { return wish; }

    FIELDS(WardrobeController, ToyStatesManagerBase, animator, wish, characterSoundsPackData,
           effectsSoundsPackData)

private:
    void PlayInvitation() override;
    void Open();
    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override {}
    void OnInteractionResumed() override {}
    void Close();

    engine::Ref<WardrobeAnimator> animator;
    engine::AssetRef<engine::Texture> wish;
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPackData;
    engine::AssetRef<Sound::EffectSoundsPackData> effectsSoundsPackData;
};

}  // namespace HubArea::Toys
