#include "game/DressUp/Reflection.h"

#include "engine/base/Time.h"

namespace DressUp {

void Reflection::Follow(engine::SkeletonRenderer& newPet) {
    constexpr float TIME_TO_FIRST_JOKE = 1.2f;  // first of all it has to be known for a reflection
    pet = newPet;
    skeleton->SetData(pet->Data());
    skeleton->GetSkeleton().SetSkin(pet->GetSkeleton().GetSkin());
    timeToJoke = TIME_TO_FIRST_JOKE;
}

void Reflection::TryPlayJoke() {
    constexpr float TIME_TO_NEXT_JOKE = 7;
    if (pet && !joke) {
        joke = skeleton->Play("ReflectionJoke");
        timeToJoke = TIME_TO_NEXT_JOKE;
    }
}

void Reflection::EndJoke() {
    if (std::exchange(joke, nullptr)) {
        skeleton->Animations().Clear(0);
    }
}

void Reflection::Update() {
    if (!pet) {
        return;  // the content is still on its way
    }
    if (joke && joke->IsComplete()) {
        EndJoke();
    }
    if (joke) {
        return;
    }
    skeleton->GetSkeleton().pose = pet->GetSkeleton().pose;
    if (pet->IsPlaying("Idle") && (timeToJoke -= engine::Time::Delta()) <= 0) {
        TryPlayJoke();
    }
}

}  // namespace DressUp
