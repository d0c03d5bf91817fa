/*
 * Shows the latest unlocked toy, fitted to its place and frozen at the start of its debut. After
 * 1.5 s, when the popup has begun to grow, movement and sounds begin together. Switching the
 * object off ends the waiting as well as the sounds.
 */
#include "game/HubArea/UI/Unlocked/UnlockedToyHandler.h"

#include "game/Utils/TempDataManager.h"

namespace HubArea {

namespace {

/// Toys are drawn as large as they are in the hub. Here each of them fills the same place.
void FitInto(engine::Vec2 place, engine::SkeletonGraphic& toy) {
    // The corners are read from the pose, which must first follow the movement just set.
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
    // The smaller ratio keeps all of it inside: 400 by 100 in a place of 200 by 200 gets 0.5, not
    // 2.
    const float scale = std::min(place.x / (max.x - min.x), place.y / (max.y - min.y));
    toy.GetRect().SetScale(scale);
    // Brings the middle of the scaled bounds to half the height of the place.
    toy.GetRect().SetAnchoredPosition(engine::Vec2(0, place.y / 2) - (min + max) / 2.0f * scale);
}

}  // namespace

void UnlockedToyHandler::ShowGraphic() {
    constexpr float UNTIL_SEEN = 1.5f;
    UnlockedStaticObjectHandlerBase::ShowGraphic();
    engine::TrackEntryPtr act;
    if (auto* toy = dynamic_cast<engine::SkeletonGraphic*>(Graphic().VisibleGraphic())) {
        act = toy->Play(LatestToy().debut.movement, true);
        if (act) {
            act->trackTime = LatestToy().debut.start;
            act->timeScale = 0;
        }
        FitInto(Graphic().GetRect().Size(), *toy);
    }
    // Without a skeleton act stays null, and only the sounds begin.
    engine::Tween::Call(this, UNTIL_SEEN, [this, act] { BeginDebut(act); });
}

void UnlockedToyHandler::BeginDebut(const engine::TrackEntryPtr& act) {
    if (act) {
        act->timeScale = 1;
    }
    sounds.Begin(LatestToy().debut);
}

void UnlockedToyHandler::OnDisabled() {
    KillTweens();
    sounds.End();
}

const Toys::ToyData& UnlockedToyHandler::LatestToy() const {
    return *toysData->At(Utils::TempDataManager::Instance().latestUnlockedToy);
}

}  // namespace HubArea
