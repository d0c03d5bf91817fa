#include "game/Shared/Interface/Collection/FullProgressionContext.h"

namespace Shared {

void FullProgressionContext::Init(CharsProgressionDataHolder& newData,
                                  const CollectionMilestoneBase::SoundPacks& sounds) {
    data = &newData;
    size_t card = 0;
    for (const auto& [area, characters] : data->CharactersDataMap()) {
        for (const CharacterData& character : characters->Characters()) {
            Elements().at(card++)->InitAsPombitCard(character.type, character.name,
                                                    milestoneBackgrounds.Get(area), sounds, area);
        }
    }
    UpdateCollectionMilestones();
}

void FullProgressionContext::UpdateCollectionMilestones() {
    size_t card = 0;
    for (const auto& [area, characters] : data->CharactersDataMap()) {
        const MergeProgressDataManager& progress = data->MergeProgression(area);
        for (const PombitType type : progress.TypesForProgression()) {
            const bool isCollected = progress.IsTypeUnlocked(type, CharProgressState::Adult);
            Elements().at(card++)->UpdateState(isCollected ? MilestoneState::PombitCardUnlocked
                                                           : MilestoneState::PombitCardUnavailable);
        }
    }
}

}  // namespace Shared
