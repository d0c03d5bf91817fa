#include <gtest/gtest.h>
#include <sys/wait.h>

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

/// Starts the game in a process of its own, which dies in the middle of everything.
void PlayAndDie(const std::filesystem::path& folder, uint64_t seed) {
    const pid_t game = fork();
    if (game != 0) {
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_EQ(status, 0);
        return;
    }
    HubPlay play(folder, seed);
    for (int i = 0; seed == 1 && i < BABIES; ++i) {
        HubPlay::SavedPets().AddBlob(HubPlay::SavedPets().AreaPombits().front());
    }
    EXPECT_EQ(WorthOfAll(), BABIES);
    play.Enter();
    PlayWildly(play);
    engine::BackPressed().Raise();
    play.Enter();
    PlayWildly(play);
    EXPECT_EQ(engine::LoggedErrors(), 0);
    EXPECT_LT(HubPlay::Pets().size(), BABIES);
    _exit(testing::Test::HasFailure());
}

}  // namespace

TEST(Merges, LoseAndDoubleNobody) {
    const std::filesystem::path folder = HubPlay::MakeFolder();
    for (uint64_t start = 1; start <= 5; ++start) {
        PlayAndDie(folder, start);
    }
    std::filesystem::remove_all(folder);
}
