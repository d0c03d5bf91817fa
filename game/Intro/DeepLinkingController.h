#pragma once

#include "engine/objects/Component.h"
#include "framework/Native/DeepLinkController.h"

namespace Intro {

/// Welcomes the links that only open the game.
class DeepLinkingController : public engine::Component, public Varnholt::DeepLinkController {
public:
    std::vector<Varnholt::DeepLinkRoute> Routes() override;

    FIELDS(DeepLinkingController, engine::Component)

private:
    void OnDeepLinkOpen(const Varnholt::DeepLink& link);
};

}  // namespace Intro
