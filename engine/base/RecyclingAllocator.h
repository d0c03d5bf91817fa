#pragma once

#include <cstddef>
#include <memory>
#include <utility>

namespace engine {

/// For std::allocate_shared of small things that come and go all the time: each takes the place of one that
/// has gone. Only for the main thread.
template <class T>
class RecyclingAllocator {
public:
    using value_type = T;

    RecyclingAllocator() = default;
    template <class Other>
    RecyclingAllocator(const RecyclingAllocator<Other>&) {}

    /// Shared things are made one at a time.
    T* allocate(size_t) {
        void* place = left ? std::exchange(left, left->next) : ::operator new(sizeof(Place));
        return static_cast<T*>(place);
    }
    void deallocate(T* gone, size_t) { left = new (static_cast<void*>(gone)) Place{left}; }

    bool operator==(const RecyclingAllocator&) const { return true; }

private:
    union Place {
        Place* next;
        alignas(T) std::byte room[sizeof(T)];
    };
    static inline Place* left = nullptr;
};

}  // namespace engine
