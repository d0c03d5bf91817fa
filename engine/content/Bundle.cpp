/*
 * Lists a bundle's files once, when it is constructed, and answers each name from that list.
 */
#include "engine/content/Bundle.h"

#include <algorithm>

#include "engine/files/ContentFiles.h"

namespace engine {

namespace {

std::string Folder(const std::string& name) {
    return "bundles/" + name;
}

}  // namespace

bool Bundle::Exists(const std::string& name) {
    return !ContentFiles::List(Folder(name)).empty();
}

Bundle::Bundle(std::string name) : name(std::move(name)), files(ContentFiles::List(Folder(this->name))) {}

// The "/" in front makes the whole file name count: "map" finds ".../map.json" but not
// ".../bigmap.json". The ending is cut off, as Assets::Load takes it apart from the path.
std::string Bundle::FindPath(const std::string& assetName, std::string_view ending) const {
    const std::string file = "/" + assetName + std::string(ending);
    const auto found =
        std::ranges::find_if(files, [&](const std::string& each) { return each.ends_with(file); });
    return found == files.end() ? "" : found->substr(0, found->size() - ending.size());
}

}  // namespace engine
