/*
 * Joins the engine's signals for lost focus and for pausing into one event, and hands on the back
 * key's event as it is.
 */
#include "game/Utils/InputHelper.h"

#include "engine/app/Application.h"
#include "engine/input/Touches.h"

namespace Utils {

engine::Event<void()>& InputHelper::ApplicationFocusChanged() {
    // Made and subscribed once, at the first call, and never deleted, since the lasting
    // subscriptions hold its address. Both signals raise it, so listeners may be called twice in a
    // row.
    static engine::Event<void()>* event = [] {
        auto* made = new engine::Event<void()>;
        engine::Application::FocusLost().Subscribe(engine::FOREVER, [made] { made->Raise(); });
        engine::Application::Paused().Subscribe(engine::FOREVER, [made](bool isPaused) {
            if (isPaused) {
                made->Raise();
            }
        });
        return made;
    }();
    return *event;
}

engine::Event<void()>& InputHelper::BackButtonClicked() {
    return engine::BackPressed();
}

}  // namespace Utils
