#pragma once

#include "game/Shared/Interface/Popups/PopupsManagerBase.h"
#include "tests/play/Belongings.h"
#include "tools/playthrough/Driver.h"

namespace tests {

/// Puts test ads in the place of all networks, as testers do by the console.
void SwitchOnTestAds(Playthrough::Driver& driver);

/// Watches the ads of a play as children do: for a moment, for long, to the end, or until
/// the game has had enough of waiting. It keeps account of the rewards: who has watched a film gets one,
/// nobody else does, and the game goes on with picture and sound.
class Films : public engine::Tracked {
public:
    explicit Films(Playthrough::Driver& driver);

    /// Watches the ad that is on the screen, if any.
    void WatchAny();
    /// Takes the offer of an ad in the open popup, or looks for one.
    void SeekOffer();

    int Watched() const { return watched; }

private:
    void FollowPopups();
    bool TryPress(const engine::Object* button);
    void OnReward(Shared::UIElement popup);

    Playthrough::Driver& driver;
    engine::Ref<Shared::PopupsManagerBase> popups;  // of the present scene
    Belongings beforeReward;
    int energyReward = 0;  // which is never more than the battery has room for
    int watched = 0;       // to the end, or for long enough
    int rewards = 0;
};

}  // namespace tests
