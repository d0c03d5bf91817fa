/*
 * Holds a value and raises an event when Set brings one that differs by ==. The new value is
 * stored before the event, so listeners that call Get see it.
 */
#pragma once

#include <utility>

#include "engine/base/Event.h"

namespace Varnholt {

/// A value that tells when it changes.
template <class Value>
class Observable {
public:
    engine::Event<void(const Value&)> ValueChanged;

    Observable(Value value = Value()) : value(std::move(value)) {}

    const Value& Get() const { return value; }
    void Set(Value newValue) {
        if (!(newValue == value)) {
            value = std::move(newValue);
            ValueChanged.Raise(value);
        }
    }

private:
    Value value;
};

}  // namespace Varnholt
