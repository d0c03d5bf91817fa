#pragma once

#include "game/HubArea/Decorations/Decoration.h"

namespace HubArea::Decorations {

/// A decoration that does something when it is tapped, and then needs a while to be itself again.
class PlayfulDecoration : public Decoration {
public:
    void OnTouchStart() override;
    void OnTouchEnd() override;

    FIELDS(PlayfulDecoration, Decoration)

protected:
    virtual float CooldownTime() const { return 3.1f; }
    virtual void PlayTapEffect() = 0;

    bool IsCoolingDown() const { return cooldown.IsRunning(); }

private:
    engine::Tween cooldown;
};

}  // namespace HubArea::Decorations
