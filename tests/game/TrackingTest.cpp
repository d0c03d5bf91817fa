#include "game/Tracking/TrackingHelper.h"

#include <gmock/gmock.h>

#include "framework/Base/VarnPulseListener.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Tracking/PlaytimeTracker.h"
#include "tests/game/SavedGame.h"

using testing::ElementsAre;
using testing::IsEmpty;
using tests::SavedGame;

namespace {

void SetPlaytime(int seconds) {
    Varnholt::SavedData::Save({{"player_id", "somebody"},
                               {"session_num", "4"},
                               {"total_play_time", std::to_string(seconds)},
                               {"first_launch_timestamp", "1"},
                               {"first_launch_version_code", "1"}});
}

/// Starts of the game in which the milestones are written down.
class PlaytimeMilestones : public tests::Device {
protected:
    class Listener : public Varnholt::VarnPulseListener {
    public:
        std::vector<std::string> milestones;

    private:
        void TrackCustomEvent(const std::string&, const std::string& category, const std::string& action,
                              const std::string&, std::optional<double>,
                              engine::Callback<void(int)>) override {
            EXPECT_EQ(category, "Total playtime");
            milestones.push_back(action);
        }
    };

    static std::vector<std::string> PlayWithTracker(float seconds) {
        static Listener listener;
        Varnholt::VarnPulseListener::SetImplementation(listener);
        engine::Object::Create("tracker").Add<Tracking::PlaytimeTracker>();
        PlaySeconds(seconds / 2);
        engine::Object::Create("the boot scene once more").Add<Tracking::PlaytimeTracker>();
        PlaySeconds(seconds / 2);
        return listener.milestones;
    }
};

}  // namespace

TEST_F(SavedGame, SortsPlaytimeAndCoinsIntoGroups) {
    struct {
        int seconds;
        const char* group;
        const char* milestone;
        int untilNext;
    } const playtimes[] = {
        {0, "00:00:00", "00:00:00", 31},    {95, "00:01:30", "00:01:30", 26},
        {725, "00:12:00", "00:12:00", 56},  {2000, "00:33:00", "00:30:00", 101},
        {17999, "04:59:00", "04:45:00", 2}, {18000, ">05:00:00", ">05:00:00", 901},
    };
    for (const auto& each : playtimes) {
        SetPlaytime(each.seconds);
        EXPECT_EQ(Tracking::GetPlaytimeGroup(), each.group);
        EXPECT_EQ(Tracking::GetMilestonePlaytimeGroup(), each.milestone);
        EXPECT_EQ(Tracking::GetDurationTillNextMilestone(), each.untilNext) << each.seconds;
    }
    const std::pair<int, const char*> purses[] = {{7, "0"},       {99, "90"},     {499, "450"},
                                                  {1234, "1200"}, {4999, "4750"}, {5000, ">5000"}};
    for (const auto& [coins, group] : purses) {
        SavedData::SavedDataManager::Instance().PlayerData().SetCoins(coins);
        EXPECT_EQ(Tracking::GetCoinGroup(), group);
    }
}

TEST_F(PlaytimeMilestones, AreToldOnceOverAllStarts) {
    Play([] { EXPECT_THAT(PlayWithTracker(70), ElementsAre("00:00:00", "00:00:30", "00:01:00")); });
    Play([] { EXPECT_THAT(PlayWithTracker(40), ElementsAre("00:01:30")); });
}

TEST_F(PlaytimeMilestones, AreNotToldOfPlayersFromBefore) {
    Play([] { PlaySeconds(5); });
    Play([] { EXPECT_THAT(PlayWithTracker(70), IsEmpty()); });
}
