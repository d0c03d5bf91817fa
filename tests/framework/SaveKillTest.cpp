#include <sys/mman.h>

#include <csignal>
#include <random>

#include "framework/Base/SaveText.h"
#include "framework/Base/SavedData.h"
#include "tests/framework/Device.h"

namespace SavedData = Varnholt::SavedData;

namespace {

constexpr int KILLS = 200;
constexpr int KEYS = 1500;
constexpr int FRAMES_UNTIL_SAFE = 90;  // a second and a half

/// The number that the dying process has set long enough ago for it to be on the disk, for the one who
/// watches it.
using SafeTick = std::atomic<int>;

std::string KeyOf(int tick) {
    return "key" + std::to_string(tick % KEYS);
}

// Changes one of many values in each frame, for ever.
[[noreturn]] void ChangeValues(SafeTick& safeTick) {
    if (!SavedData::HasKey("tick")) {
        for (int i = 0; i < KEYS; ++i) {
            SavedData::SetString(KeyOf(i), "0 " + std::string(60, 'x'));
        }
    }
    const int first = SavedData::GetInt("tick") + 1;
    for (int tick = first;; ++tick) {
        SavedData::SetInt("tick", tick);
        SavedData::SetString(KeyOf(tick), std::to_string(tick) + " " + std::string(60, 'x'));
        engine::Workers::WaitForAll();
        engine::Frame::Run(engine::Time::STEP);
        if (tick - FRAMES_UNTIL_SAFE >= first) {
            safeTick = tick - FRAMES_UNTIL_SAFE;
        }
    }
}

struct SaveKillTest : tests::Device {};

}  // namespace

TEST_F(SaveKillTest, NothingOlderThanASecondAndAHalfIsLostWhenTheProcessDies) {
    void* shared = mmap(nullptr, sizeof(SafeTick), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    SafeTick& safeTick = *new (shared) SafeTick(0);
    std::mt19937 random(3);
    for (int i = 0; i < KILLS; ++i) {
        const pid_t child = fork();
        if (child == 0) {
            engine::Object::Create("Varnholt").Add<Varnholt::Root>();
            ChangeValues(safeTick);
        }
        while (safeTick == 0) {
            usleep(1000);
        }
        usleep(random() % 120'000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        const std::string text = Read(data / "saved_data.json");
        ASSERT_GT(text.size(), 100'000u);
        const auto pairs = Varnholt::SaveText::Read(text);
        const int tick = std::stoi(pairs.At("tick"));
        ASSERT_GE(tick, safeTick) << "after kill " << i;
        ASSERT_EQ(std::stoi(pairs.At(KeyOf(tick))), tick);
    }
    EXPECT_GT(safeTick, 1000) << "the game hardly ran between the kills";
}
