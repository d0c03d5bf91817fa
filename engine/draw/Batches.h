#pragma once

#include "engine/draw/DrawList.h"

namespace engine {

/// Quads that the chip draws in one go, from one sheet or from two.
struct Batch {
    const Texture* sheets[2];
    int clip;
    int firstQuad;
    int quadCount;

    /// Which of its sheets this is, or -1.
    int Find(const Texture* sheet) const { return sheet == sheets[0] ? 0 : sheet == sheets[1] ? 1 : -1; }
};

/// Sums up what a list draws in as few batches as its order allows. One after another, quads from two sheets
/// may take turns within a batch, as a pet's body does with its clothes.
class Batches {
public:
    /// Also turns the places in the textures into those on their sheets.
    void Plan(DrawList& list);

    const std::vector<Batch>& All() const { return batches; }

private:
    /// Sees to it that the last batch can take these quads, and gives the sheet's number in it.
    int FindRoom(const Texture* sheet, int clip, int firstQuad);

    std::vector<Batch> batches;
};

}  // namespace engine
