#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "game/Shared/LoadingScreen/LoadingScreenElement.h"
#include "game/Shared/LoadingScreen/LoadingScreenPet.h"

namespace Shared {

/// One arrangement of the loading screen: a main picture, a row of dots that fill up, elements around them,
/// and those who run past. The screen has one for areas of the hub, one for the claw game and one for
/// dressing up.
class LoadingScreenLayout : public engine::Component {
public:
    void ApplyData(const LoadingScreenData& data);
    void ClearData();
    void SetImageAlpha(float alpha);
    /// One more dot, and every second time other pictures.
    void AnimateStep();

    void BeginRunning();
    /// The elements give way to whoever passes before them.
    void Run(float seconds);
    /// All who run will be gone in so many seconds.
    void Leave(float seconds);

    FIELDS(LoadingScreenLayout, engine::Component, elementTemplate, loadingImage, loadingSprite, loadingDots,
           runners, pet)

private:
    using Runners = std::vector<engine::Ref<LoadingScreenRunner>>;

    LoadingScreenElement& TakeElement();

    engine::AssetRef<engine::Template> elementTemplate;
    engine::Ref<engine::Image> loadingImage;
    std::string loadingSprite;  // the path of its picture, which goes when the screen is hidden
    std::vector<engine::Ref<engine::Image>> loadingDots;
    Runners runners;
    engine::Ref<LoadingScreenPet> pet;  // runs in their place, if there is one between hub and dress-up room

    // Kept for the next time; those in use come first.
    std::vector<engine::Ref<LoadingScreenElement>> elements;
    size_t usedElements = 0;
    Runners onTheWay;
    int stepCounter = -1;
};

}  // namespace Shared
