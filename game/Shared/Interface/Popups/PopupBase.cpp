/*
 * Grows and shrinks the scalable part of a popup and switches its object on before and off after.
 * Open and Close each kill the running tween, so the later call wins. The close button merely
 * raises CloseRequested; the popup goes when somebody calls Close.
 */
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace Shared {

using engine::Ease;

void PopupBase::OnCreated() {
    closeButton->Clicked.Subscribe(this, [this] { CloseRequested.Raise(type, true); });
}

void PopupBase::Open() {
    constexpr float OPEN_TIME = 0.45f;
    // Opening may cut a closing short, and then the object is never switched off, which would have
    // cleared this.
    isClosing = false;
    scalableRect->KillTweens();
    scalableRect->SetScale(0);
    Owner().SetActive(true);
    scalableRect->TweenScale(openScale, OPEN_TIME).SetEase(Ease::OutBack).OnComplete(this, [this] {
        scalableRect->SetScale(openScale);  // which the screen may have changed meanwhile
        OnOpenAnimationCompleted();
    });
}

void PopupBase::Close() {
    constexpr float CLOSE_TIME = 0.35f;
    isClosing = true;
    scalableRect->KillTweens();
    scalableRect->TweenScale(0, CLOSE_TIME).SetEase(Ease::InBack).OnComplete(this, [this] {
        // Runs OnDisabled, so isClosing is cleared before the completion hook is called.
        Owner().SetActive(false);
        OnCloseAnimationCompleted();
    });
}

void PopupBase::UpdateScaleOnAspect(float aspect) {
    constexpr float PRECISION = 0.05f;
    openScale = 1;
    for (const ScaleOverride& each : scaleOverrides) {
        // The search goes on after a match, so narrower shapes must stand later in the list. With
        // 0.75 and then 0.5, a screen of 0.54 takes the second, as 0.5 + 0.05 reaches it, and one
        // of 0.6 keeps the first.
        if (each.aspectRatio + PRECISION >= aspect) {
            openScale = each.popupScale;
        }
    }
    scalableRect->SetScale(openScale);
}

void PopupBase::EnableButton(BaseUIButton& button, bool isPulsating) {
    constexpr float APPEAR_DELAY = 0.3f;
    constexpr float PULSATE_DELAY = 0.45f;
    constexpr float PULSATE_TIME = 0.75f;
    button.Owner().SetActive(true);
    button.SetInteractable(true);
    button.PlayAppearAnimation(APPEAR_DELAY, {this, [&button, isPulsating] {
                                                  if (isPulsating) {
                                                      button.PlayPulsateAnimation(PULSATE_DELAY, PULSATE_TIME,
                                                                                  true);
                                                  }
                                              }});
}

void PopupBase::DisableButton(BaseUIButton& button, bool isHidden) {
    // Also ends an appearance still under way, which would otherwise start the pulse on a disabled
    // button.
    button.KillTweens();
    button.SetInteractable(false);
    if (isHidden) {
        button.Owner().SetActive(false);
    }
}

}  // namespace Shared
