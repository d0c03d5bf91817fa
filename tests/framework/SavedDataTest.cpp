/*
 * Takes the saved data through several lives of the game: one Play changes values, the test looks
 * at or damages the files, and the next Play shows what is found again. The main file, its backup
 * and the preferences outlast a Play, so the order of the runs within a test matters. Saved looks
 * at the disk while SavedData answers from the running game, and comparing the two shows when a
 * save has happened. Runs with End::Killed prove that something was on the disk before the end and
 * did not depend on a quit.
 */
#include "framework/Base/SavedData.h"

#include <csignal>

#include "framework/Base/SaveFiles.h"
#include "framework/Base/SaveText.h"
#include "framework/Native/ZipUtils.h"
#include "tests/framework/Device.h"
#include "tests/framework/WebServer.h"

namespace SavedData = Varnholt::SavedData;
using testing::HasSubstr;
using testing::MatchesRegex;

namespace {

struct SavedDataTest : tests::Device {
    const std::filesystem::path main = data / "saved_data.json";
    const std::filesystem::path temporary = data / "saved_data_temp.json";
    const std::filesystem::path backup = data / "saved_data_backup.json";

    // Reads the main file anew with every call, so it throws if that file is missing its pairs or
    // is cut off. A key that is not there gives an empty string.
    std::string Saved(const std::string& key) const { return Varnholt::SaveText::Read(Read(main)).Get(key); }

    /// A player who has coins and a toy, and a save before the last one in which he had fewer, and none.
    static void EarnCoins() {
        // Both waits are longer than the second after which a change is saved, so two separate
        // saves are made. The older one, with 5 coins and no toy, ends up in the backup; the newer
        // one has 7 coins and the drum. The tests tell by these values which copy was read.
        SavedData::SetInt("Coins", 5);
        PlaySeconds(1.1f);
        SavedData::SetInt("Coins", 7);
        SavedData::SetString("Toy", "Drum");
        PlaySeconds(1.1f);
    }
};

}  // namespace

