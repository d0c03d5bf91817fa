#pragma once

#include "engine/draw/Renderer.h"
#include "engine/objects/Transform.h"

namespace HubArea {

/// A renderer and, when its parts sort as one, their group.
struct RenderedObjectData {
    engine::Ref<engine::Renderer> renderer;
    engine::Ref<engine::SortingGroup> sortingGroup;

    void SetSortingOrder(int order) const;

    FIELDS(RenderedObjectData, engine::NoBase, renderer, sortingGroup)
};

/// Everything that is drawn in the hub and may be lifted over the rest, for example above the dimmed world.
class RenderedObjectBase : public engine::Component {
public:
    /// That of its main renderer; setting it sets all.
    virtual int SortingOrder() const { return rendererData.renderer->sortingOrder; }
    virtual void SetSortingOrder(int order);

    FIELDS(RenderedObjectBase, engine::Component, rendererData, additionalRendererData)

private:
    RenderedObjectData rendererData;  // the main one
    std::vector<RenderedObjectData> additionalRendererData;
};

}  // namespace HubArea
