#include "engine/content/Scenes.h"
#include "engine/content/Types.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Native/DeepLinkingManager.h"
#include "tests/framework/Device.h"

using testing::ElementsAre;
using Varnholt::DeepLink;
using Varnholt::DeepLinkingManager;

namespace {

enum class Toy { Ball, Drum };
ENUM_NAMES(Toy, Ball, Drum)

class ToyLinks : public engine::Component, public Varnholt::DeepLinkController {
public:
    static inline int opened = 0;

    std::vector<Varnholt::DeepLinkRoute> Routes() override {
        return {{"quillbay", "deeplink", "Game", {this, &ToyLinks::Open}},
                {"quillbay", "deeplink", "Secret", {this, &ToyLinks::Open}}};
    }

    FIELDS(ToyLinks, engine::Component)

private:
    void Open(const DeepLink&) { ++opened; }
};

struct DeepLinkTest : tests::Device {
    DeepLinkTest() {
        engine::Types::Register<ToyLinks>("Toys");
        engine::Types::Register<DeepLinkingManager, Varnholt::DeepLinkConfigObject>("Varnholt");
        std::filesystem::create_directories(content / "scenes");
        Write(content / "scenes/Hub.json", R"({ "objects": [] })");
        Write(content / "scenes/Title.json", R"({ "objects": [{ "name": "links", "Toys.ToyLinks": {},
            "Varnholt.DeepLinkingManager": {
                "deepLinkConfig": "resources/Varnholt/DeepLinkConfig", "controllers": ["links", "links", null] } }] })");
    }

    static void GoTo(const std::string& scene) {
        engine::Scenes::Load(scene);
        PlaySeconds(0.1f);
    }
    static int TakeOpened() { return std::exchange(ToyLinks::opened, 0); }
};

}  // namespace

TEST_F(DeepLinkTest, TheLinkThatStartedTheGameWaitsForTheTitle) {
    DeepLinkingManager::OpenLink("quillbay://deeplink/Game");
    EXPECT_EQ(TakeOpened(), 0);
    GoTo("Title");
    EXPECT_EQ(TakeOpened(), 1);
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(DeepLinkTest, OnlyWhatIsEnabledAndKnownOpensTheGame) {
    GoTo("Title");
    const std::pair<const char*, int> cases[] = {
        {"quillbay://deeplink/Game", 1},
        {"QUILLBAY://DeepLink//Game/?a=1&a=2#x", 1},
        {"quillbay://deeplink/game", 0},
        {"quillbay://deeplink/Secret", 0},
        {"quillbay://deeplink/Game/more", 0},
        {"quillbay://deeplink", 0},
        {"https://deeplink/Game", 0},
        {"quillbay://%%%", 0},
        {"quillbay:", 0},
        {"://", 0},
        {"", 0},
    };
    for (const auto& [url, count] : cases) {
        DeepLinkingManager::OpenLink(url);
        EXPECT_EQ(TakeOpened(), count) << url;
    }
}

TEST_F(DeepLinkTest, ALinkIsOpenedInEveryScene) {
    GoTo("Title");
    for (const char* scene : {"Hub", "Title"}) {
        GoTo(scene);
        DeepLinkingManager::OpenLink("quillbay://deeplink/Game");
        EXPECT_EQ(TakeOpened(), 1) << scene;
    }
}

TEST_F(DeepLinkTest, ParametersHaveTheTypeThatIsAskedFor) {
    const DeepLink link(
        "quillbay://deeplink/Game?count=3&names=a;b%3Bc;;d&toys=Drum;Ball&loud=True&size=1.5&a=b=c"
        "&count=4&long=99999999999&word=x%20y%&empty=&&=&?last=1");
    EXPECT_EQ(link.Get<int>("count"), 3);
    EXPECT_THAT(link.Get<std::vector<std::string>>("names"), ElementsAre("a", "b", "c", "", "d"));
    EXPECT_THAT(link.Get<std::vector<Toy>>("toys"), ElementsAre(Toy::Drum, Toy::Ball));
    EXPECT_TRUE(link.Get<bool>("loud"));
    EXPECT_EQ(link.Get<float>("size"), 1.5f);
    EXPECT_EQ(link.Get<std::string>("a"), "b=c");
    EXPECT_EQ(link.Get<std::string>("word"), "x y%");
    EXPECT_EQ(link.Get<int>("last"), 1);
    EXPECT_EQ(link.Get<int>("missing"), 0);

    EXPECT_TRUE(Varnholt::SDKDebug::PendingLogs().empty());
    EXPECT_EQ(link.Get<int>("word"), 0);
    EXPECT_EQ(link.Get<int>("long"), 0);
    EXPECT_EQ(link.Get<Toy>("names"), Toy::Ball);
    EXPECT_THAT(link.Get<std::vector<int>>("names"), ElementsAre());
    EXPECT_EQ(Varnholt::SDKDebug::PendingLogs().size(), 4u);
}
