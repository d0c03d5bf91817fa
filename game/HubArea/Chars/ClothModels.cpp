/*
 * Chooses the pets that shall put on a garment. Choose gives every candidate a Trouble, a list of
 * drawbacks compared in order, and takes the pet with the least that can wear the thing.
 * ChooseTwins first narrows the pets down to near ones of one size that can be called, then looks
 * for two of them. Two kinds of clothes matter throughout: the saved outfit behind clothSetId,
 * which blocks a garment it clashes with, and what a pet has tried on, which can be taken off
 * again.
 */
#include "game/HubArea/Chars/ClothModels.h"

#include "engine/base/Time.h"
#include "game/Enums/ClothType.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea::ClothModels {

namespace {

using ClothTriedOn = CharSpineAnimator::ClothTriedOn;

bool IsNew(const ClothTriedOn& worn) {
    constexpr double SHORT_TIME = 120;
    return engine::Time::Now() - worn.since < SHORT_TIME;
}

/// Of what it has put on by itself.
CharSpineAnimator::Clothes FindInTheWay(const CharControllerBase& pet,
                                        const SkinManagement::ClothData& cloth) {
    const auto& skins = SkinManagement::DressUpSkinsManager::Of(pet.GetCharType());
    CharSpineAnimator::Clothes found = pet.Animator().ClothesTriedOn();
    // Works on a copy, from which all that goes together with the new cloth is dropped. What
    // remains would have to come off.
    std::erase_if(found, [&](const ClothTriedOn& worn) { return !skins.IsEitherOr(*worn.cloth, cloth); });
    return found;
}

// A pet that isn't an adult wears only what goes on the head. Clothes tried on don't matter here,
// since they can come off; FindTrouble counts them instead.
bool CanWear(const CharControllerBase& pet, const SkinManagement::ClothData& cloth) {
    return !pet.IsCelebrating() && !pet.IsMerging() && !pet.IsHintEnabled() && !pet.IsEating() &&
           (pet.GetCharType() == CharType::Adult || Enums::IsWornOnHead(cloth.type)) &&
           HasRoomFor(cloth, pet);
}

/// What speaks against a pet, the worst first.
struct Trouble {
    // The order of the fields is their weight, so moving one changes who is chosen.
    bool takesOffSomethingNew;
    bool staysWhereItIs;
    bool takesSomethingOff;
    bool wasJustDressed;
    bool isFar;
    double dressedAt;
    bool isBaby;  // and smaller to look at
    float distance;

    // Compares field by field from the top, false before true and small before large. A far pet
    // with nothing to take off thus beats a near one that must take something off, and the
    // distance decides only when all else is equal.
    auto operator<=>(const Trouble&) const = default;
};

Trouble FindTrouble(const CharControllerBase& pet, const SkinManagement::ClothData& cloth,
                    engine::Vec3 place) {
    constexpr double LONG_AGO = 0;  // by the player
    constexpr double NEVER = -1;
    const CharSpineAnimator::Clothes& worn = pet.Animator().ClothesTriedOn();
    const CharSpineAnimator::Clothes inTheWay = FindInTheWay(pet, cloth);
    // A smaller value is better: a pet without any clothes has -1, one with just a saved outfit 0,
    // and one that tried something on the time of the latest piece. So bare pets come first, and
    // then those whose turn was longest ago.
    double dressedAt = pet.clothSetId.empty() ? NEVER : LONG_AGO;
    for (const ClothTriedOn& each : worn) {
        dressedAt = std::max(dressedAt, each.since);
    }
    return {.takesOffSomethingNew = std::ranges::any_of(inTheWay, IsNew),
            .staysWhereItIs = !CanBeCalled(pet),
            .takesSomethingOff = !inTheWay.empty(),
            .wasJustDressed = std::ranges::any_of(worn, IsNew),
            .isFar = !IsNear(pet, place),
            .dressedAt = dressedAt,
            .isBaby = pet.GetCharType() == CharType::Blob,
            .distance = glm::distance(pet.GetTransform().Position(), place)};
}

}  // namespace

