/*
 * Raises Tapped for a click that ends less than half a second after the press and strays less than
 * a twentieth of the screen's height, 54 pixels of 1080.
 */
#include "game/Shared/Interface/TapBeside.h"

#include "engine/app/Screen.h"
#include "engine/base/Time.h"

namespace Shared {

void TapBeside::OnPointerDown(engine::PointerEvent&) {
    pressedAt = engine::Time::Now();
}

void TapBeside::OnPointerClick(engine::PointerEvent& event) {
    constexpr double LONGEST = 0.5;
    constexpr float SLIP = 0.05f;  // of the screen's height
    const float way = glm::distance(event.position, event.pressPosition);
    if (engine::Time::Now() - pressedAt < LONGEST && way < SLIP * engine::Screen::Size().y) {
        Tapped.Raise();
    }
}

}  // namespace Shared
