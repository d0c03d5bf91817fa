/*
 * Runs a bar with one milestone for each pet of a progression. Init creates the milestones and
 * must come before TryUpdateMilestones, which brings each to the state found in the progress data
 * and fills the bar up to the last grown pet. Show and Hide move the same anchored position, so
 * each kills the running tween before it starts its own. The isAnimated flag of the latest update
 * also decides whether Show slides.
 */
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"

#include "game/Utils/MathHelper.h"

namespace Shared {

using engine::Ease;

namespace {

constexpr int VERTICAL = 1;
constexpr float SHOW_TIME = 0.55f;

}  // namespace

void MergeProgressBar::OnCreated() {
    button->Clicked.Subscribe(this, [this] {
        if (isInteractable) {
            BarClicked.Raise();
        }
    });
}

void MergeProgressBar::Init(const MergeProgressDataManager& newProgress,
                            const engine::AssetRef<engine::Texture>& lockSprite,
                            std::optional<HubAreaType> area) {
    progress = &newProgress;
    isComplete = progress->IsProgressionCompleted();
    if (isHiddenAtFirst) {
        // Starts from the place to which Hide moves it, so that the first Show has a way to slide.
        engine::RectOf(Owner()).SetAnchoredY(hidePosY);
    }
    AddMilestones(progress->TypesForProgression().size());
    for (size_t i = 0; i < milestones.size(); ++i) {
        milestones[i]->Init(progress->TypesForProgression()[i], lockSprite, area);
    }
    isNews = TryUpdateMilestones(false);  // who is known already is there from the first picture on
}

void MergeProgressBar::AddMilestones(size_t count) {
    // From 0 to 300, 4 pets stand 100 apart. Counting at least 2 keeps the divisor at 1 for a
    // single pet and stops the unsigned subtraction from wrapping round for none.
    const float distance =
        (lastMilestoneX - firstMilestoneX) / static_cast<float>(std::max<size_t>(count, 2) - 1);
    while (milestones.size() < count) {
        auto& added = milestonePrefab->Copy<MergeProgressBarMilestone>(&fill->Owner());
        added.GetRect().SetAnchoredX(firstMilestoneX + distance * static_cast<float>(milestones.size()));
        milestones.push_back(added);
    }
}

bool MergeProgressBar::TryUpdateMilestones(bool isNowAnimated) {
    constexpr float FIRST_DELAY = 0.75f;
    constexpr float DELAY_BETWEEN = 0.2f;
    isAnimated = isNowAnimated;
    fill->KillTweens();
    // A tween that was just killed may have left the bar halfway, so it jumps to its last goal
    // before a new one is set.
    fill->fillAmount = fillAmount;
    // This is the answer of the previous check, so the update that completes the progression still
    // gets through and only those after it end here.
    if (isComplete && !isUpdatedWhenComplete) {
        return false;
    }
    int changes = 0;
    const MergeProgressBarMilestone* lastAdult = nullptr;
    for (const auto& milestone : milestones) {
        const CharProgressState state = StateOf(milestone->Type());
        // Grows with the changes, not with the place in the bar, so pets without news cause no
        // pause: after two changes the next waits 0.75 + 2 * 0.2 = 1.15 seconds.
        const float delay = FIRST_DELAY + DELAY_BETWEEN * static_cast<float>(changes);
        changes += milestone->TryUpdateState(state, delay, isAnimated);
        if (state == CharProgressState::Adult) {
            lastAdult = milestone.Get();
        }
    }
    isComplete = progress->IsProgressionCompleted();
    if (changes > 0 && lastAdult) {
        // A milestone at 300 on a bar 400 wide fills it to 0.75.
        MoveFill(lastAdult->GetRect().AnchoredPosition().x / fill->GetRect().Size().x);
    }
    // News from Init is reported once, by the next update that gets this far. The exchange stands
    // first so that it is cleared even when there are changes too.
    return std::exchange(isNews, false) || changes > 0;
}

CharProgressState MergeProgressBar::StateOf(PombitType type) const {
    for (const CharProgressState state :
         {CharProgressState::Capsule, CharProgressState::Blob, CharProgressState::Adult}) {
        if (progress->IsTypeUnlocked(type, state)) {
            return state;
        }
    }
    return CharProgressState::Unknown;
}

void MergeProgressBar::MoveFill(float amount) {
    constexpr float TIME_FOR_WHOLE_BAR = 1.55f;
    constexpr float DELAY = 0.55f;
    // The new goal is stored at once, before the tween arrives there. From 0.25 to 0.75 the way is
    // 0.5, which takes 0.5 * 1.55 = 0.775 seconds.
    const float way = amount - std::exchange(fillAmount, amount);
    if (!isAnimated) {
        fill->fillAmount = amount;
    } else if (!Utils::EqualsFloat(way, 0)) {
        fill->TweenFill(amount, std::abs(way) * TIME_FOR_WHOLE_BAR).SetEase(Ease::InOutSine).SetDelay(DELAY);
    }
}

void MergeProgressBar::Show(float delay, engine::Callback<void()> whenDone) {
    Owner().SetActive(true);
    if (isAnimated) {
        engine::RectTransform& rect = engine::RectOf(Owner());
        rect.KillTweens();
        rect.TweenAnchored(VERTICAL, showPosY, SHOW_TIME)
            .SetDelay(delay)
            .SetEase(Ease::OutBack)
            .OnComplete(this, std::move(whenDone));
    }
}

void MergeProgressBar::Hide(float delay) {
    constexpr float HIDE_TIME = 0.3f;
    if (Owner().IsActive()) {
        engine::RectTransform& rect = engine::RectOf(Owner());
        rect.KillTweens();
        rect.TweenAnchored(VERTICAL, hidePosY, HIDE_TIME)
            .SetDelay(delay)
            .SetEase(Ease::InBack)
            .OnComplete(this, [this] {
                // Only done at the end of the slide, since an object switched off earlier would
                // not be seen leaving.
                isInteractable = false;
                Owner().SetActive(false);
            });
    }
}

void MergeProgressBar::ShowTemporarily() {
    constexpr float DISPLAY_TIME = 3.5f;
    // Hide is called when the slide in has ended and takes DISPLAY_TIME as its delay, so the bar
    // rests in place for that long.
    Show(0, {this, [this] { Hide(DISPLAY_TIME); }});
}

void MergeProgressBar::CallPets() {
    constexpr float DELAY_BETWEEN = 0.07f;
    constexpr float FIRST_CHEERS = 0.1f;  // each tosses the guest who comes along over their heads
    constexpr float UNTIL_NEXT_CHEERS = 0.32f;
    for (size_t i = 0; i < milestones.size(); ++i) {
        const auto place = static_cast<float>(i);
        // The third pet, at place 2, gets 0.07 * 2 = 0.14 and 0.1 + 0.32 * 2 = 0.74 seconds.
        milestones[i]->StandUp(DELAY_BETWEEN * place, FIRST_CHEERS + UNTIL_NEXT_CHEERS * place);
    }
}

void MergeProgressBar::PlayMilestoneHintAnimation(PombitType type) {
    const auto found =
        std::ranges::find(milestones, type, [](const auto& milestone) { return milestone->Type(); });
    // A pet without a milestone on this bar is passed over.
    if (found != milestones.end()) {
        (*found)->PlayPulsateAnimation(2);
    }
}

}  // namespace Shared
