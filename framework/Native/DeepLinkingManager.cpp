/*
 * Takes links from outside and opens the first place in the game that fits them. A link goes
 * through OpenLink to the one living manager, or waits in launchUrl until OnCreated has registered
 * the controllers. It is opened only if the configuration lets it in on the current platform and a
 * registered route fits.
 */
#include "framework/Native/DeepLinkingManager.h"

#include "engine/base/TypeName.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/SDKDebug.h"

namespace Varnholt {

namespace {

void Report(const std::string& message) {
    SDKDebug::Log(SDKDebug::ServiceName::DeepLinking, "[DeepLinking] " + message);
}

}  // namespace

void DeepLinkingManager::OpenLink(const std::string& url) {
    if (instance) {
        instance->OnDeepLinkActivated(url);
    } else {
        // Only the last link is kept: a second one before OnCreated replaces the first.
        launchUrl = url;
    }
}

void DeepLinkingManager::OnCreated() {
    if (instance) {
        Owner().DestroyNow();
        return;
    }
    instance = this;
    SDKDebug::InitDebugService(SDKDebug::ServiceName::DeepLinking);
    for (const auto& controller : controllers) {
        RegisterController(controller);
    }
    // Comes after the loop above, since a waiting link can only find routes that are already
    // registered. The exchange empties launchUrl, so that the link is used once.
    OnDeepLinkActivated(std::exchange(launchUrl, ""));
    Owner().KeepAcrossScenes();
}

void DeepLinkingManager::RegisterController(engine::Ref<DeepLinkController> controller) {
    if (!controller) {
        Report("Error! Cannot register a null controller");
    } else if (std::ranges::find(registered, controller) != registered.end()) {
        Report(fmt::format("Warning! Deep link controller of type '{}' already registered",
                           engine::TypeName(typeid(*controller))));
    } else {
        registered.push_back(controller);
        std::ranges::move(controller->Routes(), std::back_inserter(routes));
    }
}

void DeepLinkingManager::OnDeepLinkActivated(const std::string& url) {
    const DeepLink link(url);
    const auto isGoal = [&](const DeepLinkRoute& each) {
        return link.LeadsTo(each.scheme, each.authority, each.route);
    };
    // The first fitting route wins, so the order of registration decides between two that fit.
    const auto route = std::ranges::find_if(routes, isGoal);
    if (IsEnabled(link) && route != routes.end()) {
        route->open(link);
    }
}

bool DeepLinkingManager::IsEnabled(const DeepLink& link) const {
    const auto isGoal = [&](const DeepLinkData& each) {
        return each.isEnabled && link.LeadsTo(each.scheme, each.authority, each.route);
    };
    const auto lets = [&](const PlatformDeepLinkData& each) {
        return each.isEnabled && each.platform == PlatformUtils::GetCurrentPlatformName() &&
               std::ranges::any_of(each.deepLinks, isGoal);
    };
    return deepLinkConfig && std::ranges::any_of(deepLinkConfig->platformDeepLinkData, lets);
}

}  // namespace Varnholt
