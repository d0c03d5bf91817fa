#pragma once

#include "engine/content/DataAsset.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

/// Brings the pictures that a kind of skeleton draws with when they are about to be seen, and may let them go
/// when nobody needs them. Game code derives from it; Skeletons::Update tells it what is seen.
class PageLoader : public DataAsset {
public:
    const AssetRef<SkeletonData>& Skeleton() const { return skeleton; }

    /// A skeleton that is seen draws with this material. Told when it begins to, and then each second.
    virtual void Want(const std::shared_ptr<Material>& material) = 0;
    /// Ends a frame that lasts so long.
    virtual void EndFrame(float seconds) = 0;

    FIELDS(PageLoader, DataAsset, skeleton)

protected:
    /// A class with a step of its own calls this one first.
    void OnLoaded() override;

private:
    AssetRef<SkeletonData> skeleton;
};

}  // namespace engine
