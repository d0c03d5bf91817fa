#pragma once

#include "engine/objects/Component.h"
#include "framework/Native/DeepLinkConfigObject.h"
#include "framework/Native/DeepLinkController.h"

namespace Varnholt {

/// Leads the links that open the game to the components that are made for them. The first one stays for the
/// whole run; put its controllers on its own object, so that they stay with it.
class DeepLinkingManager : public engine::Component {
public:
    /// Takes a link from the system. One that comes before the manager waits for it.
    static void OpenLink(const std::string& url);

    void RegisterController(engine::Ref<DeepLinkController> controller);

    FIELDS(DeepLinkingManager, engine::Component, deepLinkConfig, controllers)

protected:
    void OnCreated() override;

private:
    void OnDeepLinkActivated(const std::string& url);
    bool IsEnabled(const DeepLink& link) const;

    static inline engine::Ref<DeepLinkingManager> instance;
    static inline std::string launchUrl;

    engine::AssetRef<DeepLinkConfigObject> deepLinkConfig;  // without one no link is let in
    std::vector<engine::Ref<DeepLinkController>> controllers;

    std::vector<engine::Ref<DeepLinkController>> registered;
    std::vector<DeepLinkRoute> routes;
};

}  // namespace Varnholt
