/*
 * Fills a popup that compares a pet's timer before and after a skip, with two figures dressed
 * alike.
 */
#include "game/HubArea/UI/SkipTimePopup.h"

#include "game/Shared/Interface/PetPictures.h"

namespace HubArea {

void SkipTimePopup::SetUp(Enums::PombitType kind, const Timer::TimerProgress& now,
                          const Timer::TimerProgress& afterSkip) {
    Shared::DressPet(*preSkipGraphic, kind, {});
    Shared::DressPet(*postSkipGraphic, kind, {});
    preSkipGraphic->Play("Asleep", true);
    // At a progress of 0.9 the pet would still sleep after the skip; at 1 the wait is over, and it
    // is awake.
    postSkipGraphic->Play(afterSkip.progress < 1 ? "Asleep" : "Idle01", true);
    preSkipTimerText->SetText(now.text);
    preSkipTimerProgress->fillAmount = now.progress;
    postSkipTimerText->SetText(afterSkip.text);
    postSkipTimerProgress->fillAmount = afterSkip.progress;
}

}  // namespace HubArea
