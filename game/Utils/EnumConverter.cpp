/*
 * Translates between hub areas and scenes in both directions from one table, so the two functions
 * cannot disagree. An area without a row throws, while a scene without one is an ordinary answer.
 */
#include "game/Utils/EnumConverter.h"

#include <stdexcept>
#include <utility>

namespace Utils {

using namespace Enums;

namespace {

// A new area needs a row here, or SceneFromHub throws for it.
constexpr std::pair<HubAreaType, Scene> AREA_SCENES[] = {
    {HubAreaType::Home, Scene::Home},
    {HubAreaType::Yard, Scene::Yard},
    {HubAreaType::Beach, Scene::Beach},
    {HubAreaType::Japan, Scene::Japan},
};

}  // namespace

Scene SceneFromHub(HubAreaType area) {
    for (const auto& [each, scene] : AREA_SCENES) {
        if (each == area) {
            return scene;
        }
    }
    throw std::out_of_range("_areaType: there is no area " + engine::NameOf(area));
}

std::optional<HubAreaType> HubFromScene(Scene scene) {
    for (const auto& [area, each] : AREA_SCENES) {
        if (each == scene) {
            return area;
        }
    }
    return std::nullopt;
}

}  // namespace Utils
