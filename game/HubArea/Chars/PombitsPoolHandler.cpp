/*
 * Moves pets between three states: shown, waiting as an empty body, and stashed as mere data.
 * Showing a pet takes a body from the pool of its form, or copies a new one, and listens for the
 * moment it goes out of sight. A pet marked for the stash is written down at that moment and its
 * body released. Coming back, it is only data again, and the caller has to show it.
 */
#include "game/HubArea/Chars/PombitsPoolHandler.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea {

using Utils::CharacterMetadata;

PombitsPoolHandler::PombitsPoolHandler(const Templates& templates,
                                       const Shared::CharactersData& charactersData,
                                       OccupiableObjectsMediator& occupiableObjectsMediator)
    : templates(templates),
      charactersData(charactersData),
      occupiableObjectsMediator(occupiableObjectsMediator) {}

bool PombitsPoolHandler::IsActive(const CharControllerBase& pet) const {
    return std::ranges::find(activePombits, &pet) != activePombits.end();
}

CharControllerBase& PombitsPoolHandler::GetPooledPombit(CharType form) {
    std::vector<CharControllerBase*>& pool = PoolOf(form);
    if (pool.empty()) {
        const auto& model = form == CharType::Adult ? templates.adult : templates.blob;
        // A new body goes through the pool as well, so the lines below treat new and used ones
        // alike.
        pool.push_back(&model->Copy<CharControllerBase>(templates.container.Get()));
    }
    CharControllerBase& pet = *pool.back();
    pool.pop_back();
    pet.Owner().SetActive(true);
    pet.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    pet.EnableInteractableCollider();
    activePombits.push_back(&pet);
    pet.BecameInvisible.Subscribe(this, &PombitsPoolHandler::TryStashPombit);
    return pet;
}

void PombitsPoolHandler::ReleasePooledPombit(CharControllerBase& pet) {
    // A pet that is not shown is ignored, so a second release cannot put the same body into the
    // pool twice.
    if (std::erase(activePombits, &pet) == 0) {
        return;
    }
    pet.BecameInvisible.Unsubscribe(this);
    pet.Clear();
    pet.Owner().SetActive(false);
    // The form is asked for after Clear, so Clear must leave it as it is, or the body lands in the
    // wrong pool.
    PoolOf(pet.GetCharType()).push_back(&pet);
}

std::optional<CharacterMetadata> PombitsPoolHandler::TryReturnPombitFromStash() {
    const auto canMerge = [&](const CharacterMetadata& stashed) {
        return std::ranges::any_of(activePombits, [&](const CharControllerBase* pet) {
            return pet->pombitType == stashed.pombitType && pet->GetCharType() == stashed.characterType;
        });
    };
    // Rating decides first, and a partner on the floor only breaks a tie: (3, no) beats (2, yes),
    // but (3, yes) beats (3, no).
    const auto rank = [&](const CharacterMetadata& stashed) {
        return std::pair(charactersData.GetCharacterRating(stashed.pombitType), canMerge(stashed));
    };
    const auto best = std::ranges::max_element(stashedPombits, {}, rank);
    if (best == stashedPombits.end()) {
        return std::nullopt;
    }
    CharacterMetadata pet = std::move(*best);
    stashedPombits.erase(best);
    return pet;
}

void PombitsPoolHandler::TryStashInvisiblePombits() {
    // The limit is looked up by all pets, stashed ones included, but compared below with those
    // that are shown. An amount of 0 means no limit.
    const CharacterThresholdInfo limits = characterThresholdController.GetSameCharacterLimit(PombitsCount());
    if (limits.thresholdCharacterAmount == 0) {
        return;
    }
    // Stashing takes pets out of activePombits, so the loop walks over a copy.
    std::vector<CharControllerBase*> pombits = activePombits;
    std::ranges::stable_sort(pombits, std::ranges::greater(), [&](const CharControllerBase* pet) {
        return charactersData.GetCharacterRating(pet->pombitType);
    });
    int surplus = static_cast<int>(pombits.size()) - limits.thresholdCharacterAmount;
    int alike = 0;
    for (size_t i = 0; i < pombits.size() && surplus > 0; ++i) {
        CharControllerBase& pet = *pombits[i];
        const bool isLikeLast = i > 0 && pet.pombitType == pombits[i - 1]->pombitType &&
                                pet.GetCharType() == pombits[i - 1]->GetCharType();
        alike = isLikeLast ? alike + 1 : 1;
        // With 12 shown, 10 allowed and 3 alike allowed, the surplus is 2: in a row of five alike
        // the fourth and fifth are marked, and the loop ends.
        if (alike > limits.sameCharacterAmount) {
            pet.isToBeStashed = true;
            // A pet in view only keeps its mark, and BecameInvisible calls this again later. It
            // counts against the surplus already.
            TryStashPombit(pet);
            --surplus;
        }
    }
}

void PombitsPoolHandler::TryStashPombit(CharControllerBase& pet) {
    if (pet.IsVisible() || !pet.isToBeStashed || pet.IsMerging()) {
        return;
    }
    pet.TryClearIntentions();
    occupiableObjectsMediator.EndOccupiableObjectInteraction(pet, false);
    // Kind, form and outfit are noted before the release, which clears the body for the next pet.
    stashedPombits.push_back({pet.pombitType, pet.GetCharType(), pet.clothSetId});
    ReleasePooledPombit(pet);
}

}  // namespace HubArea
