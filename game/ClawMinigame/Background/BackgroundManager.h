#pragma once

#include "engine/content/Template.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/physics/BodyShape.h"
#include "game/ClawMinigame/Background/BackgroundTouchListener.h"
#include "game/ClawMinigame/Background/LoadableBackgroundObjects.h"

namespace ClawMinigame {

enum class FadeColor { Purple, Blue, White };

/// The inside of the machine: its four walls, what is seen behind the prizes, a tint while strong claws work,
/// and the surface that feels the player's finger.
class BackgroundManager : public engine::Component {
public:
    /// The layers of the scenery follow the camera, each at its own pace.
    void Init(const engine::Template& objects, engine::Transform& camera);
    void UpdateManually();
    /// Once the scenery is there.
    Audience& Spectators() const { return loadableObjects->Spectators(); }

    void ToggleFade(bool isShown, FadeColor color);

    BackgroundTouchListener& TouchListener() const { return *touchListener; }
    /// While it is off, no finger reaches the claw through the machine, which still lies there.
    void ToggleTouchListener(bool isOn) { touchListener->SetEnabled(isOn); }

    /// The room between the walls.
    engine::Rect Inside() const;
    engine::BoxShape& Ground() const { return *groundCollider; }
    engine::BoxShape& Left() const { return *leftCollider; }
    engine::BoxShape& Right() const { return *rightCollider; }

    FIELDS(BackgroundManager, engine::Component, fadeRenderer, fadeInPurple, fadeInBlue, fadeInWhite,
           fadeOutColor, groundCollider, ceilingCollider, leftCollider, rightCollider, touchListener)

private:
    const engine::Color& ColorOf(FadeColor color) const;

    engine::Ref<engine::SpriteRenderer> fadeRenderer;
    engine::Color fadeInPurple;
    engine::Color fadeInBlue;
    engine::Color fadeInWhite;
    engine::Color fadeOutColor = engine::CLEAR;    // at rest
    engine::Ref<engine::BoxShape> groundCollider;  // as wide as the machine
    engine::Ref<engine::BoxShape> ceilingCollider;
    engine::Ref<engine::BoxShape> leftCollider;
    engine::Ref<engine::BoxShape> rightCollider;
    engine::Ref<BackgroundTouchListener> touchListener;

    engine::Ref<LoadableBackgroundObjects> loadableObjects;
};

}  // namespace ClawMinigame
