/*
 * Presents the cloth found last: a capsule opens, and half a second after that begins, the cloth
 * starts its dance. Title, capsule and dance all depend on one record in TempDataManager, which
 * must be filled beforehand. The base class puts up the graphic first, and the picture is then
 * hung on it.
 */
#include "game/HubArea/UI/Unlocked/UnlockedClothHandler.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/Sound/HearMovement.h"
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

void UnlockedClothHandler::ShowGraphic() {
    constexpr float OPENING_DELAY = 1;
    UnlockedStaticObjectHandlerBase::ShowGraphic();
    engine::Skeleton& capsule = capsuleGraphic->GetSkeleton();
    capsule.SetSkin(Shared::GetClothCapsuleSkinName(LatestCloth().capsuleType, LatestCloth().clothType));
    // Skeleton and track are cleared before the opening is queued, so that nothing played earlier
    // runs on during the second of waiting.
    capsule.Reset();
    capsuleGraphic->Animations().Clear(0);
    capsuleGraphic->Animations().Queue(0, capsule.Data().FindAnimation("Open"), false, OPENING_DELAY);
    if (auto* cloth = dynamic_cast<engine::SkeletonGraphic*>(Graphic().VisibleGraphic())) {
        LetDance(*cloth);
    }
}

void UnlockedClothHandler::LetDance(engine::SkeletonGraphic& cloth) {
    constexpr float DELAY = 1.5f;  // until it is seen
    constexpr float SIZE = 600;    // of a square one
    const auto picture = engine::Assets::Load<engine::Texture>(LatestCloth().iconPath);
    if (!picture) {
        // Without a picture the card is emptied, and no dance or sound is started.
        return Graphic().SetGraphic({});
    }
    // A flat hat or a small clip takes as much of the card as a shirt.
    const engine::Vec2 drawn = picture->Size();
    // Equal area, not equal width: 400 by 100 has the root 200, so the scale is 3 and it becomes
    // 1200 by 300. A square of 300 gets scale 2 and becomes 600 by 600; both cover 360000.
    const float scale = SIZE / std::sqrt(drawn.x * drawn.y);
    Graphic().GetRect().SetSize(drawn * scale);
    cloth.GetRect().SetScale(scale);
    cloth.GetRect().SetAnchoredPosition({0, drawn.y * scale / 2});
    cloth.GetSkeleton().Reset();
    cloth.GetSkeleton().HangPicture("cloth", picture);
    cloth.GetSkeleton().HangPicture("twin", picture);
    cloth.Animations().Clear(0);
    const auto dance = cloth.Data()->FindAnimation(
        LatestCloth().isSecond ? danceOfSecond : dances.Get(LatestCloth().clothType, "Twirls"));
    Sound::HearMovement<Sound::ClothSound>(cloth.Animations().Queue(0, dance, false, DELAY), this,
                                           soundsPack);
}

}  // namespace HubArea
