#include <sys/mman.h>

#include <csignal>
#include <random>

#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "framework/Native/ZipUtils.h"
#include "tests/framework/Device.h"
#include "tests/framework/WebServer.h"

using namespace Varnholt;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using tests::WebServer;
using enum SnapshotStorageType;

namespace {

constexpr int LEVELS = 6;

/// A game of a name: it stands in the store and in files of its own.
struct SnapshotsTest : tests::Device {
    std::filesystem::path Level(int number) const { return data / "levels" / std::to_string(number); }

    void BecomeGame(const std::string& name) const {
        SavedData::SetString("game", name);
        std::filesystem::create_directories(data / "levels");
        for (int i = 0; i < LEVELS; ++i) {
            Write(Level(i), name);
        }
    }

    /// Which game stands there; empty for a new player's.
    std::string Game() const {
        const std::string name = SavedData::GetString("game");
        for (int i = 0; i < LEVELS; ++i) {
            if (Read(Level(i)) != name) {
                return "a mixture";
            }
        }
        return name;
    }

    static void Load(const std::string& name) {
        GameSnapshotController::Load(LocalSnapshots::Find(name).value());
    }

    static std::vector<std::string>& Messages() {
        static std::vector<std::string> messages;
        [[maybe_unused]] static const bool isListening = [] {
            GameSnapshotController::MessageSent().Subscribe(
                engine::FOREVER, [](const SnapshotMessage& each) { messages.push_back(each.text); });
            GameSnapshotController::NotAuthenticated().Subscribe(
                engine::FOREVER, [](const SnapshotMessage& each) { messages.push_back(each.text); });
            GameSnapshotController::FailedCommunicatingWithServer().Subscribe(
                engine::FOREVER, [] { messages.push_back("no connection"); });
            return true;
        }();
        return messages;
    }
};

struct Witness {
    std::atomic<int> exchanges = 0;
    std::atomic<bool> isWrong = false;
};

}  // namespace

