#pragma once

#include <optional>

#include "engine/interface/Image.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/CharProgressState.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace Shared {

using namespace Enums;

/// One kind of pet on the merge progress bar, in the form in which it was reached. What was not reached yet
/// is a dim capsule.
class MergeProgressBarMilestone : public engine::Component {
public:
    /// Without an area, the pet is dressed for the player's present one.
    void Init(PombitType newType, const engine::AssetRef<engine::Texture>& lockSprite,
              std::optional<HubAreaType> area);

    PombitType Type() const { return type; }
    engine::RectTransform& GetRect() const { return engine::RectOf(Owner()); }

    /// False when it shows this state already.
    bool TryUpdateState(CharProgressState newState, float delay, bool isAnimated);

    /// Swells and shrinks, so many times each.
    void PlayPulsateAnimation(int times);
    /// Shows for a moment what is locked behind this pet.
    void ShowLockHint();
    /// The grown pet, or its shadow, rises from it for a moment, and cheers after so many seconds.
    void StandUp(float delay, float untilItCheers);

    FIELDS(MergeProgressBarMilestone, engine::Component, lock, lockLight, lockIcon, unavailableMark,
           unavailableColor, shadowColor, standingSize, capsule, blob, adult)

private:
    void ShowState();
    void WakeLockIcon();

    engine::Ref<engine::RectTransform> lock;  // holds the icon; none where no lock is ever shown
    engine::Ref<engine::Image> lockLight;     // flashes behind it
    engine::Ref<engine::SkeletonGraphic> lockIcon;
    engine::Ref<engine::Object> unavailableMark;
    engine::Color unavailableColor;  // covers a capsule that was never seen
    engine::Color shadowColor;       // covers a grown pet that is missing
    float standingSize = 1;          // of a grown pet that stands up, as a multiple of its own
    engine::Ref<engine::SkeletonGraphic> capsule;
    engine::Ref<engine::SkeletonGraphic> blob;
    engine::Ref<engine::SkeletonGraphic> adult;

    PombitType type{};
    float adultSize = 1;
    std::optional<CharProgressState> state;  // once it has shown one
};

}  // namespace Shared
