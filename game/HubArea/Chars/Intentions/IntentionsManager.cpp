/*
 * Owns one object for each intention that the pet can have, switches between them, and draws a new
 * one by chance when a timer runs out while the pet is free. The operations check whether the pet
 * may act, write the details into the stored object and then call Begin, which switches and hands
 * it the pet's present state. Those for two pets first look for a pair of places and then set up
 * both managers. Init has to run first, because UpdateManually uses the current intention without
 * a test.
 */
#include "game/HubArea/Chars/Intentions/IntentionsManager.h"

#include <limits>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/HubArea/Chars/Intentions/BroomIdleIntention.h"
#include "game/HubArea/Chars/Intentions/BubbleBlowIdleIntention.h"
#include "game/HubArea/Chars/Intentions/CelebrationIntention.h"
#include "game/HubArea/Chars/Intentions/HatchIntention.h"
#include "game/HubArea/Chars/Intentions/HoldPositionIntention.h"
#include "game/HubArea/Chars/Intentions/MergeIntention.h"
#include "game/HubArea/Chars/Intentions/TalkIntention.h"
#include "game/HubArea/Chars/Intentions/TryOpenGiftIdleIntention.h"
#include "game/HubArea/Chars/Intentions/UseItemIntention.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Type = IntentionType;

namespace {

constexpr engine::Vec2 SPOT_DISTANCE{2, 10};  // of the places that a pet chooses by itself

float DrawTimeToSelect() {
    return engine::Random::Between(10, 23);
}

/// Side by side near this cell, the first place for the one; none when there is no room. Nobody has to pass
/// the other one. They begin in the middle of a cell, away from whoever stands beside.
std::vector<engine::Vec3> FindSpotsNear(glm::ivec2 cell, CellType cellTypes, const CharControllerBase& one,
                                        const CharControllerBase& other) {
    constexpr float MIN_DISTANCE_APART = 1.9f;
    constexpr float MAX_DISTANCE_APART = 2.6f;
    const GridSystem& grid = one.Services().gridSystem;
    // Asks for two places in a row, 1.9 to 2.6 apart; fewer than two are of no use to a pair.
    std::vector<engine::Vec3> spots =
        grid.TryGetEmptyPositionsInLine(grid.GetGridCells().GetWorldPosition(cell), true, cellTypes,
                                        MIN_DISTANCE_APART, MAX_DISTANCE_APART, 2);
    const auto isTaken = [&](engine::Vec3 spot) {
        return PombitsDetector::IsTaken(one.Services().pombitsManager.Pombits(), spot,
                                        PombitsDetector::ELBOW_ROOM, &one, &other);
    };
    // One taken place rejects the whole pair, since both pets need theirs.
    if (spots.size() < 2 || std::ranges::any_of(spots, isTaken)) {
        return {};
    }
    // Gives the left place to the pet that is further left. With the one at x = 1, the other at x
    // = 4 and places at 5 and 3, the two are swapped to 3 and 5, so their ways don't cross.
    const bool isOnTheLeft = one.GetTransform().Position().x < other.GetTransform().Position().x;
    if (isOnTheLeft != (spots[0].x < spots[1].x)) {
        std::swap(spots[0], spots[1]);
    }
    return spots;
}

/// For two who walk: halfway between them if they can.
std::vector<engine::Vec3> FindSpotsBetween(const CharControllerBase& one, const CharControllerBase& other) {
    const GridCells& cells = one.Services().gridSystem.GetGridCells();
    // The middle comes first, then a point near the other pet, then one near this pet: between x =
    // 0 and x = 10 these are 5, 8 and 2.
    for (const float share : {0.5f, 0.8f, 0.2f}) {  // of the way to the other one
        const glm::ivec2 middle = cells.GetCellPosition(
            glm::mix(one.GetTransform().Position(), other.GetTransform().Position(), share));
        // Rows are tried from the centre outward and the first pair that fits wins, so at most 15
        // searches are made in all.
        for (const int row : {0, -1, 1, -2, 2}) {
            std::vector<engine::Vec3> spots =
                FindSpotsNear(middle + glm::ivec2(0, row), CellType::Walkable, one, other);
            if (!spots.empty()) {
                return spots;
            }
        }
    }
    return {};
}

/// For one that is dropped on the other: as near as can be to where both are.
std::vector<engine::Vec3> FindSpotsAtDrop(const CharControllerBase& one, const CharControllerBase& other) {
    const GridCells& cells = one.Services().gridSystem.GetGridCells();
    const engine::Vec3 from = one.GetTransform().Position();
    const engine::Vec3 otherFrom = other.GetTransform().Position();
    const glm::ivec2 middle = cells.GetCellPosition(glm::mix(from, otherFrom, 0.5f));
    std::vector<engine::Vec3> nearest;
    float shortestWay = std::numeric_limits<float>::max();
    // Unlike the search for walkers, this one looks at all nine cells around the middle before it
    // decides, and also accepts restricted cells.
    for (const int column : {0, -1, 1}) {
        for (const int row : {0, -1, 1}) {
            std::vector<engine::Vec3> spots = FindSpotsNear(
                middle + glm::ivec2(column, row), CellType::Walkable | CellType::Restricted, one, other);
            // An empty result gets the best length so far, which the strict comparison below turns
            // down. Otherwise both ways are added: 3 + 1 = 4 beats a best of 5, and on a tie the
            // earlier pair stays.
            const float way = spots.empty()
                                  ? shortestWay
                                  : glm::distance(from, spots[0]) + glm::distance(otherFrom, spots[1]);
            if (way < shortestWay) {
                shortestWay = way;
                nearest = std::move(spots);
            }
        }
    }
    return nearest;
}

}  // namespace

