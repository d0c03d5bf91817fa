/*
 * Offers the framework a single route bound to this component; following it writes a log line and
 * does nothing else here.
 */
#include "game/Intro/DeepLinkingController.h"

#include "engine/base/Log.h"

namespace Intro {

std::vector<Varnholt::DeepLinkRoute> DeepLinkingController::Routes() {
    return {{"quillbay", "deeplink", "Game", {this, &DeepLinkingController::OnDeepLinkOpen}}};
}

void DeepLinkingController::OnDeepLinkOpen(const Varnholt::DeepLink&) {
    engine::Log("Opened from deep link");
}

}  // namespace Intro
