#pragma once

#include <vector>

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/UIElement.h"

namespace Shared {

/// A smaller size for screens up to a certain shape.
struct ScaleOverride {
    float aspectRatio = 0;  // the width of the screen divided by its height
    float popupScale = 1;

    FIELDS(ScaleOverride, engine::NoBase, aspectRatio, popupScale)
};

/// A window over the scene that grows out of nothing and shrinks away again. Its object is switched off while
/// it is closed. The scene's popups manager opens and closes it; to close itself it asks the manager.
class PopupBase : public engine::Component {
public:
    engine::Event<void(UIElement type, bool hasPressedCloseButton)> CloseRequested;

    UIElement Type() const { return type; }
    float FadeAlpha() const { return fadeAlpha; }
    engine::RectTransform& GetRect() const { return engine::RectOf(Owner()); }

    /// Until the closing popup has gone.
    bool IsOpen() const { return Owner().IsSwitchedOn(); }
    bool IsClosing() const { return isClosing; }

    virtual bool IsAvailableToOpen() const { return true; }
    /// Whether it sells what it offers, because there are no ads to watch.
    virtual bool IsFallbackEnabled() const { return false; }
    virtual void Open();
    virtual void Close();

    void UpdateScaleOnAspect(float aspect);

    FIELDS(PopupBase, engine::Component, type, scalableRect, closeButton, fadeAlpha, scaleOverrides)

protected:
    void OnCreated() override;
    void OnDisabled() override { isClosing = false; }

    virtual void OnOpenAnimationCompleted() {}
    virtual void OnCloseAnimationCompleted() {}

    void ToggleCloseButton(bool isOn) { closeButton->Owner().SetActive(isOn); }

    /// For the buttons inside: they pop up a little after the popup itself, and pulse if wanted.
    void EnableButton(BaseUIButton& button, bool isPulsating);
    static void DisableButton(BaseUIButton& button, bool isHidden);

private:
    UIElement type{};                                 // its name within the scene
    engine::Ref<engine::RectTransform> scalableRect;  // the part that grows and shrinks
    engine::Ref<engine::Button> closeButton;
    float fadeAlpha = 0.5f;                     // how dark the scene behind it becomes
    std::vector<ScaleOverride> scaleOverrides;  // the last one that fits the screen counts

    float openScale = 1;
    bool isClosing = false;
};

}  // namespace Shared
