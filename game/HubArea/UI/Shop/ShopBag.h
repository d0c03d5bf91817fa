#pragma once

#include <deque>

#include "engine/effects/ParticleSystem.h"
#include "game/Animation/ManualBasicObjectAnimator.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace HubArea {

/// Shows what the player has bought while the shop was open: each thing has its scene before the counter,
/// which ends in the bag, and then looks out of it. A scene gives way to the next one.
class ShopBag : public engine::Component {
public:
    /// Once, before anything is shown.
    void Init();
    void Clear();

    /// While one thing comes from its shelf, no other can follow.
    bool IsReady() const { return !coming.IsRunning(); }
    /// Plays that scene of the thing's skeleton, or its own one if it has any: "BoughtDonut" for "Bought".
    /// Its place on the shelf is where it comes from.
    void AddItem(const Shared::ItemGraphicData& picture, const std::string& scene, engine::Vec3 shelf);
    /// Whether the pet that is coming has somebody to merge with. It thinks of that on the way.
    void ExpectTwin(bool isThere);
    /// What was in the scene is in the bag, whether or not the scene was over.
    void EndScene();
    /// Whatever looks out of it hops: here I am!
    void CallAttention();
    /// A bulge, and a moment later a hiccup.
    void Swallow();
    void UpdateManually();

    FIELDS(ShopBag, engine::Component, items, flyingItem, wrapping, pet, thought, grownUp, twins,
           missingTwinColor, sparkles, bag, hiccup, soundsPack)

private:
    /// Two like itself become a large one.
    void DreamOfGrowing();

    std::vector<engine::Ref<Shared::ItemGraphic>> items;  // the places; the last one is filled first
    engine::Ref<Shared::ItemGraphic> flyingItem;
    engine::Ref<engine::SkeletonGraphic> wrapping;            // what makes a present of it
    engine::Ref<engine::SkeletonGraphic> pet;                 // who gets out of a capsule on the way
    engine::Ref<engine::RectTransform> thought;               // its bubble
    engine::Ref<engine::SkeletonGraphic> grownUp;             // what it wants to become
    std::vector<engine::Ref<engine::SkeletonGraphic>> twins;  // itself, and whom that takes
    engine::Color missingTwinColor;
    std::vector<engine::Ref<Animation::ManualBasicObjectAnimator>> sparkles;
    engine::Ref<engine::RectTransform> bag;      // its picture
    engine::Ref<engine::ParticleSystem> hiccup;  // what comes up then
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    std::vector<engine::Vec2> places;  // of the items at rest
    std::deque<size_t> filled;         // the oldest comes first
    engine::Tween coming;
};

}  // namespace HubArea
