#include "game/Intro/IntroSceneAnimator.h"

#include "engine/base/Time.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/CollectionExtensions.h"

namespace Intro {

using Enums::CharPartyCloth;

namespace {

void AddToSkin(engine::SkeletonGraphic& pet, const std::string& skinName) {
    engine::Skeleton& skeleton = pet.GetSkeleton();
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
        last = Utils::GetRandomItemFromList(clothes, last);
        AddToSkin(*pet, Shared::GetPartyClothSkinName(last));
    }
}

void IntroSceneAnimator::UpdateManually() {
    for (const auto& each : smoothMovementComponents) {
        each->UpdateManually();
    }
    const float pulse = std::sin(static_cast<float>(engine::Time::Now()) * logoScaleSpeed);
    const float scale = 1 + logoScaleAmplitude * pulse;
    logoTransform->SetScale({scale, scale, 1});
}

}  // namespace Intro
