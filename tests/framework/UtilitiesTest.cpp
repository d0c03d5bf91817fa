/*
 * Exercises the small helpers of the framework: reading numbers, versions, dates and languages,
 * file work, object pools, observables and the log configuration. The parsers are run over tables
 * that pair a text with the expected result, and a text that is refused gives the fallback handed
 * in. File calls are answered later: their callbacks stay silent until FinishFileWork has let the
 * workers end and has run what they posted. The file tests therefore queue several calls first,
 * finish them together, and then read the order of the answers from a string or a list.
 */
#include <cmath>

#include "engine/content/Types.h"
#include "engine/files/Settings.h"
#include "framework/Base/FileWrapper.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/ObjectPool.h"
#include "framework/Base/Observable.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/SystemLanguage.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using engine::DateTime;
using testing::ElementsAre;

namespace {

struct UtilitiesTest : tests::Device {};

// A record with a text and a list, for the round trip through a file in KeepsRecordsInFiles. Both
// members named in FIELDS are expected back unchanged.
struct Shelf {
    std::string name;
    std::vector<int> prices;
    FIELDS(Shelf, engine::NoBase, name, prices)
};

// The order matters: the workers have to be done before the posted callbacks are run, or the
// answer of a job still under way would be missed and the checks after it would see too little.
void FinishFileWork() {
    engine::Workers::WaitForAll();
    engine::Workers::RunPosted();
}

}  // namespace

TEST_F(UtilitiesTest, ReadsNumbersFromAnyCountry) {
    // A single comma or point is the decimal sign; when both kinds occur, the last one is, so
    // "1.234,5" and "1,234.5" both give 1234.5. The -1 is the fallback handed in, so it marks the
    // texts that must be refused: empty, two points, trailing words, hexadecimal, and 1e999, which
    // is too large for a double.
    const std::pair<const char*, double> cases[] = {
        {"1.5", 1.5},  {"1,5", 1.5},         {"1.234,5", 1234.5}, {"1,234.5", 1234.5},
        {" +7 ", 7},   {"1.7E+09", 1.7e9},   {"-0,25", -0.25},    {"", -1},
        {"1.2.3", -1}, {"12 coins", -1},     {"1e999", -1},       {".", -1},
        {"0x10", -1},  {"1700000000", 1.7e9}};
    for (const auto& [text, number] : cases) {
        EXPECT_EQ(MathUtils::ParseDouble(text, -1), number) << text;
        EXPECT_EQ(MathUtils::ParseFloat(text, -1), static_cast<float>(number)) << text;
    }
    // Infinity written as a word is accepted, unlike the overflowing 1e999 above, while "nan"
    // gives the fallback 3.
    EXPECT_EQ(MathUtils::ParseFloat("nan", 3), 3);
    EXPECT_TRUE(std::isinf(MathUtils::ParseFloat("Infinity", 3)));
}

TEST_F(UtilitiesTest, TurnsVersionsIntoCodes) {
    // Three parts make major * 1000000 + minor * 1000 + patch, so "2.5.13" is 2000000 + 5000 + 13
    // = 2005013. A text without points is taken as a finished code, and two or four parts give 0.
    const std::pair<const char*, int> cases[] = {
        {"2.5.13", 2005013}, {"3.10.2", 3010002}, {"1.0", 0}, {"2005013", 2005013}, {"1.2.3.4", 0}};
    for (const auto& [version, code] : cases) {
        EXPECT_EQ(SystemUtils::ConvertVersionStringToCode(version), code) << version;
    }
    // The way back splits the code again into 2, 5 and 13 and joins them with underscores, without
    // filling up with zeros.
    EXPECT_EQ(SystemUtils::ConvertVersionCodeToString(2005013), "2_5_13");
    // A word is no version of the wrong length, which would give 0, but an error that is thrown.
    EXPECT_ANY_THROW(SystemUtils::ConvertVersionStringToCode("new"));
    // A start of the game stands on this.
    EXPECT_GT(SystemUtils::ConvertVersionStringToCode(engine::Settings::App().version), 0);
}

