#pragma once

#include "engine/files/Workers.h"

/// The way back to the main thread for the callbacks of native libraries, which come on threads of their own.
namespace Varnholt::MainThreadExecutor {

/// Runs the action in the next frame, after those that were given before it. From any thread.
inline void Execute(engine::Callback<void()> action) {
    engine::Workers::PostToMainThread(std::move(action));
}

}  // namespace Varnholt::MainThreadExecutor
