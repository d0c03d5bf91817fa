#include "framework/Native/ZipUtils.h"

#include <zip.h>

#include "tests/framework/Device.h"

namespace ZipUtils = Varnholt::ZipUtils;
namespace fs = std::filesystem;

namespace {

struct ZipUtilsTest : tests::Device {
    const fs::path archive = home / "a.zip";
    const fs::path unpacked = home / "unpacked";

    /// An archive with names that no file could have.
    void PackAs(const std::vector<std::string>& names) const {
        fs::remove(archive);
        zip_t* zip = zip_open(archive.c_str(), ZIP_CREATE, nullptr);
        for (const std::string& name : names) {
            if (name.ends_with('/')) {
                zip_dir_add(zip, name.c_str(), 0);
            } else {
                zip_file_add(zip, name.c_str(), zip_source_buffer(zip, "new", 3, 0), 0);
            }
        }
        ASSERT_EQ(zip_close(zip), 0);
    }
};

}  // namespace

TEST_F(ZipUtilsTest, BringsFilesBackAsTheyWere) {
    const std::string text(100'000, 'x');
    const fs::path folder = home / "snapshot";
    fs::create_directories(folder / "deep/er");
    Write(folder / "deep/er/é.txt", text);
    Write(folder / "empty", "");
    fs::last_write_time(folder / "empty", fs::last_write_time(folder / "empty") - std::chrono::hours(48));

    for (const auto compression :
         {ZipUtils::Compression::Optimal, ZipUtils::Compression::Fastest, ZipUtils::Compression::None}) {
        const bool isPacked = compression != ZipUtils::Compression::None;
        fs::remove(archive);
        fs::remove_all(unpacked);
        ASSERT_TRUE(ZipUtils::Zip(folder, archive, compression));
        EXPECT_EQ(fs::file_size(archive) < text.size(), isPacked);
        ASSERT_TRUE(ZipUtils::ExtractContent(Read(archive), unpacked));
        EXPECT_EQ(Read(unpacked / "deep/er/é.txt"), text);
        EXPECT_LT(fs::last_write_time(unpacked / "empty"),
                  fs::last_write_time(unpacked) - std::chrono::hours(40));
    }
    EXPECT_FALSE(ZipUtils::Zip(folder, archive)) << "the archive is there already";
    fs::remove(archive);
    ASSERT_TRUE(ZipUtils::Zip(folder, archive, ZipUtils::Compression::Optimal, true));
    ASSERT_TRUE(ZipUtils::Extract(archive, unpacked));
    EXPECT_TRUE(fs::exists(unpacked / "snapshot/empty"));
}

TEST_F(ZipUtilsTest, NothingIsOverwrittenOrLandsOutsideOfTheFolder) {
    const struct {
        std::vector<std::string> names;
        bool isGood;
    } cases[] = {
        {{"new/", "other/new"}, true},
        {{"a/../b", "./c"}, true},
        {{"old"}, false},
        {{"../outside"}, false},
        {{"a/../../unpacked2/outside"}, false},
        {{home / "outside"}, false},
    };
    for (const auto& [names, isGood] : cases) {
        SCOPED_TRACE(names[0]);
        fs::remove_all(unpacked);
        fs::create_directories(unpacked);
        Write(unpacked / "old", "old");
        PackAs(names);
        EXPECT_EQ(ZipUtils::Extract(archive, unpacked), isGood);
        EXPECT_EQ(Read(unpacked / "old"), "old");
        EXPECT_FALSE(fs::exists(home / "outside") || fs::exists(home / "unpacked2"));
    }
}

TEST_F(ZipUtilsTest, TellsWhenItFails) {
    EXPECT_FALSE(ZipUtils::Zip(home / "missing", archive));
    fs::create_directories(home / "empty");
    EXPECT_FALSE(ZipUtils::Zip(home / "empty", archive));
    EXPECT_FALSE(ZipUtils::Extract(home / "missing", unpacked));
    EXPECT_FALSE(ZipUtils::ExtractContent("no archive", unpacked));
    PackAs({"a", "b"});
    const std::string cut = Read(archive).substr(0, 60);
    EXPECT_FALSE(ZipUtils::ExtractContent(cut, unpacked));
}
