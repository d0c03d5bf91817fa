#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/Decoration.h"
#include "game/Sound/Data/HubSound.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Decorations {

/// A string of flags. A tap on it calls somebody who sits down on it, and the pets below dance.
class Flags : public Decoration {
public:
    void OnTouchStart() override {
        Decoration::OnTouchStart();
        Sound::PlaySound(Sound::HubSound::Tap, soundsPack);
        Introduce();
    }
    void Introduce() override {
        guest->PlayOnce("Tapped", "Nobody");
        Pets().DanceBeside(GetTransform().Position());
    }

    FIELDS(Flags, Decoration, guest, soundsPack)

private:
    engine::Ref<engine::SkeletonRenderer> guest;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea::Decorations
