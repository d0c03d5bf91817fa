#pragma once

#include <algorithm>
#include <vector>

namespace SavedData {

/// What happens to an entry that nothing is left of.
enum class EmptyEntries { Remove, Keep };

/// Brings the entries of an amounts list in order: none is below 0, and empty ones go or stay.
template <class Entry>
void TidyAmounts(std::vector<Entry>& entries, EmptyEntries rule) {
    if (rule == EmptyEntries::Remove) {
        std::erase_if(entries, [](const Entry& entry) { return entry.amount <= 0; });
    }
    for (Entry& entry : entries) {
        entry.amount = std::max(entry.amount, 0);
    }
}

template <class Entry, class Type>
int AmountOfType(const std::vector<Entry>& entries, const Type& type) {
    const auto found = std::ranges::find(entries, type, &Entry::type);
    return found == entries.end() ? 0 : found->amount;
}

/// Adds to, or takes from, the one entry of a type. What was never there cannot be taken away.
template <class Entry, class Type>
void UpdateAmountOfType(std::vector<Entry>& entries, const Type& type, int amount, EmptyEntries rule) {
    TidyAmounts(entries, rule);
    const auto found = std::ranges::find(entries, type, &Entry::type);
    if (found == entries.end()) {
        if (amount > 0) {
            entries.push_back({type, amount});
        }
        return;
    }
    found->amount += amount;
    TidyAmounts(entries, rule);
}

}  // namespace SavedData
