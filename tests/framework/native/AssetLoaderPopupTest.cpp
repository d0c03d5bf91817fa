/*
 * Checks the popup that covers the screen while a bundle is fetched. The fixture writes a template
 * for it, opens it in its constructor and holds back the store's answer, so each test begins with
 * a popup already loading. The tests then move time forward and answer at chosen moments, watching
 * the popup's objects by path and the count of bundles received.
 */
#include "framework/AssetDelivery/AssetLoaderPopup.h"

#include "engine/content/Types.h"
#include "engine/interface/Interface.h"
#include "engine/objects/World.h"
#include "framework/AssetDelivery/AssetPacks.h"
#include "tests/framework/Device.h"

using Varnholt::AssetLoaderPopup;

namespace {

// The component names its parts by paths below the popup, so these must match the children.
// "Failed" starts inactive and is expected to appear only after a failure.
constexpr const char* TEMPLATE = R"({ "name": "popup", "rect": {},
    "Varnholt.AssetLoaderPopup": { "loadingParent": "Loading", "failedParent": "Failed", "progressBar": "Loading/Bar",
        "tryAgainButton": "Failed/TryAgain" },
    "children": [
        { "name": "Loading", "children": [{ "name": "Bar", "rect": {}, "Image": {} }] },
        { "name": "Failed", "active": false, "children": [{ "name": "TryAgain", "Button": {} }] }] })";

/// Answers when the test says so.
class SlowPacks : public Varnholt::AssetPacks {
public:
    // Holds the callback of the latest request: another try replaces it, so answering always
    // concerns the current load.
    engine::Callback<void(bool)> answer;
    bool isBroken = false;

    void Retrieve(const std::string&, engine::Callback<void(bool)> whenDone) override { answer = whenDone; }
    float DownloadProgress(const std::string&) const override {
        return isBroken ? throw std::runtime_error("no progress") : 0.5f;
    }
};

struct AssetLoaderPopupTest : tests::Device {
    SlowPacks packs;
    int loaded = 0;

    // Open comes last, because the popup needs the store, the registered types and the template to
    // be in place.
    AssetLoaderPopupTest() {
        Varnholt::AssetPacks::SetImplementation(packs);
        engine::Interface::Register();
        engine::Types::Register<AssetLoaderPopup>("Varnholt");
        Write(content / "resources/Varnholt/AssetDeliveryLoaderPopup.template.json", TEMPLATE);
        Open();
    }

    void Open() {
        // Only a real bundle is counted; a null one adds 0.
        AssetLoaderPopup::LoadBundle("toys",
                                     {engine::FOREVER, [this](auto bundle) { loaded += bundle != nullptr; }});
    }
    static engine::Object* Find(const char* name) { return engine::World::Instance().Find(name); }
};

}  // namespace

TEST_F(AssetLoaderPopupTest, StaysLongEnoughToBeSeen) {
    PlaySeconds(0.2f);
    EXPECT_EQ(Find("popup/Loading/Bar")->Get<engine::Image>()->fillAmount, 0.5f);
    packs.answer(true);
    // 0.9 seconds after opening the bundle has long arrived, but the popup stays and the caller
    // waits. At 1.1 seconds both are released, so the shortest showing lies between the two.
    PlaySeconds(0.7f);
    EXPECT_EQ(loaded, 0);
    PlaySeconds(0.2f);
    EXPECT_EQ(loaded, 1);
    EXPECT_EQ(Find("popup"), nullptr);
    Open();  // which is there by now
    EXPECT_EQ(loaded, 2);
    EXPECT_EQ(Find("popup"), nullptr);
}

TEST_F(AssetLoaderPopupTest, OffersAnotherTry) {
    // Asking for the progress now throws at each try, and the popup has to live through that for
    // two seconds. By then the shortest showing is over, so the failure is visible soon after the
    // answer.
    packs.isBroken = true;
    PlaySeconds(2);
    packs.answer(false);
    PlaySeconds(0.1f);
    EXPECT_FALSE(Find("popup/Loading")->IsActive());
    EXPECT_TRUE(Find("popup/Failed")->IsActive());
    // The button hides the failure and starts a new request, whose callback is the one answered
    // below.
    Find("popup/Failed/TryAgain")->Get<engine::Button>()->Clicked.Raise();
    EXPECT_FALSE(Find("popup/Failed")->IsActive());
    PlaySeconds(2);
    packs.answer(true);
    PlaySeconds(0.1f);
    // One, not two: the failed try brought the caller no bundle.
    EXPECT_EQ(loaded, 1);
}
