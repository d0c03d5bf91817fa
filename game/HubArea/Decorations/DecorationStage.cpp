/*
 * Shows new decorations in a row before the player and later gives them back their old state.
 * HoldUp saves each sorting order in held before it changes it, and LetGo restores from there, so
 * LetGo belongs between two calls for the same decoration. Init must come first, since HoldUp
 * makes the pombits dance.
 */
#include "game/HubArea/Decorations/DecorationStage.h"

#include <set>

namespace HubArea::Decorations {

using engine::Vec3;

// Side by side, but for flags, which are so wide that they hang above the others.
float DecorationStage::HoldUp(const std::vector<HubDecorationsManager::PlacedDecoration>& decorations) {
    constexpr int BEFORE_LIGHT = 3;
    constexpr Vec3 ABOVE{0, 1.5f, 0};
    constexpr Vec3 BELOW{0, -0.8f, 0};
    std::set<DecorationType> others;
    for (const auto& each : decorations) {
        held.push_back({each.decoration, each.decoration->SortingOrder()});
        each.decoration->SetSortingOrder(BEFORE_LIGHT);
        each.decoration->ToggleInteractableCollider(false);
        others.insert(each.decoration->Type());
    }
    // Flags that come alone are not erased and get the middle like any other kind.
    const bool isUnderFlags = others.size() > 1 && others.erase(DecorationType::Flags) > 0;
    const float share = 1 / static_cast<float>(others.size());
    for (const auto& each : decorations) {
        const auto place = others.find(each.decoration->Type());
        if (place == others.end()) {
            FlyUp(*each.decoration, ABOVE, 1);
        } else {
            const auto before = static_cast<float>(std::distance(others.begin(), place));
            // Each kind gets the centre of an equal slot. Two kinds on a width of 6 stand at -1.5
            // and 1.5, at a size of about 0.71.
            const Vec3 middle{width * ((before + 0.5f) * share - 0.5f), 0, 0};
            FlyUp(*each.decoration, isUnderFlags ? middle + BELOW : middle, std::sqrt(share));
        }
    }
    light->Play();
    pombitsManager->DanceTogether();
    return duration;
}

void DecorationStage::FlyUp(Decoration& decoration, Vec3 place, float size) const {
    constexpr float TIME = 0.7f;
    const float scale = decoration.ScaleOnStage() * size;
    engine::Transform& thing = decoration.GetTransform();
    const Vec3 middle = thing.ToLocal(decoration.FXSpawnPosition());
    // Puts the effect point, not the origin, on the place: if it is 1 above the origin and the
    // scale is 2, the origin goes 2 below.
    thing.TweenPosition(GetTransform().ToWorld(place - middle * scale), TIME).SetEase(engine::Ease::OutBack);
    thing.TweenScale(scale, TIME).SetEase(engine::Ease::OutQuad);
}

void DecorationStage::LetGo() {
    // The list is emptied first, so a second call does nothing.
    for (const Held& each : std::exchange(held, {})) {
        if (each.decoration) {
            each.decoration->SetSortingOrder(each.sortingOrder);
            each.decoration->ToggleInteractableCollider(true);
        }
    }
}

}  // namespace HubArea::Decorations
