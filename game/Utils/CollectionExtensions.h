#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"

/// Small jobs on lists, and everything that the game leaves to chance among several.
namespace Utils {

template <class T>
bool Contains(const std::vector<T>& list, const T& item) {
    return std::ranges::find(list, item) != list.end();
}

/// The first of those that are equal. False when there is none.
template <class T>
bool RemoveOne(std::vector<T>& list, const T& item) {
    const auto found = std::ranges::find(list, item);
    if (found == list.end()) {
        return false;
    }
    list.erase(found);
    return true;
}

/// Each place of the list has the same chance. A default value for an empty list.
template <class T>
T GetRandomItem(const std::vector<T>& list) {
    return list.empty() ? T()
                        : list[static_cast<size_t>(engine::Random::Below(static_cast<int>(list.size())))];
}

/// Each different item has the same chance, however often it stands in the list.
template <class T>
T GetRandomItemFromList(const std::vector<T>& list, const std::vector<T>& itemsToExclude) {
    std::vector<T> left;
    for (const T& item : list) {
        if (std::ranges::find(itemsToExclude, item) == itemsToExclude.end() &&
            std::ranges::find(left, item) == left.end()) {
            left.push_back(item);
        }
    }
    return GetRandomItem(left);
}

/// The excluded item itself when there is no other.
template <class T>
T GetRandomItemFromList(const std::vector<T>& list, const T& itemToExclude) {
    const auto isExcluded = [&](const T& item) { return item == itemToExclude; };
    const bool hasNoOther = !list.empty() && std::ranges::all_of(list, isExcluded);
    return hasNoOther ? itemToExclude : GetRandomItemFromList(list, std::vector<T>{itemToExclude});
}

/// An item that stands there twice is twice as likely.
template <class T>
T GetRandomItemFromArray(std::vector<T> array, const T& itemToExclude) {
    std::erase(array, itemToExclude);
    return GetRandomItem(array);
}

/// The map must have an entry, and one besides the excluded key.
template <class Key, class T>
std::pair<Key, T> GetRandomItemFromDictionary(const engine::OrderedMap<Key, T>& dictionary) {
    return GetRandomItem(std::vector<std::pair<Key, T>>(dictionary.begin(), dictionary.end()));
}

template <class Key, class T>
std::pair<Key, T> GetRandomItemFromDictionary(engine::OrderedMap<Key, T> dictionary,
                                              const Key& keyToExclude) {
    dictionary.Erase(keyToExclude);
    return GetRandomItemFromDictionary(dictionary);
}

template <class T>
void Shuffle(std::vector<T>& list) {
    for (size_t count = list.size(); count > 1; --count) {
        std::swap(list[count - 1], list[static_cast<size_t>(engine::Random::Below(static_cast<int>(count)))]);
    }
}

template <class T>
std::vector<T> GetShuffledCopy(std::vector<T> list) {
    Shuffle(list);
    return list;
}

/// Adds the lists of these keys, as far as there are any.
template <class Key, class T>
void AppendItemsFromDictionary(std::vector<T>& destination,
                               const engine::OrderedMap<Key, std::vector<T>>& dictionary,
                               const std::vector<Key>& keys) {
    for (const Key& key : keys) {
        if (const std::vector<T>* items = dictionary.Find(key)) {
            destination.insert(destination.end(), items->begin(), items->end());
        }
    }
}

}  // namespace Utils
