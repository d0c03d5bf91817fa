#include "game/HubArea/UI/Unlocked/UnlockedClothHandler.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

namespace {

const Utils::UnlockedCloth& LatestCloth() {
    return Utils::TempDataManager::Instance().latestUnlockedCloth;
}

}  // namespace

std::string UnlockedClothHandler::TitleText() const {
    return titles.Get(LatestCloth().clothType, defaultTitle);
}

Shared::ItemGraphicData UnlockedClothHandler::Picture() const {
    return {.sprite = engine::Assets::Load<engine::Texture>(LatestCloth().iconPath)};
}

void UnlockedClothHandler::ShowGraphic() {
    constexpr float OPENING_DELAY = 1;
    constexpr float SIZE = 600;  // of a square one
    UnlockedStaticObjectHandlerBase::ShowGraphic();
    // A flat hat or a small clip takes as much of the card as a shirt.
    const engine::Vec2 drawn = Graphic().Data().sprite->Size();
    Graphic().GetRect().SetSize(drawn * SIZE / std::sqrt(drawn.x * drawn.y));
    engine::Skeleton& capsule = capsuleGraphic->GetSkeleton();
    capsule.SetSkin(Shared::GetClothCapsuleSkinName(LatestCloth().capsuleType, LatestCloth().clothType));
    capsule.Reset();
    capsuleGraphic->Animations().Clear(0);
    capsuleGraphic->Animations().Queue(0, capsule.Data().FindAnimation("Open"), false, OPENING_DELAY);
}

}  // namespace HubArea
