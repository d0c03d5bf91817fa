/*
 * Lays out the pets of all areas as one run of cards and keeps their states up to date. Init and
 * UpdateCollectionMilestones both walk through ForEachCard, which pairs pets and cards by their
 * position and adds the cards that are missing. Init has to come first, as it sets the data that
 * the walk reads.
 */
#include "game/Shared/Interface/Collection/FullProgressionContext.h"

#include "engine/interface/LayoutGroup.h"

namespace Shared {

// All areas in their order, with their pets in the order in which they are met.
template <class Visit>
void FullProgressionContext::ForEachCard(Visit visit) {
    size_t card = 0;
    for (const auto& [area, characters] : data->CharactersDataMap()) {
        // Equal while cards are still being added. On a later walk the cards of this area exist
        // already, so no second set of gaps is laid.
        if (card == Elements().size()) {
            FillRow();
        }
        for (const PombitType type : data->MergeProgression(area).TypesForProgression()) {
            visit(card < Elements().size() ? *Elements()[card] : AddNewElement(), area, type);
            ++card;
        }
    }
}

void FullProgressionContext::FillRow() {
    const auto columns = static_cast<size_t>(ItemsParent().Get<engine::LayoutGroup>()->columns);
    // Gaps are children but not Elements, so the children are counted: with 4 columns, 6 of them
    // get 2 gaps and 8 get none. The columns must not be 0.
    while (ItemsParent().Children().size() % columns != 0) {
        engine::Object::Create("gap", &ItemsParent(), std::make_unique<engine::RectTransform>());
    }
}

void FullProgressionContext::Init(CharsProgressionDataHolder& newData,
                                  const CollectionMilestoneBase::SoundPacks& sounds) {
    data = &newData;
    ForEachCard([&](FullCollectionMilestone& card, HubAreaType area, PombitType type) {
        const std::string& name = data->CharactersDataMap().At(area)->Character(type).name;
        card.InitAsPombitCard(type, name, milestoneBackgrounds.Get(area), sounds, area);
    });
    UpdateCollectionMilestones();
}

void FullProgressionContext::UpdateCollectionMilestones() {
    ForEachCard([&](FullCollectionMilestone& card, HubAreaType area, PombitType type) {
        const bool isCollected = data->MergeProgression(area).IsTypeUnlocked(type, CharProgressState::Adult);
        card.UpdateState(isCollected ? MilestoneState::PombitCardUnlocked
                                     : MilestoneState::PombitCardUnavailable);
    });
}

}  // namespace Shared