TEST_F(SavedDataTest, BeginsAnewAndCountsTheStarts) {
    std::string playerId;
    Play([&] {
        EXPECT_TRUE(SavedData::Launch().isFirstRun);
        EXPECT_FALSE(SavedData::HasKey("Coins"));
        PlaySeconds(0.1f);
    });
    EXPECT_TRUE(std::filesystem::exists(backup));  // from the save at quit
    EXPECT_EQ(Read(main).size(), 100'000u);
    EXPECT_THAT(Saved("player_id"), MatchesRegex("[0-9]{3}[0-9A-Z]{13}"));
    EXPECT_EQ(Saved("session_num"), "1");
    playerId = Saved("player_id");
    Play([&] {
        EXPECT_FALSE(SavedData::Launch().isFirstRun);
        EXPECT_EQ(SavedData::Launch().playerId, playerId);
        EXPECT_EQ(SavedData::Launch().sessionNumber, 2);
        EXPECT_EQ(SavedData::Launch().lastLaunchVersionCode, SavedData::Launch().firstLaunchVersionCode);
    });
}

TEST_F(SavedDataTest, TheFirstSaveLeavesTheTemporaryFileToo) {
    // WaitUntilSaved comes back only when the save is on the disk, so the kill right after it
    // cannot catch a file half written.
    Play([] { SavedData::WaitUntilSaved(); }, End::Killed);
    EXPECT_EQ(Read(temporary), Read(main));
    EXPECT_EQ(Read(main).size(), 100'000u);
}

TEST_F(SavedDataTest, SavesASecondAfterTheFirstChange) {
    Play(
        [this] {
            // Lets the save that belongs to the start go by, so that the second measured below
            // begins with the first change of Coins.
            PlaySeconds(1.5f);
            for (int i = 1; i <= 58; ++i) {
                SavedData::SetInt("Coins", i);
                PlaySeconds(engine::Time::STEP);
            }
            // With 60 frames to a second, 58 frames are just too few for a save. The 0.1 seconds
            // that follow bring 6 more and pass the mark. The delay counts from the first change:
            // if each new value put it off, nothing would be saved by then.
            EXPECT_EQ(Saved("Coins"), "");
            PlaySeconds(0.1f);
            EXPECT_EQ(Saved("Coins"), "58");
        },
        End::Killed);
    Play([] { EXPECT_EQ(SavedData::GetInt("Coins"), 58); });
}

TEST_F(SavedDataTest, NothingIsLostAtTheEndOrWhenTheGameGoesToTheBackground) {
    // Changes a value while the objects are being destroyed. It is kept only if the save at quit
    // comes after the last OnDestroyed.
    class Late : public engine::Component {
        void OnCreated() override {}
        void OnDestroyed() override { SavedData::SetInt("EnergyTime", 99); }
    };
    Play([] {
        engine::Object::Create("late").Add<Late>();
        SavedData::SetInt("Coins", 3);
    });
    EXPECT_EQ(Saved("Coins"), "3");
    EXPECT_EQ(Saved("EnergyTime"), "99");
    Play(
        [] {
            // The value changes inside the notice of the pause itself, and no frame follows before
            // the kill. So the save has to come after the subscribers were called, and has to be
            // finished when SetPaused returns.
            engine::Application::Paused().Subscribe(engine::FOREVER,
                                                    [](bool) { SavedData::SetInt("Coins", 4); });
            engine::Application::SetPaused(true);
        },
        End::Killed);
    EXPECT_EQ(Saved("Coins"), "4");
}

TEST_F(SavedDataTest, KeepsThePlayerWhateverIsLost) {
    const std::filesystem::path preferences = home / "preferences.json";
    // The coins tell where the player was found: 7 is the last save, from the main file or the
    // preferences, and 5 is the backup. A readable backup goes before the preferences: with only
    // the main file cut off the result is 5, although the preferences hold 7.
    struct Case {
        const char* what;
        std::function<void()> damage;
        int coins;
    };
    // The files are filled up to 100'000 characters, so 200 bytes end in the middle of the JSON.
    const auto cut = [](const std::filesystem::path& file) { std::filesystem::resize_file(file, 200); };
    const Case cases[] = {
        {"nothing", [] {}, 7},
        {"the main file is cut off", [&] { cut(main); }, 5},
        {"the main file and the preferences are gone",
         [&] {
             remove(main);
             remove(preferences);
         },
         5},
        {"the main file holds other JSON", [&] { Write(main, "{}"); }, 5},
        {"all files are gone", [&] { remove_all(data); }, 7},
        {"all files are broken",
         [&] {
             cut(main);
             cut(backup);
         },
         7},
        {"the preferences are broken", [&] { cut(preferences); }, 7},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        std::filesystem::remove_all(data);
        // The preferences have to go along with the folder, or the player of the case before would
        // be found again in them.
        std::filesystem::remove(preferences);
        Play(EarnCoins, End::Killed);
        const std::string playerId = Saved("player_id");
        each.damage();
        // Three starts follow the damage, because a rescued state must also be written back. If it
        // were only held in memory, a later start could find another copy or none.
        for (int start = 2; start <= 4; ++start) {
            Play([&] {
                EXPECT_EQ(SavedData::GetInt("Coins"), each.coins);
                // The toy came with the 7 coins, so 5 coins together with a toy would mean that
                // two saves were mixed.
                EXPECT_EQ(SavedData::HasKey("Toy"), each.coins == 7) << "from another moment";
                EXPECT_EQ(SavedData::Launch().playerId, playerId);
                EXPECT_FALSE(SavedData::Launch().isFirstRun);
            });
            EXPECT_EQ(Saved("Coins"), std::to_string(each.coins));  // however it was found again
        }
    }
}

TEST_F(SavedDataTest, ABrokenMainFileDoesNotPushOutTheGoodBackup) {
    Play(EarnCoins, End::Killed);
    // The next start has to take the backup, as the main file is no JSON. If its save then moved
    // the broken file to the backup's place, the only good copy in the folder would be gone.
    Write(main, "{");
    Play([] { SavedData::WaitUntilSaved(); }, End::Killed);
    EXPECT_NO_THROW(Varnholt::SaveText::Read(Read(backup)));
    EXPECT_EQ(Saved("Coins"), "5");
}

TEST_F(SavedDataTest, BelongsToOneProgramAtATime) {
    const std::filesystem::path isOpen = home / "is_open";
    const pid_t other = fork();
    if (other == 0) {
        engine::DataFiles::Claim();
        // Written after the claim, so once the file exists the other process holds the data. It
        // then sleeps in pause and keeps the claim until it is killed.
        Write(isOpen, "");
        pause();
    }
    while (!std::filesystem::exists(isOpen)) {
        usleep(1000);
    }
    Run([] { EXPECT_FALSE(engine::DataFiles::Claim()); });
    kill(other, SIGKILL);
    // Waits until the process is really gone. Its claim ends with it, and the next one must
    // succeed without any cleaning up.
    waitpid(other, nullptr, 0);
    Run([] { EXPECT_TRUE(engine::DataFiles::Claim()); });
}

TEST_F(SavedDataTest, TriesAgainUntilTheDiskTakesIt) {
    Play([this] {
        PlaySeconds(1.1f);
        // No save may be under way while the folder is moved, or it could write into either place.
        SavedData::WaitUntilSaved();
        std::filesystem::rename(data, home / "away");
        Write(data, "a file where the folder should be");
        SavedData::SetInt("Coins", 8);
        // Long enough for several tries, which fail because a file has the name of the folder. The
        // first and the last place of the message in the log must be the same, so it is logged
        // once and not with every try.
        PlaySeconds(5);
        EXPECT_THAT(Log(), HasSubstr("Progress could not be saved"));
        EXPECT_EQ(Log().find("could not be saved"), Log().rfind("could not be saved")) << Log();
        SavedData::WaitUntilSaved();  // the last try would make the folder anew in between
        std::filesystem::remove(data);
        std::filesystem::rename(home / "away", data);
        // Coins is not set again here. The change that failed before must still be waiting to be
        // saved.
        PlaySeconds(1.1f);
        EXPECT_EQ(Saved("Coins"), "8");
    });
}

TEST_F(SavedDataTest, ReadsAndWritesEveryKindOfValue) {
    const std::string json = R"({"a":["x\"y","\\n"]})";
    const std::string odd = "a \"quote\", a \\ and\na line \x01 \xFF";
    // Runs once before any save and then after each of three starts, so a value must read the same
    // from memory as from the disk. The byte \xFF is replaced as soon as it is set, and text that
    // is no number gives the default, here 9.
    const auto check = [&] {
        EXPECT_EQ(SavedData::GetJSON("json"), json);
        EXPECT_EQ(SavedData::GetJSON("list"), R"(["a\"b"])");
        EXPECT_EQ(SavedData::GetString("odd"), "a \"quote\", a \\ and\na line \x01 \xEF\xBF\xBD");
        EXPECT_EQ(SavedData::GetString("key \"\\"), "x");
        EXPECT_EQ(SavedData::GetDouble("double"), 1700000000.5);
        EXPECT_EQ(SavedData::GetDouble("third"), 1.0 / 3);
        EXPECT_EQ(SavedData::GetInt("int"), -4);
        EXPECT_EQ(SavedData::GetInt("odd", 9), 9);
        EXPECT_EQ(SavedData::GetInt("missing", 8), 8);
        // The default is treated like a stored value: its escaped quotes come back bare.
        EXPECT_EQ(SavedData::GetJSON("missing", R"(\"x\")"), "\"x\"");
        EXPECT_FALSE(SavedData::HasKey("deleted"));
    };
    Play([&] {
        SavedData::SetJSON("json", json);
        SavedData::SetJSON("list", R"(["a\"b"])");
        SavedData::SetString("odd", odd);
        SavedData::SetString("key \"\\", "x");
        SavedData::SetDouble("double", 1700000000.5);
        SavedData::SetDouble("third", 1.0 / 3);
        SavedData::SetInt("int", -4);
        SavedData::SetInt("deleted", 1);
        SavedData::DeleteKey("deleted");
        check();
    });
    EXPECT_EQ(Saved("double"), "1700000000.5");
    for (int i = 0; i < 3; ++i) {
        Play(check);
    }
}

