#pragma once

#include "engine/base/Event.h"

/// The life of the program: it may be paused, lose the focus, and it ends in a fixed order.
namespace engine::Application {

/// Raised with true when the system sends the game to the background or covers it, with false when it comes
/// back. There are no frames in between.
Event<void(bool isPaused)>& Paused();
/// Raised when everybody has heard of a pause. The system may end the process from now on without a word, so
/// what must reach the disk is written here.
Event<void()>& Suspended();
/// Raised when the game loses the focus, which a pause may follow.
Event<void()>& FocusLost();
/// Raised once, before anything is taken down.
Event<void()>& Quitting();
/// Raised once, when all objects are gone. What must reach the disk is written here.
Event<void()>& Ended();

/// How many frames a second the main loop aims at; 60 until somebody sets another rate.
int FrameRate();
void SetFrameRate(int perSecond);

void SetPaused(bool isPaused);
bool IsPaused();

/// Asks the program to end after this frame.
void Quit();
bool IsQuitting();

/// Ends the game in order: answers that have come in, quit notices, all objects, the work that is still under
/// way, and last notices with what they still write.
void TakeDown();

}  // namespace engine::Application
