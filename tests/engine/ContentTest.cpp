/*
 * Checks how JSON files become scenes, templates and data assets. Each test of ContentTest writes
 * small files into a folder of its own, loads them by name and looks at the objects that come out.
 * The classes below list their fields with FIELDS and are registered under "Market", so files call
 * them "Market.Stall" and the like. Complaints are gathered from the log, which is why many tests
 * end by demanding that it is empty.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/content/Scenes.h"
#include "engine/content/Template.h"
#include "engine/content/Types.h"
#include "engine/files/ContentFiles.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "tests/Folder.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::Ref;
using engine::Template;
using engine::World;
using engine::Assets::Load;
using testing::ElementsAre;
using testing::HasSubstr;

namespace tests {

// The values have gaps and no zero, so tests can tell a number that is a member from one that is
// not.
enum class Fruit { Apple = 2, Pear = 5 };
ENUM_NAMES(Fruit, Apple, Pear)

struct Price {
    std::string name;
    int coins = 1;
    FIELDS(Price, engine::NoBase, name, coins)
};

class FruitData : public engine::DataAsset {
public:
    // Keeps the order in which the file lists its prices, not that of the enum.
    engine::OrderedMap<Fruit, Price> prices;
    engine::Color color;
    FIELDS(FruitData, engine::DataAsset, prices, color)
};

// Can refer to its own kind, which lets a file name itself.
class Circle : public engine::DataAsset {
public:
    engine::AssetRef<Circle> next;
    FIELDS(Circle, engine::DataAsset, next)
};

class Jump : public engine::DataAsset {
public:
    engine::Curve height;
    FIELDS(Jump, engine::DataAsset, height)
};

class Poster : public engine::Component {
public:
    // A file that puts this on an object without a "rect" gets a complaint instead of a component.
    static constexpr bool NEEDS_RECT = true;
    FIELDS(Poster, engine::Component)
};

// The fields cover the kinds of values that files can hold: references within the scene, a list,
// and other files. From StepNoter come the "word" that files set and the notes about being
// created, enabled and started.
class Stall : public StepNoter {
public:
    Ref<Stall> neighbour;
    Ref<engine::Transform> shelf;
    std::vector<Fruit> fruits;
    engine::AssetRef<FruitData> data;
    engine::AssetRef<Template> box;
    FIELDS(Stall, StepNoter, neighbour, shelf, fruits, data, box)
};

// Stands in for a Stall that a template already has, to show that a derived class takes over its
// values.
class CoveredStall : public Stall {
public:
    Ref<Object> cover;
    FIELDS(CoveredStall, Stall, cover)
};

}  // namespace tests

namespace {

struct ContentTest : testing::Test {
    std::filesystem::path folder = tests::MakeFolder();
    std::string log;

    ContentTest() {
        // A stream creates files but no folders, so this one has to be there before Write.
        std::filesystem::create_directories(folder / "scenes");
        engine::ContentFiles::SetFolder(folder);
        engine::Types::Register<tests::Stall, tests::CoveredStall, tests::FruitData, tests::Circle,
                                tests::Jump, tests::Poster>("Market");
        engine::LogWritten().Subscribe(engine::FOREVER,
                                       [this](const engine::LogLine& line) { log += line.text + "\n"; });
    }
    ~ContentTest() override { std::filesystem::remove_all(folder); }

    void Write(const std::string& file, const std::string& text) { std::ofstream(folder / file) << text; }

    std::string TakeLog() {
        // Lines wait until they are delivered, and without this the newest would be missing. The
        // exchange then empties the text, so each call returns only what came since the last.
        engine::DeliverLog();
        return std::exchange(log, "");
    }
};

}  // namespace

TEST_F(ContentTest, BuildsASceneWithItsReferencesInPhases) {
    // Pear stands before Apple, unlike in the enum, to show whose order counts. The last two
    // digits of the colour are its alpha: 0x80 is 128 of 255, about 0.5.
    Write("fruit.json", R"({ "class": "Market.FruitData", "color": "#ff000080",
                             "prices": { "Pear": { "coins": 7 }, "Apple": {} } })");
    // References are paths from the top of the scene, so "row/two" is the child "two" of "row". As
    // it comes later in the file, it can only be found once all objects are there.
    Write("scenes/Market.json", R"({ "objects": [
        // the first refers to what comes after it
        { "name": "one", "position": [1, 2, 3],
          "Market.Stall": { "neighbour": "row/two", "shelf": "one/shelf", "fruits": ["Pear", "Apple"], "data": "fruit" },
          "children": [ { "name": "shelf" } ] },
        { "name": "row", "children": [ { "name": "two", "Market.Stall": { "neighbour": null, "shelf": null } } ] },
        { "name": "closed", "active": false, "Market.Stall": { "neighbour": null, "shelf": null } }
    ] })");
    engine::Scenes::Load("Market");
    tests::RunFrames(2);
    EXPECT_EQ(engine::Scenes::Current(), "Market");
    // Each phase is finished for all objects before the next begins. "closed" is inactive and
    // leaves no note at all.
    EXPECT_THAT(tests::TakeNotes(), ElementsAre("one created", "two created", "one enabled", "two enabled",
                                                "one started", "two started"));
    const auto* stall = World::Instance().Find("one")->Get<tests::Stall>();
    EXPECT_EQ(stall->neighbour->Name(), "two");
    // The shelf has no position of its own and stands where its parent does.
    EXPECT_EQ(stall->shelf->Position().z, 3);
    EXPECT_THAT(stall->fruits, ElementsAre(tests::Fruit::Pear, tests::Fruit::Apple));
    EXPECT_EQ(stall->data->prices.At(tests::Fruit::Pear).coins, 7);
    EXPECT_EQ(stall->data->prices.begin()->first, tests::Fruit::Pear);
    EXPECT_NEAR(stall->data->color.a, 0.5, 0.01);
    EXPECT_EQ(TakeLog(), "");
}

TEST_F(ContentTest, PlacesTemplatesAndReplacesSingleFields) {
    // Within a template, paths begin at its own root: "inner" is its child and "." the root
    // itself.
    Write("box.template.json",
          R"({ "name": "box", "Market.Stall": { "neighbour": "inner", "shelf": ".", "word": "plain" },
        "children": [ { "name": "inner", "Market.Stall": { "neighbour": null, "shelf": null, "word": "deep" } } ] })");
    // A key of "replace" names the component and field, with the path of a child before it if
    // needed. "owner" is in the scene and not in the template, so replaced references are looked
    // up in the scene.
    Write("scenes/Boxes.json", R"({ "objects": [
        { "name": "owner", "Market.Stall": { "neighbour": "big/inner", "shelf": null, "box": "box" } },
        { "name": "big", "template": "box", "position": [5, 0, 0],
          "replace": { "Market.Stall.word": "changed", "inner/Market.Stall.neighbour": "owner" },
          "children": [ { "name": "added" } ] }
    ] })");
    engine::Scenes::Load("Boxes");
    tests::RunFrames(1);
    const auto* owner = World::Instance().Find("owner")->Get<tests::Stall>();
    const Object* big = World::Instance().Find("big");
    EXPECT_EQ(big->Get<tests::Stall>()->word, "changed");
    // Only the neighbour of "inner" was replaced; its word is still that of the template.
    EXPECT_EQ(owner->neighbour->word, "deep");
    EXPECT_EQ(owner->neighbour->neighbour.Get(), owner);
    EXPECT_NE(big->FindChild("added"), nullptr);

    // A copy made later must not know of the replacements in the scene. Its references lead into
    // the copy itself: the neighbour is its own child, and the shelf is its root, hence the height
    // of 1.
    const auto& copy = owner->box->CopyTo<tests::Stall>({0, 1, 0});
    EXPECT_EQ(copy.neighbour->Owner().Parent(), &copy.Owner());
    EXPECT_EQ(copy.shelf->Position().y, 1);
    EXPECT_EQ(copy.word, "plain");
    EXPECT_EQ(TakeLog(), "");
}

TEST_F(ContentTest, TemplatesStandOnOthersAndTakeClassesOfTheirOwn) {
    Write(
        "box.template.json",
        R"({ "name": "box", "position": [1, 0, 0], "Market.Stall": { "neighbour": "inner", "shelf": ".", "word": "plain" },
        "children": [ { "name": "inner", "Market.Stall": { "neighbour": null, "shelf": null, "word": "deep" } } ] })");
    // Changes a word at the root directly and one in the child through "replace", and adds a
    // child; whatever it does not name comes from the box.
    Write("crate.template.json", R"({ "template": "box", "Market.Stall": { "word": "wooden" },
        "replace": { "inner/Market.Stall.word": "deeper" }, "children": [ { "name": "lid" } ] })");
    Write("scenes/Crates.json", R"({ "objects": [
        { "name": "one", "template": "crate", "Market.CoveredStall": { "cover": "one/lid" } },
        { "name": "two", "template": "crate", "Market.CoveredStall": { "word": "open" } }
    ] })");
    engine::Scenes::Load("Crates");
    tests::RunFrames(1);
    const Object* one = World::Instance().Find("one");
    // The derived component takes the place of the Stall from the template and does not join it,
    // so the values asked for below must have passed over to it.
    ASSERT_EQ(one->GetAll<tests::Stall>().size(), 1);
    const auto* stall = one->Get<tests::CoveredStall>();
    EXPECT_EQ(stall->word, "wooden");
    EXPECT_EQ(stall->neighbour->word, "deeper");
    EXPECT_EQ(stall->cover->Name(), "lid");
    // Comes from the box, two templates down.
    EXPECT_EQ(one->GetTransform().Position().x, 1);
    // A complaint about one field does not stop the others: the word is read although the cover is
    // missing.
    EXPECT_EQ(World::Instance().Find("two")->Get<tests::Stall>()->word, "open");
    EXPECT_EQ(TakeLog(),
              "scenes/Crates.json: /objects/1/Market.CoveredStall: the reference \"cover\" is "
              "missing; null means none\n");
}

TEST_F(ContentTest, TellsWhatIsWrongAndWhereAndGoesOn) {
    // Each object goes with a part of the complaint it must cause. A reference that is left out is
    // an error, whereas null says that none is wanted. Paths count from 0 and lead to the field,
    // or to the entry of a list, as in "/fruits/0".
    const std::pair<const char*, const char*> cases[] = {
        {R"({ "name": "a", "Market.Stall": { "neighbour": null } })",
         "/objects/0/Market.Stall: the reference \"shelf\" is missing"},
        {R"({ "name": "a", "Market.Stall": { "neighbour": "b", "shelf": null } })",
         "/Market.Stall/neighbour: there is no object \"b\""},
        {R"({ "name": "a", "Market.Stall": { "neighbour": null, "shelf": null, "wrod": "x" } })",
         "/Market.Stall/wrod: there is no such field"},
        {R"({ "name": "a", "Market.Stall": { "neighbour": null, "shelf": null, "fruits": ["Plum"] } })",
         "/fruits/0: there is no member \"Plum\""},
        {R"({ "name": "a", "Market.Stall": { "neighbour": null, "shelf": null, "data": "nowhere" } })",
         "/data: nowhere.json: there is no such file"},
        {R"({ "name": "a", "Market.Stool": {} })", "/objects/0/Market.Stool: there is no such component"},
        {R"({ "name": "a", "colour": 1 })", "/objects/0/colour: there is no such field"},
        {R"({ "name": "a", "position": [1, 2] })", "/objects/0/position: a list of 3 numbers is wanted here"},
        {R"({ "name": "a", "template": "none" })",
         "/objects/0/template: none.template.json: there is no such file"},
        {R"({ "name": "a", "Market.Stall": { "neighbour": null, "shelf": null, "box": null, "data": null, "wodr": "x" } })",
         "/Market.Stall/wodr: there is no such field"},
        {R"({ "name": "a", "Market.Poster": {} })", "/objects/0/Market.Poster: its object needs a \"rect\""},
        {R"({ "name": 5 })", "/objects/0/name: a text is wanted here"},
        {R"({ "name": "a", "active": "yes" })", "/objects/0/active: true or false is wanted here"},
        {R"({ "name": "a", "children": { "name": "b" } })",
         "/objects/0/children: a list of objects is wanted here"},
        {R"(7)", "/objects/0: an object is wanted here"},
        {R"({ "name": "a", "name": "b" })", "the key \"name\" stands twice"},
    };
    for (const auto& [object, complaint] : cases) {
        // The case becomes the only object of the scene, which is why the paths begin with
        // /objects/0.
        Write("scenes/Bad.json", std::string(R"({ "objects": [ )") + object + " ] }");
        // Some files may be refused by throwing. Guard keeps that within this round, so the next
        // case still runs.
        engine::Guard([] { engine::Scenes::Load("Bad"); });
        tests::RunFrames(1);
        EXPECT_THAT(TakeLog(), AllOf(HasSubstr("scenes/Bad.json"), HasSubstr(complaint)));
    }
}

TEST_F(ContentTest, ADataAssetHasTheValuesOfItsBaseButForItsOwn) {
    Write("fruit.json", R"({ "class": "Market.FruitData", "color": "#ff000080",
                             "prices": { "Pear": { "coins": 7 }, "Apple": { "coins": 3 } } })");
    // Maps are joined key by key: Pear gets the new price, while Apple and the colour stay as in
    // the base.
    Write("dear.json",
          R"({ "class": "Market.FruitData", "base": "fruit", "prices": { "Pear": { "coins": 9 } } })");
    const auto dear = Load<tests::FruitData>("dear");
    EXPECT_EQ(dear->prices.At(tests::Fruit::Pear).coins, 9);
    EXPECT_EQ(dear->prices.At(tests::Fruit::Apple).coins, 3);
    EXPECT_NEAR(dear->color.a, 0.5, 0.01);
    EXPECT_EQ(TakeLog(), "");

    // A file that is its own base must end in a complaint and not in endless loading.
    Write("ring.json", R"({ "class": "Market.FruitData", "base": "ring" })");
    Load<tests::FruitData>("ring");
    EXPECT_THAT(TakeLog(), HasSubstr("ring.json: /base: there is no such field"));
}

TEST_F(ContentTest, AMissingAssetEndsOnlyTheCallThatUsesIt) {
    const engine::AssetRef<tests::FruitData> missing = Load<tests::FruitData>("nowhere");
    EXPECT_FALSE(missing);
    // Loading has already complained about the file; that is dropped here so that only the
    // complaint about its use is compared.
    TakeLog();
    // Using the empty reference throws. Guard answers false and writes the line to the log, and
    // the program goes on.
    EXPECT_FALSE(engine::Guard([&] { missing->prices.Clear(); }));
    EXPECT_EQ(TakeLog(), "A tests::FruitData was used that is missing\n");
}

TEST_F(ContentTest, ReadsCurves) {
    // Each key begins with its time and value. The curve peaks at 0.5 and has to fall right after
    // it.
    Write("jump.json", R"({ "class": "Market.Jump", "height": [[0, 1], [0.5, 3], [1, 1, 0]] })");
    const auto jump = Load<tests::Jump>("jump");
    EXPECT_EQ(jump->height.At(0), 1);
    EXPECT_EQ(jump->height.At(0.5f), 3);
    EXPECT_LT(jump->height.At(0.52f), 3);
    // Past the last key its value stays.
    EXPECT_EQ(jump->height.At(7), 1);
    EXPECT_EQ(TakeLog(), "");

    // The times run backwards from 0.5 to 0, so the keys are refused.
    Write("bad.json", R"({ "class": "Market.Jump", "height": [[0.5, 1], [0, 3]] })");
    Load<tests::Jump>("bad");
    EXPECT_THAT(TakeLog(), HasSubstr("/height: keys are wanted here"));
}

TEST_F(ContentTest, TheSceneAskedForLastIsTheOneThatComes) {
    for (const char* name : {"First", "Second"}) {
        Write(std::string("scenes/") + name + ".json", R"({ "objects": [] })");
    }
    const auto first = engine::Scenes::LoadInBackground("First");
    // Only the second scene is allowed to come. The first was asked for earlier and is given up.
    engine::Scenes::LoadInBackground("Second")->Allow();
    EXPECT_FALSE(first->IsDone());
    tests::RunFrames(2);
    EXPECT_EQ(engine::Scenes::Current(), "Second");
    // A load that was given up counts as done too, so nobody waits for it forever.
    EXPECT_TRUE(first->IsDone());
}

TEST(StoredData, LeavesOutMembersThatThereAreNot) {
    engine::FieldReader reader(engine::JsonStyle::Field);
    std::vector<tests::Fruit> fruits;
    // Numbers are read as values and texts as names: 5 is Pear, while 99 and "Plum" are left out.
    // 0 is kept although no member has it.
    reader.Read(engine::ParseJson(R"([5, 99, "Apple", "Plum", 0])"), fruits);
    EXPECT_THAT(fruits, ElementsAre(tests::Fruit::Pear, tests::Fruit::Apple, tests::Fruit{}));
    // A single value cannot be left out, so the field keeps what it had.
    reader.Read(engine::Json(99), fruits[0]);
    EXPECT_EQ(fruits[0], tests::Fruit::Pear);
}

TEST(Json, TakesTheLastOfTwoKeysUnlessTheyMustBeUnique) {
    const char* text = R"({ "delay": 33, "delay": 34 })";
    EXPECT_EQ(engine::ParseJson(text).at("delay"), 34);
    EXPECT_THROW(engine::ParseJson(text, engine::DoubleKeys::Refuse), engine::JsonError);
}

TEST_F(ContentTest, RefusesFilesThatNameThemselves) {
    // The child is made from the template it stands in. The template can still be loaded, but
    // copying it must stop with a complaint and not go on without end.
    Write("ring.template.json", R"({ "name": "ring", "children": [ { "template": "ring" } ] })");
    ASSERT_NE(Load<Template>("ring"), nullptr);
    Load<Template>("ring")->Copy();
    EXPECT_THAT(TakeLog(), HasSubstr("a template cannot hold itself"));

    // Here the complaint comes with loading and names the field; the asset itself is still handed
    // out.
    Write("circle.json", R"({ "class": "Market.Circle", "next": "circle" })");
    ASSERT_NE(Load<tests::Circle>("circle"), nullptr);
    EXPECT_THAT(TakeLog(), HasSubstr("circle.json: /next: circle.json names itself"));
}
