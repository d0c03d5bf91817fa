#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace HubArea::Toys {

/// The ball of a toy. It is there while a pet plays with it.
class ToyBall {
public:
    /// It grows out of nothing.
    void Show(engine::Vec3 place);
    void Hide();
    /// After a delay it follows the path (see ToyPath.h) and turns to this angle.
    void Fly(const engine::Transform& path, float angle, float duration, float delay);
    /// After a delay it rises to this place and comes down again, all within the duration.
    void Rise(engine::Vec3 top, float duration, float delay);

    FIELDS(ToyBall, engine::NoBase, ballRenderer, ballMoveEase)

private:
    engine::Transform& Place() const { return ballRenderer->GetTransform(); }

    engine::Ref<engine::SpriteRenderer> ballRenderer;  // begins switched off
    engine::Curve ballMoveEase;                        // of every flight
};

}  // namespace HubArea::Toys
