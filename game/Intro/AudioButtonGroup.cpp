/*
 * Slides the title's switches in and out and keeps their pictures true to the saved settings. One
 * timer, openCloseTimer, drives everything: MoveOn advances it, places the root and passes the
 * progress to each button. A tap arrives through Tapped in TurnOver, which flips the setting and
 * redraws all the buttons.
 */
#include "game/Intro/AudioButtonGroup.h"

#include "engine/app/Screen.h"
#include "engine/base/Time.h"

namespace Intro {

namespace {

// Each switch follows the next one by this share of the whole way.
constexpr float BUTTON_DELAY = 0.05f;

bool IsPortrait() {
    return engine::Screen::Size().x < engine::Screen::Size().y;
}

}  // namespace

float ScreenDependent::Value() const {
    constexpr float WIDEST = 2.72596f;
    constexpr float RANGE = 1.4771f;
    const engine::Vec2 screen = engine::Screen::Size();
    const float aspect = std::max(screen.x, screen.y) / std::min(screen.x, screen.y);
    // Runs from 0 at an aspect of WIDEST or more to 1 at about 1.25. A screen of 1600 by 800 has
    // aspect 2 and gives about 0.49. Upright, a long screen is the narrow one, so the ends of the
    // blend change places.
    const float narrowness = engine::Clamp01((WIDEST - aspect) / RANGE);
    return IsPortrait() ? engine::Lerp(narrow, wide, narrowness) : engine::Lerp(wide, narrow, narrowness);
}

void AudioButtonGroup::OnCreated() {
    buttons = holder->GetAllInChildren<AudioButton>();
    for (AudioButton* button : buttons) {
        button->Tapped.Subscribe(this, &AudioButtonGroup::TurnOver);
    }
}

void AudioButtonGroup::OnEnabled() {
    openCloseTimer = 0;
    MoveOn();
    UpdateStates();
}

void AudioButtonGroup::Update() {
    // MoveOn has to come first: it writes the root's height anew each frame, and upright
    // UpdateSize replaces that height.
    MoveOn();
    if (!IsClosed()) {
        UpdateSize();
    }
}

void AudioButtonGroup::MoveOn() {
    const float time = shouldClose ? closeTime : openTime;
    const float step = shouldClose ? -engine::Time::Delta() : engine::Time::Delta();
    // The clamp also fits the timer to the other duration. With 0.5 to open and 0.25 to close, a
    // fully open group drops to 0.25, so progress is still 1 and the way out starts from its
    // place.
    openCloseTimer = std::clamp(openCloseTimer + step, 0.0f, time);
    if (holder->IsSwitchedOn() != !IsClosed()) {
        holder->SetActive(!IsClosed());
        UpdateStates();
    }
    const float cutOut = engine::Screen::SafeArea().position.x;
    const engine::Vec2 shown(0, startingAnchoredPosition.y);
    const engine::Vec2 hidden(hiddenHolderXPos.Value() - cutOut, startingAnchoredPosition.y);
    const float progress = openCloseTimer / time;
    root->SetAnchoredPosition(engine::Lerp(hidden, shown, engine::Evaluate(engine::Ease::OutSine, progress)));
    MoveButtons(progress);
}

void AudioButtonGroup::MoveButtons(float progress) {
    const float count = static_cast<float>(buttons.size());
    for (size_t i = 0; i < buttons.size(); ++i) {
        // The last button leads. With three, the delays are 0.15, 0.10 and 0.05, and each takes
        // 0.85 of the way, so the first arrives exactly at progress 1.
        const float delay = BUTTON_DELAY * (count - static_cast<float>(i));
        const float own = engine::Clamp01((progress - delay) / (1 - BUTTON_DELAY * count));
        buttons[i]->UpdateShowHidePos(engine::Evaluate(engine::Ease::OutBack, own));
    }
}

void AudioButtonGroup::UpdateSize() {
    const auto isSeen = [](const AudioButton* button) { return button->IsRunning(); };
    // The vibration switch may be hidden, which leaves two. Any other count takes the size for
    // three.
    const bool areTwo = std::ranges::count_if(buttons, isSeen) == 2;
    const ScreenDependentSize& size = areTwo ? holderSize2Items : holderSize3Items;
    root->SetSize({size.width.Value(), size.height.Value()});
    if (IsPortrait()) {
        root->SetAnchoredY(-size.height.Value());
    }
}

void AudioButtonGroup::TurnOver(AudioType type) {
    Varnholt::IndicatorController& setting = ControllerOf(type);
    setting.SetOn(!setting.IsOn());
    UpdateStates();
}

void AudioButtonGroup::UpdateStates() {
    for (AudioButton* button : buttons) {
        button->SetState(ControllerOf(button->Type()).IsOn());
    }
}

}  // namespace Intro
