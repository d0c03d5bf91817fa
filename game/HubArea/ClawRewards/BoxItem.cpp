/*
 * Moves one reusable prize between its slot in a box and a target elsewhere. SetPrize dresses it,
 * Appear grows it into the slot, FlyTo detaches it and sends it off, Shrink lets it vanish, and
 * Rest hangs it back, unseen and ready for the next prize. Rest has to run once before the first
 * flight, because it is what remembers the slot.
 */
#include "game/HubArea/ClawRewards/BoxItem.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/SkinManagement/CharSkinsManager.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::ClawRewards {

using engine::Vec3;

void BoxItem::SetPrize(const Prize& newPrize, const FoodItemsData& foods) {
    prize = newPrize;
    if (const auto* pet = std::get_if<PombitType>(&prize)) {
        capsule->GetSkeleton().SetSkin(SkinManagement::CharSkinsManager::Capsules().GetDefaultSkin(*pet));
    } else if (const auto* cloth = std::get_if<ClothingCapsuleReward>(&prize)) {
        capsule->GetSkeleton().SetSkin(Shared::GetClothCapsuleSkinName(cloth->capsuleType, cloth->clothType));
    } else if (const FoodData* data = foods.foodMap.Find(std::get<FoodType>(prize))) {
        // A food without an entry in the map leaves the sprite as it was.
        food->sprite = data->sprite;
    }
}

void BoxItem::Appear(Vec3 from, float time, engine::Ease ease, engine::Callback<void()> whenReady) {
    GetTransform().KillTweens();
    GetTransform().SetPosition(from);
    GetTransform().SetScale(0);
    GetTransform().TweenScale(1.0f, time).SetEase(ease);
    // Local zero is the slot itself, while the start above is a world position. Scale and movement
    // take equally long, so the item is full-grown when whenReady runs.
    GetTransform().TweenLocalPosition(Vec3(0), time).SetEase(ease).OnComplete(this, std::move(whenReady));
}

void BoxItem::FlyTo(Vec3 target, float time, engine::Callback<void()> whenArrived) {
    constexpr float MAX_FLY_AMPLITUDE = 1.5f;
    trailParticles->SetActive(true);
    engine::Transform& place = GetTransform();
    place.KillTweens();
    // Without a parent it no longer follows the box, which may be jumping meanwhile.
    Owner().SetParent(nullptr);
    place.SetRotation(Utils::HUB_CAMERA_ROTATION);
    if (capsule) {  // on the way it comes close to the player, and looks out
        constexpr float CLOSE = 1.7f;
        capsule->Play("BurstsOut");
        // For a flight of 0.9 seconds it grows for 0.3 and shrinks back for 0.6.
        engine::TweenSequence::Make(this)
            .Append(place.TweenScale(CLOSE, time / 3).SetEase(engine::Ease::OutQuad))
            .Append(place.TweenScale(1, time * 2 / 3).SetEase(engine::Ease::InQuad));
    } else {
        place.TweenScale(1, time);
    }
    const float height = engine::Random::Between(0, MAX_FLY_AMPLITUDE);
    // The arc begins where the straight way has just led, so the item sets off fast and lands gently.
    place.TweenPosition(target, time)
        .OnUpdate(this,
                  [this, target, time, height, progress = 0.0f]() mutable {
                      GetTransform().SetPosition(
                          Utils::Parabola(GetTransform().Position(), target, height, progress));
                      // Advanced after its use, so the first update draws the arc at 0; the limit
                      // keeps a long last frame from passing 1.
                      progress = std::min(progress + engine::Time::Delta() / time, 1.0f);
                  })
        .OnComplete(this, std::move(whenArrived));
}

void BoxItem::Shrink(float time, engine::Callback<void()> whenGone) {
    GetTransform().TweenScale(0.0f, time).OnComplete(this, std::move(whenGone));
}

void BoxItem::Rest() {
    // Only the first call looks up the parent. After a flight there is none, and the slot would be
    // lost.
    if (!slot) {
        slot = Owner().Parent();
    }
    trailParticles->SetActive(false);
    // Tweens still running would overwrite the values set below.
    GetTransform().KillTweens();
    Owner().SetParent(slot.Get());
    GetTransform().SetLocalPosition(Vec3(0));
    GetTransform().SetLocalRotation(engine::NO_ROTATION);
    GetTransform().SetScale(1);
    Owner().SetActive(false);
}

}  // namespace HubArea::ClawRewards
