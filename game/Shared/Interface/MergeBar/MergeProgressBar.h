#pragma once

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "game/Shared/Data/MergeProgressDataManager.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBarMilestone.h"

namespace Shared {

/// Shows how far the player has come with the pets of an area: a milestone for each kind, and a fill that
/// ends at the last one that has grown up. The milestones stand in the order in which the pets are met. Its
/// owner tells it when something may have changed.
class MergeProgressBar : public engine::Component {
public:
    /// The whole bar was tapped. Only while it is interactable.
    engine::Event<void()> BarClicked;

    bool isInteractable = false;  // until the bar is hidden

    /// The progress must outlive the bar. The lock is what the last pet of the area opens, if anything.
    /// Without an area, the pets are dressed for the player's present one.
    void Init(const MergeProgressDataManager& newProgress,
              const engine::AssetRef<engine::Texture>& lockSprite, std::optional<HubAreaType> area = {});

    /// Whether any milestone has changed since the last time, or this is the first.
    bool TryUpdateMilestones(bool isAnimated);

    /// Slides in, unless the last update was not animated: then it is simply there and never calls back.
    void Show(float delay, engine::Callback<void()> whenDone = {});
    void Hide(float delay);
    void ShowTemporarily();

    void PlayMilestoneHintAnimation(PombitType type);
    /// Shows on the last milestone what is still locked.
    void PlayLockHintAnimation() { milestones.back()->ShowLockHint(); }
    /// For a moment, all pets stand in a row as grown as they will be. Who is missing is a shadow.
    void CallPets();

    FIELDS(MergeProgressBar, engine::Component, button, fill, milestonePrefab, firstMilestoneX,
           lastMilestoneX, showPosY, hidePosY, isHiddenAtFirst, isUpdatedWhenComplete)

protected:
    void OnCreated() override;

private:
    void AddMilestones(size_t count);
    CharProgressState StateOf(PombitType type) const;
    void MoveFill(float amount);

    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> fill;                     // as wide as the bar is long
    engine::AssetRef<engine::Template> milestonePrefab;  // a MergeProgressBarMilestone
    float firstMilestoneX = 0;  // from the left end of the fill; the rest lie between
    float lastMilestoneX = 0;

    float showPosY = 0;  // the anchored heights of the bar
    float hidePosY = 0;
    bool isHiddenAtFirst = false;
    bool isUpdatedWhenComplete = false;  // whether it goes on when all pets have grown up

    std::vector<engine::Ref<MergeProgressBarMilestone>> milestones;
    const MergeProgressDataManager* progress = nullptr;
    bool isNews = false;  // what it has shown from the beginning
    bool isComplete = false;
    bool isAnimated = false;  // as the last update
    float fillAmount = 0;     // where the fill is, or on its way to
};

}  // namespace Shared
