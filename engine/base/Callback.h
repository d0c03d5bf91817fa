#pragma once

#include <cstring>
#include <functional>
#include <type_traits>
#include <utility>

#include "engine/base/Tracked.h"

namespace engine {

template <class Signature>
class Callback;

template <class Function, class Result, class... Args>
concept CallableAs = std::is_invocable_r_v<Result, Function&, Args...>;

/// Something to be called later, made from an owner and a function. It does nothing once the owner is gone.
/// Whatever is kept to be called later is one of these; pass FOREVER as the owner of what belongs to nobody.
template <class Result, class... Args>
class Callback<Result(Args...)> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Owner, CallableAs<Result, Args...> Function>
    Callback(Owner* owner, Function function)
        : owner(owner),
          life(owner->GetLife()),
          function([function = std::move(function)](const Tracked*, Args... args) mutable -> Result {
              return function(std::forward<Args>(args)...);
          }) {
        static_assert(!std::is_same_v<Function, std::function<Result(Args...)>>, "It might be none");
    }

    template <class Owner, class Class, class... Parameters>
    Callback(Owner* owner, Result (Class::*method)(Parameters...))
        : owner(owner),
          life(owner->GetLife()),
          function([method](const Tracked* owner, Args... args) -> Result {
              auto* object = static_cast<Owner*>(const_cast<Tracked*>(owner));
              return (object->*method)(std::forward<Args>(args)...);
          }) {
        static_assert(sizeof(method) <= sizeof(key));
        std::memcpy(key, &method, sizeof(method));
    }

    /// Calls the function. Gives a default result when there is none or its owner is gone.
    Result operator()(Args... args) const {
        if (*this) {
            return function(owner, std::forward<Args>(args)...);
        }
        return Result();
    }

    explicit operator bool() const { return function && !life.IsOver(); }

    std::string LogName() const { return life.IsOver() ? "" : owner->LogName(); }

    bool BelongsTo(const Tracked* someone) const { return owner == someone; }

    /// Whether both call the same method of the same owner. Callbacks made from lambdas are never the same.
    bool IsSameMethod(const Callback& other) const {
        return owner == other.owner && (key[0] || key[1]) && std::memcmp(key, other.key, sizeof(key)) == 0;
    }

private:
    const Tracked* owner = nullptr;
    Life life;
    // It is given the owner, so that a method alone is small enough to be kept without asking for memory.
    std::function<Result(const Tracked*, Args...)> function;
    void* key[2] = {};  // the bytes of the method pointer, to find a subscription again
};

}  // namespace engine