TEST_F(UtilitiesTest, FindsTheDateThatWasMeant) {
    // The clock is fixed because the meaning of a date depends on it: a date after now is not
    // believed. "03/04/2026" read month first is 4 March, already past, and stands. "04/03/2026"
    // would be 3 April, still to come, so the day is taken first and it is 4 March too.
    // "2026-03-20" has no second reading and gives the fallback.
    engine::Time::SetUtcNow(DateTime::FromParts(2026, 3, 5, 12));
    const DateTime otherwise = DateTime::FromParts(2000, 1, 1);
    const std::pair<const char*, DateTime> cases[] = {
        {"2026-03-04T10:00:00", DateTime::FromParts(2026, 3, 4, 10)},
        {"03/04/2026 10:00:00", DateTime::FromParts(2026, 3, 4, 10)},
        {"04.03.2026", DateTime::FromParts(2026, 3, 4)},
        {"04/03/2026 10:00:00", DateTime::FromParts(2026, 3, 4, 10)},  // written with the day first after all
        {"2026-03-20", otherwise},
        {"2027-03-04", otherwise},
        {"yesterday", otherwise},
    };
    for (const auto& [text, date] : cases) {
        EXPECT_EQ(SystemUtils::DateTimeParse(text, otherwise).ToShortText(), date.ToShortText()) << text;
    }
}

TEST_F(UtilitiesTest, KnowsTheLanguagesOfTheServices) {
    // Each row holds the locale, the expected ISO code and the expected BCP tag. The tag keeps the
    // language as it is, without the encoding and with a hyphen, while the ISO code falls back to
    // "en" for zh and tlh and turns nb into "no".
    const std::array cases = {std::array{"de_DE.UTF-8", "de", "de-DE"},
                              std::array{"zh_CN.UTF-8", "en", "zh-CN"}, std::array{"tlh", "en", "tlh"},
                              std::array{"pt_BR", "pt", "pt-BR"}, std::array{"nb_NO", "no", "nb-NO"}};
    for (const auto& [locale, iso, tag] : cases) {
        setenv("LANG", locale, 1);
        // GNU gettext ranks LANGUAGE above LANG, so a value inherited from the shell must not get
        // a say here.
        unsetenv("LANGUAGE");
        EXPECT_EQ(GetSystemLanguageISOCode(), iso);
        EXPECT_EQ(GetSystemLanguageBCPCode(), tag);
    }
}

TEST_F(UtilitiesTest, DoesOneThingAfterAnotherWithAFile) {
    const std::string file = data / "log.txt";
    std::string told;
    // Each code becomes one digit, so the number and order of the answers can be compared as one
    // string; texts that were read follow in brackets.
    const auto tell = [&](FileTaskCode code) { told += std::to_string(static_cast<int>(code)); };
    const auto tellText = [&](FileTaskCode code, const std::string& text) {
        tell(code), told += "[" + text + "]";
    };
    // An empty path is answered on the spot with code 2, without FinishFileWork, and the reader
    // gets an empty text along with it.
    FileWrapper::ReadFileAsync("", {engine::FOREVER, tellText});
    FileWrapper::WriteFileAsync("", "x", {engine::FOREVER, tell});
    EXPECT_EQ(std::exchange(told, ""), "2[]2");

    // Calls for one file run in the order they were made. The first read finds no file and gives
    // 2[], two writes and the append give 1 each, and the last read gives 1[second!], since a
    // write replaces the old content and an append keeps it.
    FileWrapper::ReadFileAsync(file, {engine::FOREVER, tellText});
    FileWrapper::WriteFileAsync(file, "first", {engine::FOREVER, tell});
    FileWrapper::WriteFileAsync(file, "second", {engine::FOREVER, tell});
    FileWrapper::AppendFileAsync(file, "!", {engine::FOREVER, tell});
    FileWrapper::ReadFileAsync(file, {engine::FOREVER, tellText});
    EXPECT_EQ(told, "");
    FinishFileWork();
    EXPECT_EQ(std::exchange(told, ""), "2[]1111[second!]");

    // log.txt is a file by now and cannot serve as a folder, so this write fails with 3, not with
    // the 2 of an empty path.
    FileWrapper::WriteFileAsync(data / "log.txt/below", "x", {engine::FOREVER, tell});
    FinishFileWork();
    EXPECT_EQ(told, "3");
}

