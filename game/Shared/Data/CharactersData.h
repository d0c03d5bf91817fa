#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Enums/EnumsFwd.h"

namespace Shared {

using namespace Enums;

/// What designers set for one kind of pet.
struct CharacterData {
    std::string name;
    PombitType type{};
    int capsuleHatchTapCount = 0;
    int rating = 0;                 // the kinds of an area are met from the lowest to the highest
    int price = 0;                  // coins for a capsule in the shop
    int timerDurationFromShop = 0;  // seconds of hatching
    int timerDurationFromMinigame = 0;

    FIELDS(CharacterData, engine::NoBase, name, type, capsuleHatchTapCount, rating, price,
           timerDurationFromShop, timerDurationFromMinigame)
};

/// The kinds of pets of one area.
class CharactersData : public AbTesting::AbTestDataObject {
public:
    static constexpr int MAX_CAPSULE_STAGE = 5;

    /// From the lowest rating to the highest, which is the order of the area's progress.
    const std::vector<CharacterData>& Characters() const { return characters; }
    const std::vector<PombitType>& CharacterTypes() const { return orderedTypes; }

    /// Throws for a kind that does not live here.
    const CharacterData& Character(PombitType type) const { return charactersMap.At(type); }

    /// 0 for a kind that does not live here.
    int GetCharacterRating(PombitType type) const { return charactersMap.Get(type).rating; }

    FIELDS(CharactersData, AbTesting::AbTestDataObject, characters)

private:
    void OnLoaded() override;

    std::vector<CharacterData> characters;
    std::vector<PombitType> orderedTypes;
    engine::OrderedMap<PombitType, CharacterData> charactersMap;
};

}  // namespace Shared
