#include "tests/play/Finger.h"

#include "engine/app/Screen.h"
#include "game/HubArea/Input/InputManager.h"

namespace tests {

using engine::Vec2;

void Finger::Tap(Vec2 point) {
    driver.Press(point);
    driver.Run(0.05f);
    driver.Release();
    driver.Run(0.25f);
}

bool Finger::TryTap(const std::string& button) {
    const engine::Object* object = driver.Find(button);
    if (!object || !object->IsActive()) {
        return false;
    }
    try {
        driver.Tap(button);
    } catch (const std::runtime_error&) {  // it is out of view
        return false;
    }
    return true;
}

void Finger::Carry(Vec2 from, const std::function<Vec2()>& target) {
    constexpr int MANY = 60;
    constexpr int FEW = 3;  // until a pet has left its toy
    const Vec2 size = engine::Screen::Size();
    const auto isDragging = [] {
        const auto* input = engine::World::Instance().SceneRoot().GetInChildren<HubArea::InputManager>();
        return input && input->IsDragging();
    };
    driver.Press(from);
    for (int i = 0; i < MANY && (i < FEW || isDragging()); ++i) {
        const Vec2 goal = target();
        const bool isInView = goal.x > 0.1f * size.x && goal.x < 0.9f * size.x;
        // At the edge of the screen, the world moves on.
        driver.MoveTo(isInView ? goal : Vec2(goal.x < size.x / 2 ? 0.03f * size.x : 0.97f * size.x, from.y),
                      0.25f);
        if (isInView && glm::distance(goal, target()) < 0.02f * size.y) {
            break;
        }
    }
    driver.Release();
    driver.Run(0.3f);
}

}  // namespace tests
