/*
 * Takes the popup from a request to its end. Each request goes through TryShow, which fills one
 * handler, switches off the others and queues the callbacks. From then on the tween of the
 * content's scale leads: its start tells the first callbacks, its completion sets up the closing
 * tween, the start of that one tells the second callbacks, and its end switches everything off. A
 * new request or a tap takes over by killing the running tween and making its own.
 */
#include "game/HubArea/UI/Unlocked/UnlockedObjectPopup.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

using engine::Ease;

namespace {

// The list is emptied before the first call, so a notice that asks for the popup again adds to a
// fresh list and not to the one being walked.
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

// TryShow and OnHidden switch handlers off by this list, so a new handler must be added here or
// its pictures stay.
std::array<UnlockedObjectHandlerBase*, 4> UnlockedObjectPopup::Handlers() const {
    return {&*characterHandler, &*toyHandler, &*clothHandler, &*dailyRewardHandler};
}

// ---- Requests

bool UnlockedObjectPopup::TryShowNewCharacterPopup(Notice onStarted, Notice onEnded) {
    return TryShow(*characterHandler, std::move(onStarted), std::move(onEnded));
}

bool UnlockedObjectPopup::TryShowNewToyPopup(Notice onStarted, Notice onEnded) {
    return TryShow(*toyHandler, std::move(onStarted), std::move(onEnded));
}

bool UnlockedObjectPopup::TryShowNewClothPopup(Notice onStarted, Notice onEnded) {
    return TryShow(*clothHandler, std::move(onStarted), std::move(onEnded));
}

bool UnlockedObjectPopup::TryShowUnlockedDailyReward(const RewardButtonData& reward, Notice onEnded) {
    // The data goes in first, because IsEnabled looks whether there is a reward.
    dailyRewardHandler->SetUnlockedDailyRewardData(reward);
    return TryShow(*dailyRewardHandler, {}, std::move(onEnded));
}

bool UnlockedObjectPopup::TryShow(UnlockedObjectHandlerBase& handler, Notice onStarted, Notice onEnded) {
    // Nothing has been touched yet, so a popup that is already up goes on, and these callbacks are
    // dropped untold.
    if (!handler.IsEnabled()) {
        return false;
    }
    for (UnlockedObjectHandlerBase* other : Handlers()) {
        if (other != &handler && other->Owner().IsSwitchedOn()) {
            other->HideGraphic();
        }
    }
    handler.ShowGraphic();
    titleText->SetText(handler.TitleText() + "!");
    Owner().SetActive(true);
    // Added to what is there: when a request replaces one that is still shown, the callers of both
    // hear of the end.
    started.push_back(std::move(onStarted));
    ended.push_back(std::move(onEnded));
    isHiding = false;
    PlayShowAnimation();
    return true;
}

void UnlockedObjectPopup::Hide() {
    if (IsVisible() && !isHiding) {
        started.clear();
        PlayHideAnimation(true);
    }
}

void UnlockedObjectPopup::OnPointerClick(engine::PointerEvent&) {
    HideTexts();
    Hide();
}

// ---- Animations

void UnlockedObjectPopup::PlayShowAnimation() {
    constexpr float DELAY = 1.1f;
    constexpr float TIME = 0.45f;
    constexpr float GLOW_TURN_TIME = 16;
    content->KillTweens();
    content->SetScale(0);
    content->TweenScale(1, TIME)
        .SetDelay(DELAY)
        .SetEase(Ease::OutBack)
        .OnStart(this, [this] { Tell(started); })
        .OnComplete(this, [this] { PlayHideAnimation(false); });
    glow->KillTweens();
    glow->SetLocalEuler({0, 0, 0});
    // Linear, so that no halt shows where one turn passes into the next.
    glow->TweenLocalEuler({0, 0, -360}, GLOW_TURN_TIME).SetEase(Ease::Linear).SetLoops(-1);
    PlayTitleAnimation();
}

void UnlockedObjectPopup::PlayTitleAnimation() {
    constexpr float DELAY = 1.375f;
    constexpr float TIME = 0.55f;
    constexpr float WIDTH_OF_A_DEGREE = 25;
    constexpr float PARTICLES_DELAY = 0.08f;
    // Measured when the tweens start, not now. A text 500 wide gets an arc of 500 / 25 = 20
    // degrees.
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
            .SetDelay(DELAY + (rect == title.Get() ? 0 : PARTICLES_DELAY))
            .SetEase(Ease::OutBack)
            .OnStart(this, layOut)
            .OnComplete(this, [this, rect] { KeepPulsating(*rect); });
    }
    titleText->KillTweens();
    titleText->color.a = 0;
    titleText->TweenAlpha(1, TIME).SetDelay(DELAY);
}

// Swings between the full size and 1.25 without end, until OnHidden or the next title animation
// kills it. Title and particles both come here, but the text fades along with the title only, or
// its alpha would get two tweens.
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
    // Sets isHiding within the call, so that a further tap is ignored without waiting for the
    // tween to start.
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
    // These loop without end and would run on behind the hidden popup.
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
