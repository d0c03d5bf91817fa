/*
 * Stands in where no browser of the application's own is registered: pages go to the system, and
 * the events that listeners wait for are raised all the same. OpenLocalFile takes the same way
 * with a file address.
 */
#include "framework/Native/VarnInAppBrowser.h"

#include "engine/files/ContentFiles.h"
#include "engine/files/Workers.h"
#include "framework/Base/AppConfig.h"
#include "framework/Native/VarnURLHandler.h"

namespace Varnholt {

DisplayOptions DisplayOptions::GetDefaultOptions() {
    return {.isNavigationEnabled = AppConfig::Settings().allowWebviewNavigation};
}

void VarnInAppBrowser::OpenURL(const std::string& url, DisplayOptions) {
    const bool isOpen = VarnURLHandler::OpenAppStore(url);
    // The page stands in another program, so for the game it is closed as soon as it was handed over.
    engine::Workers::PostToMainThread({engine::FOREVER, [this, url, isOpen] {
                                           // Listeners get the full course of a page in its usual
                                           // order. UrlOpener, for one, accepts no further page
                                           // until Closed has come.
                                           StartedLoading.Raise(url);
                                           if (isOpen) {
                                               FinishedLoading.Raise(url);
                                           } else {
                                               FinishedLoadingWithError.Raise(url,
                                                                              "The system has no browser");
                                           }
                                           Closed.Raise();
                                       }});
}

void VarnInAppBrowser::OpenLocalFile(const std::string& path, DisplayOptions options) {
    // The folder must end in a separator, as none is added. A query may follow the path.
    OpenURL("file://" + engine::ContentFiles::Folder() + "packaged/" + path, options);
}

}  // namespace Varnholt
