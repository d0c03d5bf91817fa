#include <sys/mman.h>

#include <csignal>
#include <random>

#include "framework/Base/SavedData.h"
#include "tests/framework/Device.h"

namespace SavedData = Varnholt::SavedData;

namespace {

constexpr int KILLS = 60;
constexpr int COINS = 1'000'000;
constexpr int FRAMES_UNTIL_SAFE = 90;  // a second and a half

/// What the dying process tells the one that watches it.
struct Witness {
    std::atomic<int> frames = 0;     // in this run
    std::atomic<int> safeItems = 0;  // were bought long enough ago to be on the disk
    std::atomic<bool> isWrong = false;
};

std::string Item(int number) {
    return "item" + std::to_string(number);
}

// Everything that was paid for is there, and nothing else.
bool IsPaid(int items) {
    return (items == 0 || SavedData::HasKey(Item(items))) && !SavedData::HasKey(Item(items + 1));
}

// Buys something in each frame, for ever: one value changes, another one is new.
[[noreturn]] void Buy(Witness& witness) {
    SavedData::SetString("others", std::string(100'000, 'x'));
    const int first = COINS - SavedData::GetInt("coins", COINS);
    witness.isWrong = !IsPaid(first) || first < witness.safeItems;
    for (int items = first + 1;; ++items) {
        SavedData::SetInt("coins", COINS - items);
        SavedData::SetInt(Item(items), 1);
        engine::Workers::WaitForAll();
        engine::Frame::Run(engine::Time::STEP);
        if (items - FRAMES_UNTIL_SAFE >= first) {
            witness.safeItems = items - FRAMES_UNTIL_SAFE;
        }
        ++witness.frames;
    }
}

struct SaveKillTest : tests::Device {};

}  // namespace

TEST_F(SaveKillTest, WhoeverDiesHasBothSidesOfAPurchaseOrNeither) {
    void* shared = mmap(nullptr, sizeof(Witness), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Witness& witness = *new (shared) Witness;
    std::mt19937 random(std::random_device{}());
    for (int i = 0; i < KILLS; ++i) {
        witness.frames = 0;
        const pid_t child = fork();
        if (child == 0) {
            engine::Object::Create("Varnholt").Add<Varnholt::Root>();
            Buy(witness);
        }
        // Some die while they start, most around a save, which comes with every sixtieth frame.
        const int frames = i == 0 ? 2 * FRAMES_UNTIL_SAFE : 58 + static_cast<int>(random() % 5);
        while (witness.frames < (i % 4 == 1 ? 0 : frames)) {
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "the game has ended by itself";
            usleep(200);
        }
        usleep(random() % 12'000);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ASSERT_FALSE(witness.isWrong) << "after kill " << i;
    }
    EXPECT_GT(witness.safeItems, FRAMES_UNTIL_SAFE) << "the game hardly ran between the kills";
}
