#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/Sound/Data/UISounds.h"

namespace DressUp {

/// Comes flying over the pet's head when the player buys a cloth: it eats the coins, and out falls the cloth.
/// For whoever has too few it opens an empty drawer. The manager has long taken the coins.
class Till : public engine::Component {
public:
    /// The cloth is put on when it lands on the head.
    void Sell(const SkinManagement::ClothData& cloth, engine::Vec3 head, engine::Callback<void()> newPutOn);
    /// What is still on its way is put on at once, for something else is about to happen.
    void Hurry();
    void ShowNothing(engine::Vec3 head);

    FIELDS(Till, engine::Component, skeleton, soundsPack)

private:
    void Come(engine::Vec3 head, std::string_view movement);

    engine::Ref<engine::SkeletonRenderer> skeleton;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    engine::Callback<void()> putOn;  // as long as a cloth is on its way
};

}  // namespace DressUp
