/*
 * Opens one page at a time in the browser and follows it by the browser's events. Without a
 * connection, or when loading fails for want of one, a packaged page is shown that carries the
 * wanted address along. The load events are followed until a page that is no local file has
 * loaded, the closing until it happens.
 */
#include "framework/Native/UrlOpener.h"

#include <algorithm>
#include <array>

#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/VarnInAppBrowser.h"

namespace Varnholt {

namespace {

constexpr std::array CONNECTION_ERRORS = {"net::ERR_INTERNET_DISCONNECTED", "net::ERR_NAME_NOT_RESOLVED",
                                          "net::ERR_CONNECTION_TIMED_OUT", "net::ERR_CONNECTION_ABORTED"};

void OpenNoWifiPage(const std::string& wantedUrl) {
    // Encoded, since the address may hold characters such as & or # that would otherwise cut the
    // query short.
    VarnInAppBrowser::Instance().OpenLocalFile(
        "PrivacyPolicy/PrivacyPolicyNoWifi.html?redirectUrl=" + engine::Http::Encode(wantedUrl),
        {.isNavigationEnabled = true});
}

/// Follows a page from its opening until it is closed.
class Opener : public engine::Tracked {
public:
    void Show(const std::string& url) {
        // Sets the flag and reads its former value in one step. OnClosed clears it again.
        if (std::exchange(isOpen, true)) {
            return;
        }
        VarnInAppBrowser& browser = VarnInAppBrowser::Instance();
        // A page that was closed before it had loaded leaves these two subscriptions behind, as
        // OnClosed takes back only its own.
        StopListening();
        browser.FinishedLoadingWithError.Subscribe(this, &Opener::OnFinishedLoadingWithError);
        browser.FinishedLoading.Subscribe(this, &Opener::OnFinishedLoading);
        browser.Closed.Subscribe(this, &Opener::OnClosed);
        try {
            engine::Network::IsReachable() ? browser.OpenURL(url) : OpenNoWifiPage(url);
        } catch (...) {
            // No page stands open after a throw, and with the flag still set each later call would
            // return at once.
            isOpen = false;
            throw;
        }
    }

private:
    void OnFinishedLoadingWithError(const std::string& url, const std::string& error) {
        if (std::ranges::find(CONNECTION_ERRORS, error) == CONNECTION_ERRORS.end()) {
            return;
        }
        VarnInAppBrowser::Instance().CloseBrowser();
        VarnLogger::Log("URL: " + url + "\n" + error);
        OpenNoWifiPage(url);
    }

    void OnFinishedLoading(const std::string& url) {
        // The packaged page is not the wanted one, so listening goes on for the page that it leads
        // to.
        if (url.find("file:///") != std::string::npos) {
            return;
        }
        StopListening();
        VarnInAppBrowser::Instance().SetDisplayOptions(DisplayOptions::GetDefaultOptions());
    }

    void OnClosed() {
        VarnInAppBrowser::Instance().Closed.Unsubscribe(this);
        isOpen = false;
    }

    // What a page does after it has loaded once is the player's business.
    void StopListening() {
        VarnInAppBrowser::Instance().FinishedLoadingWithError.Unsubscribe(this);
        VarnInAppBrowser::Instance().FinishedLoading.Unsubscribe(this);
    }

    bool isOpen = false;
};

}  // namespace

void UrlOpener::Show(const std::string& url) {
    static Opener opener;
    opener.Show(url);
}

}  // namespace Varnholt
