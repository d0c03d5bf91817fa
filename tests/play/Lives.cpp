#include "tests/play/Lives.h"

#include <gtest/gtest.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <ctime>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "tests/Folder.h"
#include "tests/play/Setting.h"
#include "tools/playthrough/Driver.h"

namespace tests {

void PlayLives(uint64_t count,
               const std::function<void(const std::filesystem::path& folder, uint64_t life)>& playLife) {
    const std::filesystem::path folder = tests::MakeFolder();
    uint64_t killed = 0;
    for (uint64_t life = 1; life <= count; ++life) {
        const pid_t game = fork();
        if (game == 0) {
            playLife(folder, life);
            EXPECT_EQ(engine::LoggedErrors(), 0);
            _exit(testing::Test::HasFailure());
        }
        int status = 0;
        waitpid(game, &status, 0);
        const bool isKilled = WIFSIGNALED(status) && WTERMSIG(status) == SIGPROF;
        ASSERT_TRUE(status == 0 || isKilled) << "in life " << life << ", with the status " << status;
        killed += isKilled;
    }
    testing::Test::RecordProperty("killed", std::to_string(killed));
    std::filesystem::remove_all(folder);
}

void DieWithin(Playthrough::Driver& driver, float seconds) {
    constexpr float TRIAL = 0.5f;
    const std::clock_t start = std::clock();
    driver.Run(TRIAL);
    const auto workPerSecond = static_cast<float>(std::clock() - start) / TRIAL;
    const auto moment = static_cast<int>(engine::Random::Between(100, seconds * workPerSecond));
    const itimerval timer{.it_interval = {}, .it_value = {moment / 1'000'000, moment % 1'000'000}};
    setitimer(ITIMER_PROF, &timer, nullptr);
}

uint64_t WantedKills(uint64_t otherwise) {
    return static_cast<uint64_t>(Setting("KILLS", static_cast<double>(otherwise)));
}

}  // namespace tests
