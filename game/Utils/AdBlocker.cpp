/*
 * Hands the ad services a single blocker that lives until exit.
 */
#include "game/Utils/AdBlocker.h"

namespace Utils {

void AdBlocker::Init() {
    static AdBlocker blocker;
    Varnholt::AdServices::AddInitBlocker(blocker);
}

}  // namespace Utils
