#include "game/HubArea/UI/Unlocked/UnlockedObjectPopup.h"

#include "engine/base/Time.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

using engine::Ease;

namespace {

void Tell(std::vector<UnlockedObjectPopup::Notice>& notices) {
    for (const auto& notice : std::exchange(notices, {})) {
        notice();
    }
}

}  // namespace

void UnlockedObjectPopup::Init(Shared::CharsProgressionDataHolder& charsProgressData,
                               const ToysData& toysData) {
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    characterHandler->Init(charsProgressData.MergeProgression(area),
                           charsProgressData.CharactersDataMap().At(area));
    toyHandler->Init(toysData);
}

std::array<UnlockedObjectHandlerBase*, 4> UnlockedObjectPopup::Handlers() const {
    return {&*characterHandler, &*toyHandler, &*clothHandler, &*dailyRewardHandler};
}

// ---- Requests

bool UnlockedObjectPopup::TryShowNewCharacterPopup(Notice onStarted, Notice onEnded, float delay) {
    return TryShow(*characterHandler, std::move(onStarted), std::move(onEnded), delay);
}

bool UnlockedObjectPopup::TryShowNewToyPopup(Notice onStarted, Notice onEnded, float delay) {
    return TryShow(*toyHandler, std::move(onStarted), std::move(onEnded), delay);
}

bool UnlockedObjectPopup::TryShowNewClothPopup(Notice onStarted, Notice onEnded, float delay) {
    return TryShow(*clothHandler, std::move(onStarted), std::move(onEnded), delay);
}

bool UnlockedObjectPopup::TryShowUnlockedDailyReward(const RewardButtonData& reward, Notice onEnded) {
    dailyRewardHandler->SetUnlockedDailyRewardData(reward);
    return TryShow(*dailyRewardHandler, {}, std::move(onEnded));
}

bool UnlockedObjectPopup::TryShow(UnlockedObjectHandlerBase& handler, Notice onStarted, Notice onEnded,
                                  float delay) {
    constexpr double UNTIL_SEEN = 2.5;
    if (!handler.IsEnabled()) {
        return false;
    }
    for (UnlockedObjectHandlerBase* other : Handlers()) {
        if (other != &handler && other->Owner().IsSwitchedOn()) {
            other->HideGraphic();
        }
    }
    if (delay > 0) {  // its movement shall not begin unseen
        engine::Tween::Call(this, delay, [this, &handler] {
            if (IsVisible()) {
                handler.ShowGraphic();
            }
        });
    } else {
        handler.ShowGraphic();
    }
    titleText->SetText(handler.TitleText() + "!");
    Owner().SetActive(true);
    started.push_back(std::move(onStarted));
    ended.push_back(std::move(onEnded));
    isHiding = false;
    firstTap = engine::Time::Now() + delay + UNTIL_SEEN;
    PlayShowAnimation(delay);
    return true;
}

void UnlockedObjectPopup::Hide() {
    if (IsVisible() && !isHiding) {
        started.clear();
        PlayHideAnimation(true);
    }
}

void UnlockedObjectPopup::OnPointerClick(engine::PointerEvent&) {
    if (engine::Time::Now() >= firstTap) {
        HideTexts();
        Hide();
    }
}

// ---- Animations

void UnlockedObjectPopup::PlayShowAnimation(float delay) {
    constexpr float DELAY = 1.1f;
    constexpr float TIME = 0.45f;
    constexpr float GLOW_TURN_TIME = 16;
    content->KillTweens();
    content->SetScale(0);
    content->TweenScale(1, TIME)
        .SetDelay(delay + DELAY)
        .SetEase(Ease::OutBack)
        .OnStart(this, [this] { Tell(started); })
        .OnComplete(this, [this] { PlayHideAnimation(false); });
    glow->KillTweens();
    glow->SetLocalEuler({0, 0, 0});
    glow->TweenLocalEuler({0, 0, -360}, GLOW_TURN_TIME).SetEase(Ease::Linear).SetLoops(-1);
    PlayTitleAnimation(delay);
}

void UnlockedObjectPopup::PlayTitleAnimation(float delay) {
    constexpr float DELAY = 1.375f;
    constexpr float TIME = 0.55f;
    constexpr float WIDTH_OF_A_DEGREE = 25;
    constexpr float PARTICLES_DELAY = 0.08f;
    const auto layOut = [this] {
        const float width = titleText->PreferredWidth();
        titleCurve->SetArc(width / WIDTH_OF_A_DEGREE);
        titleParticles->SetWidth(width);
    };
    title->Owner().SetActive(true);
    for (engine::RectTransform* rect : {&*title, &*titleParticles}) {
        rect->KillTweens();
        rect->SetScale(0);
        rect->TweenScale(1, TIME)
            .SetDelay(delay + DELAY + (rect == title.Get() ? 0 : PARTICLES_DELAY))
            .SetEase(Ease::OutBack)
            .OnStart(this, layOut)
            .OnComplete(this, [this, rect] { KeepPulsating(*rect); });
    }
    titleText->KillTweens();
    titleText->color.a = 0;
    titleText->TweenAlpha(1, TIME).SetDelay(delay + DELAY);
}

void UnlockedObjectPopup::KeepPulsating(engine::RectTransform& rect) {
    constexpr float SCALE = 1.25f;
    constexpr float ALPHA = 0.9f;
    constexpr float TIME = 0.44f;
    rect.TweenScale(SCALE, TIME).SetEase(Ease::InOutSine).SetLoops(-1, engine::Loop::Yoyo);
    if (&rect == title.Get()) {
        titleText->TweenAlpha(ALPHA, TIME).SetEase(Ease::InOutSine).SetLoops(-1, engine::Loop::Yoyo);
    }
}

void UnlockedObjectPopup::PlayHideAnimation(bool isImmediate) {
    constexpr float DISPLAY_TIME = 2.5f;
    constexpr float TIME = 0.25f;
    if (isImmediate) {
        BeginHiding();
    }
    content->KillTweens();
    content->SetScale(1);
    content->TweenScale(0, TIME)
        .SetDelay(isImmediate ? 0 : DISPLAY_TIME)
        .SetEase(Ease::InBack)
        .OnStart(this, &UnlockedObjectPopup::BeginHiding)
        .OnComplete(this, &UnlockedObjectPopup::OnHidden);
}

void UnlockedObjectPopup::HideTexts() {
    title->Owner().SetActive(false);
}

void UnlockedObjectPopup::BeginHiding() {
    isHiding = true;
    if (dailyRewardHandler->IsEnabled()) {
        HideTexts();
        dailyRewardHandler->Leave();
    }
    Tell(ended);
}

void UnlockedObjectPopup::OnHidden() {
    isHiding = false;
    for (engine::RectTransform* rect : {&*title, &*titleParticles, &*glow}) {
        rect->KillTweens();
    }
    titleText->KillTweens();
    for (UnlockedObjectHandlerBase* handler : Handlers()) {
        handler->HideGraphic();
    }
    Owner().SetActive(false);
}

}  // namespace HubArea
