/*
 * Checks the text of a save in memory, without a disk: pairs go through MakePair into a Writer,
 * and Read turns the finished text back into a map. OnePair and Reloaded chain these steps, so a
 * test can tell whether a value survives a save and a start. The rules held here are that the
 * layout stays the same to the byte, that values come back unchanged, and that text which is no
 * save throws JsonError.
 */
#include "framework/Base/SaveText.h"

#include <gmock/gmock.h>

#include <random>

#include "engine/content/Json.h"

namespace SaveText = Varnholt::SaveText;

namespace {

std::string OnePair(const std::string& key, const std::string& value, bool isSetAsJson = false) {
    SaveText::Writer writer;
    writer.Add(SaveText::MakePair(key, value, isSetAsJson));
    return writer.Finish();
}

// The value after a save and a start of the game.
std::string Reloaded(const std::string& value, bool isSetAsJson) {
    return SaveText::Read(OnePair("k", value, isSetAsJson)).At("k");
}

// The search goes on behind the inserted text. Otherwise putting \" in place of " would find its
// own quote again and never end.
std::string ReplaceAll(std::string text, const std::string& from, const std::string& to) {
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

}  // namespace

TEST(SaveText, HasTheFormOfEveryEarlierVersion) {
    SaveText::Writer writer;
    writer.Add(SaveText::MakePair("player_id", "1230ABC"));
    writer.Add(SaveText::MakePair("a", R"({"b":[1,"c"]})"));
    EXPECT_EQ(writer.Finish(),
              "{\n\t\"pairs\":[\n\t\t{\n\t\t\t\"k\":\"player_id\",\n\t\t\t\"v\":\"1230ABC\"\n\t\t},\n\t\t{"
              "\n\t\t\t\"k\":\"a\","
              "\n\t\t\t\"v\":\"{\\\"b\\\":[1,\\\"c\\\"]}\"\n\t\t}\n\t]\n}");
    EXPECT_EQ(SaveText::Writer().Finish(), "{\n\t\"pairs\":[\n\t]\n}");
}

TEST(SaveText, FillsUpToOneSizeCountedInCharacters) {
    // {"é"} has 5 characters but 6 bytes, so filling up to 100'000 characters gives 100'001 bytes.
    const std::string filled = SaveText::FillUp("{\"é\"}");
    EXPECT_EQ(filled.size(), 100'001u);
    EXPECT_TRUE(filled.starts_with("{\"é\"}\n  "));
    EXPECT_EQ(SaveText::FillUp(std::string(100'000, 'x')).size(), 100'000u);
}

TEST(SaveText, KeepsTheSimpleFormWhereverItCanBeReadAgain) {
    struct Case {
        std::string value;
        bool isSetAsJson;
        std::string quoted;
    };
    // Text set as JSON arrives with its quotes escaped and stays so if it can be read back. In the
    // last case \\" would end the string right after x, so every backslash and quote gets one more
    // backslash.
    const Case cases[] = {
        {R"(plain, with é and /)", false, R"(plain, with é and /)"},
        {R"({"a":1})", false, R"({\"a\":1})"},
        {R"({\"a\":1})", true, R"({\"a\":1})"},
        {R"([\"a\"])", true, R"([\"a\"])"},
        // What follows could not be read again, or not as it was.
        {R"(["a"])", false, R"([\"a\"])"},
        {R"(say "hi")", false, R"(say \"hi\")"},
        {R"(C:\new)", false, R"(C:\\new)"},
        {"two\nlines", false, R"(two\nlines)"},
        {R"({\"a\":\"x\\"y\"})", true, R"({\\\"a\\\":\\\"x\\\\\"y\\\"})"},
    };
    for (const Case& each : cases) {
        EXPECT_THAT(OnePair("k", each.value, each.isSetAsJson),
                    testing::HasSubstr("\"v\":\"" + each.quoted + "\"\n"));
    }
}

TEST(SaveText, LosesNothingOverManySaves) {
    constexpr std::string_view LETTERS = "\"\"\"\\\\\\{}[]:,nu0/ a\n\t\x01é";
    std::mt19937 random(7);
    for (int i = 0; i < 10'000; ++i) {
        std::string text(random() % 3 ? "" : "{");
        for (size_t length = random() % 9; text.size() < length;) {
            text += LETTERS[random() % (LETTERS.size() - 2)];
        }
        std::string asText = text;
        std::string asJson = ReplaceAll(text, "\"", "\\\"");
        bool isFirst = true;
        for (int save = 0; save < 3; ++save) {
            asText = Reloaded(asText, false);
            // Only the first of the three saves takes the text as JSON. After that, the value just
            // read is saved as plain text.
            asJson = Reloaded(asJson, std::exchange(isFirst, false));
            ASSERT_EQ(asText, text);
            // The quotes may come back escaped or bare, depending on the form that was written, so
            // the escapes are taken off before comparing.
            ASSERT_EQ(ReplaceAll(asJson, "\\\"", "\""), text) << "after save " << save;
        }
    }
}

TEST(SaveText, ReadsWhatItCanAndRefusesWhatIsNoSaveFile) {
    // b has no value, 7 is no pair and the value of c is no string, so these are left out. d
    // counts although its v comes first.
    const auto pairs = SaveText::Read(
        R"({"new":1,"pairs":[{"k":"a","v":"1"},{"k":"b"},7,{"k":"c","v":3},{"v":"x","k":"d"}]}   )");
    EXPECT_EQ(pairs, (engine::OrderedMap<std::string, std::string>{{"a", "1"}, {"d", "x"}}));
    for (const char* broken :
         {"", " ", "{}", "[]", "null", "{\"pairs\":", "{\"pairs\":{}}", "{\"pairs\":[]}}"}) {
        EXPECT_THROW(SaveText::Read(broken), engine::JsonError) << broken;
    }
}

TEST(SaveText, ReplacesWhatIsNotUtf8) {
    EXPECT_EQ(SaveText::MakeValid("caf\xC3\xA9 \xFF!"), "caf\xC3\xA9 \xEF\xBF\xBD!");
}
