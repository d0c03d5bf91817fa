/*
 * Dresses a pet with the power-up on offer and brings both in with tweens: the body pops up, the
 * paw widens, and then the paw sways without end. Init has to set the pictures before the first
 * Show. Hide only switches the object off, and Show reads that switch to tell whether the offer is
 * already out.
 */
#include "game/ClawMinigame/Interface/PowerUpAdButton.h"

#include "game/Shared/Interface/PetPictures.h"
#include "game/Shared/Interface/Popups/AdPopupBase.h"

namespace ClawMinigame {

using engine::Ease;
using engine::Vec2;

void PowerUpAdButton::Init(Enums::PombitType pet, engine::AssetRef<engine::Texture> powerUp) {
    Shared::DressPet(*pombitSkeleton, pet, Enums::HubAreaType::Home);
    powerUpIcon->sprite = std::move(powerUp);
}

void PowerUpAdButton::Show() {
    constexpr float APPEAR_TIME = 0.45f;
    constexpr float POMBIT_DELAY = 0.12f;
    constexpr float PAW_IDLE_TIME = 0.665f;
    constexpr Vec2 PAW_SIZE{30, 50};
    static constexpr Vec2 PAW_SIZE_STRETCHED{28, 52};
    // UIManager may ask again while the offer still stands, and a second run would start the
    // entrance over.
    if (Owner().IsSwitchedOn()) {
        return;
    }
    const auto resizePaw = [this](Vec2 size, float time) {
        return engine::Tween::To(
            &*pombitPaw, [this] { return pombitPaw->Size(); }, [this](Vec2 now) { pombitPaw->SetSize(now); },
            size, time);
    };
    adSign->Owner().SetActive(Shared::AdPopupBase::IsAdAvailable());
    // This also ends what an earlier appearance left running, including the endless sway of the
    // paw below.
    pombitBody->KillTweens();
    pombitBody->SetScale(0);
    pombitBody->TweenScale(1, APPEAR_TIME).SetEase(Ease::OutBack).SetDelay(POMBIT_DELAY);
    pombitPaw->KillTweens();
    pombitPaw->SetSize({PAW_SIZE.x / 2, PAW_SIZE.y});
    resizePaw(PAW_SIZE, APPEAR_TIME)
        .SetEase(Ease::OutSine)
        .SetDelay(POMBIT_DELAY)
        .OnComplete(this, [resizePaw] {
            // The sway waits for the widening to finish, so two tweens never set the paw's size at
            // once. The width goes from 15 to 30, then back and forth between 30 and 28 while the
            // height answers with 50 and 52.
            resizePaw(PAW_SIZE_STRETCHED, PAW_IDLE_TIME)
                .SetEase(Ease::InOutSine)
                .SetLoops(-1, engine::Loop::Yoyo);
        });
    Owner().SetActive(true);
    PlayAppearAnimation();
}

}  // namespace ClawMinigame
