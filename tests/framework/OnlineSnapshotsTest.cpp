/*
 * Tests sharing game snapshots through a small web server that plays the studio's service: login,
 * upload, list, and a download behind a redirect. Answers arrive later, so the helpers start a
 * request and let WaitFor play on until a callback or a message has come. Most tests become a
 * known game, log in, ask for something, and then check both what the tester is told and which
 * game is in place. Where a download is refused, the game that was there before must remain.
 */
#include "framework/Base/Snapshots/OnlineSnapshots.h"

#include <sys/stat.h>
#include <zip.h>

#include <map>

#include "engine/content/Json.h"
#include "tests/Disk.h"
#include "tests/framework/SnapshotsTest.h"
#include "tests/framework/WebServer.h"

using namespace Varnholt;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using tests::WebServer;
using enum SnapshotStorageType;

namespace {

/// The studio's service. It knows one user and keeps one archive.
struct OnlineSnapshotsTest : tests::SnapshotsTest {
    std::string archive;
    std::string fixedAnswer;  // to everything but a login
    // Declared after the two strings that Answer uses, so it is built after them and destroyed
    // before them; far, further down, needs its address.
    WebServer server{[this](const std::string& request) { return Answer(request); }};

    OnlineSnapshotsTest() {
        // The address ends in a slash, which the endpoint goes without.
        SetSetting("/snapshots/endpoint", server.Address().substr(0, server.Address().size() - 1));
        engine::Network::SetReachable(true);
    }

    std::string Answer(const std::string& request) {
        const auto reply = [](const std::string& json) { return WebServer::Answer("200 OK", json); };
        if (request.starts_with("GET /saved_data_manager/login ")) {
            // Only the password "a b" is right, and only when it arrives percent-encoded as
            // "a%20b".
            const bool isRight = request.find("login-password: a%20b") != std::string::npos;
            return reply(isRight ? R"({"status": "success", "SID": "sid=7"})" : R"({"status": "failed"})");
        }
        // Stands before fixedAnswer, so a download is still redirected and the fixed answer takes
        // the place of the file itself.
        if (request.starts_with("GET /moved")) {
            return WebServer::Answer("302 Found", "", "Location: /file\r\n");
        }
        if (!fixedAnswer.empty()) {
            return fixedAnswer;
        }
        if (request.starts_with("GET /file")) {
            return WebServer::Answer("200 OK", archive, "content-type: application/zip\r\n");
        }
        // The SID from the login must come back word for word at the start of the query. The file
        // above is handed out without it.
        if (request.find("?sid=7&bundle_id=") == std::string::npos) {
            return reply(R"({"status": "unauthenticated"})");
        }
        if (request.starts_with("POST /saved_data_manager/upload")) {
            // Cuts the archive out of the multipart body, from the first zip entry's signature to
            // the closing boundary. Searching for the end from behind keeps the same bytes within
            // the archive from cutting it short. An archive without entries has no such signature,
            // so an upload must hold at least one file.
            const size_t start = request.find("PK\x03\x04");
            archive = request.substr(start, request.rfind("\r\n--") - start);
            return reply(R"({"status": "success"})");
        }
        // Whatever is left gets the list, with one file whose address leads to the redirect.
        return reply(
            R"({"status": "success", "files": [{"creation_date": "2026-12-24 10:00:00", "name": "far",
            "url": ")" +
            server.Address() + R"(moved"}]})");
    }

    static void WaitFor(const std::function<bool()>& isDone) {
        // Each round advances the game by one step and sleeps a millisecond, which gives the
        // server real time to answer. After 5000 rounds, at least five seconds, the wait ends in a
        // failed expectation.
        for (int i = 0; i < 5000 && !isDone(); ++i) {
            PlaySeconds(engine::Time::STEP);
            usleep(1000);
        }
        EXPECT_TRUE(isDone());
    }

    static std::string LogIn(const std::string& password) {
        std::optional<std::string> status;
        // The callback writes to a local variable, so LogIn must not return before it has run;
        // WaitFor sees to that.
        OnlineSnapshots::Authenticate("somebody", password, {engine::FOREVER, [&](const auto& answer) {
                                                                 status = answer ? answer->status : "none";
                                                             }});
        WaitFor([&] { return status.has_value(); });
        return *status;
    }

    const GameSnapshot far{Online, {}, "far", server.Address() + "moved"};

    /// What the tester was told at the end.
    static std::string Ask(const std::function<void()>& question) {
        // Cleared first, so that the count below covers this question's messages alone.
        Messages().clear();
        question();
        WaitFor([] { return Messages().size() > 1; });  // the first one tells what is going on
        return Messages().back();
    }
    std::string LoadFromServer() const {
        return Ask([this] { GameSnapshotController::Load(far); });
    }
    static std::vector<GameSnapshot> List() {
        // The optional tells "no answer yet" from an empty list, which is a proper answer too.
        std::optional<std::vector<GameSnapshot>> listed;
        GameSnapshotController::GetSnapshots(Online,
                                             {engine::FOREVER, [&](const auto& all) { listed = all; }});
        WaitFor([&] { return listed.has_value(); });
        return *listed;
    }

    /// An archive that holds files of any name, and a save that can be read.
    static std::string Pack(const std::map<std::string, std::string>& files, bool hasLinks = false) {
        // The game is called "evil", so if an archive that should be refused is loaded after all,
        // Game() gives it away.
        const std::string save = R"({"pairs":[{"k":"game","v":"evil"}]})";
        const std::filesystem::path file = tests::MakeFolder() / "a.zip";
        zip_t* zip = zip_open(file.c_str(), ZIP_CREATE, nullptr);
        // libzip doesn't copy the buffers but reads them in zip_close, so names and contents must
        // live until then. That is why save is declared out here and not where it is added.
        const auto add = [&](const std::string& name, const std::string& content) {
            const auto index = static_cast<zip_uint64_t>(zip_file_add(
                zip, name.c_str(), zip_source_buffer(zip, content.data(), content.size(), 0), 0));
            if (hasLinks) {
                // The upper 16 bits of the attributes hold the Unix mode, hence the shift. S_IFLNK
                // turns the entry into a symbolic link with its content as the target.
                zip_file_set_external_attributes(zip, index, 0, ZIP_OPSYS_UNIX, (S_IFLNK | 0777U) << 16);
            }
        };
        for (const auto& [name, content] : files) {
            add(name, content);
        }
        if (!files.contains("saved_data.json")) {
            add("saved_data.json", save);
        }
        EXPECT_EQ(zip_close(zip), 0);
        const std::string content = Read(file);
        std::filesystem::remove_all(file.parent_path());
        return content;
    }
};

}  // namespace

