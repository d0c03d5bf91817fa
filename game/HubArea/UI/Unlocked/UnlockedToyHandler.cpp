#include "game/HubArea/UI/Unlocked/UnlockedToyHandler.h"

#include "game/Utils/TempDataManager.h"

namespace HubArea {

namespace {

/// Toys are drawn as large as they are in the hub. Here each of them fills the same place.
void FitInto(engine::Vec2 place, engine::SkeletonGraphic& toy) {
    toy.UpdateNow();
    engine::Vec2 min(std::numeric_limits<float>::max());
    engine::Vec2 max(std::numeric_limits<float>::lowest());
    toy.VisitShown([&](int slot, const engine::Attachment& attachment, const auto&) {
        for (const engine::Attachment::Corner& corner : attachment.Corners()) {
            const engine::Vec2 point = toy.GetSkeleton().PlaceOfSlot(slot).ToSkeleton(corner.position);
            min = glm::min(min, point);
            max = glm::max(max, point);
        }
    });
    const float scale = std::min(place.x / (max.x - min.x), place.y / (max.y - min.y));
    toy.GetRect().SetScale(scale);
    toy.GetRect().SetAnchoredPosition(engine::Vec2(0, place.y / 2) - (min + max) / 2.0f * scale);
}

}  // namespace

void UnlockedToyHandler::ShowGraphic() {
    UnlockedStaticObjectHandlerBase::ShowGraphic();
    if (auto* toy = dynamic_cast<engine::SkeletonGraphic*>(Graphic().VisibleGraphic())) {
        if (toy->Data()->FindAnimation("Idle")) {  // some toys only then have all parts in their place
            toy->Play("Idle", true);
        }
        FitInto(Graphic().GetRect().Size(), *toy);
    }
}

const Toys::ToyData& UnlockedToyHandler::LatestToy() const {
    return *toysData->At(Utils::TempDataManager::Instance().latestUnlockedToy);
}

}  // namespace HubArea
