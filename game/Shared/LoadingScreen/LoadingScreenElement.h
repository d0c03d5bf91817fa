#pragma once

#include "engine/interface/Image.h"
#include "game/Shared/LoadingScreen/LoadingScreenData.h"

namespace Shared {

/// A picture on the loading screen that changes from time to time.
class LoadingScreenElement : public engine::Component {
public:
    /// Reads the pictures and shows the first frame. The data must outlive the showing.
    void SetData(const LoadingScreenElementData& newData);
    /// Hides it and lets its pictures go.
    void ClearData();
    void SetAlpha(float alpha) { image->color.a = alpha; }
    /// After the last frame comes the first; a single frame stays.
    void SetNextFrame();
    /// From somebody who passes in its half of the screen, the upper or the lower one; else it is infinite.
    float DistanceTo(engine::Vec2 place) const;
    /// It gives way to somebody who is so near and passes before it, and comes back.
    void MakeWay(float distance);

    FIELDS(LoadingScreenElement, engine::Component, image)

private:
    void UpdateFrame(size_t index);
    void Place();
    const ElementFrameData& Frame() const { return data->elementsFrameData[currentFrame]; }

    engine::Ref<engine::Image> image;
    const LoadingScreenElementData* data = nullptr;
    std::vector<engine::AssetRef<engine::Texture>> sprites;  // one for each of its frames
    size_t currentFrame = 0;
    float push = 0;  // how far it has given way, from 0 to 1
};

}  // namespace Shared
