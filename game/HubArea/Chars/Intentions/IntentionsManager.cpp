#include "game/HubArea/Chars/Intentions/IntentionsManager.h"

#include <array>
#include <span>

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

/// Those who walk don't walk past each other, and nobody is dropped on the other one's feet.
void Uncross(std::vector<engine::Vec3>& spots, engine::Vec3 from, engine::Vec3 otherFrom, bool instant) {
    const bool isCrossed = instant ? glm::distance(otherFrom, spots[0]) < glm::distance(otherFrom, spots[1])
                                   : (from.x < otherFrom.x) != (spots[0].x < spots[1].x);
    if (isCrossed) {
        std::swap(spots[0], spots[1]);
    }
}

/// Side by side between the two, halfway if they can; the first place is for the one. None when there is no
/// room. They begin in the middle of a cell, away from whoever stands beside.
std::vector<engine::Vec3> FindSpotsForTwo(const CharControllerBase& one, const CharControllerBase& other,
                                          bool instant) {
    constexpr float MIN_DISTANCE_APART = 1.9f;
    constexpr float MAX_DISTANCE_APART = 2.6f;
    constexpr std::array SHARES = {0.5f, 0.8f, 0.2f};  // of the way to the other one
    constexpr std::array ROWS = {0, -1, 1, -2, 2};
    const size_t rowCount = instant ? 3 : ROWS.size();  // who is dropped stays near the finger
    const CellType cellTypes = instant ? CellType::Walkable | CellType::Restricted : CellType::Walkable;
    const engine::Vec3 from = one.GetTransform().Position();
    const engine::Vec3 otherFrom = other.GetTransform().Position();
    const GridSystem& grid = one.Services().gridSystem;
    const GridCells& cells = grid.GetGridCells();
    const auto isTaken = [&](engine::Vec3 spot) {
        return PombitsDetector::IsTaken(one.Services().pombitsManager.Pombits(), spot,
                                        PombitsDetector::ELBOW_ROOM, &one, &other);
    };
    for (const float share : SHARES) {
        const glm::ivec2 middle = cells.GetCellPosition(glm::mix(from, otherFrom, share));
        for (const int row : std::span(ROWS).first(rowCount)) {
            std::vector<engine::Vec3> spots =
                grid.TryGetEmptyPositionsInLine(cells.GetWorldPosition(middle + glm::ivec2(0, row)), true,
                                                cellTypes, MIN_DISTANCE_APART, MAX_DISTANCE_APART, 2);
            if (spots.size() == 2 && std::ranges::none_of(spots, isTaken)) {
                Uncross(spots, from, otherFrom, instant);
                return spots;
            }
        }
    }
    return {};
}

}  // namespace

IntentionsManager::IntentionsManager(CharControllerBase& character) : character(character) {}

IntentionsManager::~IntentionsManager() = default;

void IntentionsManager::Init() {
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

    charSelectableIntentions = {Type::None, Type::UseItem, Type::TryTalk};
    if (character.GetCharType() == CharType::Adult) {
        charSelectableIntentions.insert(charSelectableIntentions.end(),
                                        {Type::BroomIdle, Type::TryOpenGiftBoxIdle, Type::BubbleBlowIdle});
    }
    timeToSelect = DrawTimeToSelect();
    currentIntention = TryGetIntention(Type::None);
}

void IntentionsManager::UpdateManually() {
    currentIntention->Update();
    timeToSelect -= engine::Time::Delta();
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
    std::exchange(currentIntention, nullptr)->End();
    currentIntention = intentions.at(type).get();
    currentIntention->Start();
}

IntentionBase* IntentionsManager::TryGetIntention(IntentionType type) const {
    const auto found = intentions.find(type);
    return found == intentions.end() ? nullptr : found->second.get();
}

template <class Intention>
Intention& IntentionsManager::Get(IntentionType type) const {
    return static_cast<Intention&>(*intentions.at(type));
}

void IntentionsManager::Begin(IntentionType type) {
    character.ResumeMove(false);
    SetCurrentIntention(type);
    currentIntention->ForceUpdateStateChange();
}

void IntentionsManager::TrySelectRandomIntention() {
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
    if (!object || character.IsActionRestricted(object->RequiredAction()) ||
        (!ignoreChecks && (object->IsOccupied() || object->isReserved))) {
        return false;
    }
    auto& useItem = Get<UseItemIntention>(Type::UseItem);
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
        if (currentIntentionType == Type::TryOpenGiftBoxIdle) {
            SetCurrentIntention(Type::None);  // it was on its way to another box
        }
        Get<TryOpenGiftIdleIntention>(Type::TryOpenGiftBoxIdle).SetUp(*giftBox, instant);
        Begin(Type::TryOpenGiftBoxIdle);
    } else {
        SetCurrentIntention(Type::None);
    }
}

void IntentionsManager::CelebrateAtSpot(Spot& spot, bool applyCustomSkin, bool isPlacedOnUniqueSpot) {
    Get<CelebrationIntention>(Type::Celebration).SetUp(spot, applyCustomSkin, isPlacedOnUniqueSpot);
    Begin(Type::Celebration);
}

// ---- Together

bool IntentionsManager::TryTalk(CharControllerBase* other, bool instant) {
    return TryInteractWithOtherPombitBase(Type::TryTalk, other, instant);
}

bool IntentionsManager::TryBubbleBlowAtChar(CharControllerBase* other, bool instant) {
    return character.GetCharType() == CharType::Adult &&
           TryInteractWithOtherPombitBase(Type::BubbleBlowIdle, other, instant);
}

bool IntentionsManager::TryInteractWithOtherPombitBase(IntentionType type, CharControllerBase* other,
                                                       bool instant) {
    if (character.IsActionRestricted(ActionRestriction::CanInteractWithOtherChars)) {
        return false;
    }
    if (!other) {
        other = PombitsDetector::FindAnyFreePombit(character.Services().pombitsManager.Pombits(), &character);
    }
    if (!other || !other->IsCharacterFree()) {
        return false;
    }
    const std::vector<engine::Vec3> spots = FindSpotsForTwo(character, *other, instant);
    if (spots.empty()) {
        return false;
    }
    if (instant) {
        constexpr float SET_POS_TIME = 0.1f;
        character.SetPos(spots[0], SET_POS_TIME);
    }
    IntentionsManager& others = other->Intentions();
    Get<ActorIntentionBase>(type).SetUp(spots[0], ActorInfo{other, ActorRole::Responder, spots[1]});
    others.Get<ActorIntentionBase>(type).SetUp(spots[1],
                                               ActorInfo{character, ActorRole::Initiator, spots[0]});
    if (instant) {
        SetCurrentIntention(type);  // it acts when the pet stands there
    } else {
        Begin(type);
    }
    others.Begin(type);
    return true;
}

}  // namespace HubArea