bool HasRoomFor(const SkinManagement::ClothData& cloth, const CharControllerBase& pet) {
    if (pet.clothSetId.empty()) {
        return true;
    }
    const CharType form = pet.GetCharType();
    const auto& skins = SkinManagement::DressUpSkinsManager::Of(form);
    const auto& outfit =
        SavedData::SavedDataManager::Instance().DressUpData().GetClothData(form, pet.clothSetId);
    const auto& clothes = SkinManagement::ClothesDataContainer::Current();
    return std::ranges::none_of(outfit, [&](const auto& each) {
        const auto worn = clothes.GetItemData(each.first, each.second);
        // A piece of the outfit without data counts as being in the way, so the pet is refused
        // when nothing is known about it.
        return !worn || skins.IsEitherOr(*worn, cloth);
    });
}

bool CanBeCalled(const CharControllerBase& pet) {
    using enum IntentionType;
    // Chats and chores can wait, and so can another wish.
    static const std::vector UNIMPORTANT{
        None, TryTalk, BubbleBlowIdle, BroomIdle, TryOpenGiftBoxIdle, HoldCurrentPosition};
    const CharState state = pet.CurrentState();
    // All three must hold: a calm state, an intention that can wait and no pause.
    return (state == CharState::Idle || state == CharState::Walk || state == CharState::Talk) &&
           Utils::Contains(UNIMPORTANT, pet.GetCurrentIntention()) && !pet.IsMovementPaused();
}

bool IsNear(const CharControllerBase& pet, engine::Vec3 place) {
    constexpr float NEAR = 13;
    return glm::distance(pet.GetTransform().Position(), place) <= NEAR;
}

CharControllerBase* Choose(const std::vector<CharControllerBase*>& pets,
                           const SkinManagement::ClothData& cloth, engine::Vec3 place) {
    CharControllerBase* model = nullptr;
    std::optional<Trouble> least;
    for (CharControllerBase* pet : pets) {
        const Trouble trouble = FindTrouble(*pet, cloth, place);
        // Taking off something new rules a pet out altogether, though it is also a field of
        // Trouble. CanWear comes last, so the saved outfit is looked up only for a pet that would
        // win. Among equals the first in the list stays, and with no fit pet the result is null.
        if (!trouble.takesOffSomethingNew && (!least || trouble < *least) && CanWear(*pet, cloth)) {
            model = pet;
            least = trouble;
        }
    }
    return model;
}

std::pair<CharControllerBase*, CharControllerBase*> ChooseTwins(const std::vector<CharControllerBase*>& pets,
                                                                const SkinManagement::ClothData& cloth,
                                                                engine::Vec3 place) {
    // Adults are tried first, and the small ones only if no two adults are found. The two sizes
    // are never mixed.
    for (const CharType size : {CharType::Adult, CharType::Blob}) {
        // A fresh copy for each size, because the list is thinned out below.
        std::vector<CharControllerBase*> friends = pets;
        std::erase_if(friends, [&](const CharControllerBase* pet) {
            return pet->GetCharType() != size || !CanBeCalled(*pet) || !IsNear(*pet, place);
        });
        const auto wears = [&](const CharControllerBase* pet) { return Wears(*pet, cloth); };
        const auto wearer = std::ranges::find_if(friends, wears);
        // A pet that already wears the cloth is the first twin, and only the second has to be
        // dressed.
        CharControllerBase* first = wearer != friends.end() ? *wearer : Choose(friends, cloth, place);
        // The other wearers go too, so that the second twin is one that will really put it on.
        std::erase_if(friends, [&](const CharControllerBase* pet) { return pet == first || wears(pet); });
        // If no first was found, the same list yields no second either. The result is therefore a
        // whole pair or two nulls, never half a pair.
        if (CharControllerBase* second = Choose(friends, cloth, place)) {
            return {first, second};
        }
    }
    return {};
}

bool Wears(const CharControllerBase& pet, const SkinManagement::ClothData& cloth) {
    // Only the name of the item is compared, in what was tried on as well as in the saved outfit.
    // The outfit is looked up only with a cloth set.
    const auto isIt = [&](const auto& name) { return name.second == cloth.itemName; };
    const auto& outfits = SavedData::SavedDataManager::Instance().DressUpData();
    return std::ranges::any_of(pet.Animator().NamesOfTriedOn(), isIt) ||
           (!pet.clothSetId.empty() &&
            std::ranges::any_of(outfits.GetClothData(pet.GetCharType(), pet.clothSetId), isIt));
}

}  // namespace HubArea::ClothModels
