/*
 * Sorts an area's characters by rating once they are loaded, then fills the lookup by type and the
 * ordered list of types from them.
 */
#include "game/Shared/Data/CharactersData.h"

#include <algorithm>

#include "game/Enums/PombitType.h"

namespace Shared {

void CharactersData::OnLoaded() {
    // Stable, so that kinds of equal rating keep their order from the data.
    std::ranges::stable_sort(characters, {}, &CharacterData::rating);
    for (const CharacterData& character : characters) {
        if (charactersMap.Contains(character.type)) {
            throw std::runtime_error("Two characters are " + engine::NameOf(character.type));
        }
        // The map holds copies, so a later change to the list would not reach it.
        charactersMap.Set(character.type, character);
        orderedTypes.push_back(character.type);
    }
}

}  // namespace Shared