TEST_F(SavedDataTest, ReadsAFileFromElsewhere) {
    // The timestamp has a decimal comma and must still be read as 1700000000.5. The stored session
    // 12 becomes 13, since this start counts too.
    Write(main,
          "{\"pairs\":[{\"k\":\"first_launch_timestamp\",\"v\":\"1700000000,5\"},{\"k\":\"player_id\",\"v\":"
          "\"me\"},"
          "{\"k\":\"session_num\",\"v\":\"12\"},{\"k\":\"Area\",\"v\":\"{\\\"List\\\":[\\\"a\\\"]}\"}]}");
    Play([] {
        EXPECT_EQ(SavedData::Launch().firstLaunchTimestamp, 1700000000.5);
        EXPECT_EQ(SavedData::Launch().sessionNumber, 13);
        EXPECT_EQ(SavedData::GetJSON("Area"), R"({"List":["a"]})");
    });
    std::filesystem::remove_all(data);  // the preferences hold all of it from the first start on
    Play([] { EXPECT_EQ(SavedData::GetJSON("Area"), R"({"List":["a"]})"); });
}

TEST_F(SavedDataTest, GoesBackToASnapshotWhileItRuns) {
    Play([this] {
        EarnCoins();
        ASSERT_TRUE(Varnholt::ZipUtils::Zip(data, home / "snapshot.zip"));
        SavedData::SetInt("Coins", 100);
        SavedData::Save();
        SavedData::Clear();
        EXPECT_FALSE(std::filesystem::exists(main));
        EXPECT_FALSE(SavedData::HasKey("Coins"));
        ASSERT_TRUE(Varnholt::ZipUtils::Extract(home / "snapshot.zip", data));
        // Init has to read the files again after Clear has emptied the memory. The snapshot was
        // taken in session 1, so this second beginning counts as session 2, and its 7 coins
        // replace the 100 saved later.
        SavedData::Init(true);
        EXPECT_EQ(SavedData::GetInt("Coins"), 7);
        EXPECT_EQ(SavedData::Launch().sessionNumber, 2);
    });
}