TEST_F(UtilitiesTest, KeepsRecordsInFiles) {
    const std::string file = data / "shelf.json";
    std::vector<FileTaskCode> codes;
    std::vector<std::shared_ptr<Shelf>> read;
    const engine::Callback<void(FileTaskCode)> tell(engine::FOREVER,
                                                    [&](FileTaskCode code) { codes.push_back(code); });
    const engine::Callback<void(std::shared_ptr<Shelf>)> take(engine::FOREVER,
                                                              [&](auto shelf) { read.push_back(shelf); });
    // No record is an error for the writer, and the read after it finds no file and delivers null.
    FileWrapper::Serialize<Shelf>(file, nullptr, tell);
    FileWrapper::Deserialize<Shelf>(file, take);
    FileWrapper::Serialize(file, std::make_shared<const Shelf>(Shelf{"toys", {3, 4}}), tell);
    FileWrapper::Deserialize<Shelf>(file, take);
    // Valid JSON, but a list where a record is expected, so the last read gives null. This write
    // has no callback, which is why codes holds two entries and not three.
    FileWrapper::WriteFileAsync(file, "[1]");
    FileWrapper::Deserialize<Shelf>(file, take);
    FinishFileWork();
    EXPECT_THAT(codes, ElementsAre(FileTaskCode::Error, FileTaskCode::Success));
    // An ASSERT, because read[1] is dereferenced right after it.
    ASSERT_THAT(read, ElementsAre(nullptr, testing::NotNull(), nullptr));
    EXPECT_EQ(read[1]->name, "toys");
    EXPECT_THAT(read[1]->prices, ElementsAre(3, 4));
}

TEST_F(UtilitiesTest, APoolHandsThingsOutAgain) {
    int made = 0, taken = 0, givenBack = 0;
    // The callbacks make an item, see it handed out and see it given back. The pool starts with 2
    // items and keeps at most 3.
    ObjectPool<int> pool([&] { return std::make_unique<int>(++made); }, [&](int&) { ++taken; },
                         [&](int&) { ++givenBack; }, 2, 3);
    EXPECT_EQ(pool.Count(), 2);
    std::vector<std::unique_ptr<int>> items;
    for (int i = 0; i < 4; ++i) {
        items.push_back(pool.Get());
    }
    // Two of the four came from the stock and two had to be made, so an empty pool makes new items
    // instead of refusing.
    EXPECT_EQ(made, 4);
    for (auto& item : items) {
        pool.Release(std::move(item));
    }
    // The fourth item finds the pool full and is not kept, yet the callback for giving back has
    // run for it as well.
    EXPECT_EQ(pool.Count(), 3);
    EXPECT_EQ(taken, 4);
    EXPECT_EQ(givenBack, 4);
    EXPECT_THROW(pool.Release(nullptr), std::invalid_argument);
    EXPECT_THROW(ObjectPool<int>(nullptr), std::invalid_argument);
}

TEST_F(UtilitiesTest, AnObservableTellsOnlyOfChanges) {
    Observable<int> lives = 3;
    std::vector<int> heard;
    // Subscribing does not report the current value, and setting 3 again is no change, so the 2 is
    // all that is heard.
    lives.ValueChanged.Subscribe(engine::FOREVER, [&](int value) { heard.push_back(value); });
    lives.Set(3);
    lives.Set(2);
    EXPECT_THAT(heard, ElementsAre(2));
}

TEST_F(UtilitiesTest, TheLogConfigurationIsThereWithAndWithoutItsFile) {
    engine::Types::Register<LogConfig>("Varnholt");
    Write(content / "resources/LogConfig.json", R"({ "class": "Varnholt.LogConfig", "selectedLogType": 5 })");
    const LogConfig& config = VarnLogger::Config();
    // 5 is 4 + 1, two types in one value. A type counts as enabled when all its bits are: 3 is 2 +
    // 1 and shares just the 1 with 5, so it is not.
    const auto both = static_cast<LogType>(5);
    EXPECT_TRUE(config.IsLogTypeEnabled(LogType::Info) && config.IsLogTypeEnabled(both));
    EXPECT_FALSE(config.IsLogTypeEnabled(LogType::Warning) ||
                 config.IsLogTypeEnabled(static_cast<LogType>(3)));
    EXPECT_TRUE(LogConfig().IsLogTypeEnabled(LogType::Exception));
}
