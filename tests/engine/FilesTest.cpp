/*
 * Writes and replaces data files, saves preferences and runs work through a serial queue. Each
 * test has a home folder of its own and looks not only at what is read back but also at how many
 * files lie there, so leftovers are noticed. The queue's work and the calls that report its end
 * come separately, the latter only when RunPosted is called.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "engine/files/DataFiles.h"
#include "engine/files/Preferences.h"
#include "engine/files/SerialQueue.h"
#include "engine/files/Workers.h"
#include "tests/Folder.h"

namespace DataFiles = engine::DataFiles;
namespace Preferences = engine::Preferences;
namespace fs = std::filesystem;

namespace {

struct FilesTest : testing::Test {
    // Must stay above file, which is built from it.
    const fs::path home = tests::MakeFolder();
    const fs::path file = home / "data" / "file";

    FilesTest() { DataFiles::SetHome(home); }
    ~FilesTest() override { fs::remove_all(home); }

    static int CountFiles(const fs::path& folder) {
        return static_cast<int>(std::distance(fs::directory_iterator(folder), fs::directory_iterator()));
    }
};

}  // namespace

TEST_F(FilesTest, WritesWholeFilesAndLeavesNothingElse) {
    EXPECT_EQ(DataFiles::Read(file), std::nullopt);
    DataFiles::Write(file, "one");
    // The length is given because the text holds a zero byte, where a plain literal would end.
    DataFiles::Write(file, std::string("t\0o", 3));
    EXPECT_EQ(DataFiles::Read(file), std::string("t\0o", 3));
    EXPECT_EQ(CountFiles(DataFiles::Folder()), 1);
    fs::create_directory(home / "data" / "folder");
    // Neither write can succeed: a folder has the name of the first, and a file stands where the
    // second needs a folder. The earlier file must survive both.
    EXPECT_ANY_THROW(DataFiles::Write(home / "data" / "folder", "x"));
    EXPECT_ANY_THROW(DataFiles::Write(file / "below a file", "x"));
    EXPECT_EQ(DataFiles::Read(file), std::string("t\0o", 3));
}

TEST_F(FilesTest, ReplacesAFileAndKeepsTheOldOne) {
    const fs::path newFile = home / "data" / "new";
    const fs::path backup = home / "data" / "backup";
    DataFiles::Write(file, "1");
    for (const char* text : {"2", "3"}) {
        DataFiles::Write(newFile, text);
        // As if the process had died in the middle of an earlier replacement.
        std::ofstream(backup.string() + ".new") << "left over";
        DataFiles::Replace(file, newFile, backup);
    }
    EXPECT_EQ(DataFiles::Read(file), "3");
    // The first round leaves 2 with a backup of 1, the second 3 with a backup of 2.
    EXPECT_EQ(DataFiles::Read(backup), "2");
    // Only the file and its backup remain, so the new file was moved and the leftover is gone.
    EXPECT_EQ(CountFiles(DataFiles::Folder()), 2);
}

TEST_F(FilesTest, PreferencesLieOutsideTheDataFolder) {
    Preferences::Set("a \"key\"", "a\nvalue");
    Preferences::Set("b", "1");
    Preferences::Delete("b");
    EXPECT_EQ(Preferences::Get("a \"key\""), "a\nvalue");
    EXPECT_EQ(Preferences::Get("b", "none"), "none");
    EXPECT_FALSE(fs::exists(home / "preferences.json"));
    // Set and Delete change only what is in memory. MakeSave returns a function, and calling that
    // writes the file.
    Preferences::MakeSave()();
    EXPECT_EQ(DataFiles::Read(home / "preferences.json"), R"([["a \"key\"","a\nvalue"]])");
}

TEST_F(FilesTest, ASerialQueueDoesOneThingAfterAnother) {
    engine::SerialQueue queue;
    std::string done, told;
    std::atomic<int> atOnce = 0;
    for (int i = 0; i < 8; ++i) {
        const auto work = [&, i] {
            // Two pieces of work at once would make this 2.
            EXPECT_EQ(++atOnce, 1);
            // Earlier work takes longer, from 8 milliseconds down to 1, so running side by side
            // would mix up the digits.
            std::this_thread::sleep_for(std::chrono::milliseconds(8 - i));
            done += std::to_string(i);
            --atOnce;
            if (i == 3) {
                // An error in one piece must not hold up the rest, and its end is still told.
                throw std::runtime_error("on purpose");
            }
        };
        queue.Add(work, {engine::FOREVER, [&, i] { told += std::to_string(i); }});
    }
    queue.WaitUntilEmpty();
    EXPECT_TRUE(queue.IsEmpty());
    EXPECT_EQ(done, "01234567");
    // All work is done, but nothing is told until this thread asks for it.
    EXPECT_EQ(told, "");
    engine::Workers::RunPosted();
    EXPECT_EQ(told, "01234567");
}
