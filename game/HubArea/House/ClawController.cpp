/*
 * Works through a queue of things to set down or fetch, one at a time. The front action stays in
 * the queue while Begin shows the claw and a routine moves it down and up, and End removes it and
 * starts the next. A thing hangs on the claw on the way down when it is placed, and on the way up
 * when it is picked up. Things may vanish while they wait or hang, so they are checked again after
 * each wait.
 */
#include "game/HubArea/House/ClawController.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/ClawSkinData.h"

namespace HubArea {

using Animation::ClawActionType;

void ClawController::Init() {
    visualObject->Owner().SetActive(false);
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    if (const auto skin = Shared::LoadClawSkinData(area)) {
        clawAnimator->SetSkin(skin->pipeSprite, skin->clawSprites);
    }
}

bool ClawController::TryPlaceObject(engine::Object& object, engine::Vec3 position, engine::Vec3 clawOffset,
                                    Notice onStart, Notice onComplete, Notice onPlaceOnGround,
                                    int clawSortingOrder) {
    return TryUseClaw({ClawActionType::Place, object, position, clawOffset, std::move(onStart),
                       std::move(onComplete), std::move(onPlaceOnGround)},
                      clawSortingOrder);
}

bool ClawController::TryPickUpObject(engine::Object& object, engine::Vec3 clawOffset, Notice onStart,
                                     Notice onComplete, Notice onPickUpFromGround, int clawSortingOrder) {
    return TryUseClaw({ClawActionType::PickUp,
                       object,
                       {},
                       clawOffset,
                       std::move(onStart),
                       std::move(onComplete),
                       std::move(onPickUpFromGround)},
                      clawSortingOrder);
}

// The action is queued before the check, so a size above 1 means another is under way. The sorting
// order is not stored for an action that waits.
bool ClawController::TryUseClaw(Action action, int clawSortingOrder) {
    actions.push_back(std::move(action));
    if (actions.size() > 1) {
        return false;
    }
    Begin(clawSortingOrder);
    return true;
}

void ClawController::Begin(int clawSortingOrder) {
    // The front keeps its place until End, so wishes made from the notices line up behind it.
    // Adding to the back of a deque leaves this reference valid.
    const Action& action = actions.front();
    engine::Object& thing = *action.actionObject;
    action.started(thing);
    SetSortingOrder(clawSortingOrder);
    const bool isPlacing = action.type == ClawActionType::Place;
    // The claw stands at the thing's place plus the offset. For a thing bound for (2, 0, 0) with
    // offset (0, 1, 0) that is (2, 1, 0), and Follow subtracts the offset again.
    GetTransform().SetPosition((isPlacing ? action.position : thing.GetTransform().Position()) +
                               action.offset);
    visualObject->SetLocalPosition({0, hidePosY, 0});
    visualObject->Owner().SetActive(true);
    thing.SetActive(true);
    clawAnimator->ToggleAnimator(true);
    if (isPlacing) {
        clawAnimator->PlayReleaseAnimation();
    } else {
        clawAnimator->PlayGrabAnimation(thing.GetTransform());
    }
    // Lifts a thing that is to be placed up to the hidden claw at once, so it isn't seen at its
    // old place.
    Follow(isPlacing);
    StartRoutine(GoDownAndUp());
}

engine::Routine ClawController::GoDownAndUp() {
    constexpr float DOWN_TIME = 1;
    constexpr float UP_TIME = 0.8f;
    constexpr float REST_TIME = 0.4f;
    const bool isPlacing = actions.front().type == ClawActionType::Place;
    MoveVisual(0, DOWN_TIME, engine::Ease::OutSine, isPlacing);
    co_yield engine::Seconds(DOWN_TIME);
    // Read anew after the wait, as the thing may have been destroyed on the way down.
    if (const Action& action = actions.front(); action.actionObject) {
        action.placedOnGround(*action.actionObject);
    }
    MoveVisual(hidePosY, UP_TIME, engine::Ease::InSine, !isPlacing);
    // The rest keeps a pause between this action and the next.
    co_yield engine::Seconds(UP_TIME + REST_TIME);
    End();
}

void ClawController::MoveVisual(float localY, float time, engine::Ease ease, bool isCarrying) {
    visualObject->KillTweens();
    visualObject->TweenLocalPosition(1, localY, time).SetEase(ease).OnUpdate(this, [this, isCarrying] {
        Follow(isCarrying);
    });
}

void ClawController::Follow(bool isCarrying) {
    const Action& action = actions.front();
    if (isCarrying && action.actionObject) {
        action.actionObject->GetTransform().SetPosition(visualObject->Position() - action.offset);
    }
    clawAnimator->UpdatePipePosition();
}

void ClawController::End() {
    clawAnimator->PlayIdleAnimation();
    clawAnimator->ToggleAnimator(false);
    visualObject->Owner().SetActive(false);
    // A thing may be gone by now, and its callbacks may ask for more.
    if (const Action action = actions.front(); action.actionObject) {
        engine::Object& thing = *action.actionObject;
        if (action.type == ClawActionType::Place) {
            // Sets the exact goal, whatever the last step of the tween left.
            thing.GetTransform().SetPosition(action.position);
        } else {
            thing.SetActive(false);
        }
        action.completed(thing);
    }
    // Removed only after the callback, so a wish made there waits in line and doesn't start a
    // second run. Waiting actions whose things are gone are dropped without any notice; if three
    // wait and the first is gone, the second begins.
    do {
        actions.pop_front();
    } while (!actions.empty() && !actions.front().actionObject);
    if (!actions.empty()) {
        Begin(DEFAULT_SORTING_ORDER);
    }
}

}  // namespace HubArea
