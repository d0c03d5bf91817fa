#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Decorations/Decoration.h"
#include "game/Sound/Clip.h"

namespace HubArea::Decorations {

/// A string of flags, with a chick in each. A flag rings its own note, the swing runs along the string, and
/// its chick comes out and sings, while the pets below dance. Whoever has rung enough of them hears a tune of
/// all. New ones unroll one after the other, flag by flag, across the whole room.
class Flags : public Decoration {
public:
    void OnTouchStart() override;
    void Pack() override { flags->Play("Packed"); }
    void Introduce() override { StartRoutine(Unroll()); }

    FIELDS(Flags, Decoration, flags, chicks, notes, tune)

private:
    engine::Routine Unroll();
    size_t FindFlagAtFinger() const;
    void Sing(size_t flag);
    engine::Routine SingTogether();

    engine::Ref<engine::SkeletonRenderer> flags;
    engine::Ref<engine::SkeletonRenderer> chicks;
    std::vector<Sound::Clip> notes;  // of the flags, from left to right
    std::vector<int> tune;           // the flags that sing it, counted from 0

    size_t rings = 0;  // since the last tune
    engine::RoutineHandle song;
};

}  // namespace HubArea::Decorations
