#include "game/Shared/Interface/Popups/PopupBase.h"

#include "engine/base/Time.h"
#include "engine/draw/Camera.h"

namespace Shared {

using engine::Ease;

namespace {

constexpr float OPEN_TIME = 0.45f;
constexpr float CLOSE_TIME = 0.35f;

}  // namespace

void PopupBase::OnCreated() {
    closeButton->Clicked.Subscribe(this, [this] { CloseRequested.Raise(type, true); });
}

void PopupBase::Open() {
    isClosing = false;
    openedAt = engine::Time::Now();
    scalableRect->KillTweens();
    scalableRect->SetScale(0);
    Owner().SetActive(true);
    scalableRect->TweenScale(openScale, OPEN_TIME).SetEase(Ease::OutBack).OnComplete(this, [this] {
        scalableRect->SetScale(openScale);  // which the screen may have changed meanwhile
        OnOpenAnimationCompleted();
    });
}

void PopupBase::GrowOutOf(engine::Vec3 place) {
    const engine::Vec3 end = scalableRect->LocalPosition();
    const engine::Vec2 anchored = scalableRect->AnchoredPosition();
    scalableRect->SetLocalPosition(PlaceOnCanvas(place));
    scalableRect->TweenLocalPosition(end, OPEN_TIME).SetEase(Ease::OutCubic).OnEnd(this, [this, anchored] {
        scalableRect->SetAnchoredPosition(anchored);
    });
}

float PopupBase::ShrinkInto(engine::Vec3 place) {
    scalableRect->TweenLocalPosition(PlaceOnCanvas(place), CLOSE_TIME)
        .SetDelay(TimeToPart())
        .SetEase(Ease::InCubic)
        .OnEnd(this, [this, anchored = scalableRect->AnchoredPosition()] {
            scalableRect->SetAnchoredPosition(anchored);
        });
    return TimeToPart() + CLOSE_TIME;
}

engine::Vec3 PopupBase::PlaceOnCanvas(engine::Vec3 place) const {
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Transform& canvas = *scalableRect->Parent();
    engine::Vec3 onScreen = camera.WorldToViewport(place);
    onScreen.z = camera.DepthOf(canvas.Position());
    return canvas.ToLocal(camera.ViewportToWorld(onScreen));
}

bool PopupBase::CanBeLeft() const {
    constexpr double FIRST_MOMENT = 1;
    return closeButton->Owner().IsActive() && closeButton->IsInteractable() &&
           engine::Time::Now() - openedAt >= FIRST_MOMENT;
}

void PopupBase::Close() {
    isClosing = true;
    scalableRect->KillTweens();
    const auto whenGone = [this] {
        Owner().SetActive(false);
        OnCloseAnimationCompleted();
    };
    scalableRect->TweenScale(0, CLOSE_TIME)
        .SetDelay(TimeToPart())
        .SetEase(Ease::InBack)
        .OnComplete(this, whenGone);
}

void PopupBase::UpdateScaleOnAspect(float aspect) {
    constexpr float PRECISION = 0.05f;
    openScale = 1;
    for (const ScaleOverride& each : scaleOverrides) {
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
    button.KillTweens();
    button.SetInteractable(false);
    if (isHidden) {
        button.Owner().SetActive(false);
    }
}

}  // namespace Shared