IntentionsManager::IntentionsManager(CharControllerBase& character) : character(character) {}

IntentionsManager::~IntentionsManager() = default;

void IntentionsManager::Init() {
    // None and HoldCurrentPosition share the plain base class and so react to nothing; others can
    // tell them apart only by the current type.
    intentions[Type::None] = std::make_unique<IntentionBase>(character);
    intentions[Type::HoldCurrentPosition] = std::make_unique<IntentionBase>(character);
    intentions[Type::HoldPosition] = std::make_unique<HoldPositionIntention>(character);
    intentions[Type::Hatch] = std::make_unique<HatchIntention>(character);
    intentions[Type::Merge] = std::make_unique<MergeIntention>(character);
    intentions[Type::Celebration] = std::make_unique<CelebrationIntention>(character);
    intentions[Type::UseItem] = std::make_unique<UseItemIntention>(character);
    intentions[Type::TryTalk] = std::make_unique<TalkIntention>(character);
    intentions[Type::BubbleBlowIdle] = std::make_unique<BubbleBlowIdleIntention>(character);
    intentions[Type::BroomIdle] = std::make_unique<BroomIdleIntention>(character);
    intentions[Type::TryOpenGiftBoxIdle] = std::make_unique<TryOpenGiftIdleIntention>(character);

    // None is in the list on purpose of the draw: when it comes up, the pet simply goes on as it
    // is.
    charSelectableIntentions = {Type::None, Type::UseItem, Type::TryTalk};
    if (character.GetCharType() == CharType::Adult) {
        charSelectableIntentions.insert(charSelectableIntentions.end(),
                                        {Type::BroomIdle, Type::TryOpenGiftBoxIdle, Type::BubbleBlowIdle});
    }
    timeToSelect = DrawTimeToSelect();
    // Set directly, because SetCurrentIntention returns at once while there is no current
    // intention.
    currentIntention = TryGetIntention(Type::None);
}

void IntentionsManager::UpdateManually() {
    currentIntention->Update();
    timeToSelect -= engine::Time::Delta();
    // The timer also runs while the pet is busy. If it runs out then, nothing is chosen and a
    // whole new wait of 10 to 23 begins, so a pet that becomes free may have to wait for its next
    // idea.
    if (timeToSelect < 0) {
        TrySelectRandomIntention();
        timeToSelect = DrawTimeToSelect();
    }
}

