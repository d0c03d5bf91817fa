#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"

/// Finds pets in a list, usually all that are in the hub. Of several that fit equally well the first one
/// counts.
namespace HubArea::PombitsDetector {

using Pombits = std::vector<CharControllerBase*>;

CharControllerBase* FindPombitOfType(const Pombits& pombits, PombitType kind, CharType form);

Pombits FindPombitsInCircle(const Pombits& pombits, engine::Vec3 centre, float radius,
                            const CharControllerBase* ignored = nullptr);
Pombits FindPombitsInBounds(const Pombits& pombits, const engine::Bounds& bounds,
                            const CharControllerBase* ignored = nullptr);

CharControllerBase* FindClosestPombit(const Pombits& pombits, engine::Vec3 position, float maxDistance,
                                      const CharControllerBase* ignored = nullptr);
/// One that stands or walks about and has nothing in mind.
CharControllerBase* FindAnyFreePombit(const Pombits& pombits, const CharControllerBase* ignored = nullptr);

/// Nearer than this, one pet hides the other.
constexpr float ON_SOMEBODYS_FEET = 0.8f;
constexpr float ELBOW_ROOM = 1.1f;

/// How far it is from the place to where the nearest of them is to be. A free cell is not enough, as pets
/// don't always stand in the middle of theirs.
float RoomAt(const Pombits& pombits, engine::Vec3 place, const CharControllerBase* ignored,
             const CharControllerBase* alsoIgnored = nullptr);
inline bool IsTaken(const Pombits& pombits, engine::Vec3 place, float room, const CharControllerBase* ignored,
                    const CharControllerBase* alsoIgnored = nullptr) {
    return RoomAt(pombits, place, ignored, alsoIgnored) < room;
}

}  // namespace HubArea::PombitsDetector
