#pragma once

#include "engine/content/Template.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/CharacterThresholdController.h"
#include "game/Shared/Data/CharactersData.h"
#include "game/Utils/CharacterMetadata.h"

namespace HubArea {

/// Keeps the pets of a hub area: those that are shown, bodies that wait for the next pet, and the stash,
/// which holds what is known of pets that the player has but that are not shown.
class PombitsPoolHandler : public engine::Tracked {
public:
    struct Templates {
        engine::AssetRef<engine::Template> adult;
        engine::AssetRef<engine::Template> blob;
        engine::Ref<engine::Object> container;  // new bodies are made below it
    };

    PombitsPoolHandler(const Templates& templates, const Shared::CharactersData& charactersData,
                       OccupiableObjectsMediator& occupiableObjectsMediator);

    /// Those that are shown, in the order in which they came.
    const std::vector<CharControllerBase*>& ActivePombits() const { return activePombits; }
    bool IsActive(const CharControllerBase& pet) const;
    int StashedPombitsCount() const { return static_cast<int>(stashedPombits.size()); }
    int PombitsCount() const { return static_cast<int>(activePombits.size()) + StashedPombitsCount(); }

    /// Shows one more pet. It must be given its kind at once.
    CharControllerBase& GetPooledPombit(CharType form);
    void ReleasePooledPombit(CharControllerBase& pet);

    void AddStashedPombitData(Utils::CharacterMetadata pet) { stashedPombits.push_back(std::move(pet)); }
    /// Takes out the one that should come back first; none when the stash is empty.
    std::optional<Utils::CharacterMetadata> TryReturnPombitFromStash();
    /// When too many are shown, those of which there are many alike leave as soon as nobody sees them.
    void TryStashInvisiblePombits();

private:
    std::vector<CharControllerBase*>& PoolOf(CharType form) {
        return form == CharType::Adult ? pooledAdults : pooledBlobs;
    }
    void TryStashPombit(CharControllerBase& pet);

    const Templates templates;
    const Shared::CharactersData& charactersData;
    OccupiableObjectsMediator& occupiableObjectsMediator;
    const CharacterThresholdController characterThresholdController;

    std::vector<CharControllerBase*> activePombits;
    std::vector<CharControllerBase*> pooledAdults;
    std::vector<CharControllerBase*> pooledBlobs;
    std::vector<Utils::CharacterMetadata> stashedPombits;
};

}  // namespace HubArea