TEST_F(SnapshotsTest, WhoeverDiesInAnExchangeHasTheOldGameOrTheNewOne) {
    constexpr int KILLS = 100;
    void* shared = mmap(nullptr, sizeof(Witness), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Witness& witness = *new (shared) Witness;
    Run([&] {
        SavedData::Init();
        for (const char* name : {"first", "second"}) {
            BecomeGame(name);
            GameSnapshotController::CreateSnapshot(name, Local);
        }
    });
    std::mt19937 random(std::random_device{}());
    for (int i = 0; i < KILLS; ++i) {
        const int before = witness.exchanges;
        const pid_t child = fork();
        if (child == 0) {
            engine::SetMessagesPrinted(false);
            const auto expect = [&](bool isRight) { witness.isWrong = witness.isWrong || !isRight; };
            GameSnapshotController::FinishBrokenOff();
            SavedData::Init();
            expect(Game() != "a mixture");
            while (true) {
                for (const char* name : {"first", "second"}) {
                    Load(name);
                    expect(Game() == name);
                    ++witness.exchanges;
                    GameSnapshotController::CreateSnapshot(name, Local);
                }
                GameSnapshotController::ResetSavedData();
                expect(Game().empty());
                ++witness.exchanges;
            }
        }
        // Some die anywhere, also while they start, most while the files are exchanged.
        const bool isAimed = i % 4 != 0;
        while (isAimed &&
               (witness.exchanges == before || !std::filesystem::exists(home / "exchange/ready"))) {
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "the game has ended by itself";
            usleep(20);
        }
        usleep(random() % (isAimed ? 2'000 : 20'000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ASSERT_FALSE(witness.isWrong) << "after kill " << i;
    }
}

TEST_F(SnapshotsTest, BringsAGameBackBetweenTwoScenesForGood) {
    std::filesystem::create_directories(content / "scenes");
    Write(content / "scenes" / "Hub.json", R"({"objects": []})");
    Write(content / "scenes" / "Title.json", R"({"objects": []})");
    Play([&] {
        engine::Scenes::Load("Hub");
        PlaySeconds(0.1f);
        BecomeGame("old");
        Write(data / "app_config.json", "the device's");
        GameSnapshotController::CreateSnapshot(" kept ", Local);
        BecomeGame("new");
        GameSnapshotController::GameReady().Subscribe(engine::FOREVER, [] { engine::Scenes::Load("Title"); });
        Messages();
        Load("kept");
        EXPECT_EQ(Game(), "new") << "the old scene may still save";
        SavedData::SetInt("late", 1);
        PlaySeconds(0.1f);
        EXPECT_EQ(Game(), "old");
        EXPECT_FALSE(SavedData::HasKey("late"));
        EXPECT_THAT(Messages(), ElementsAre("Saved data resetted", "Loaded 'kept'"));
    });
    Play([&] {
        EXPECT_EQ(Game(), "old");
        EXPECT_FALSE(SavedData::Launch().isFirstRun);
        GameSnapshotController::ResetSavedData();
        EXPECT_EQ(Game(), "");
        EXPECT_TRUE(SavedData::Launch().isFirstRun);
        EXPECT_EQ(Read(data / "app_config.json"), "the device's");
        const std::filesystem::path kept = LocalSnapshots::Find("kept").value().path;
        EXPECT_FALSE(std::filesystem::exists(kept / "app_config.json"));
    });
}

TEST_F(SnapshotsTest, NeverLosesTheGameToABadNameOrSnapshot) {
    Play([&] {
        BecomeGame("present");
        Messages();
        for (const char* name : {"", " ", ".", " .. ", "a/b", "a\\b", "/tmp"}) {
            GameSnapshotController::CreateSnapshot(name, Local);
        }
        EXPECT_THAT(LocalSnapshots::All(), IsEmpty());
        GameSnapshotController::CreateSnapshot(std::string(300, 'x'), Local);
        GameSnapshotController::CreateSnapshot("broken", Local);
        const GameSnapshot broken = LocalSnapshots::Find("broken").value();
        for (const char* file : {"saved_data.json", "saved_data_temp.json", "saved_data_backup.json"}) {
            Write(std::filesystem::path(broken.path) / file, "{");
        }
        GameSnapshotController::Load(broken);
        GameSnapshotController::RemoveSnapshot(broken);
        GameSnapshotController::Load(broken);
        EXPECT_THAT(Messages(), ElementsAre("Failed creating snapshot. Check console for details.",
                                            "Failed to load 'broken'",
                                            "Failed loading 'broken' snapshot. Path doesn't exist."));
        EXPECT_EQ(Game(), "present");
    });
}

namespace {

/// The studio's service. It knows one user and keeps one archive.
struct OnlineSnapshotsTest : SnapshotsTest {
    std::string archive;
    std::string download;  // in place of the archive
    WebServer server{[this](const std::string& request) { return Answer(request); }};

    OnlineSnapshotsTest() {
        engine::Json settings = engine::ParseJson(Read(content / "settings.json"));
        settings["snapshots"]["endpoint"] = server.Address().substr(0, server.Address().size() - 1);
        Write(content / "settings.json", settings.dump());
        engine::Network::SetReachable(true);
    }

    std::string Answer(const std::string& request) {
        const auto reply = [](const std::string& json) { return WebServer::Answer("200 OK", json); };
        if (request.starts_with("GET /saved_data_manager/login ")) {
            const bool isRight = request.find("login-password: a%20b") != std::string::npos;
            return reply(isRight ? R"({"status": "success", "SID": "sid=7"})" : R"({"status": "failed"})");
        }
        if (request.starts_with("GET /file")) {
            return !download.empty()
                       ? download
                       : WebServer::Answer("200 OK", archive, "content-type: application/zip\r\n");
        }
        if (request.find("?sid=7&bundle_id=") == std::string::npos) {
            return reply(R"({"status": "unauthenticated"})");
        }
        if (request.starts_with("POST /saved_data_manager/upload")) {
            const size_t start = request.find("PK\x03\x04");
            archive = request.substr(start, request.rfind("\r\n--") - start);
            return reply(R"({"status": "success"})");
        }
        return reply(
            R"({"status": "success", "files": [{"creation_date": "2026-12-24 10:00:00", "name": "far",
            "url": ")" +
            server.Address() + R"(file"}]})");
    }

    static void WaitFor(const std::function<bool()>& isDone) {
        for (int i = 0; i < 5000 && !isDone(); ++i) {
            PlaySeconds(engine::Time::STEP);
            usleep(1000);
        }
        EXPECT_TRUE(isDone());
    }

    static std::string LogIn(const std::string& password) {
        std::optional<std::string> status;
        GameSnapshotController::Authenticate(
            "somebody", password,
            {engine::FOREVER, [&](const auto& answer) { status = answer ? answer->status : "none"; }});
        WaitFor([&] { return status.has_value(); });
        return *status;
    }

    /// What it was told at the end.
    std::string LoadFromServer() {
        Messages().clear();
        GameSnapshotController::Load({Online, {}, "far", server.Address() + "file"});
        WaitFor([] { return Messages().size() > 1; });
        return Messages().back();
    }
};

}  // namespace

