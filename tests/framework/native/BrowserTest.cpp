/*
 * Checks the two users of the in-app browser: UrlOpener, which shows one page at a time, and
 * UIWebView, which lays the browser over an element of the interface. NotingBrowser takes the
 * place of the real one and turns each order into a line of text. The tests raise its events by
 * hand, as if a page had loaded, failed or been closed, and compare the orders that follow.
 */
#include "engine/app/Screen.h"
#include "engine/interface/Canvas.h"
#include "framework/Native/UIWebView.h"
#include "framework/Native/UrlOpener.h"
#include "tests/framework/Device.h"

using testing::ElementsAre;
using Varnholt::DisplayOptions;
using Varnholt::ScreenMargins;

namespace {

/// Notes what it is asked to do, and loads nothing by itself.
class NotingBrowser : public Varnholt::VarnInAppBrowser {
public:
    std::vector<std::string> notes;
    bool isBroken = false;

    std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }

    void OpenURL(const std::string& url, DisplayOptions options) override { Note("open " + url, options); }
    void OpenLocalFile(const std::string& path, DisplayOptions options) override {
        Note("open " + path, options);
    }
    void CloseBrowser() override { notes.push_back("close"); }
    void SetDisplayOptions(DisplayOptions options) override { Note("set", options); }

    void ShowSubview(const ScreenMargins& margins) override { Note("show", margins); }
    void ResizeSubview(const ScreenMargins& margins) override { Note("resize", margins); }
    void HideSubview(bool) override { notes.push_back("hide"); }

private:
    // Throws before anything is noted, so a failed opening leaves no line. The ending ", free"
    // shows that the page may be navigated.
    void Note(const std::string& what, DisplayOptions options) {
        if (isBroken) {
            throw std::runtime_error("no page");
        }
        notes.push_back(what + (options.isNavigationEnabled ? ", free" : ""));
    }
    // The margins are noted as top, bottom, left, right, which is the order to read the expected
    // texts in.
    void Note(const std::string& what, const ScreenMargins& margins) {
        notes.push_back(
            fmt::format("{} {} {} {} {}", what, margins.top, margins.bottom, margins.left, margins.right));
    }
};

struct BrowserTest : tests::Device {
    NotingBrowser browser;

    BrowserTest() { Varnholt::VarnInAppBrowser::SetImplementation(browser); }
};

constexpr const char* PAGE = "https://example.org/a?b=1&c=2";
// The wanted address travels as a parameter of the local page and is therefore escaped: "&"
// becomes %26 and "?" becomes %3F. Unescaped, the "&c=2" would be read as a parameter of the local
// page itself.
constexpr const char* STAND_IN =
    "open PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=https%3A%2F%2Fexample.org%2Fa%3Fb%3D1%26c%3D2, "
    "free";

}  // namespace

TEST_F(BrowserTest, OnePageIsOpenAtATime) {
    // Without this the opener would turn to the local page, as the next test shows.
    engine::Network::SetReachable(true);
    browser.isBroken = true;
    // An opening that throws must not count as an open page, or the next Show would be ignored as
    // the one for other.org is.
    EXPECT_THROW(Varnholt::UrlOpener::Show(PAGE), std::runtime_error);
    browser.isBroken = false;
    Varnholt::UrlOpener::Show(PAGE);
    Varnholt::UrlOpener::Show("https://other.org");
    EXPECT_THAT(browser.TakeNotes(), ElementsAre(std::string("open ") + PAGE));

    // Once the page is there the options are set a single time, this time without free navigation.
    browser.FinishedLoading.Raise(PAGE);
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("set"));
    browser.FinishedLoadingWithError.Raise(PAGE, "net::ERR_CONNECTION_ABORTED");  // too late to matter
    EXPECT_THAT(browser.TakeNotes(), ElementsAre());

    // The closing is what makes room for another page; having finished loading is not enough.
    browser.Closed.Raise();
    Varnholt::UrlOpener::Show("https://other.org");
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("open https://other.org"));
}

TEST_F(BrowserTest, APageOfOurOwnStandsInWithoutAConnection) {
    Varnholt::UrlOpener::Show(PAGE);
    EXPECT_THAT(browser.TakeNotes(), ElementsAre(STAND_IN));
    // When the local page has loaded no options are set, so its navigation stays free, which it
    // needs to lead on to the wanted address.
    browser.FinishedLoading.Raise("file:///android_asset/PrivacyPolicy/PrivacyPolicyNoWifi.html");
    // This error is passed over, while a name that cannot be resolved closes the page and brings
    // up the local one.
    browser.FinishedLoadingWithError.Raise(PAGE, "net::ERR_CACHE_MISS");
    EXPECT_THAT(browser.TakeNotes(), ElementsAre());
    browser.FinishedLoadingWithError.Raise(PAGE, "net::ERR_NAME_NOT_RESOLVED");
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("close", STAND_IN));
}

TEST_F(BrowserTest, TheViewStaysOverItsElement) {
    engine::Screen::SetSize({1000, 500});
    auto& canvas = engine::Object::Create("canvas", nullptr, std::make_unique<engine::RectTransform>());
    canvas.Add<engine::Canvas>().kind = engine::CanvasKind::Screen;
    PlaySeconds(0.1f);
    const auto makeView = [&](const char* name) -> engine::Object& {
        auto& view = engine::Object::Create(name, &canvas, std::make_unique<engine::RectTransform>());
        // Anchors at the corners and no offsets make the view as large as the canvas. This is done
        // before UIWebView is added, because adding it shows the browser at once with the margins
        // of that moment.
        engine::RectOf(view).SetAnchors({0, 0}, {1, 1});
        engine::RectOf(view).SetOffsets({0, 0}, {0, 0});
        view.Add<Varnholt::UIWebView>();
        return view;
    };
    engine::Object& first = makeView("first");
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("show 0 0 0 0"));
    engine::Object& second = makeView("second");
    // There is one browser, so a second view switches itself off and leaves the first undisturbed.
    EXPECT_FALSE(second.IsActive());
    EXPECT_THAT(browser.TakeNotes(), ElementsAre());

    // On 1000 by 500, the left edge is at 0.25 * 1000 = 250 and the right margin is (1 - 0.5) *
    // 1000 = 500. Below it is 0.25 * 500 = 125 and above (1 - 0.75) * 500 = 125. The change is
    // followed as time goes on.
    engine::RectOf(first).SetAnchors({0.25f, 0.25f}, {0.5f, 0.75f});
    PlaySeconds(0.1f);
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("resize 125 125 250 500"));

    std::string received;
    first.Get<Varnholt::UIWebView>()->ReceivedJsValue.Subscribe(
        engine::FOREVER, [&](const std::string& text) { received = text; });
    browser.ReceivedFromPage.Raise("hello");
    EXPECT_EQ(received, "hello");
    // Switching the element off has to hide the browser too, as it lies over the interface and is
    // not drawn as part of it.
    first.SetActive(false);
    EXPECT_THAT(browser.TakeNotes(), ElementsAre("hide"));
}
