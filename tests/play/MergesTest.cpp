#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "game/Utils/CollectionExtensions.h"
#include "tests/play/HubPlay.h"

namespace {

using engine::Random::Between;
using tests::HubPlay;
using Utils::GetRandomItem;

constexpr int BABIES = 20;

/// In babies of the first kind. Two babies make a grown pet, and two grown ones another baby, of the next
/// kind. So a merge never changes what all pets together are worth.
int WorthOfAll() {
    int all = 0;
    int worth = 1;
    for (const Enums::PombitType kind : HubPlay::SavedPets().AreaPombits()) {
        all += worth * HubPlay::SavedPets().Blobs().Get(kind);
        worth *= 2;
        all += worth * HubPlay::SavedPets().Adults().Get(kind);
    }
    return all;
}

void DragToAnyPet(HubPlay& play, engine::Vec2 from) {
    play.driver.Press(from);
    play.driver.MoveTo(HubPlay::PlaceOf(*GetRandomItem(HubPlay::Pets())), Between(0.05f, 0.4f));
    play.driver.Release();
}

/// A child with quick fingers, who grabs again where something has just been dropped.
void PlayWildly(HubPlay& play) {
    for (int i = 0; i < 10; ++i) {
        const engine::Ref<HubArea::CharControllerBase> pet = GetRandomItem(HubPlay::Pets());
        DragToAnyPet(play, HubPlay::PlaceOf(*pet));
        play.driver.Run(Between(0, 0.2f));
        DragToAnyPet(play, HubPlay::PlaceOf(*pet));
        play.driver.Run(Between(0, 0.5f));
    }
}

/// The back key first closes whatever is open.
void Leave(HubPlay& play) {
    const auto tryLeave = [] {
        engine::BackPressed().Raise();
        return engine::Scenes::Current() == "Intro";
    };
    play.driver.WaitFor("the title", tryLeave, 20);
}

void PlayTwice(HubPlay& play, uint64_t life) {
    for (int i = 0; life == 1 && i < BABIES; ++i) {
        HubPlay::SavedPets().AddBlob(HubPlay::SavedPets().AreaPombits().front());
    }
    EXPECT_EQ(WorthOfAll(), BABIES);
    play.Enter();
    PlayWildly(play);
    Leave(play);
    play.Enter();
    PlayWildly(play);
    EXPECT_LT(HubPlay::Pets().size(), BABIES);
}

}  // namespace

TEST(Merges, LoseAndDoubleNobody) {
    HubPlay::PlayLives(5, PlayTwice);
}
