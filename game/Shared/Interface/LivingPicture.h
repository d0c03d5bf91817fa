#pragma once

#include "engine/interface/PointerEvent.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Sounds.h"

namespace Shared {

/// Somebody in the scenery or on a panel who answers a touch with a little scene. In the hubs, where fingers
/// also drag, HubArea::Guest does the same.
class LivingPicture : public engine::Component, public engine::PointerDownHandler {
public:
    void OnPointerDown(engine::PointerEvent&) override {
        Sound::PlaySound(touchSound, soundsPack);
        skeleton->PlayOnce(whenTapped, otherwise);
    }

    FIELDS(LivingPicture, engine::Component, skeleton, whenTapped, otherwise, touchSound, soundsPack)

private:
    engine::Ref<engine::SkeletonPlayer> skeleton;
    std::string whenTapped;  // names of animations
    std::string otherwise;   // again and again
    Sound::CharacterSounds touchSound{};
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;
};

}  // namespace Shared
