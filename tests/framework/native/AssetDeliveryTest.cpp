/*
 * Checks how bundles are fetched by name for several askers at once. Ask passes a request to
 * AssetDelivery, which turns to the store; StorePacks keeps the callback until the test calls it
 * with success or failure. Every answer is noted as a line with the asker's name, so the tests can
 * see who was served, in which order and when. The last test puts the plain AssetPacks in place of
 * the store.
 */
#include "framework/AssetDelivery/AssetDelivery.h"

#include "framework/AssetDelivery/AssetPacks.h"
#include "tests/framework/Device.h"

namespace AssetDelivery = Varnholt::AssetDelivery;
using engine::FOREVER;
using testing::ElementsAre;

namespace {

/// Answers only when the test says so.
class StorePacks : public Varnholt::AssetPacks {
public:
    // Old requests stay in the list after their answer, so the index counts the loads begun: a
    // second load of the same bundle is at 1.
    std::vector<std::pair<std::string, engine::Callback<void(bool)>>> requests;

    void Retrieve(const std::string& name, engine::Callback<void(bool)> whenDone) override {
        requests.emplace_back(name, std::move(whenDone));
    }
    float DownloadProgress(const std::string&) const override { return 0.5f; }
    bool IsDownloaded(const std::string& name) const override { return name == "toys"; }
};

struct AssetDeliveryTest : tests::Device {
    StorePacks store;
    std::vector<std::string> answers;

    AssetDeliveryTest() { Varnholt::AssetPacks::SetImplementation(store); }

    void Ask(const std::string& name, const std::string& who) {
        AssetDelivery::GetAssetBundle(name, {FOREVER, [this, who](std::shared_ptr<engine::Bundle> bundle) {
                                                 answers.push_back(who + (bundle ? " got it" : " got none"));
                                             }});
    }
    // Empties the list as it reads it, so each check sees what was answered since the last one.
    std::vector<std::string> TakeAnswers() { return std::exchange(answers, {}); }
};

}  // namespace

TEST_F(AssetDeliveryTest, AllWhoAskShareOneLoad) {
    Ask("", "nobody");
    Ask("toys", "first");
    Ask("toys", "second");
    // The empty name leads to no request and gets no answer later either, and the second asker
    // joins the load of the first.
    ASSERT_EQ(store.requests.size(), 1u);
    EXPECT_TRUE(AssetDelivery::IsLoading("toys"));
    EXPECT_EQ(AssetDelivery::GetDownloadProgress("toys"), 0.5f);
    // The store would say 0.5 for any name; a bundle nobody asked for is at 0 all the same.
    EXPECT_EQ(AssetDelivery::GetDownloadProgress("other"), 0);

    store.requests[0].second(true);
    EXPECT_THAT(TakeAnswers(), ElementsAre("first got it", "second got it"));
    // A loaded bundle is handed out at once, without waiting for the store.
    Ask("toys", "third");
    EXPECT_THAT(TakeAnswers(), ElementsAre("third got it"));
    EXPECT_TRUE(AssetDelivery::Loaded("toys"));
    EXPECT_FALSE(AssetDelivery::IsLoading("toys"));
}

TEST_F(AssetDeliveryTest, AFailedLoadLeavesNothingBehind) {
    Ask("toys", "first");
    Ask("toys", "second");
    store.requests[0].second(false);
    EXPECT_THAT(TakeAnswers(), ElementsAre("first got none", "second got none"));
    EXPECT_FALSE(AssetDelivery::IsLoading("toys"));
    // The failure is not remembered: asking again sends a new request, which can succeed.
    Ask("toys", "third");
    store.requests.at(1).second(true);
    EXPECT_THAT(TakeAnswers(), ElementsAre("third got it"));
}

TEST_F(AssetDeliveryTest, ABundleThatIsUnloadedOnItsWayFailsForThoseWhoWait) {
    Ask("toys", "first");
    // Those who wait are told at once, since the store's answer may come much later.
    AssetDelivery::UnloadAsset("toys");
    EXPECT_THAT(TakeAnswers(), ElementsAre("first got none"));
    Ask("toys", "second");
    // The name is the same, but this answer belongs to the load given up. If it counted, the
    // second asker would be turned away although their own request is still open.
    store.requests.at(0).second(false);  // meant for the first
    EXPECT_THAT(TakeAnswers(), ElementsAre());
    store.requests.at(1).second(true);
    EXPECT_THAT(TakeAnswers(), ElementsAre("second got it"));
}

TEST_F(AssetDeliveryTest, WithoutAStoreTheContentFolderAnswersInOrderAndLater) {
    Varnholt::AssetPacks contentFolder;
    Varnholt::AssetPacks::SetImplementation(contentFolder);
    // A bundle is there when files are listed below bundles/ and its name, so "toys" and "food"
    // are found and "missing" is not.
    Write(content / "files.txt", "bundles/toys/ball.json\nbundles/food/cake.json\n");
    Ask("toys", "first");
    Ask("missing", "second");
    Ask("food", "third");
    // Even the content folder does not answer within the call; one step of time later all three
    // have their answers, the failed one in its place.
    EXPECT_THAT(TakeAnswers(), ElementsAre());
    PlaySeconds(engine::Time::STEP);
    EXPECT_THAT(TakeAnswers(), ElementsAre("first got it", "second got none", "third got it"));
}
