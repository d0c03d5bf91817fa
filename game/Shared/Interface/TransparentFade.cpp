/*
 * Counts who has asked for one shared dark image: Show adds a request and fades it in, and the
 * Hide that brings the count to zero fades it out.
 */
#include "game/Shared/Interface/TransparentFade.h"

namespace Shared {

namespace {

constexpr float ANIMATION_TIME = 0.45f;

}  // namespace

void TransparentFade::Show(const engine::Object& element, float alpha) {
    auto& image = *Get<engine::Image>();
    ++requests;
    MoveBelow(element);
    Owner().SetActive(true);
    // A fade-out still running would end by switching the object off again.
    image.KillTweens();
    image.TweenAlpha(alpha, ANIMATION_TIME);
}

void TransparentFade::Hide() {
    requests = std::max(0, requests - 1);
    if (requests == 0 && Owner().IsSwitchedOn()) {
        auto& image = *Get<engine::Image>();
        image.KillTweens();
        image.TweenAlpha(0, ANIMATION_TIME).OnComplete(this, [this] { Owner().SetActive(false); });
    }
}

void TransparentFade::MoveBelow(const engine::Object& element) {
    engine::RectOf(Owner()).isInLayout = false;  // the element may stand in a row
    if (Owner().Parent() != element.Parent()) {
        Owner().SetParent(element.Parent());
    }
    const int place = element.SiblingIndex();
    // Leaving its old place moves the later siblings down by one: from 1 to an element at 4, the
    // right index is 3.
    Owner().SetSiblingIndex(place > Owner().SiblingIndex() ? place - 1 : place);
}

}  // namespace Shared
