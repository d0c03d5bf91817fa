#pragma once

#include "game/HubArea/Decorations/Decoration.h"

namespace HubArea::Decorations {

/// A decoration that does something when it is tapped, and then needs a while to be itself again. When it is
/// new it does so by itself.
class PlayfulDecoration : public Decoration {
public:
    void OnTouchStart() override;
    void OnTouchEnd() override;
    void Introduce() override { Begin(); }

    FIELDS(PlayfulDecoration, Decoration)

protected:
    virtual float CooldownTime() const { return 3.1f; }
    virtual void PlayTapEffect() = 0;
    /// Unless it has more in mind, it moves and the pets beside it dance.
    virtual void Play();

    bool IsCoolingDown() const { return cooldown.IsRunning(); }

private:
    void Begin();

    engine::Tween cooldown;
};

}  // namespace HubArea::Decorations
