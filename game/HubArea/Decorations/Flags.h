#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/Decoration.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea::Decorations {

/// A string of flags. A tap on it calls somebody who sits down on it, and the pets below dance. New ones
/// unroll one after the other, flag by flag, across the whole room.
class Flags : public Decoration {
public:
    void OnTouchStart() override;
    void Pack() override;
    void Introduce() override { StartRoutine(Unroll()); }

    FIELDS(Flags, Decoration, flags, guest, soundsPack)

private:
    engine::Routine Unroll();
    void CallGuest();

    engine::Ref<engine::SpriteRenderer> flags;
    engine::Ref<engine::SkeletonRenderer> guest;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
};

}  // namespace HubArea::Decorations
