#pragma once

#include <optional>

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"

namespace Shared {

/// A button with the feel of this game: it shrinks under the finger, bounces back, and may pop up or pulse to
/// be noticed. Clicked comes once for each press. Scenes derive their own kinds from it.
class BaseUIButton : public engine::Button {
public:
    engine::Event<void()> PressedDown;
    engine::Event<void()> PressedUp;  // also when the finger is lifted elsewhere

    engine::RectTransform& GetRect() const { return engine::RectOf(Owner()); }

    /// Grows from nothing to its own size.
    void PlayAppearAnimation(float delay = 0, engine::Callback<void()> whenDone = {});
    /// Grows a little and back, so many seconds each way: once, or until it is pressed.
    void PlayPulsateAnimation(float delay, float time, bool isLooping);
    void StopPulsateAnimation();

    FIELDS(BaseUIButton, engine::Button, isClickedByHolding)

protected:
    void OnCreated() override { InitialScale(); }
    void OnDisabled() override;

    /// Whether the present press may still become a click.
    virtual bool CanClick() const { return canClick; }

    /// From its own size to a multiple of it, in place of whatever changes its size.
    engine::Tween TweenSize(float factor, float duration);

private:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;

    /// The size that the designer gave it.
    engine::Vec3 InitialScale();
    void TryClick();
    void Release();
    engine::Routine ClickAfterHolding();

    bool isClickedByHolding = false;  // whether holding it for a while is a click

    std::optional<engine::Vec3> initialScale;  // once it is known
    bool canClick = false;
    engine::RoutineHandle holding;
};

}  // namespace Shared
