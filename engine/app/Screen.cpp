#include "engine/app/Screen.h"

#include <optional>

namespace engine::Screen {

namespace {

Vec2 size{1280, 720};
std::optional<Rect> safeArea;
int refreshRate = 60;

}  // namespace

Vec2 Size() {
    return size;
}

void SetSize(Vec2 pixels) {
    if (pixels.x >= 1 && pixels.y >= 1) {  // a window may have no size for a moment
        size = pixels;
        safeArea.reset();
    }
}

Rect SafeArea() {
    return safeArea.value_or(Rect{{0, 0}, size});
}

void SetSafeArea(const Rect& area) {
    safeArea = area;
}

int RefreshRate() {
    return refreshRate;
}

void SetRefreshRate(int perSecond) {
    if (perSecond > 0) {  // or else the system doesn't know it
        refreshRate = perSecond;
    }
}

}  // namespace engine::Screen
