#pragma once

#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// Lets a new filling drop into the machine, the lowest items first. Each ends where it lay before.
class RefillAnimation : public engine::Tracked {
public:
    /// Not when there are too many items. The callbacks come when the first item falls and when the last one
    /// lies.
    void TryPlay(const std::vector<engine::Ref<ItemBase>>& newItems, engine::Callback<void()> whenStarted,
                 engine::Callback<void()> whenEnded);
    bool IsPlaying() const { return !drops.empty(); }
    /// Puts everything to its place at once.
    void Finish();

private:
    struct Drop {
        engine::Ref<ItemBase> item;
        engine::Vec2 end;
    };
    void Show(float progress);
    void End();

    std::vector<Drop> drops;  // while it plays
    engine::Tween tween;
    engine::Callback<void()> ended;
};

}  // namespace ClawMinigame