void IntentionsManager::SetCurrentIntention(IntentionType type) {
    // While one ends, nothing that this brings about changes its successor.
    if (type == currentIntentionType || !currentIntention) {
        return;
    }
    previousIntentionType = std::exchange(currentIntentionType, type);
    // The pointer is emptied before End runs, so a nested call from there meets the guard above
    // and returns. It is filled again before Start, so an intention may hand over to another one
    // while it starts.
    std::exchange(currentIntention, nullptr)->End();
    currentIntention = intentions.at(type).get();
    currentIntention->Start();
}

// Gives null for a type without an object, where Get would throw.
IntentionBase* IntentionsManager::TryGetIntention(IntentionType type) const {
    const auto found = intentions.find(type);
    return found == intentions.end() ? nullptr : found->second.get();
}

template <class Intention>
Intention& IntentionsManager::Get(IntentionType type) const {
    // The cast is not checked at run time: the class named by the caller must be the one that Init
    // created for this type, or a base of it.
    return static_cast<Intention&>(*intentions.at(type));
}

// Movement is resumed first, because another intention, such as the one for merging, can have
// paused it. If the type is current already, there is no End and no Start, and only the pet's
// state is handed over again.
void IntentionsManager::Begin(IntentionType type) {
    character.ResumeMove(false);
    SetCurrentIntention(type);
    currentIntention->ForceUpdateStateChange();
}

void IntentionsManager::TrySelectRandomIntention() {
    // Ideas of its own never interrupt a pet that is busy; the operations below can also be called
    // from outside and make their own checks.
    if (!character.IsCharacterFree()) {
        return;
    }
    switch (Utils::GetRandomItem(charSelectableIntentions)) {
        case Type::UseItem:
            TryUseItem();
            break;
        case Type::TryTalk:
            TryTalk();
            break;
        case Type::BroomIdle:
            BroomAtSpot(character.FindPlaceBeside(SPOT_DISTANCE));
            break;
        case Type::TryOpenGiftBoxIdle:
            TryOpenGiftBoxIdle();
            break;
        case Type::BubbleBlowIdle:
            // On one side of the coin the pet goes straight to a place of its own. On the other it
            // looks for a partner first, and blows alone only if that fails.
            if (engine::Random::CoinToss() || !TryBubbleBlowAtChar()) {
                BubbleBlowAtRandomSpot();
            }
            break;
        default:
            break;
    }
}

// ---- Alone

bool IntentionsManager::TryUseItem(OccupiableObject* object, bool ignoreChecks) {
    if (!object) {
        object = character.Services().occupiableObjectsMediator.GetRandomOccupiableObject();
    }
    // Ignoring the checks waives only that the object is occupied or reserved. A missing object or
    // a forbidden action still refuses.
    if (!object || character.IsActionRestricted(object->RequiredAction()) ||
        (!ignoreChecks && (object->IsOccupied() || object->isReserved))) {
        return false;
    }
    auto& useItem = Get<UseItemIntention>(Type::UseItem);
    // Beginning the same type again would not end it, so the way over None makes End run while the
    // old object is still stored. For the same object this detour is left out and the intention
    // goes on.
    if (currentIntentionType == Type::UseItem && useItem.occupiableObject != object) {
        SetCurrentIntention(Type::None);  // lets go of the other object
    }
    useItem.occupiableObject = object;
    if (!ignoreChecks) {
        character.ClearWalkPath();  // it goes there at once, not after a stroll to somewhere else
    }
    Begin(Type::UseItem);
    return true;
}

void IntentionsManager::BroomAtSpot(engine::Vec3 position) {
    if (!character.IsActionRestricted(ActionRestriction::CanInteractWithOtherChars)) {
        Get<BroomIdleIntention>(Type::BroomIdle).targetPosition = position;
        Begin(Type::BroomIdle);
    }
}

