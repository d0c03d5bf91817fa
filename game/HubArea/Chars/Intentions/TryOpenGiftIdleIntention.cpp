#include "game/HubArea/Chars/Intentions/TryOpenGiftIdleIntention.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/Toys/GiftBox.h"

namespace HubArea {

using enum Animation::CharAnimations;

namespace {

constexpr float SET_POS_TIME = 0.1f;

}  // namespace

void TryOpenGiftIdleIntention::SetUp(Toys::GiftBox& newGiftBox, bool newIsInstant) {
    giftBox = newGiftBox;
    isInstant = newIsInstant;
}

void TryOpenGiftIdleIntention::Start() {
    IntentionBase::Start();
    justStarted = true;
    selectedDirection = engine::Random::CoinToss() ? Directions::Left : Directions::Right;

    // One unit from the box, behind it and to the side.
    constexpr float OFFSET = 0.7071f;
    const engine::Vec3 box = giftBox->GetTransform().Position();
    posAtGift = {box.x + (selectedDirection == Directions::Right ? OFFSET : -OFFSET), 0, box.z + OFFSET};
}

void TryOpenGiftIdleIntention::OnStateChange(CharState state) {
    if (!giftBox) {
        character.TryClearIntentions();
    } else if (state == CharState::Idle) {
        justStarted = false;
        Approach();
    } else if (state == CharState::Drag) {
        if (!justStarted) {
            character.TryClearIntentions();
        } else if (isInstant) {
            character.SetPos(posAtGift, SET_POS_TIME);
        }
        justStarted = false;
    }
}

void TryOpenGiftIdleIntention::Approach() {
    constexpr float MIN_DISTANCE = 0.3f;
    constexpr float NEAR_GIFT_DISTANCE = 4.7f;
    const float distance = DistanceTo(posAtGift);
    if (distance <= MIN_DISTANCE) {
        return Tug();
    }
    const GridCells& cells = character.Services().gridSystem.GetGridCells();
    const Cell* cell = cells.TryGetCell(cells.GetCellPosition(posAtGift));
    const bool isTaken = cell && cell->isOccupied && cell->position != character.TryGetTargetGridPos();
    if (!cell || isTaken || HasWalkedTo(posAtGift)) {
        character.TryClearIntentions();
    } else if (isInstant) {
        character.SetPos(posAtGift, SET_POS_TIME);
    } else if (distance > NEAR_GIFT_DISTANCE) {
        character.TryWalkTo(cells.GetNearestEmptyCellPosition(cell->position), CellType{},
                            CellType::NonWalkable);
    } else {
        character.TryWalkTo(posAtGift, CellType{}, CellType{});
    }
}

void TryOpenGiftIdleIntention::Tug() {
    constexpr float VOLUME = 0.3f;
    const auto tug = selectedDirection == Directions::Right ? TryOpenGiftLeft : TryOpenGiftRight;
    character.Animator().PlayAnimation(tug);
    character.Animator().QueueAnimation(Idle, true);
    character.TryPlaySound(Sound::CharacterSounds::AdultGiftboxTryOpen, VOLUME);
    tugEnd = engine::Tween::Call(this, character.Animator().GetAnimationDuration(tug),
                                 [this] { character.TryClearIntentions(); });
}

void TryOpenGiftIdleIntention::End() {
    IntentionBase::End();
    tugEnd.Kill();
    StandStill();
}

}  // namespace HubArea
