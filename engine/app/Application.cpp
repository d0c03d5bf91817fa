/*
 * Holds the pause and quit flags, the frame rate and the events in one state that is made on first
 * use. Window events set the flags, the main loop reads them, and TakeDown raises the last events
 * in order.
 */
#include "engine/app/Application.h"

#include "engine/files/Workers.h"
#include "engine/objects/World.h"
#include "engine/tweens/TweenRunner.h"

namespace engine::Application {

namespace {

struct State {
    Event<void(bool)> paused;
    Event<void()> suspended;
    Event<void()> focusLost;
    Event<void()> quitting;
    Event<void()> ended;
    int frameRate = 60;
    bool isPaused = false;
    bool isQuitting = false;
};

State& Shared() {
    // It is never deleted, so the events can still be reached while other static objects are
    // destroyed.
    static auto* state = new State;
    return *state;
}

}  // namespace

Event<void(bool)>& Paused() {
    return Shared().paused;
}
Event<void()>& Suspended() {
    return Shared().suspended;
}
Event<void()>& FocusLost() {
    return Shared().focusLost;
}
Event<void()>& Quitting() {
    return Shared().quitting;
}
Event<void()>& Ended() {
    return Shared().ended;
}

int FrameRate() {
    return Shared().frameRate;
}

void SetFrameRate(int perSecond) {
    Shared().frameRate = perSecond;
}

void SetPaused(bool isPaused) {
    // A value that is set already raises nothing, and the new one is stored first, so that
    // listeners who ask IsPaused get it.
    if (std::exchange(Shared().isPaused, isPaused) != isPaused) {
        Paused().Raise(isPaused);
        if (isPaused) {
            Suspended().Raise();
        }
    }
}

bool IsPaused() {
    return Shared().isPaused;
}

void Quit() {
    Shared().isQuitting = true;
}
bool IsQuitting() {
    return Shared().isQuitting;
}

void TakeDown() {
    Workers::RunPosted();  // an answer that is already there may be worth something to the player
    Quitting().Raise();
    World::Instance().TakeDown();
    TweenRunner::Instance().KillAll();
    Workers::WaitForAll();
    // The work that was just waited for may have left answers.
    Workers::RunPosted();
    Ended().Raise();
    // Listeners to Ended may have started new work, such as writing files.
    Workers::WaitForAll();
}

}  // namespace engine::Application
