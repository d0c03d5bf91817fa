#include "game/ClawMinigame/Level/LevelFile.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>

#include "engine/files/DataFiles.h"
#include "tests/Disk.h"
#include "tests/framework/Device.h"

using ClawMinigame::LevelFile;
namespace Store = Varnholt::SavedData;
namespace DataFiles = engine::DataFiles;

namespace {

struct SavedLevels : tests::Device {
    const LevelFile file{Enums::HubAreaType::Home};
    const std::filesystem::path path = DataFiles::Folder() / "ClawSaveableItemsData_Home_BinaryData";

    /// A level that holds so many coins; all others are the player's.
    void SaveLevel(int coins) const {
        ClawMinigame::ClawSaveableItemsData level;
        level.savedItems.resize(static_cast<size_t>(coins),
                                {.key = "Coin", .position = engine::Vec3(1, 2, 0)});
        file.Write(level, [&] { Store::SetInt("Coins", 10 - coins); });
    }

    /// The disk as it is now, without the levels.
    static std::map<std::filesystem::path, std::string> ReadStore() {
        Store::WaitUntilSaved();
        std::map<std::filesystem::path, std::string> files;
        for (const auto& each : std::filesystem::recursive_directory_iterator(DataFiles::Home())) {
            if (each.is_regular_file() && !each.path().filename().string().starts_with("Claw")) {
                files[each.path()] = *DataFiles::Read(each.path());
            }
        }
        return files;
    }
    static void WriteStore(const std::map<std::filesystem::path, std::string>& files) {
        Store::WaitUntilSaved();  // each start writes once, behind the test's back
        for (const auto& [name, content] : files) {
            DataFiles::Write(name, content);
        }
    }

    /// A folder that stands where a file is to be written fails like a full disk.
    static void Block(const std::string& name, bool isBlocked) {
        const std::filesystem::path folder = DataFiles::Folder() / (name + ".new");
        isBlocked ? std::filesystem::create_directories(folder) : std::filesystem::remove(folder);
    }

    /// In the machine and with the player, after a start from what is on the disk.
    int CountCoins() const {
        Store::Init(true);
        const auto level = file.Read();
        return Store::GetInt("Coins") + (level ? static_cast<int>(level->savedItems.size()) : 0);
    }
};

struct LevelFileTest : SavedLevels {
    LevelFileTest() { Store::Init(); }
};

}  // namespace

TEST_F(LevelFileTest, APrizeIsInTheMachineOrWithThePlayerWheneverTheProcessDies) {
    EXPECT_FALSE(file.Read());
    SaveLevel(10);
    const auto oldStore = ReadStore();
    SaveLevel(7);
    Store::WaitUntilSaved();
    EXPECT_EQ(CountCoins(), 10);

    // The level was written, the store not any more.
    WriteStore(oldStore);
    EXPECT_EQ(CountCoins(), 10);
    EXPECT_EQ(Store::GetInt("Coins"), 0);
    // The game goes on from there.
    SaveLevel(6);
    Store::WaitUntilSaved();
    EXPECT_EQ(CountCoins(), 10);
    WriteStore(oldStore);
    EXPECT_EQ(CountCoins(), 10);
}

TEST_F(LevelFileTest, BeforeTheFirstOneThereIsNoneToGoBackTo) {
    SaveLevel(7);
    Store::WaitUntilSaved();
    Store::DeleteKey("Area_Home_ClawLevelChecksum");  // as if the store had not been written any more
    EXPECT_FALSE(file.Read()) << "it lacks what nobody has won";
    SaveLevel(6);
    EXPECT_EQ(CountCoins(), 10);
}

TEST_F(LevelFileTest, AFullDiskDoublesNothingOnceItHasRoom) {
    const std::string name = path.filename();
    SaveLevel(10);
    Store::WaitUntilSaved();
    Block(name + "_New", true);
    SaveLevel(7);
    Store::WaitUntilSaved();
    EXPECT_EQ(Store::GetInt("Coins"), 3) << "progress is saved all the same";
    Block(name + "_New", false);
    Store::Save();
    EXPECT_EQ(CountCoins(), 10);

    // There is room for the levels, and none for the store.
    Block("saved_data_temp.json", true);
    SaveLevel(5);
    SaveLevel(4);
    Store::WaitUntilSaved();
    EXPECT_EQ(CountCoins(), 10);
    EXPECT_EQ(Store::GetInt("Coins"), 3);
    Block("saved_data_temp.json", false);
}

TEST_F(LevelFileTest, OnAFullDiskTheMachineIsAsThePlayerLeftIt) {
    SaveLevel(10);
    Store::WaitUntilSaved();
    tests::Disk::FailAfter(0, tests::Disk::Fault::NoRoom);
    for (const int coins : {9, 8}) {
        SaveLevel(coins);
        const auto level = file.Read();
        ASSERT_TRUE(level);
        EXPECT_EQ(level->savedItems.size(), static_cast<size_t>(coins));
    }
    EXPECT_TRUE(tests::Disk::Mend());
    Store::Save();
    EXPECT_EQ(CountCoins(), 10);
    EXPECT_EQ(Store::GetInt("Coins"), 2);
}

TEST_F(SavedLevels, APrizeIsInOnePlaceWhereverTheDiskFails) {
    const auto save = [&](std::initializer_list<int> levels) {
        for (const int coins : levels) {
            SaveLevel(coins);
            Store::WaitUntilSaved();
        }
    };
    const auto start = [] {
        Store::Init();
        Store::WaitUntilSaved();
    };
    Run([&] {
        start();
        save({10, 9});
    });
    const auto win = [&] { save({7, 6}); };
    tests::Disk::FailEverywhere(home, start, win, [&] {
        EXPECT_EQ(CountCoins(), 10);
        save({5});  // the game goes on
        EXPECT_EQ(CountCoins(), 10);
    });
}

TEST_F(LevelFileTest, ABrokenFileIsNone) {
    SaveLevel(3);
    Store::WaitUntilSaved();
    const std::string content = *DataFiles::Read(path);
    const std::string lists(2'000'000, '\x81');  // each within the one before
    const std::string zeros(content.size(), '\0');
    for (const std::string_view broken :
         {std::string_view(content).substr(0, content.size() / 2), std::string_view("?"), std::string_view(),
          std::string_view(lists), std::string_view(zeros)}) {
        DataFiles::Write(path, broken);
        std::filesystem::remove(path.string() + "_Backup");
        EXPECT_FALSE(file.Read()) << broken.size();
    }
}
