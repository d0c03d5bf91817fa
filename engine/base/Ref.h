#pragma once

#include <concepts>
#include <stdexcept>
#include <type_traits>

#include "engine/base/Tracked.h"
#include "engine/base/TypeName.h"

namespace engine {

/// Thrown when game code uses a reference whose object is gone. The engine logs it and ends that one call.
struct DeadReference : std::logic_error {
    explicit DeadReference(std::string_view type)
        : std::logic_error("A reference to a " + std::string(type) +
                           " was used that is none or whose object was destroyed") {}
};

template <class T>
Life LifeOf(const T& object) {
    if constexpr (std::derived_from<T, Tracked>) {
        return object.GetLife();
    } else {
        return dynamic_cast<const Tracked&>(object).GetLife();
    }
}

template <class From, class To>
concept UsableAs = std::convertible_to<From*, To*>;

/// A reference that does not own: it reads as none once its object is destroyed. T is any tracked class,
/// or an interface that tracked classes implement.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object), life(object ? LifeOf(*object) : Life()) {}
    Ref(T& object) : Ref(&object) {}

    template <UsableAs<T> Other>
    Ref(const Ref<Other>& other) : Ref(other.Get()) {}

    T* Get() const { return life.IsOver() ? nullptr : object; }
    explicit operator bool() const { return !life.IsOver(); }

    T& operator*() const { return Checked(); }
    T* operator->() const { return &Checked(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    T& Checked() const {
        if (life.IsOver()) {
            throw DeadReference(TypeName<T>());
        }
        return *object;
    }

    T* object = nullptr;
    Life life;
};

}  // namespace engine
