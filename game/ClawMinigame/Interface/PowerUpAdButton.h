#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace ClawMinigame {

/// A pet holds up a power-up that an ad or coins will pay for. Its object is switched off while there is no
/// offer.
class PowerUpAdButton : public Shared::BaseUIButton {
public:
    void Init(Enums::PombitType pet, engine::AssetRef<engine::Texture> powerUp);
    void Show();
    void Hide() { Owner().SetActive(false); }

    FIELDS(PowerUpAdButton, Shared::BaseUIButton, pombitSkeleton, pombitBody, pombitPaw, powerUpIcon, adSign)

private:
    engine::Ref<engine::SkeletonGraphic> pombitSkeleton;
    engine::Ref<engine::RectTransform> pombitBody;
    engine::Ref<engine::RectTransform> pombitPaw;
    engine::Ref<engine::Image> powerUpIcon;
    engine::Ref<engine::Image> adSign;  // while there are ads; otherwise coins pay
};

}  // namespace ClawMinigame