void IntentionsManager::BubbleBlowAtRandomSpot() {
    if (!character.IsActionRestricted(ActionRestriction::CanInteractWithOtherChars)) {
        // The empty second argument stands where a start with a partner passes that partner's
        // details.
        Get<BubbleBlowIdleIntention>(Type::BubbleBlowIdle)
            .SetUp(character.FindPlaceBeside(SPOT_DISTANCE), {});
        Begin(Type::BubbleBlowIdle);
    }
}

void IntentionsManager::TryOpenGiftBoxIdle(Toys::GiftBox* giftBox, bool instant) {
    if (character.IsActionRestricted(ActionRestriction::CanOccupyToy)) {
        return;
    }
    if (!giftBox) {
        giftBox = Utils::GetRandomItem(character.Services().occupiableObjectsMediator.GiftBoxes());
    }
    if (giftBox) {
        // As with items, None comes in between so that the old run ends before SetUp overwrites
        // its box. Here this happens even when the box is the same.
        if (currentIntentionType == Type::TryOpenGiftBoxIdle) {
            SetCurrentIntention(Type::None);  // it was on its way to another box
        }
        Get<TryOpenGiftIdleIntention>(Type::TryOpenGiftBoxIdle).SetUp(*giftBox, instant);
        Begin(Type::TryOpenGiftBoxIdle);
    } else {
        // Without a box the pet falls back to None, which also cancels whatever else it had in
        // mind.
        SetCurrentIntention(Type::None);
    }
}

// Asks for no permission and no free pet, unlike the operations above: a celebration replaces what
// the pet was doing.
void IntentionsManager::CelebrateAtSpot(Spot& spot, bool applyCustomSkin, bool isPlacedOnUniqueSpot) {
    Get<CelebrationIntention>(Type::Celebration).SetUp(spot, applyCustomSkin, isPlacedOnUniqueSpot);
    Begin(Type::Celebration);
}

// ---- Together

bool IntentionsManager::TryTalk(CharControllerBase* other, bool instant) {
    return TryInteractWithOtherPombitBase(Type::TryTalk, other, instant);
}

bool IntentionsManager::TryBubbleBlowAtChar(CharControllerBase* other, bool instant) {
    // The type is checked before any search, so for a pet that isn't adult this returns false
    // without looking for a partner.
    return character.GetCharType() == CharType::Adult &&
           TryInteractWithOtherPombitBase(Type::BubbleBlowIdle, other, instant);
}

// Finds a partner and two places first and changes nothing until both are there, so a false result
// leaves both pets as they were.
bool IntentionsManager::TryInteractWithOtherPombitBase(IntentionType type, CharControllerBase* other,
                                                       bool instant) {
    if (character.IsActionRestricted(ActionRestriction::CanInteractWithOtherChars)) {
        return false;
    }
    if (!other) {
        other = PombitsDetector::FindAnyFreePombit(character.Services().pombitsManager.Pombits(), &character);
    }
    // A partner named by the caller has to be free as well. The pet that starts needs only the
    // permission, so it can do this while it isn't free.
    if (!other || !other->IsCharacterFree()) {
        return false;
    }
    const std::vector<engine::Vec3> spots =
        instant ? FindSpotsAtDrop(character, *other) : FindSpotsBetween(character, *other);
    if (spots.empty()) {
        return false;
    }
    if (instant) {
        constexpr float SET_POS_TIME = 0.1f;
        character.SetPos(spots[0], SET_POS_TIME);
    }
    IntentionsManager& others = other->Intentions();
    // Both are set up before either begins, with the places crosswise: the initiator goes to the
    // first and knows the second as its partner's, and the responder has it the other way round.
    Get<ActorIntentionBase>(type).SetUp(spots[0], ActorInfo{other, ActorRole::Responder, spots[1]});
    others.Get<ActorIntentionBase>(type).SetUp(spots[1],
                                               ActorInfo{character, ActorRole::Initiator, spots[0]});
    if (instant) {
        SetCurrentIntention(type);  // it acts when the pet stands there
    } else {
        Begin(type);
    }
    // The partner hasn't been moved, so it acts on its present state at once, in the instant case
    // too.
    others.Begin(type);
    return true;
}

}  // namespace HubArea
