/*
 * Hands text to the system's clipboard while SDL has video, and otherwise gives back the last text
 * that was set here.
 */
#include "engine/app/Clipboard.h"

#include <SDL.h>

#include <memory>

namespace engine::Clipboard {

namespace {

std::string copied;

bool HasWindow() {
    return SDL_WasInit(SDL_INIT_VIDEO) != 0;
}

}  // namespace

void SetText(const std::string& text) {
    copied = text;
    if (HasWindow()) {
        SDL_SetClipboardText(text.c_str());
    }
}

std::string Text() {
    if (HasWindow()) {
        // SDL gives this memory to the caller, who must free it with SDL_free; the result is
        // copied before that happens.
        const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
        return text ? text.get() : "";
    }
    return copied;
}

}  // namespace engine::Clipboard
