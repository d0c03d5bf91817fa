#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea {

/// A bubble with two babies of a kind: these have to be merged. It shrinks away by itself.
class CollectionHint : public engine::Component {
public:
    void Show(engine::Vec3 position, Enums::PombitType kind);
    void Hide(float delay = 0);

    FIELDS(CollectionHint, engine::Component, pombitGraphics)

private:
    std::vector<engine::Ref<engine::SkeletonGraphic>> pombitGraphics;
};

}  // namespace HubArea
