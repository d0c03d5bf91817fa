/*
 * Shows one message at a time on a panel that pops up, waits and shrinks away, with a veil fading
 * behind it. One routine runs the course of a message. Show and Hide stop it before they do
 * anything else, so the timer of an old message cannot close a newer one.
 */
#include "game/Utils/GlobalMessage.h"

namespace Utils {

namespace {

constexpr float ANIMATION_TIME = 0.55f;
constexpr float MESSAGE_TIME = 4;
constexpr float FADE_ALPHA = 0.1f;

std::string TextOf(GlobalMessageType type) {
    return type == GlobalMessageType::AdUnavailable ? "Ad not available!" : "";
}

}  // namespace

void GlobalMessage::OnCreated() {
    if (!instance) {
        instance = this;
    }
}

// Turns false once the closing tweens have been started, while the panel may still be shrinking.
bool GlobalMessage::IsShown() {
    return instance && instance->routine.IsRunning();
}

void GlobalMessage::Show(GlobalMessageType type) {
    if (instance) {
        instance->routine.Stop();
        instance->routine = instance->StartRoutine(instance->ShowPanel(TextOf(type)));
    }
}

void GlobalMessage::Hide() {
    if (instance) {
        instance->routine.Stop();
        instance->HidePanel();
    }
}

engine::Routine GlobalMessage::ShowPanel(std::string text) {
    ToggleFade(true);
    engine::RectTransform& panel = engine::RectOf(Panel());
    // A closing tween left from the message before would switch the panel off when it completes.
    panel.KillTweens();
    panel.SetScale(0);
    Panel().SetActive(true);
    panel.TweenScale(1, ANIMATION_TIME).SetEase(engine::Ease::OutBack);
    panelText->SetText(text);
    co_yield engine::Seconds(MESSAGE_TIME);
    HidePanel();
}

void GlobalMessage::ToggleFade(bool isOn) {
    fade->KillTweens();
    if (isOn) {
        fade->Owner().SetActive(true);
        fade->TweenAlpha(FADE_ALPHA, ANIMATION_TIME);
    } else {
        fade->TweenAlpha(0, ANIMATION_TIME / 2).OnComplete(this, [this] { fade->Owner().SetActive(false); });
    }
}

void GlobalMessage::HidePanel() {
    ToggleFade(false);
    // Without this check, hiding a panel that is already off would set it to full size and run the
    // closing tween for nothing.
    if (Panel().IsSwitchedOn()) {
        engine::RectTransform& panel = engine::RectOf(Panel());
        panel.KillTweens();
        panel.SetScale(1);
        panel.TweenScale(0, ANIMATION_TIME / 2).SetEase(engine::Ease::InBack).OnComplete(this, [this] {
            Panel().SetActive(false);
        });
    }
}

}  // namespace Utils
