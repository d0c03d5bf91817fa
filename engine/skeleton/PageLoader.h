#pragma once

#include <unordered_map>

#include "engine/content/DataAsset.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

/// Brings the pictures that a kind of skeleton draws with when they are about to be seen, and may let them go
/// when nobody needs them. Game code derives from it; while one lives, the skeleton's pages begin with the
/// placeholder.
class PageLoader : public DataAsset {
public:
    const AssetRef<SkeletonData>& Skeleton() const { return skeleton; }

    /// What to draw with in place of this material; itself when nobody has asked for it.
    const Material& Find(const Material& material) const;

    /// The three steps of a frame, over all visible skeletons of the kind. Skeletons::Update takes them.
    void Begin() { BeginLoading(); }
    void Want(const std::shared_ptr<Material>& material);
    void End(float seconds);

    FIELDS(PageLoader, DataAsset, skeleton, placeholder)

protected:
    /// A class with a step of its own calls this one first.
    void OnLoaded() override;

private:
    /// Before the requests of a frame.
    virtual void BeginLoading() = 0;
    /// A visible skeleton is about to draw with the material; asked once a frame for each. Another one may be
    /// given to draw with instead.
    virtual void Request(const std::shared_ptr<Material>& material, std::shared_ptr<Material>& instead) = 0;
    /// After the requests of a frame that lasts so long.
    virtual void EndLoading(float seconds) = 0;

    struct Answer {
        std::shared_ptr<Material> instead;
        bool isWanted = false;  // in this frame
    };

    AssetRef<SkeletonData> skeleton;
    AssetRef<Texture> placeholder;
    std::unordered_map<const Material*, Answer> answers;
};

}  // namespace engine
