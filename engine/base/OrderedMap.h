#pragma once

#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

/// A map that is walked in the order in which its keys were first set. Used wherever a map is saved, shown or
/// drawn from, so that the order stays the same after a restart.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) {
            Set(entry.first, entry.second);
        }
    }

    /// Adds the key at the end, or changes its value where it stands.
    Value& Set(const Key& key, Value value) { return (*this)[key] = std::move(value); }

    Value& operator[](const Key& key) {
        auto [place, isNew] = places.try_emplace(key, entries.size());
        if (isNew) {
            entries.emplace_back(key, Value());
        }
        return entries[place->second].second;
    }

    /// The value, or none.
    Value* Find(const Key& key) {
        auto place = places.find(key);
        return place == places.end() ? nullptr : &entries[place->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

    /// The value, or the given one when the key is not there.
    Value Get(const Key& key, Value otherwise = Value()) const {
        const Value* found = Find(key);
        return found ? *found : std::move(otherwise);
    }

    /// The value; throws when the key is not there.
    const Value& At(const Key& key) const {
        if (const Value* found = Find(key)) {
            return *found;
        }
        throw std::out_of_range("A map has no entry for the key that was asked for");
    }

    bool Contains(const Key& key) const { return places.contains(key); }

    bool Erase(const Key& key) {
        auto place = places.find(key);
        if (place == places.end()) {
            return false;
        }
        const size_t index = place->second;
        places.erase(place);
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(index));
        for (auto& [otherKey, otherIndex] : places) {
            if (otherIndex > index) {
                --otherIndex;
            }
        }
        return true;
    }

    void Clear() {
        entries.clear();
        places.clear();
    }

    size_t Size() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a.entries == b.entries; }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, size_t> places;
};

}  // namespace engine