TEST_F(OnlineSnapshotsTest, SharesGamesWithWhoeverHasLoggedIn) {
    Play([&] {
        BecomeGame("shared");
        Messages();
        // Refused at once without a session, so no waiting is needed.
        GameSnapshotController::CreateSnapshot("far", Online);
        EXPECT_THAT(Messages(), ElementsAre("Not authenticated"));
        EXPECT_EQ(LogIn("wrong"), "failed");
        EXPECT_FALSE(OnlineSnapshots::HasSessionToken());
        EXPECT_EQ(LogIn("a b"), "success");
        EXPECT_EQ(Ask([] { GameSnapshotController::CreateSnapshot("far", Online); }),
                  "Successfully uploaded game snapshot to server.");
        EXPECT_THAT(LocalSnapshots::All(), IsEmpty());
        // Changes the game in between; otherwise "shared" after the download would prove nothing.
        BecomeGame("other");
        const std::vector<GameSnapshot> listed = List();
        ASSERT_EQ(listed.size(), 1u);
        EXPECT_EQ(listed[0].name, "far");
        EXPECT_EQ(listed[0].path, far.path);
        EXPECT_EQ(LoadFromServer(), "Loaded 'far' snapshot");
        EXPECT_EQ(Game(), "shared");
        EXPECT_THAT(Log(), Not(HasSubstr("sid=7")));
    });
}

TEST_F(OnlineSnapshotsTest, TellsWhatTheServiceRefuses) {
    // An empty list text means that no message is expected: an answer of the wrong shape yields an
    // empty list in silence, while upload, removal and download do report it.
    const struct {
        const char* answer;
        const char* upload;
        const char* list;
        const char* removal;
        const char* download;
    } CASES[] = {
        {R"({"status": "failed"})", "Failed uploading to server", "Failed retrieving snapshots from server",
         "Failed deleting snapshot", "Server failed to return a snapshot."},
        {R"({"status": "unauthenticated"})", "Failed uploading to server", "Not authenticated",
         "Not authenticated", "Not authenticated"},
        {R"(["success"])", "Failed uploading to server", "", "Unhandled response from server",
         "Unhandled response from server."},
        {"<html>", "Failed uploading to server", "", "Unhandled response from server",
         "Unhandled response from server."},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.answer);
        // The login doesn't look at this, so LogIn below still succeeds and the refusals meet a
        // valid session.
        fixedAnswer = WebServer::Answer("200 OK", each.answer, "Content-Type: application/json\r\n");
        Play([&] {
            BecomeGame("present");
            LogIn("a b");
            EXPECT_EQ(Ask([] { GameSnapshotController::CreateSnapshot("far", Online); }), each.upload);
            EXPECT_EQ(Ask([&] { GameSnapshotController::RemoveSnapshot(far); }), each.removal);
            EXPECT_EQ(LoadFromServer(), each.download);
            Messages().clear();
            EXPECT_THAT(List(), IsEmpty());
            EXPECT_EQ(Messages().empty() ? "" : Messages().back(), each.list);
            EXPECT_EQ(Game(), "present");
        });
    }
}

