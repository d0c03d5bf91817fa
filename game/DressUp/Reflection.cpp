#include "game/DressUp/Reflection.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace DressUp {

void Reflection::Follow(engine::SkeletonRenderer& newPet) {
    constexpr float TIME_TO_FIRST_JOKE = 1.2f;  // first of all it has to be known for a reflection
    pet = newPet;
    skeleton->SetData(pet->Data());
    skeleton->GetSkeleton().SetSkin(pet->GetSkeleton().GetSkin());
    timeToJoke = TIME_TO_FIRST_JOKE;
}

engine::TrackEntryPtr Reflection::PlayPart(std::string_view movement) {
    constexpr float TIME_TO_NEXT_JOKE = 5;
    part = skeleton->Play(movement);
    isJokeUnseen = false;
    timeToJoke = TIME_TO_NEXT_JOKE;
    return part;
}

void Reflection::TryPlayJoke() {
    if (pet && !part) {
        PlayPart("ReflectionJoke");
        isJokeUnseen = true;
    }
}

void Reflection::EndPart() {
    if (std::exchange(part, nullptr)) {
        skeleton->Animations().Clear(0);
    }
}

void Reflection::StepOut() {
    constexpr engine::Vec3 BESIDE_PET{1.6f, 0, 0.2f};
    constexpr engine::Vec3 AS_LARGE{-1, 1, 1};
    constexpr float TIME = 0.5f;
    constexpr int BEFORE_MIRROR = -2;
    EndPart();
    skeleton->sortingOrder = BEFORE_MIRROR;
    GetTransform().TweenLocalPosition(BESIDE_PET, TIME).SetEase(engine::Ease::OutBack);
    GetTransform().TweenScale(AS_LARGE, TIME).SetEase(engine::Ease::OutBack);
}

void Reflection::Update() {
    if (!pet) {
        return;  // the content is still on its way
    }
    if (part && part->IsComplete()) {
        EndPart();
    }
    const bool isPetIdle = pet->IsPlaying("Idle");
    if (part) {
        if (isPetIdle && std::exchange(isJokeUnseen, false)) {
            pet->PlayOnce("SeesReflectionJoke", "Idle");
        }
        return;
    }
    skeleton->GetSkeleton().pose = pet->GetSkeleton().pose;
    if (isPetIdle && (timeToJoke -= engine::Time::Delta()) <= 0) {
        TryPlayJoke();
    }
}

}  // namespace DressUp
