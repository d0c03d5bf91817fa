#pragma once

#include <string_view>

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Chars/OccupiableObject.h"

/// What a thing and its pets do when it is tapped, above all that they do by themselves.
namespace HubArea::Toys::TapAnswer {

/// Plays the next form of a movement. Its events name what the pets play to it. Whoever taps on before the
/// best is over hurries it; then nothing new begins, and there is no entry.
engine::TrackEntryPtr Give(OccupiableObject& thing, engine::SkeletonRenderer& drawing,
                           std::string_view movement);

/// The events of this movement shall name what the pets play to it, as those of an answer do.
void LetPetsJoin(OccupiableObject& thing, const engine::TrackEntryPtr& movement);

/// One pet plays something over what it does just then.
void Join(CharControllerBase& pet, std::string_view movement, float speed);

/// For whatever is about to happen instead.
void End(OccupiableObject& thing, engine::SkeletonRenderer& drawing);

}  // namespace HubArea::Toys::TapAnswer
