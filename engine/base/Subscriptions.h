#pragma once

#include <functional>
#include <vector>

#include "engine/base/Event.h"

namespace engine {

/// Subscriptions that end together, such as what a component hears from others while it is enabled. The
/// events have to last as long; at the end their owners no longer hear them at all.
class Subscriptions {
public:
    template <class Signature, class Owner, class Function>
    void Add(Event<Signature>& event, Owner* owner, Function function) {
        event.Subscribe(owner, std::move(function));
        ends.push_back([&event, owner] { event.Unsubscribe(owner); });
    }

    void End() {
        for (const std::function<void()>& end : ends) {
            end();
        }
        ends.clear();
    }

private:
    std::vector<std::function<void()>> ends;
};

}  // namespace engine
