#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Guard.h"

namespace engine {

template <class Signature>
class Event;

/// A list of handlers that are called in the order in which they subscribed. A raise works on the list as it
/// was when it began, so handlers may subscribe, unsubscribe and raise as they like; handlers whose owner
/// has died are left out. An error in one handler is logged and does not stop the others.
template <class Result, class... Args>
class Event<Result(Args...)> {
public:
    using Handler = Callback<Result(Args...)>;

    template <class Owner, class Function>
    void Subscribe(Owner* owner, Function function) {
        Change().push_back(Handler(owner, std::move(function)));
    }

    /// Takes out one subscription of this method; nothing when there is none.
    template <class Owner, class Class, class... Parameters>
    void Unsubscribe(Owner* owner, Result (Class::*method)(Parameters...)) {
        const Handler sought(owner, method);
        std::vector<Handler>& list = Change();
        auto found =
            std::ranges::find_if(list, [&](const Handler& each) { return each.IsSameMethod(sought); });
        if (found != list.end()) {
            list.erase(found);
        }
    }

    /// Takes out everything that this owner subscribed.
    void Unsubscribe(const Tracked* owner) {
        std::erase_if(Change(), [&](const Handler& each) { return each.BelongsTo(owner); });
    }

    void Clear() { handlers = nullptr; }

    /// Calls every handler. With a result, the answer of the last one counts; without handlers a default.
    Result Raise(Args... args) const {
        const std::shared_ptr<std::vector<Handler>> list = handlers;
        if constexpr (std::is_void_v<Result>) {
            for (size_t i = 0; list && i < list->size(); ++i) {
                Guard([&] { (*list)[i](args...); }, (*list)[i]);
            }
        } else {
            Result answer{};
            for (size_t i = 0; list && i < list->size(); ++i) {
                if ((*list)[i]) {
                    Guard([&] { answer = (*list)[i](args...); }, (*list)[i]);
                }
            }
            return answer;
        }
    }

private:
    // A list that is being raised is left as it is; the change goes into a copy.
    std::vector<Handler>& Change() {
        if (!handlers) {
            handlers = std::make_shared<std::vector<Handler>>();
        } else if (handlers.use_count() > 1) {
            handlers = std::make_shared<std::vector<Handler>>(*handlers);
        }
        std::erase_if(*handlers, [](const Handler& each) { return !each; });
        return *handlers;
    }

    std::shared_ptr<std::vector<Handler>> handlers;
};

}  // namespace engine
