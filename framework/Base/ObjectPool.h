#pragma once

#include <functional>
#include <limits>
#include <memory>
#include <stdexcept>
#include <vector>

namespace Varnholt {

/// Keeps things that are no longer needed, to hand them out again instead of making new ones.
template <class Item>
class ObjectPool {
public:
    using ItemPointer = std::unique_ptr<Item>;

    /// The hooks, if any, run on each item that is taken out and given back. No more than the maximum are
    /// kept.
    explicit ObjectPool(std::function<ItemPointer()> makeItem, std::function<void(Item&)> onGet = {},
                        std::function<void(Item&)> onRelease = {}, int initialCount = 0,
                        int maxCount = std::numeric_limits<int>::max())
        : makeItem(std::move(makeItem)),
          onGet(std::move(onGet)),
          onRelease(std::move(onRelease)),
          maxCount(maxCount) {
        if (!this->makeItem) {
            throw std::invalid_argument("A pool needs something that makes its items");
        }
        for (int i = 0; i < initialCount; ++i) {
            free.push_back(this->makeItem());
        }
    }

    /// How many items lie ready.
    int Count() const { return static_cast<int>(free.size()); }

    ItemPointer Get() {
        ItemPointer item = free.empty() ? makeItem() : std::move(free.back());
        if (!free.empty()) {
            free.pop_back();
        }
        if (onGet) {
            onGet(*item);
        }
        return item;
    }

    void Release(ItemPointer item) {
        if (!item) {
            throw std::invalid_argument("There is no item to give back to the pool");
        }
        if (onRelease) {
            onRelease(*item);
        }
        if (Count() < maxCount) {
            free.push_back(std::move(item));
        }
    }

    void Clear() { free.clear(); }

private:
    std::function<ItemPointer()> makeItem;
    std::function<void(Item&)> onGet;
    std::function<void(Item&)> onRelease;
    int maxCount;
    std::vector<ItemPointer> free;
};

}  // namespace Varnholt
