#include "game/Shared/LoadingScreen/LoadingScreenElement.h"

namespace Shared {

void LoadingScreenElement::SetData(const LoadingScreenElementData& newData) {
    data = &newData;
    sprites.clear();
    for (const ElementFrameData& frame : data->elementsFrameData) {
        sprites.push_back(engine::Assets::Load<engine::Texture>(frame.sprite));
    }
    UpdateFrame(0);
    Owner().SetActive(true);
}

void LoadingScreenElement::ClearData() {
    Owner().SetActive(false);
    image->sprite = nullptr;
    sprites.clear();
}

void LoadingScreenElement::SetNextFrame() {
    const size_t count = data->elementsFrameData.size();
    if (count > 1) {
        UpdateFrame((currentFrame + 1) % count);
    }
}

void LoadingScreenElement::UpdateFrame(size_t index) {
    const ElementFrameData& frame = data->elementsFrameData.at(index);
    currentFrame = index;
    engine::RectTransform& rect = image->GetRect();
    rect.SetAnchoredPosition(frame.position);
    rect.SetLocalEuler({0, 0, frame.rotation});
    rect.SetSize(frame.dimensions);
    image->sprite = sprites[index];
    Owner().SetSiblingIndex(frame.setLayerToBack ? 0 : -1);
}

}  // namespace Shared