TEST_F(OnlineSnapshotsTest, SharesGamesWithWhoeverHasLoggedIn) {
    Play([&] {
        BecomeGame("shared");
        Messages();
        GameSnapshotController::CreateSnapshot("far", Online);
        EXPECT_THAT(Messages(), ElementsAre("Not authenticated"));
        EXPECT_EQ(LogIn("wrong"), "failed");
        EXPECT_FALSE(GameSnapshotController::HasSessionToken());
        EXPECT_EQ(LogIn("a b"), "success");
        GameSnapshotController::CreateSnapshot("far", Online);
        WaitFor([] { return Messages().back() == "Successfully uploaded game snapshot to server."; });
        BecomeGame("other");
        std::vector<GameSnapshot> listed;
        GameSnapshotController::GetSnapshots(
            Online, {engine::FOREVER, [&](const std::vector<GameSnapshot>& all) { listed = all; }});
        WaitFor([&] { return !listed.empty(); });
        EXPECT_EQ(listed[0].name, "far");
        EXPECT_EQ(LoadFromServer(), "Loaded 'far' snapshot");
        EXPECT_EQ(Game(), "shared");
        EXPECT_THAT(Log(), Not(HasSubstr("sid=7")));
    });
}

TEST_F(OnlineSnapshotsTest, KeepsTheGameWhateverTheServerSends) {
    const auto zip = [&](const std::string& file) {
        const std::filesystem::path folder = home / "zipped" / std::to_string(file.size());
        std::filesystem::create_directories((folder / file).parent_path());
        Write(folder / file, "{}");
        Write(folder / "saved_data.json",
              file == "note" ? "{}" : R"({"pairs":[{"key":"game","value":"evil"}]})");
        ZipUtils::Zip(folder, home / "one.zip");
        const std::string content = Read(home / "one.zip");
        std::filesystem::remove(home / "one.zip");
        return content;
    };
    const std::string zipHeader = "Content-Type: application/zip\r\n";
    const struct {
        std::string answer;
        std::string told;
    } CASES[] = {
        {WebServer::Answer("200 OK", zip("note"), zipHeader), "Failed to load 'far'"},
        {WebServer::Answer("200 OK", zip("app_config.json"), zipHeader), "Failed to load 'far'"},
        {WebServer::Answer("200 OK", zip("levels/1").substr(0, 150), zipHeader), "Failed to load 'far'"},
        {WebServer::Answer("200 OK", "", zipHeader), "Server returned an empty file"},
        {WebServer::Answer("200 OK", "<html>", "Content-Type: text/html\r\n"),
         "Unknown content-type for received file."},
        {WebServer::Answer("200 OK", "<html>", "Content-Type: application/json\r\n"),
         "Unhandled response from server."},
        {WebServer::Answer("500 Oh", ""), "no connection"},
        {WebServer::Answer("302 Found", "", "Location: http://192.0.2.1/file\r\n"), "no connection"},
    };
    for (const auto& each : CASES) {
        download = each.answer;
        Play([&] {
            BecomeGame("present");
            LogIn("a b");
            EXPECT_EQ(LoadFromServer(), each.told);
            EXPECT_EQ(Game(), "present");
        });
    }
}
