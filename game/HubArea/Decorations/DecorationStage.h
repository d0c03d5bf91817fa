#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/HubArea/Decorations/HubDecorationsManager.h"

namespace HubArea::Decorations {

/// Where new decorations are held up before the player, large and in a light of their own, until they fly on
/// to their places. It stands in the air, turned towards the camera. The gift box drives it.
class DecorationStage : public engine::Component {
public:
    /// Once.
    void Init(PombitsManager& pombits) { pombitsManager = pombits; }

    /// Everybody cheers, and they fly up from where they are. Gives the seconds until everybody has seen
    /// them.
    float HoldUp(const std::vector<HubDecorationsManager::PlacedDecoration>& decorations);
    /// Nothing hides them and nobody can tap them before; call it when they are in their places.
    void LetGo();

    FIELDS(DecorationStage, engine::Component, light, width, duration)

private:
    struct Held {
        engine::Ref<Decoration> decoration;
        int sortingOrder;  // before
    };

    void FlyUp(Decoration& decoration, engine::Vec3 place, float size) const;

    engine::Ref<engine::ParticleSystem> light;
    float width = 0;     // which several kinds share
    float duration = 0;  // in seconds, with the way up

    engine::Ref<PombitsManager> pombitsManager;
    std::vector<Held> held;
};

}  // namespace HubArea::Decorations
