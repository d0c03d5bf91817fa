// What the pets do together, for the player or for each other.
#include <limits>

#include "game/HubArea/Chars/ClothModels.h"
#include "game/HubArea/Chars/FamilyPlaces.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Chars/SecondParent.h"
#include "game/HubArea/Chars/TwoBabies.h"

namespace HubArea {

using engine::Vec3;

namespace {

constexpr float TO_CHEER = 6;        // whoever is so near does
constexpr float ARMS_LENGTH = 1.8f;  // from where a baby leaps into them

// The place is copied at the call and not read when the leap starts, so LetPlay can order two
// leaps at once: one into the arms and one back.
void LeapWhenMeeting(CharControllerBase& baby, Vec3 place, float delay) {
    constexpr float TIME = 0.3f;
    engine::Tween::Call(&baby, delay, [&baby, place] {
        LeapDuring(engine::NameOf(Animation::CharAnimations::MeetsBaby), baby, place, TIME);
    });
}

}  // namespace

void PombitsManager::SleepTillMorning() {
    for (CharControllerBase* pet : Pombits()) {
        // Whoever walks, is busy or is out of sight is left as it is.
        if (pet->IsCharacterFree() && pet->IsVisible() && !pet->IsMoving()) {
            pet->SleepTillMorning();
        }
    }
}

// The morning counts from 0 to 6, so 0 plays Morning1 and 6 plays Morning7; at() throws for any
// other number. Without a morning they are just happy. The answer is false when no pet could be
// picked to greet.
bool PombitsManager::GreetPlayer(std::optional<int> morning) {
    using enum Animation::CharAnimations;
    constexpr std::array MORNINGS{Morning1, Morning2, Morning3, Morning4, Morning5, Morning6, Morning7};
    return LetGreet(Pombits(), morning ? MORNINGS.at(static_cast<size_t>(*morning)) : Happy);
}

void PombitsManager::CheerAt(Vec3 place) {
    LetGreet(PombitsDetector::FindPombitsInCircle(Pombits(), place, TO_CHEER),
             Animation::CharAnimations::Happy);
}

void PombitsManager::LetFeel(std::string_view emotion, Vec3 place) const {
    constexpr float REACH = 12;
    for (CharControllerBase* pet : PombitsDetector::FindPombitsInCircle(Pombits(), place, REACH)) {
        pet->Feel(emotion);
    }
}

void PombitsManager::DanceAround(Vec3 toy) {
    constexpr float BEFORE_IT = 4;  // taps send away whoever stands there
    // A copy, because Pombits() gives the pool's own list, and leaving somebody out of a dance
    // must not take it off the floor.
    std::vector<CharControllerBase*> others = Pombits();
    std::erase_if(others, [toy](const CharControllerBase* pet) {
        // Only the sideways distance counts: a pet 3 to the left of the toy stays out however far
        // behind it stands, and one at 4 or more dances.
        return std::abs(pet->GetTransform().Position().x - toy.x) < BEFORE_IT;
    });
    LetGreet(others, Animation::CharAnimations::Dance3);
}

void PombitsManager::DanceTogether() {
    LetGreet(Pombits(), Animation::CharAnimations::Dance3);
}

void PombitsManager::DanceBeside(Vec3 thing) {
    std::vector<CharControllerBase*> others = Pombits();
    // The reverse of DanceAround: those within 6 to either side stay in the list, whatever their
    // depth.
    std::erase_if(others, [thing](const CharControllerBase* pet) {
        return pet->IsMovementPaused() ||  // it dances already
               std::abs(pet->GetTransform().Position().x - thing.x) > TO_CHEER;
    });
    LetGreet(others, Animation::CharAnimations::Dance3);
}

void PombitsManager::ShowGrowingUp(CharControllerBase& adult) {
    twoBabies->Copy<TwoBabies>(charsContainer.Get()).BecomeOne(adult);
}

void PombitsManager::ShowBirth(CharControllerBase& parent, const std::shared_ptr<engine::Skin>& secondLook,
                               CharControllerBase& baby, bool isKnown) {
    // Half a second after the birth, so that the guests cheer at a baby that is there.
    constexpr float TIME_TO_CHEER = SecondParent::TIME_OF_BIRTH + 0.5f;
    SecondParent& show = secondParent->Copy<SecondParent>(charsContainer.Get());
    birth = show;
    show.BringBaby(parent, secondLook, baby,
                   isKnown ? hub->charactersData.Character(baby.pombitType).name : "");
    // The stage is cleared right away, while the show runs, so the others have until the birth to
    // walk off.
    LeaveStageTo(parent, baby);
    if (isKnown) {  // or else after its celebration
        engine::Tween::Call(&baby, TIME_TO_CHEER, [this, &parent, &baby] {
            // The guests are looked up when the cheer is due and not when it is ordered, since
            // LeaveStageTo has sent pets elsewhere in between.
            std::vector<CharControllerBase*> guests =
                PombitsDetector::FindPombitsInCircle(Pombits(), baby.GetTransform().Position(), TO_CHEER);
            // LetGreet would stop a walking pet, perhaps while it is still leaving the stage. The
            // parent and the baby have their own show.
            std::erase_if(guests, [&](const CharControllerBase* pet) {
                return pet == &parent || pet == &baby || pet->IsMoving();
            });
            LetGreet(guests, Animation::CharAnimations::Happy);
        });
    }
}

// The stage is a box around the baby: less than 3.2 to each side, less than 4 towards the front,
// where z gets smaller, and less than 2.4 behind.
void PombitsManager::LeaveStageTo(const CharControllerBase& parent, const CharControllerBase& baby) const {
    constexpr float WIDE = 3.2f;
    constexpr float DEEP = 4;
    constexpr float BEHIND = 2.4f;
    // Depth counts three times: a cell 5 to the side costs 5, one only 2 further back costs 6, so
    // the pet goes sideways.
    constexpr Vec3 RATHER_TO_THE_SIDES{1, 1, 3};
    const GridCells& cells = hub->gridSystem.GetGridCells();
    const auto isOnStage = [stage = baby.GetTransform().Position()](Vec3 place) {
        const Vec3 way = place - stage;
        return way.z < BEHIND && way.z > -DEEP && std::abs(way.x) < WIDE;
    };
    for (CharControllerBase* pet : Pombits()) {
        const Vec3 here = pet->GetTransform().Position();
        // A pet is sent off for where it stands or for where PlaceToBe puts it, so one outside the
        // box can be meant too.
        if (pet == &parent || pet == &baby ||
            !(isOnStage(here) || isOnStage(PombitsDetector::PlaceToBe(*pet)))) {
            continue;
        }
        if (pet->IsCharacterFree()) {
            pet->ResumeMove(false);  // the last drop may have stopped it
        }
        // Cells that are occupied, not walkable or on the stage itself get the largest float, so
        // they lose against any cell that can be used.
        const auto wayTo = [&](const Cell& cell) {
            const Vec3 place = cells.GetWorldPosition(cell.position);
            const bool isFree = !cell.isOccupied && cell.type == CellType::Walkable && !isOnStage(place);
            return isFree ? glm::length((place - here) * RATHER_TO_THE_SIDES)
                          : std::numeric_limits<float>::max();
        };
        if (ClothModels::CanBeCalled(*pet)) {
            pet->TryClearIntentions();
            pet->TryWalkTo(std::ranges::min_element(cells.Cells(), {}, wayTo)->position,
                           CellType::NonWalkable, CellType::NonWalkable, true);
        }
    }
}

// Both stop at once and greet after 0.1 seconds. The baby leaps into the arms at 0.26 and back out
// at 2.7, each leap taking 0.3. Pets that are too far apart, not active or placed in an object
// just go on moving.
void PombitsManager::LetPlay(CharControllerBase& parent, CharControllerBase& baby) {
    constexpr float MOMENT = 0.1f;  // until they stand
    const auto isFree = [](const CharControllerBase& pet) {
        return pet.Owner().IsActive() && !pet.IsPlacedInOccupiableObject();
    };
    const float apart = glm::distance(parent.GetTransform().Position(), baby.GetTransform().Position());
    const bool areTogether = isFree(parent) && isFree(baby) && apart < ARMS_LENGTH;
    for (CharControllerBase* pet : {&parent, &baby}) {
        // An earlier stop may still hold them, and without a meeting nothing else here would let
        // them go.
        if (!areTogether) {
            pet->ResumeMove(false);
            continue;
        }
        pet->StopAndPauseMove(false);
        engine::Tween::Call(pet, MOMENT, [pet] { pet->Greet(false, Animation::CharAnimations::MeetsBaby); });
    }
    if (areTogether) {
        constexpr Vec3 IN_ARMS{0, 0, -0.1f};
        // Read before the first leap, because the baby is in the parent's arms when it has to go
        // back.
        const Vec3 place = baby.GetTransform().Position();
        LeapWhenMeeting(baby, parent.GetTransform().Position() + IN_ARMS, MOMENT + 0.16f);
        // A baby that stood far enough off returns to its own place. One that stood on the
        // parent's feet gets a place beside it, and its old one only when none is found.
        LeapWhenMeeting(baby,
                        apart > PombitsDetector::ON_SOMEBODYS_FEET
                            ? place
                            : FamilyPlaces::FindPlaceBeside(parent, baby).value_or(place),
                        MOMENT + 2.6f);
    }
}

// Only a baby gets a parent: the closest free grown pet within 1.8. With no parent, the welcomed
// pet is not taken out of the guests and may cheer along with them.
void PombitsManager::Welcome(CharControllerBase& pet) {
    const Vec3 place = pet.GetTransform().Position();
    std::vector<CharControllerBase*> parents = Pombits();
    std::erase_if(parents, [](const CharControllerBase* other) {
        return other->GetCharType() != CharType::Adult || !other->IsCharacterFree();
    });
    CharControllerBase* parent = pet.GetCharType() == CharType::Blob
                                     ? PombitsDetector::FindClosestPombit(parents, place, ARMS_LENGTH)
                                     : nullptr;
    std::vector<CharControllerBase*> guests =
        PombitsDetector::FindPombitsInCircle(Pombits(), place, TO_CHEER);
    if (parent) {
        LetPlay(*parent, pet);
        // Their meeting has its own animation, and a greeting from LetGreet would cut into it.
        std::erase_if(guests,
                      [&](const CharControllerBase* other) { return other == parent || other == &pet; });
    }
    LetGreet(guests, Animation::CharAnimations::Happy);
}

// Gives null when no free, visible grown pet is within 13, so the caller has to check.
CharControllerBase* PombitsManager::FindFreeAdult(Vec3 place) const {
    constexpr float NEAR = 13;
    std::vector<CharControllerBase*> pets = Pombits();
    std::erase_if(pets, [](const CharControllerBase* pet) {
        return pet->GetCharType() != CharType::Adult || !pet->IsCharacterFree() || !pet->IsVisible();
    });
    return PombitsDetector::FindClosestPombit(pets, place, NEAR);
}

// Clears a box from 3 before the pet to the given depth behind it, less than 2 to each side. Both
// ends are measured by PlaceToBe, not by where the pets are now. The partner may be null, and then
// only the pet itself is spared.
void PombitsManager::ClearViewOf(const CharControllerBase& pet, float behind,
                                 const CharControllerBase* partner) const {
    constexpr float WIDE = 2;
    constexpr float DEEP = 3;
    for (CharControllerBase* other : Pombits()) {
        const Vec3 way = PombitsDetector::PlaceToBe(*other) - PombitsDetector::PlaceToBe(pet);
        const bool isInTheWay = way.z < behind && way.z > -DEEP && std::abs(way.x) < WIDE;
        if (other != &pet && other != partner && isInTheWay && ClothModels::CanBeCalled(*other)) {
            other->TryClearIntentions();
            other->TryForceWalk();
        }
    }
}

bool PombitsManager::LetGreet(const std::vector<CharControllerBase*>& pets,
                              Animation::CharAnimations greeting) {
    constexpr float DELAY_BETWEEN = 0.16f;
    constexpr int VOICES = 4;  // more would be a noise
    int count = 0;
    for (CharControllerBase* pet : pets) {
        const Vec3 place = pet->GetTransform().Position();
        // A moving pet is normally stopped to greet. It walks on only if it is on a place that is
        // kept clear or close upon another pet.
        const bool isPassing =  // and would hide somebody or something if it stopped
            pet->IsMoving() &&
            (hub->gridSystem.GetGridCells().IsKeptClear(place) ||
             PombitsDetector::FindClosestPombit(Pombits(), place, PombitsDetector::ON_SOMEBODYS_FEET, pet));
        if (pet->IsCharacterFree() && pet->IsVisible() && !isPassing) {
            // The stop comes now and the greeting later, so that the pet does not wander off
            // during its delay.
            pet->StopAndPauseMove(false);
            const bool isHeard = count < VOICES;
            // The delays run from 0.16 to 0.96 seconds and then start over: the seventh pet greets
            // together with the first. So even a crowd has begun within a second.
            engine::Tween::Call(pet, DELAY_BETWEEN * static_cast<float>(1 + count % 6),
                                [pet, isHeard, greeting] { pet->Greet(isHeard, greeting); });
            ++count;
        }
    }
    return count > 0;
}

}  // namespace HubArea
