/*
 * Moves a figure across the screen and back, with an optional scene on the way out. Begin places
 * it at Home, Run advances it and decides when to play the scene or turn, and Leave sets a speed
 * that takes it away in the given time.
 */
#include "game/Shared/LoadingScreen/LoadingScreenRunner.h"

namespace Shared {

void LoadingScreenRunner::Begin() {
    if (!skins.empty()) {
        // Wears the skins in turn: A, B, C becomes B, C, A, and the last one, A, is put on.
        std::ranges::rotate(skins, skins.begin() + 1);
        skeleton->GetSkeleton().SetSkin(skins.back());
    }
    skeleton->Animations().ClearAll();
    skeleton->GetSkeleton().Reset();
    playedScene = nullptr;
    isLeaving = false;
    x = Home();
    Walk(-2 * x / secondsAcross);
    Run(0);
}

void LoadingScreenRunner::Run(float seconds) {
    const float before = x;
    x += speed * seconds;
    if (playedScene && playedScene->IsComplete()) {
        playedScene = nullptr;
        Walk(2 * Home() / secondsAcross);
    } else if (!isLeaving && !scene.empty() && speed * Home() < 0 &&
               (before - sceneAt) * (x - sceneAt) <= 0) {
        // Reached only on the way out, when this step touches or crosses the spot: from 90 to 110
        // around 100, the product is -10 * 10.
        x = sceneAt;
        speed = 0;
        playedScene = skeleton->Play(scene);
    } else if (std::abs(x) > Edge()) {
        // Put back to the edge, or a shorter next step could leave it outside and turn it again.
        x = std::copysign(Edge(), x);
        Walk(-speed);
    }
    skeleton->GetRect().SetAnchoredX(x);
}

void LoadingScreenRunner::Leave(float seconds) {
    constexpr float SHORTEST_WAY = 0.3f;  // of half the screen; it rather turns round than creeps
    isLeaving = true;
    playedScene = nullptr;
    if (!farewell.empty()) {
        speed = (sceneAt - x) / seconds;
        skeleton->Play(farewell);
        return;
    }
    const float goal = scene.empty() ? std::copysign(Edge(), speed) : Home();
    const bool isNear = std::abs(goal - x) < SHORTEST_WAY * Edge();
    // With the edge at 1000, a figure at 800 bound for 1000 is too near and goes to -1000 instead,
    // in 2 seconds at -900.
    Walk(((isNear ? -goal : goal) - x) / seconds);
}

float LoadingScreenRunner::Edge() const {
    constexpr float BEYOND_EDGE = 40;
    return engine::RectOf(skeleton->GetTransform().Parent()->Owner()).Size().x / 2 + BEYOND_EDGE;
}

void LoadingScreenRunner::Walk(float newSpeed) {
    speed = newSpeed;
    skeleton->Play(walk, true);
    engine::Vec3 scale = skeleton->GetTransform().LocalScale();
    // Sets the sign without changing the size, so repeated calls do not flip it. LoadingScreenPet
    // reads its direction from here.
    scale.x = std::copysign(scale.x, speed);
    skeleton->GetTransform().SetScale(scale);
}

}  // namespace Shared
