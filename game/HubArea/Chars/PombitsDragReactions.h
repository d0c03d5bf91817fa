#pragma once

#include "game/HubArea/Chars/PombitsMerger.h"
#include "game/Sound/CustomizableSound.h"

namespace HubArea {

/// What the hub's pets do while one of them is dragged: it follows the finger, and those that it could merge
/// with show a heart and sing. The hub's manager tells it what the finger does.
class PombitsDragReactions : public engine::Tracked {
public:
    PombitsDragReactions(const PombitsHub& hub, const PombitsPoolHandler& poolHandler,
                         const PombitsMerger& merger)
        : hub(hub), poolHandler(poolHandler), merger(merger) {}

    void OnDragStart(CharControllerBase& dragged);
    void OnDrag(CharControllerBase& dragged, engine::Vec2 screenPosition);
    void OnDragStop(CharControllerBase& dragged);
    /// Nobody stays behind a toy that did not take it, or on somebody's feet: it hops to the nearest place
    /// where it is seen.
    void OnDropped(CharControllerBase& dragged);
    void OnOverlapStart(CharControllerBase& dragged, CharControllerBase& overlapped);
    void OnOverlapEnd(CharControllerBase& dragged, CharControllerBase& overlapped);

    /// Whether the player sees a pet there, with no thing before or behind it.
    bool IsInSight(engine::Vec3 place) const;

private:
    void UpdateGrip(const CharControllerBase& pet, engine::Vec2 screenPosition);
    void ShowMergeHints(const CharControllerBase& dragged);
    /// The nearest free place where all of the pet is seen.
    std::optional<engine::Vec3> FindPlaceInSight(const CharControllerBase& pet) const;

    const PombitsHub& hub;
    const PombitsPoolHandler& poolHandler;
    const PombitsMerger& merger;
    std::optional<engine::Vec2> grip;         // on the screen, from the finger to the feet of what it holds
    std::optional<engine::Vec2> caughtAt;     // likewise the finger, unless the pet stood there
    Sound::CustomizableSound mergeHintSound;  // while a pet is held over one that it can merge with
    engine::Ref<CharControllerBase> overlapped;  // that one
};

}  // namespace HubArea