TEST_F(OnlineSnapshotsTest, KeepsTheGameWhateverTheServerSends) {
    const std::string unread = "Failed to load 'far'";
    const std::string zip = "Content-Type: application/zip\r\n";
    // The end record of a zip, 4 bytes of signature and 18 zeros, which alone makes a valid
    // archive without entries.
    const std::string noFiles = "PK\5\6" + std::string(18, '\0');
    // One byte more than ten million. Zeros pack so well that the download stays small and only
    // the unpacked size is large.
    const std::string larger(10'000'001, '\0');
    std::map<std::string, std::string> crowd;
    for (int i = 0; i < 1000; ++i) {  // the save comes on top
        crowd[std::to_string(i)] = "";
    }
    // The texts show how far a download came. "Failed to load" means that an archive arrived but
    // was refused: a bad save, a name or link leading outside, too much content, 1001 entries, or
    // a file cut off after 150 bytes. "no connection" means that the transfer itself was given up,
    // as with the body of 17 MiB, the status 500 and the redirect to another host.
    const struct {
        std::string body;
        std::string told;
        std::string headers;
        const char* status = "200 OK";
    } CASES[] = {
        {Pack({{"saved_data.json", "{}"}}), unread, zip},
        {Pack({{"app_config.json", "{}"}}), unread, zip},
        {Pack({{"game_snapshots/a", ""}}), unread, zip},
        {Pack({{"../outside", ""}}), unread, zip},
        {Pack({{data / "outside", ""}}), unread, zip},
        {Pack({{"link", ".."}, {"link/outside", ""}}, true), unread, zip},
        {Pack({{"levels", "a file where a folder stands"}}), unread, zip},
        {Pack({{"zeros", larger}}), unread, zip},
        {Pack(crowd), unread, zip},
        {Pack({{"levels/1", "evil"}}).substr(0, 150), unread, zip},
        {noFiles, unread, zip},
        {"", "Server returned an empty file", zip},
        {std::string(17 << 20, 'x'), "no connection", zip},
        {"<html>", "Unknown content-type for received file.", "Content-Type: text/html\r\n"},
        {"{}", "Unknown content-type for received file.",
         "Content-Type: application/json; charset=utf-8\r\n"},
        {"", "no connection", "", "500 Oh"},
        {"", "no connection", "Location: http://192.0.2.1/file\r\n", "302 Found"},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(fmt::format("case {}", &each - CASES));
        fixedAnswer = WebServer::Answer(each.status, each.body, each.headers);
        Play([&] {
            BecomeGame("present");
            LogIn("a b");
            EXPECT_EQ(LoadFromServer(), each.told);
            EXPECT_EQ(Game(), "present");
            EXPECT_FALSE(std::filesystem::exists(data / "outside"));
        });
        // Looks again in a second Play, to catch a change that shows only after the first has
        // ended.
        Play([&] { EXPECT_EQ(Game(), "present"); });
    }
}

TEST_F(OnlineSnapshotsTest, WaitsAMinuteForASilentService) {
    // Made outside Play, so that it outlives the request that waits for it.
    WebServer silent([](const std::string&) { return ""; });
    Play([&] {
        LogIn("a b");
        engine::Time::SetUtcNow(engine::DateTime::FromParts(2026, 12, 24));
        Messages().clear();
        GameSnapshotController::Load({Online, {}, "far", silent.Address()});
        // At 59 seconds only the first message may be there, at 61 the failure must be, so the
        // limit lies between the two.
        PlaySeconds(59);
        EXPECT_THAT(Messages(), ElementsAre("Loading 'far' snapshot..."));
        PlaySeconds(2);
        EXPECT_EQ(Messages().back(), "no connection");
    });
}

TEST_F(OnlineSnapshotsTest, ADownloadThatFindsNoRoomChangesNothing) {
    fixedAnswer =
        WebServer::Answer("200 OK", Pack({{"levels/1", "evil"}}), "Content-Type: application/zip\r\n");
    Play([&] {
        BecomeGame("present");
        LogIn("a b");
        bool hasFailed = true;
        // Lets one more disk change succeed in each round, so that the fault strikes every step of
        // the download in turn. The usual way out is the break. Should a load fail without a disk
        // fault, hasFailed ends the loop and the last check reports it.
        for (int changes = 0; hasFailed; ++changes) {
            // Saved and waited for first, so that no write of the old game is still due when the
            // counting starts.
            SavedData::Save();
            SavedData::WaitUntilSaved();
            tests::Disk::FailAfter(changes, tests::Disk::Fault::NoRoom);
            const std::string told = LoadFromServer();
            // The disk must work again before the game is checked and the next round saves.
            hasFailed = tests::Disk::Mend();
            if (told == "Loaded 'far' snapshot") {
                break;  // what fails after that is the new game's own save
            }
            EXPECT_EQ(told, "Failed to load 'far'");
            EXPECT_EQ(Game(), "present") << "after " << changes;
        }
        EXPECT_EQ(SavedData::GetString("game"), "evil");
    });
}
