/*
 * Dresses the title's pets once and then moves the whole scene from UpdateManually. Initialize
 * fills pets and sets the first shared moment; from then on looks and cheers take turns, and
 * between them each TitlePet picks its own movements.
 */
#include "game/Intro/IntroSceneAnimator.h"

#include "engine/base/Time.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/CollectionExtensions.h"

namespace Intro {

using Enums::CharPartyCloth;

namespace {

void AddToSkin(engine::SkeletonGraphic& pet, const std::string& skinName) {
    engine::Skeleton& skeleton = pet.GetSkeleton();
    // A new skin gathers the present one and the cloth, so neither of those is altered. If the
    // cloth isn't found, the pet keeps what it wears.
    const auto worn = std::make_shared<engine::Skin>("CustomSkin_" + skinName);
    if (skeleton.GetSkin()) {
        worn->Add(*skeleton.GetSkin());
    }
    if (const auto added = pet.Data()->FindSkin(skinName)) {
        worn->Add(*added);
    }
    skeleton.SetSkin(worn);
    skeleton.Reset();
}

}  // namespace

void IntroSceneAnimator::Initialize() {
    std::vector<CharPartyCloth> clothes;
    for (const auto& member : engine::EnumMembers<CharPartyCloth>()) {
        clothes.push_back(member.value);
    }
    CharPartyCloth last = clothes.back();
    for (const auto& pet : partyPombits) {
        // The previous pick is passed along to keep neighbours apart. Call this once only, as pets
        // is added to and never emptied.
        last = Utils::GetRandomItemFromList(clothes, last);
        AddToSkin(*pet, Shared::GetPartyClothSkinName(last));
        pets.push_back(pet->Get<TitlePet>());
    }
    nextMoment = engine::Time::Now() + secondsBetweenMoments;
}

void IntroSceneAnimator::BeginSharedMoment() {
    constexpr float CHEER_DELAY = 0.18f;  // from one pet to the next
    for (size_t i = 0; i < pets.size(); ++i) {
        // The look comes first, then the cheer. The third pet cheers after 0.36 seconds.
        isCheerNext ? pets[i]->Cheer(static_cast<float>(i) * CHEER_DELAY) : pets[i]->LookAtPlayButton();
    }
    isCheerNext = !isCheerNext;
    nextMoment += secondsBetweenMoments;
}

void IntroSceneAnimator::UpdateManually() {
    for (const auto& each : smoothMovementComponents) {
        each->UpdateManually();
    }
    // Frames may come before Initialize, when nextMoment is still 0; without the check for pets,
    // moments would be used up on nobody.
    if (!pets.empty() && engine::Time::Now() >= nextMoment) {
        BeginSharedMoment();
    }
    // The pets follow the shared moment, so that they find the look already playing and leave it
    // alone.
    for (TitlePet* pet : pets) {
        pet->UpdateManually();
    }
    const float pulse = std::sin(static_cast<float>(engine::Time::Now()) * logoScaleSpeed);
    const float scale = 1 + logoScaleAmplitude * pulse;
    logoTransform->SetScale({scale, scale, 1});
}

}  // namespace Intro
