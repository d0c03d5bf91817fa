#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "game/Utils/Layout/Backgrounds.h"

namespace Shared {

/// Keeps the canvases and the backgrounds of a scene fitted to the screen, whatever shape it has or takes on.
/// Every scene has one at the root of its interface; most derive their own from it or from UIManagerBase.
class AspectRatioManager : public engine::Component {
public:
    /// Raised after every fitting, with the width of the screen divided by its height.
    engine::Event<void(float aspect)> AspectChanged;

    float CurrentAspect() const { return screenSize.x / screenSize.y; }

    FIELDS(AspectRatioManager, engine::Component, canvases, imageBackgrounds, spriteBackgrounds,
           flatSpriteBackgrounds)

protected:
    void OnEnabled() override;
    void OnDisabled() override { watch.Stop(); }

    virtual void UpdateResizableAssetsBasedOnAspect();

private:
    using Sprites = std::vector<engine::Ref<engine::SpriteRenderer>>;

    engine::Routine WatchScreen();
    void FitWhenChanged();
    void RememberDesign();

    std::vector<engine::Ref<engine::Canvas>> canvases;
    std::vector<engine::Ref<engine::Image>> imageBackgrounds;
    Sprites spriteBackgrounds;
    Sprites flatSpriteBackgrounds;  // keep their height when they grow wider

    engine::RoutineHandle watch;
    engine::Vec2 screenSize{1};
    engine::Rect safeArea;
    std::vector<engine::Vec2> designedImages;
    std::vector<Utils::DesignedSprite> designedSprites;  // of both lists
};

}  // namespace Shared
