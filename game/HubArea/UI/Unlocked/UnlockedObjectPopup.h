#pragma once

#include "engine/interface/PointerEvent.h"
#include "game/HubArea/UI/Unlocked/UnlockedCharacterHandler.h"
#include "game/HubArea/UI/Unlocked/UnlockedClothHandler.h"
#include "game/HubArea/UI/Unlocked/UnlockedDailyRewardHandler.h"
#include "game/HubArea/UI/Unlocked/UnlockedToyHandler.h"
#include "game/Utils/Layout/TextOnACircle.h"

namespace HubArea {

/// Celebrates something new: a pet, a toy, a cloth, a daily reward. It grows in the middle of the screen,
/// tells its name, and goes after a while or at a tap. Its object is switched off while it is hidden, and
/// takes all touches while it is there. The hub's UI manager asks for it.
class UnlockedObjectPopup : public engine::Component, public engine::PointerClickHandler {
public:
    using Notice = engine::Callback<void()>;

    /// The data must outlive the popup.
    void Init(Shared::CharsProgressionDataHolder& charsProgressData, const ToysData& toysData);

    /// Each answers whether it will be shown. The first callback comes when it begins to grow, which is a
    /// while after the request and never when it is hidden before; the second one when it begins to go.
    bool TryShowNewCharacterPopup(Notice onStarted, Notice onEnded);
    bool TryShowNewToyPopup(Notice onStarted, Notice onEnded);
    bool TryShowNewClothPopup(Notice onStarted, Notice onEnded);
    bool TryShowUnlockedDailyReward(const RewardButtonData& reward, Notice onEnded);

    void Hide();
    bool IsVisible() const { return Owner().IsSwitchedOn(); }

    FIELDS(UnlockedObjectPopup, engine::Component, content, title, titleText, titleCurve, titleParticles,
           glow, characterHandler, toyHandler, clothHandler, dailyRewardHandler)

private:
    void OnPointerClick(engine::PointerEvent& event) override;

    bool TryShow(UnlockedObjectHandlerBase& handler, Notice onStarted, Notice onEnded);
    void PlayShowAnimation();
    void PlayTitleAnimation();
    void KeepPulsating(engine::RectTransform& rect);
    void PlayHideAnimation(bool isImmediate);
    void BeginHiding();
    void OnHidden();
    void HideTexts();
    std::array<UnlockedObjectHandlerBase*, 4> Handlers() const;

    engine::Ref<engine::RectTransform> content;  // all that grows
    engine::Ref<engine::RectTransform> title;
    engine::Ref<engine::Text> titleText;
    engine::Ref<Utils::TextOnACircle> titleCurve;
    engine::Ref<engine::RectTransform> titleParticles;
    engine::Ref<engine::RectTransform> glow;  // turns slowly behind the new thing
    engine::Ref<UnlockedCharacterHandler> characterHandler;
    engine::Ref<UnlockedToyHandler> toyHandler;
    engine::Ref<UnlockedClothHandler> clothHandler;
    engine::Ref<UnlockedDailyRewardHandler> dailyRewardHandler;

    std::vector<Notice> started;  // still to be told
    std::vector<Notice> ended;
    bool isHiding = false;
};

}  // namespace HubArea
