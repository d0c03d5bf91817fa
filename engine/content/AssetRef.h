#pragma once

#include <fmt/format.h>

#include <concepts>
#include <memory>
#include <stdexcept>

#include "engine/base/TypeName.h"

namespace engine {

/// Thrown when game code uses an asset that is missing. The engine logs it and ends that one call.
struct MissingAsset : std::logic_error {
    explicit MissingAsset(std::string_view type)
        : std::logic_error(fmt::format("A {} was used that is missing", type)) {}
};

/// Holds an asset together with everybody else who does: a shared_ptr that throws when it is used while it is
/// none. Every field for an asset is one of these, since its file may be missing or come late.
template <class T>
class AssetRef : public std::shared_ptr<T> {
public:
    AssetRef() = default;
    AssetRef(std::nullptr_t) {}
    template <class Other>
    requires std::convertible_to<Other*, T*> AssetRef(std::shared_ptr<Other> asset)
        : std::shared_ptr<T>(std::move(asset)) {}

    T& operator*() const { return Checked(); }
    T* operator->() const { return &Checked(); }

private:
    T& Checked() const {
        if (!*this) {
            throw MissingAsset(TypeName<T>());
        }
        return *this->get();
    }
};

}  // namespace engine
