#pragma once

#include "engine/draw/DrawList.h"

namespace engine {

/// Quads that the chip draws in one go.
struct Batch {
    const Texture* sheet;
    int clip;
    int firstQuad;
    int quadCount;
    bool isPlain;  // no corner has a tint or a fill
};

/// Sums up what a list draws in as few batches as its order allows.
class Batches {
public:
    /// Also turns the places in the textures into those on their sheets. Wants colours as the chip takes
    /// them.
    void Plan(DrawList& list);

    const std::vector<Batch>& All() const { return batches; }

private:
    std::vector<Batch> batches;
};

}  // namespace engine
