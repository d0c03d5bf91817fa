#include "game/HubArea/UI/Unlocked/UnlockedClothHandler.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

namespace {

const Utils::UnlockedCloth& LatestCloth() {
    return Utils::TempDataManager::Instance().latestUnlockedCloth;
}

}  // namespace

ClothView UnlockedClothHandler::View() const {
    return views.Get(LatestCloth().clothType, defaultView);
}

Shared::ItemGraphicData UnlockedClothHandler::Picture() const {
    return {.sprite = engine::Assets::Load<engine::Texture>(LatestCloth().iconPath)};
}

void UnlockedClothHandler::ShowGraphic() {
    constexpr float OPENING_DELAY = 1;
    UnlockedStaticObjectHandlerBase::ShowGraphic();
    Graphic().GetRect().SetSize(engine::Vec2(View().size));
    engine::Skeleton& capsule = capsuleGraphic->GetSkeleton();
    capsule.SetSkin(Shared::GetClothCapsuleSkinName(LatestCloth().capsuleType, LatestCloth().clothType));
    capsule.Reset();
    capsuleGraphic->Animations().Clear(0);
    capsuleGraphic->Animations().Queue(0, capsule.Data().FindAnimation("Open"), false, OPENING_DELAY);
}

}  // namespace HubArea
