#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Things/InteractableWorldObject.h"
#include "game/Sound/Data/HubSound.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

/// Somebody who lives in the scenery and shows up now and then. A tap on the place calls him at once.
class Guest : public InteractableWorldObject {
public:
    void OnTouchStart() override {
        InteractableWorldObject::OnTouchStart();
        Sound::PlaySound(Sound::HubSound::Tap, soundsPack);
        const engine::TrackEntryPtr played = skeleton->Animations().Current(0);
        const bool isShowing = played && played->animation && played->animation->Name() == whenTapped;
        if (!isShowing) {  // who taps on and on still sees how it ends
            skeleton->Play(whenTapped);
            skeleton->Animations().Queue(0, skeleton->Data()->FindAnimation(otherwise), true);
        }
    }
    float ScaleOnTouch() const override { return 1.04f; }

    FIELDS(Guest, InteractableWorldObject, skeleton, whenTapped, otherwise, soundsPack)

private:
    engine::Ref<engine::SkeletonRenderer> skeleton;
    std::string whenTapped;  // names of animations
    std::string otherwise;   // again and again
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea
