/*
 * Fits the title's background to the screen's aspect and holds the sounds that IntroSceneManager
 * plays on a click.
 */
#pragma once

#include "engine/interface/Image.h"
#include "game/Shared/Interface/AspectRatioManager.h"
#include "game/Sound/Data/UISounds.h"

namespace Intro {

/// Fits the title screen to the device.
class UIManager : public Shared::AspectRatioManager {
public:
    const engine::AssetRef<Sound::UISoundsPackData>& SoundsPack() const { return soundsPack; }

    FIELDS(UIManager, Shared::AspectRatioManager, background, soundsPack)

protected:
    // Lets the base class adjust its things first, then scales and shifts the background.
    void UpdateResizableAssetsBasedOnAspect() override;

private:
    engine::Ref<engine::Image> background;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
};

}  // namespace Intro
