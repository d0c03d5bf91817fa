#pragma once

#include "engine/objects/Component.h"
#include "game/Sound/Data/UISounds.h"

namespace Shared {

/// Makes the player's switches heard. Sits in every scene that has them.
class VolumeSettingsHandler : public engine::Component {
public:
    FIELDS(VolumeSettingsHandler, engine::Component, soundsPack)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ToggleSounds(bool isOn);
    void ToggleMusic(bool isOn);

    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
};

}  // namespace Shared
