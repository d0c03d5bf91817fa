/*
 * Hands the address to SDL, which answers 0 when it succeeded.
 */
#include "framework/Native/VarnURLHandler.h"

#include <SDL_misc.h>

namespace Varnholt {

bool VarnURLHandler::OpenAppStore(const std::string& url) {
    return SDL_OpenURL(url.c_str()) == 0;
}

}  // namespace Varnholt
