#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/Attachment.h"

namespace engine {

/// A look: which attachment stands behind each entry of each slot, in the order in which they were set. Skins
/// are put together from others, which share their attachments. Whoever shows a skin sees every change of it.
class Skin {
public:
    struct Entry {
        int slot = 0;
        std::string name;
        std::shared_ptr<const Attachment> attachment;
    };

    explicit Skin(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    const std::vector<Entry>& Entries() const { return entries; }

    /// None when the skin has no such entry.
    const std::shared_ptr<const Attachment>& Find(int slot, std::string_view entry) const;

    void Set(int slot, const std::string& entry, std::shared_ptr<const Attachment> attachment);
    void Remove(int slot, std::string_view entry);

    /// Takes over all entries of another skin, in place of its own ones of the same slot and name.
    void Add(const Skin& other);
    /// Takes out whatever the other skin has an entry for.
    void Remove(const Skin& other);
    void Clear();

    /// Grows with every change.
    int Revision() const { return revision; }

private:
    std::string name;
    std::vector<Entry> entries;
    int revision = 0;
};

}  // namespace engine
