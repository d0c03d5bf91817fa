#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/Decoration.h"
#include "game/Sound/Clip.h"

namespace HubArea::Decorations {

/// A string of flags. Each rings its own note, and the swing runs along the string, while the pets below
/// dance. Whoever has rung enough of them has called somebody who sits down on it. New ones unroll one after
/// the other, flag by flag, across the whole room.
class Flags : public Decoration {
public:
    void OnTouchStart() override;
    void Pack() override { flags->Play("Packed"); }
    void Introduce() override { StartRoutine(Unroll()); }

    FIELDS(Flags, Decoration, flags, guest, notes)

private:
    engine::Routine Unroll();
    size_t FindFlagAtFinger() const;
    void PlayNote(size_t flag);
    void CallGuest();

    engine::Ref<engine::SkeletonRenderer> flags;
    engine::Ref<engine::SkeletonRenderer> guest;
    std::vector<Sound::Clip> notes;  // of the flags, from left to right

    size_t rings = 0;  // since somebody last came
};

}  // namespace HubArea::Decorations
