#include <sys/mman.h>

#include <csignal>
#include <random>

#include "framework/Base/SaveText.h"
#include "framework/Base/SavedData.h"
#include "tests/framework/Device.h"

namespace SavedData = Varnholt::SavedData;

namespace {

constexpr int KILLS = 200;
constexpr int KEYS = 150;
constexpr size_t VALUE_LENGTH = 900;
constexpr int FRAMES_UNTIL_SAFE = 90;  // a second and a half

/// What the dying process tells the one that watches it.
struct Witness {
    std::atomic<int> frames = 0;    // in this run
    std::atomic<int> safeTick = 0;  // was set long enough ago to be on the disk
};

std::string KeyOf(int tick) {
    return "key" + std::to_string(tick % KEYS);
}

// Changes one of many values in each frame, for ever.
[[noreturn]] void ChangeValues(Witness& witness) {
    if (!SavedData::HasKey("tick")) {
        for (int i = 0; i < KEYS; ++i) {
            SavedData::SetString(KeyOf(i), "0 " + std::string(VALUE_LENGTH, 'x'));
        }
    }
    const int first = SavedData::GetInt("tick") + 1;
    for (int tick = first;; ++tick) {
        SavedData::SetInt("tick", tick);
        SavedData::SetString(KeyOf(tick), std::to_string(tick) + " " + std::string(VALUE_LENGTH, 'x'));
        engine::Workers::WaitForAll();
        engine::Frame::Run(engine::Time::STEP);
        if (tick - FRAMES_UNTIL_SAFE >= first) {
            witness.safeTick = tick - FRAMES_UNTIL_SAFE;
        }
        ++witness.frames;
    }
}

struct SaveKillTest : tests::Device {};

}  // namespace

TEST_F(SaveKillTest, NothingOlderThanASecondAndAHalfIsLostWhenTheProcessDies) {
    void* shared = mmap(nullptr, sizeof(Witness), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Witness& witness = *new (shared) Witness;
    std::mt19937 random(3);
    for (int i = 0; i < KILLS; ++i) {
        witness.frames = 0;
        const pid_t child = fork();
        if (child == 0) {
            engine::Object::Create("Varnholt").Add<Varnholt::Root>();
            ChangeValues(witness);
        }
        // Some die while they start, most between one save and the third.
        const int frames = i == 0 ? 2 * FRAMES_UNTIL_SAFE : static_cast<int>(random() % 160);
        while (witness.frames < frames) {
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "the game has ended by itself";
            usleep(200);
        }
        usleep(random() % 20'000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        const std::string text = Read(data / "saved_data.json");
        ASSERT_GT(text.size(), 100'000u);
        const auto pairs = Varnholt::SaveText::Read(text);
        const int tick = std::stoi(pairs.At("tick"));
        ASSERT_GE(tick, witness.safeTick) << "after kill " << i;
        ASSERT_EQ(std::stoi(pairs.At(KeyOf(tick))), tick);
    }
    EXPECT_GT(witness.safeTick, KILLS) << "the game hardly ran between the kills";
}
