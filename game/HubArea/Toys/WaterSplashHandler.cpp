/*
 * Keeps a pool of splash effects that Init copies from one prefab, and plays them where a toy
 * needs them. A splash that is switched off counts as free. Play takes the first free one, hangs
 * it below the given place and switches it on; the end of its animation switches it off, which
 * puts it back into the pool. Before Init the pool is empty and nothing is played.
 */
#include "game/HubArea/Toys/WaterSplashHandler.h"

namespace HubArea::Toys {

using enum Effects::WaterSquirtAnimation;

void WaterSplashHandler::Init(engine::Object& toy, int count) {
    for (int i = 0; i < count; ++i) {
        auto& splash = waterSplashPrefab->Copy<Effects::WaterSquirtFX>(&toy);
        splash.Owner().SetActive(false);
        waterSplashes.push_back(splash);
    }
}

void WaterSplashHandler::PlayDiagonalEffect(engine::Transform& place) {
    Play(place, Diagonal);
}

void WaterSplashHandler::PlayEffect(engine::Transform& place, float strength) {
    constexpr float WEAK_SPLASH_THRESHOLD = 0.1f;
    constexpr float BASIC_SPLASH_THRESHOLD = 0.2f;
    // Each limit belongs to the smaller splash: 0.1 gives WeakSplash, 0.2 BasicSplash and 0.21
    // StrongSplash.
    if (strength <= WEAK_SPLASH_THRESHOLD) {
        Play(place, WeakSplash);
    } else {
        Play(place, strength <= BASIC_SPLASH_THRESHOLD ? BasicSplash : StrongSplash);
    }
}

void WaterSplashHandler::Play(engine::Transform& place, Effects::WaterSquirtAnimation animation) {
    constexpr int SORTING_ORDER = 1;
    const auto isFree = [](const auto& splash) { return !splash->Owner().IsSwitchedOn(); };
    const auto free = std::ranges::find_if(waterSplashes, isFree);
    if (free == waterSplashes.end()) {
        return;
    }
    Effects::WaterSquirtFX& splash = **free;
    splash.Owner().SetParent(&place.Owner(), engine::Object::Keep::LocalPlace);
    splash.Owner().SetActive(true);
    if (const auto entry = splash.PlayAnimation(animation, false, SORTING_ORDER)) {
        entry->Completed.Subscribe(&splash, [&splash] { splash.Owner().SetActive(false); });
    }
}

}  // namespace HubArea::Toys
