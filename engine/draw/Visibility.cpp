/*
 * Each update tests the world bounds of the running renderers against the view of every camera,
 * keeps the answer in the renderer and raises VisibilityChanged where it differs from before. The
 * keeper lives on between updates, so its two lists reuse their memory.
 */
#include "engine/draw/Visibility.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawingOrder.h"
#include "engine/draw/Frustum.h"

namespace engine {

struct VisibilityKeeper {
    std::vector<Frustum> views;
    std::vector<Renderer*> changed;

    void Update() {
        ++Renderer::visibilityUpdates;
        views.clear();
        for (const Camera* camera : Camera::All()) {
            views.emplace_back(*camera);
        }
        changed.clear();
        DrawingOrder::Instance().ForEachRunning([this](Renderer& each) { Check(each); });
        // Told afterwards, since a notice may switch renderers on and off.
        for (const Renderer* each : changed) {
            each->VisibilityChanged.Raise(each->isVisible);
        }
    }

    void Check(Renderer& renderer) {
        // A renderer that the last update did not meet counts as visible before. Coming back out
        // of view it is therefore told so, while one that comes back in view hears nothing.
        const bool wasRunning = renderer.lastSeenRunning == Renderer::visibilityUpdates - 1;
        const bool wasVisible = renderer.isVisible || !wasRunning;
        renderer.lastSeenRunning = Renderer::visibilityUpdates;
        const Bounds bounds = renderer.WorldBounds();
        renderer.isVisible =
            std::ranges::any_of(views, [&](const Frustum& view) { return view.Touches(bounds); });
        if (renderer.isVisible != wasVisible) {
            changed.push_back(&renderer);
        }
    }
};

void Visibility::Update() {
    static auto* keeper = new VisibilityKeeper;
    keeper->Update();
}

}  // namespace engine
