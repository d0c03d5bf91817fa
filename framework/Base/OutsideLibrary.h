#pragma once

#include <stdexcept>
#include <string>
#include <utility>

#include "engine/base/Event.h"
#include "engine/files/Workers.h"

namespace Varnholt {

/// Base of what a partner's library has to do for the game. To join one, derive from its interface, register
/// that before the first scene (framework/Packages.cpp), and pass on what the library tells. A build without
/// the library has nothing in its place, so that nothing can pretend to be it.
template <class Library, class Notice>
class OutsideLibrary {
public:
    static void SetImplementation(Library& implementation) { registered = &implementation; }
    static bool IsInBuild() { return registered; }
    /// Throws when the build has none.
    static Library& Instance() {
        if (!registered) {
            throw std::runtime_error(std::string("There is no ") + Library::NAME + " in this build");
        }
        return *registered;
    }

    /// The one door for all that the library tells, from any thread. The game hears of it in its next frame,
    /// never within a call of its own.
    static void Tell(Notice notice) {
        engine::Workers::PostToMainThread(
            {engine::FOREVER, [notice = std::move(notice)] { Told().Raise(notice); }});
    }
    static engine::Event<void(const Notice&)>& Told() {
        static engine::Event<void(const Notice&)> event;
        return event;
    }

private:
    static inline Library* registered = nullptr;
};

}  // namespace Varnholt
