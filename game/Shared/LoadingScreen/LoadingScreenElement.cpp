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
    Place();
    image->GetRect().SetSize(frame.dimensions);
    image->sprite = sprites[index];
    Owner().SetSiblingIndex(frame.setLayerToBack ? 0 : -1);
}

void LoadingScreenElement::MakeWay(engine::Vec2 place) {
    constexpr float REACH = 420;
    const engine::Vec2 own = data->elementsFrameData[currentFrame].position;
    if (own.y * place.y <= 0) {
        return;
    }
    const float distance = std::abs(own.x - place.x);
    push = engine::Evaluate(engine::Ease::InOutSine, std::max(0.0f, 1 - distance / REACH));
    Place();
}

void LoadingScreenElement::Place() {
    constexpr engine::Vec2 WAY{70, 90};
    constexpr float TURN = -32;
    const ElementFrameData& frame = data->elementsFrameData[currentFrame];
    const engine::Vec2 inwards(1, frame.position.y > 0 ? -1 : 1);
    image->GetRect().SetAnchoredPosition(frame.position + WAY * inwards * push);
    image->GetRect().SetLocalEuler({0, 0, frame.rotation + TURN * push});
}

}  // namespace Shared