TEST_F(SavedDataTest, ForgetsEverythingForGood) {
    Play(
        [] {
            EarnCoins();
            // The kill comes with no frame in between, so Clear itself must remove every copy. One
            // left in the backup or the preferences would bring the player back at the next start.
            SavedData::Clear();
        },
        End::Killed);
    Play([] { EXPECT_TRUE(SavedData::Launch().isFirstRun); });
}

TEST_F(SavedDataTest, SavesOtherPairsOnlyWithTheirLaunchFacts) {
    Play([this] {
        engine::OrderedMap<std::string, std::string> pairs = {
            {"player_id", "somebody"}, {"session_num", "4"}, {"total_play_time", "60"}, {"Coins", "12"}};
        // Refused, because the time and the version of the first launch are missing. With both
        // added the same pairs are taken, and the running game goes on as somebody.
        EXPECT_FALSE(SavedData::Save(pairs));
        pairs.Set("first_launch_timestamp", "1700000000");
        pairs.Set("first_launch_version_code", "1000000");
        EXPECT_TRUE(SavedData::Save(pairs));
        SavedData::WaitUntilSaved();
        EXPECT_EQ(Saved("Coins"), "12");
        EXPECT_EQ(SavedData::Launch().playerId, "somebody");
    });
}

TEST_F(SavedDataTest, TellsTheStudioAboutBrokenFiles) {
    Run([this] {
        engine::Network::SetReachable(true);
        std::atomic<int> reports = 0;
        std::string requests;
        const tests::WebServer server([&](const std::string& request) {
            // The text is added before the counter goes up, so whoever sees the fifth report can
            // also read its request.
            requests += request;
            ++reports;
            return tests::WebServer::Answer("200 OK", "");
        });
        SetSetting("/build/studioApi", server.Address());
        Write(main, R"({ "pairs": [ ")" + std::string(60'000, 'x'));
        SavedData::Init();
        for (int i = 0; i < 10; ++i) {
            Varnholt::SaveFiles::Report("again");
        }
        // Waits for the fifth report, at most about five seconds, as the requests arrive while the
        // test goes on.
        for (int i = 0; i < 5000 && reports < 5; ++i) {
            usleep(1000);
        }
        EXPECT_EQ(reports, 5);
        EXPECT_THAT(
            requests,
            HasSubstr(
                "GET /v3/insert/temp_event?title=test&bundle_id=com.varnholt.pombits.free"
                "&param1=saved_data_error_v2&param2=error_message"
                "&event_data=SavedData%3A%3AGetSavedData%3A%20Failed%20To%20read%20saved_data.json%20"));
        EXPECT_LT(requests.size(), 5000u) << "no server takes a whole save";
    });
}
