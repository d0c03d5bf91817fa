/*
 * Shows one element's frames in turn and pushes it aside when a runner comes near. SetData has to
 * come first, since the other steps read the frames through a pointer to its data. Frame changes
 * and pushes both end in Place, so a new frame keeps the current push.
 */
#include "game/Shared/LoadingScreen/LoadingScreenElement.h"

#include <limits>

namespace Shared {

void LoadingScreenElement::SetData(const LoadingScreenElementData& newData) {
    data = &newData;
    push = 0;
    sprites.clear();
    for (const ElementFrameData& frame : data->elementsFrameData) {
        sprites.push_back(engine::Assets::Load<engine::Texture>(frame.sprite));
    }
    // Needs the sprites loaded above, one for each frame.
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

float LoadingScreenElement::DistanceTo(engine::Vec2 place) const {
    const engine::Vec2 own = Frame().position;
    // The product is positive only if both heights have the same sign; then only the sideways
    // distance counts.
    return own.y * place.y > 0 ? std::abs(own.x - place.x) : std::numeric_limits<float>::infinity();
}

void LoadingScreenElement::MakeWay(float distance) {
    constexpr float REACH = 420;
    if (Frame().setLayerToBack) {
        // At a distance of 210 the push is 0.5; from 420 on, and at infinity, it is 0, which
        // brings the element back.
        push = engine::Evaluate(engine::Ease::InOutSine, std::max(0.0f, 1 - distance / REACH));
        Place();
    }
}

void LoadingScreenElement::Place() {
    constexpr engine::Vec2 WAY{70, 90};
    constexpr float TURN = -32;
    const ElementFrameData& frame = Frame();
    const engine::Vec2 inwards(1, frame.position.y > 0 ? -1 : 1);
    // Fully pushed, an element at (100, 300) stands at (170, 210).
    image->GetRect().SetAnchoredPosition(frame.position + WAY * inwards * push);
    image->GetRect().SetLocalEuler({0, 0, frame.rotation + TURN * push});
}

}  // namespace Shared
