#pragma once

#include "engine/interface/Image.h"
#include "engine/sound/AudioSource.h"
#include "game/Shared/LoadingScreen/LoadingScreenRunner.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Shared {

/// The pet that was lifted into the wardrobe, as it looks. It runs to the dress-up room and home again. Hats
/// of the area lie in its way, and each hops onto its head, on top of those that are there already.
class LoadingScreenPet : public LoadingScreenRunner {
public:
    static bool IsOnTheWay();

    void Begin() override;
    void Run(float seconds) override;
    /// Lets their pictures go, and with them the page of the area.
    void ClearHats();

    FIELDS(LoadingScreenPet, LoadingScreenRunner, hats, wayBetweenHats, voice, soundsPack)

private:
    /// Other ones than last time.
    void LayOutHats();
    float PlaceOnFloor(size_t hat) const;  // from the middle of the screen
    void CatchHat();
    void PlaceHat(size_t index);

    std::vector<engine::Ref<engine::Image>> hats;  // its children; the first lies nearest to the left edge
    float wayBetweenHats = 600;
    engine::Ref<engine::AudioSource> voice;  // is heard while all other effects fade
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    std::vector<float> secondsOnHead;  // of each hat that is there; 0 while it lies on the floor
    size_t nextHat = 0;                // of the area's
    bool isRunningLeft = false;
};

}  // namespace Shared
