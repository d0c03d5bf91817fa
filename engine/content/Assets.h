#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Tracked.h"
#include "engine/content/AssetRef.h"

namespace engine {

/// Something that is read from a file of the content and then shared: a picture, a sound, a record of data.
/// It lives as long as anybody holds it. Each kind names its file ending in ENDING and is made by its static
/// OpenFile, which throws when the file is missing or wrong.
class Asset : public Tracked {
public:
    /// Where it was read from, without the ending; empty for one that was made by code.
    const std::string& Path() const { return path; }
    /// The last part of the path.
    std::string Name() const { return path.substr(path.rfind('/') + 1); }

    /// The bytes of its pixels or samples, wherever they lie. Other kinds are too small to count.
    virtual size_t MemoryUse() const { return 0; }

private:
    friend struct AssetStore;
    std::string path;
};

namespace Assets {

std::shared_ptr<Asset> OpenFile(const std::string& path, std::string_view ending,
                                const std::function<std::shared_ptr<Asset>(const std::string&)>& open);

/// The asset of this file, or none when nobody holds it.
std::shared_ptr<Asset> FindHeld(const std::string& file);
/// All that somebody holds, for those who look after the memory.
std::vector<std::shared_ptr<Asset>> AllHeld();

bool IsReady(const std::string& path, std::string_view ending);

/// Whether it can be opened without waiting. Begins to read it when nobody has.
template <class T>
bool IsReady(const std::string& path) {
    return IsReady(path, T::ENDING);
}

/// The asset of this path, from memory when somebody holds it. Throws when it is missing, wrong or of another
/// kind.
template <class T>
AssetRef<T> Open(const std::string& path) {
    AssetRef<T> asset = std::dynamic_pointer_cast<T>(OpenFile(path, T::ENDING, &T::OpenFile));
    if (!asset) {
        throw std::runtime_error(fmt::format("{}{} is not of the kind that is wanted", path, T::ENDING));
    }
    return asset;
}

/// The same, but a failure is logged and gives none.
template <class T>
AssetRef<T> Load(const std::string& path) {
    AssetRef<T> asset;
    Guard([&] { asset = Open<T>(path); });
    return asset;
}

}  // namespace Assets

}  // namespace engine
