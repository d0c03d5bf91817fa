#include "game/ClawMinigame/Level/LevelFile.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>

#include "engine/files/DataFiles.h"
#include "tests/game/SavedGame.h"

using ClawMinigame::LevelFile;
namespace Store = Varnholt::SavedData;
namespace DataFiles = engine::DataFiles;

namespace {

struct LevelFileTest : tests::SavedGame {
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

    /// In the machine and with the player, after a start from what is on the disk.
    int CountCoins() const {
        Store::Init(true);
        const auto level = file.Read();
        return Store::GetInt("Coins") + (level ? static_cast<int>(level->savedItems.size()) : 0);
    }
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

TEST_F(LevelFileTest, TheFirstOneComesAfterTheStoreSinceThereIsNoneToGoBackTo) {
    file.Write({}, [&] { EXPECT_FALSE(DataFiles::Read(path)); });
    EXPECT_TRUE(DataFiles::Read(path));
}

TEST_F(LevelFileTest, ABrokenFileIsNone) {
    SaveLevel(3);
    const std::string content = *DataFiles::Read(path);
    for (const std::string& broken :
         {content.substr(0, content.size() / 2), std::string("?"), std::string()}) {
        DataFiles::Write(path, broken);
        EXPECT_FALSE(file.Read()) << broken.size();
    }
}
