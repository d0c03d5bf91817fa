#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/Sound/Data/HubSound.h"
#include "game/Sound/PlayClip.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

/// Somebody who lives in the scenery and shows up now and then. A tap on the place calls him at once.
class Guest : public InteractableWorldObject {
public:
    void OnTouchStart() override {
        InteractableWorldObject::OnTouchStart();
        Sound::PlaySound(Sound::HubSound::Tap, soundsPack);
        ShowUp();
    }
    void ShowUp() {
        if (skeleton->PlayOnce(whenTapped, otherwise)) {
            Sound::PlayClip(sound, Sound::MixerGroup::SFX);
        }
    }
    float ScaleOnTouch() const override { return 1.04f; }

    FIELDS(Guest, InteractableWorldObject, skeleton, whenTapped, otherwise, sound, soundsPack)

private:
    engine::Ref<engine::SkeletonRenderer> skeleton;
    std::string whenTapped;  // names of animations
    std::string otherwise;   // again and again
    Sound::Clip sound;       // keeps time with what he does when tapped; may be none
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea
