#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

/// What a page may do.
struct DisplayOptions {
    bool isNavigationEnabled = false;  // whether it may lead on to other pages
    bool areInputsEnabled = false;

    /// As the remote configuration wants it.
    static DisplayOptions GetDefaultOptions();
};

/// How far a view lies from the edges of the screen, in pixels.
struct ScreenMargins {
    int top = 0;
    int bottom = 0;
    int left = 0;
    int right = 0;

    bool operator==(const ScreenMargins&) const = default;
};

/// The studio's browser inside the application. It shows a page full screen, or in a view that lies over a
/// part of the screen. A build for phones derives from this and registers itself; without one the system's
/// own browser opens the pages and there are no views.
class VarnInAppBrowser : public Replaceable<VarnInAppBrowser> {
public:
    /// Raised on the main thread, never within a call.
    engine::Event<void()> Closed;
    engine::Event<void(const std::string& url)> StartedLoading;
    engine::Event<void(const std::string& url)> FinishedLoading;
    engine::Event<void(const std::string& url, const std::string& error)> FinishedLoadingWithError;
    engine::Event<void(const std::string& url, const std::string& status)> ReceivedHttpResponse;
    engine::Event<void(const std::string& text)> ReceivedFromPage;

    virtual ~VarnInAppBrowser() = default;

    virtual void OpenURL(const std::string& url,
                         DisplayOptions options = DisplayOptions::GetDefaultOptions());
    /// A page that comes with the game, by its path below content/packaged.
    virtual void OpenLocalFile(const std::string& path,
                               DisplayOptions options = DisplayOptions::GetDefaultOptions());
    virtual void LoadHTML(const std::string&, DisplayOptions = DisplayOptions::GetDefaultOptions()) {}
    virtual void CloseBrowser() {}
    virtual void ExecuteJS(const std::string&) {}
    virtual void ClearCache() {}
    virtual void SetDisplayOptions(DisplayOptions) {}
    virtual bool IsInAppBrowserOpened() const { return false; }

    /// The view, of which there is one. UIWebView puts it in its place.
    virtual void ShowSubview(const ScreenMargins&) {}
    virtual void ResizeSubview(const ScreenMargins&) {}
    virtual void HideSubview([[maybe_unused]] bool clearCache = false) {}
    virtual void OpenSubviewUrl(const std::string&) {}
    virtual void OpenSubviewHtml(const std::string&) {}
};

}  // namespace Varnholt
