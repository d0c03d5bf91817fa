/*
 * Copies the pet's pose in each update unless a movement of its own is playing. Follow has to name
 * the pet first; until then nothing is copied. PlayPart suspends the copying, and EndPart, called
 * from outside or when the movement is complete, lets it go on.
 */
#include "game/DressUp/Reflection.h"

#include "engine/objects/Transform.h"

namespace DressUp {

void Reflection::Follow(engine::SkeletonRenderer& newPet) {
    pet = newPet;
    skeleton->SetData(pet->Data());
    skeleton->GetSkeleton().SetSkin(pet->GetSkeleton().GetSkin());
}

engine::TrackEntryPtr Reflection::PlayPart(std::string_view movement) {
    part = skeleton->Play(movement);
    return part;
}

void Reflection::EndPart() {
    if (std::exchange(part, nullptr)) {
        skeleton->Animations().Clear(0);
    }
}

void Reflection::StepOut() {
    constexpr engine::Vec3 BESIDE_PET{1.6f, 0, 0.2f};
    // The negative x flips the picture, so it stays a mirror image outside the glass.
    constexpr engine::Vec3 AS_LARGE{-1, 1, 1};
    constexpr float TIME = 0.5f;
    constexpr int BEFORE_MIRROR = -2;
    EndPart();
    skeleton->sortingOrder = BEFORE_MIRROR;
    GetTransform().TweenLocalPosition(BESIDE_PET, TIME).SetEase(engine::Ease::OutBack);
    GetTransform().TweenScale(AS_LARGE, TIME).SetEase(engine::Ease::OutBack);
}

void Reflection::Update() {
    if (part && part->IsComplete()) {
        EndPart();
    }
    // Checked after the part has ended, so copying resumes in the same update.
    if (pet && !part) {  // there is none while the content is still on its way
        skeleton->GetSkeleton().pose = pet->GetSkeleton().pose;
    }
}

}  // namespace DressUp
