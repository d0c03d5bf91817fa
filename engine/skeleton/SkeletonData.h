#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/content/Assets.h"
#include "engine/skeleton/Animation.h"
#include "engine/skeleton/PoseLayout.h"
#include "engine/skeleton/Skin.h"

namespace engine {

class PageLoader;

/// All that the skeletons of one kind have in common: bones, slots, looks and movements. docs/skeletons.md
/// tells how its file is written.
class SkeletonData : public Asset {
public:
    static constexpr std::string_view ENDING = ".skeleton.json";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    struct Bone {
        std::string name;
        int parent = -1;
        bool isUpright = false;  // keeps its own angle however its parents turn
    };
    struct Slot {
        std::string name;
        int bone = 0;
    };
    /// A picture that skins draw from.
    struct Page {
        std::shared_ptr<Material> material;
        std::string picture;  // the path of its texture
        bool isAskedFor = false;
    };

    std::vector<Bone> bones;           // parents before their children
    std::vector<Slot> slots;           // in the order of drawing
    std::vector<std::string> entries;  // the names of everything that a slot may show
    std::vector<Page> pages;
    std::vector<std::shared_ptr<Skin>> skins;
    std::vector<std::shared_ptr<const Animation>> animations;
    std::shared_ptr<Skin> defaultSkin;  // stands in for whatever another skin has no entry for

    PoseLayout layout;
    std::vector<float> rest;  // the pose that nothing moves

    /// Brings the pictures of the pages in time. Without one they are read when they are first seen, and
    /// stay.
    Ref<PageLoader> loader;

    /// The picture to draw a material with; none while there is none.
    const Texture* FindPicture(const Material& material);

    /// None when there is no skin or animation of this name.
    std::shared_ptr<Skin> FindSkin(std::string_view name) const;
    std::shared_ptr<const Animation> FindAnimation(std::string_view name) const;

    /// Its place in the list, or -1.
    int FindBone(std::string_view name) const;
    int FindSlot(std::string_view name) const;
    int FindEntry(std::string_view name) const;
};

}  // namespace engine
