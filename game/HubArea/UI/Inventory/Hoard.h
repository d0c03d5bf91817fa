#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/PointerEvent.h"
#include "game/Sound/Data/UISounds.h"

namespace HubArea {

/// A heap of what the player has saved, which grows with it up to its last piece. It jumps for joy when it is
/// touched. The pieces are its children, from below.
class Hoard : public engine::Component, public engine::PointerDownHandler {
public:
    /// They fall in, one after the other.
    void Show(int amount);

    void OnPointerDown(engine::PointerEvent&) override;

    FIELDS(Hoard, engine::Component, sprite, touchSound, soundsPack)

protected:
    void OnCreated() override;

private:
    struct Piece {
        engine::Ref<engine::RectTransform> rect;
        engine::Vec2 place;
    };

    engine::AssetRef<engine::Texture> sprite;  // of every piece
    Sound::UISounds touchSound{};
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    std::vector<Piece> pieces;
};

}  // namespace HubArea
