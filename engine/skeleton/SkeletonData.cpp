/*
 * Finds the shared parts of a skeleton by name, and loads page pictures on demand when no loader
 * looks after them. The searches are linear and give the first match; bones, slots and entries
 * come back as indexes, which the pose layout and the entry numbers in a pose build on.
 */
#include "engine/skeleton/SkeletonData.h"

#include "engine/skeleton/PageLoader.h"

namespace engine {

namespace {

template <class List, class NameOfItem>
int FindByName(const List& list, std::string_view name, NameOfItem nameOf) {
    const auto found = std::ranges::find(list, name, nameOf);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace

const Texture* SkeletonData::FindPicture(const Material& material) {
    if (!material.texture && !loader) {
        for (Page& page : pages) {
            // The flag is set as soon as the material matches, before the load, so a page is asked
            // for once and a picture that did not come is not tried again at each drawing.
            if (page.material.get() == &material && !std::exchange(page.isAskedFor, true)) {
                page.material->texture = Assets::Load<Texture>(page.picture);
            }
        }
    }
    return material.texture.get();
}

std::shared_ptr<Skin> SkeletonData::FindSkin(std::string_view name) const {
    const int found =
        FindByName(skins, name, [](const auto& skin) -> std::string_view { return skin->Name(); });
    return found < 0 ? nullptr : skins[static_cast<size_t>(found)];
}

std::shared_ptr<const Animation> SkeletonData::FindAnimation(std::string_view name) const {
    const int found =
        FindByName(animations, name, [](const auto& each) -> std::string_view { return each->Name(); });
    return found < 0 ? nullptr : animations[static_cast<size_t>(found)];
}

int SkeletonData::FindBone(std::string_view name) const {
    return FindByName(bones, name, &Bone::name);
}

int SkeletonData::FindSlot(std::string_view name) const {
    return FindByName(slots, name, &Slot::name);
}

int SkeletonData::FindEntry(std::string_view name) const {
    return FindByName(entries, name, std::identity());
}

}  // namespace engine
