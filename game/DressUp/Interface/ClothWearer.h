#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

/// On the shelf, in place of a cloth of which none is left: the pet that wears it, in nothing else. What is
/// worn on the head shows the head alone.
class ClothWearer : public engine::Component {
public:
    /// It stays hidden when nobody wears the cloth.
    void TryShow(const SkinManagement::ClothData& cloth);
    void Hide() { Owner().SetActive(false); }
    bool IsShown() const { return Owner().IsSwitchedOn(); }
    /// It doesn't give the cloth away.
    void PlayRefusal();

    FIELDS(ClothWearer, engine::Component, figure, wholePlace, headPlace)

private:
    engine::Ref<engine::SkeletonGraphic> figure;
    engine::Vec3 wholePlace{0, 0, 1};  // x, y and size
    engine::Vec3 headPlace{0, 0, 1};

    bool isHead = false;  // is all that is seen
};

}  // namespace DressUp
