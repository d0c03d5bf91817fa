#pragma once

#include "engine/interface/Text.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace Shared {

/// Shows how many coins or materials the player has. The whole bar is a button that leads to more of them; it
/// wears a plus while it can be tapped. Its picture is an Image on the same object.
class CurrencyBar : public BaseUIButton {
public:
    /// Amounts above 999 are told as "+999".
    void SetAmount(int amount);
    /// With a little hop.
    void SetAmountWithAnimation(int amount);
    /// Flashes to say that this is too little, and then calls back.
    void PlayNotEnoughAnimation(engine::Callback<void()> whenDone = {});

    void SetIcon(engine::AssetRef<engine::Texture> sprite) { icon->sprite = std::move(sprite); }
    void SetInteractable(bool interactable) override;

    FIELDS(CurrencyBar, BaseUIButton, amountDisplay, icon, plus, shortageColor, shortageTextColor)

private:
    void ShowShortage(float share, const engine::Color& textColor);

    engine::Ref<engine::Text> amountDisplay;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> plus;
    engine::Color shortageColor;  // of the bar while it flashes
    engine::Color shortageTextColor;

    engine::Tween animation;  // of the hop or the flash
};

}  // namespace Shared
