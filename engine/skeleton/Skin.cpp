/*
 * Keeps attachments in a plain list that is searched by slot and name; Set keeps each such pair
 * unique. Changing methods raise the revision even when they find nothing to change.
 */
#include "engine/skeleton/Skin.h"

namespace engine {

const std::shared_ptr<const Attachment>& Skin::Find(int slot, std::string_view entry) const {
    static const std::shared_ptr<const Attachment> none;
    for (const Entry& each : entries) {
        if (each.slot == slot && each.name == entry) {
            return each.attachment;
        }
    }
    return none;
}

void Skin::Set(int slot, const std::string& entry, std::shared_ptr<const Attachment> attachment) {
    ++revision;
    for (Entry& each : entries) {
        if (each.slot == slot && each.name == entry) {
            // Replaced in place, so the entry keeps its position in the order.
            each.attachment = std::move(attachment);
            return;
        }
    }
    entries.push_back({slot, entry, std::move(attachment)});
}

void Skin::Remove(int slot, std::string_view entry) {
    ++revision;
    std::erase_if(entries, [&](const Entry& each) { return each.slot == slot && each.name == entry; });
}

void Skin::Add(const Skin& other) {
    for (size_t i = 0, count = other.entries.size(); i < count; ++i) {
        // Adding a skin to itself only replaces its entries with themselves, so the list doesn't
        // grow under the loop.
        const Entry entry = other.entries[i];
        Set(entry.slot, entry.name, entry.attachment);
    }
}

void Skin::Remove(const Skin& other) {
    // The loop below would otherwise erase from the very list that it walks.
    if (&other == this) {
        return Clear();
    }
    for (const Entry& entry : other.entries) {
        Remove(entry.slot, entry.name);
    }
}

void Skin::Clear() {
    ++revision;
    entries.clear();
}

}  // namespace engine
