#pragma once

#include "engine/interface/Image.h"

namespace HubArea {

/// A heap of what the player has saved, which grows with it up to its last piece. The pieces are its
/// children, from below.
class Hoard : public engine::Component {
public:
    /// They fall in, one after the other.
    void Show(int amount);

    FIELDS(Hoard, engine::Component, sprite)

protected:
    void OnCreated() override;

private:
    struct Piece {
        engine::Ref<engine::RectTransform> rect;
        engine::Vec2 place;
    };

    engine::AssetRef<engine::Texture> sprite;  // of every piece

    std::vector<Piece> pieces;
};

}  // namespace HubArea
