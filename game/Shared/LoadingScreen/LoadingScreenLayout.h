#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/Shared/LoadingScreen/LoadingScreenElement.h"

namespace Shared {

/// One arrangement of the loading screen: a main picture, a row of dots that fill up, and elements around
/// them. The screen has one for areas of the hub, one for the claw game and one for dressing up.
class LoadingScreenLayout : public engine::Component {
public:
    void ApplyData(const LoadingScreenData& data);
    void ClearData();
    void SetImageAlpha(float alpha);
    /// One more dot, and every second time other pictures.
    void AnimateStep();
    /// The elements give way to somebody who passes there.
    void MakeWay(engine::Vec2 place);

    FIELDS(LoadingScreenLayout, engine::Component, elementTemplate, loadingImage, loadingSprite, loadingDots)

private:
    LoadingScreenElement& TakeElement();

    engine::AssetRef<engine::Template> elementTemplate;
    engine::Ref<engine::Image> loadingImage;
    std::string loadingSprite;  // the path of its picture, which goes when the screen is hidden
    std::vector<engine::Ref<engine::Image>> loadingDots;

    // Kept for the next time; those in use come first.
    std::vector<engine::Ref<LoadingScreenElement>> elements;
    size_t usedElements = 0;
    int stepCounter = -1;
};

}  // namespace Shared
