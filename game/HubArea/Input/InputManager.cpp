#include "game/HubArea/Input/InputManager.h"

#include "engine/base/Time.h"
#include "engine/interface/PointerEvents.h"
#include "engine/interface/TapSeries.h"

namespace HubArea {

using engine::TouchPhase;
using engine::Vec2;

namespace {

constexpr float CAMERA_SCROLL_SPEED = 0.8f;
constexpr float EDGE_SCROLL_SPEED = 10;
constexpr float SCREEN_EDGE = 0.1f;             // how much of the screen's width scrolls
constexpr float POKE_SLIP = 0.05f;              // so much of its height is no drag yet
constexpr float FINGER_WIDTH = 0.07f;           // likewise; who slips further did not mean to buy
constexpr float CAMERA_DRAG_THRESHOLD = 6.75f;  // pixels in one frame, from which the camera counts as moved
constexpr float TOUCH_DRAG_THRESHOLD = 22.5f;   // how quick a finger must be to pull a pet out of a toy
constexpr float TOUCH_DRAG_MULTIPLIER = 95;
constexpr double PRESS_TIME_THRESHOLD = 0.25;  // seconds between two clicks

/// Wide screens scroll faster.
float WidthFactor(const engine::Camera& camera) {
    return camera.Aspect() / 2;
}

}  // namespace

void InputManager::Init() {
    detector.Init(mainCamera->GetCamera(), *worldFade);
}

void InputManager::ToggleInput(bool isEnabled) {
    if (!isEnabled) {
        CancelDragState();
        state = InputState::Disabled;
    } else if (state == InputState::Disabled) {  // or else what the finger does goes on
        state = InputState::Normal;
    }
}

void InputManager::UpdateManually() {
    const auto& touches = engine::Touches::All();
    const engine::Touch touch = touches.empty() ? engine::Touch() : touches.front();
    const bool isPressed = !touches.empty() && state != InputState::Disabled;
    const bool isOnInterface = engine::PointerEvents::IsOverInterface(touch.finger);
    const bool isLost = touch.finger != lastFinger || touch.phase == TouchPhase::Canceled;
    const bool hasBegun = !touches.empty() && touch.phase == TouchPhase::Began;
    if (hasBegun && state == InputState::Disabled && !isOnInterface) {
        engine::TapSeries::Answer({});  // it means a part of the show
    }
    // Also in the frame in which it leaves: a quick finger has come far since a slow phone's last one.
    if (isPressed && !isLost && (!isOnInterface || state == InputState::DragCamera)) {
        HandleTouch(touch);
    }
    if (!isPressed || isLost || isOnInterface || touch.phase == TouchPhase::Ended) {
        CancelDragState();
    }
    lastFinger = touch.finger;
    lastTouchPosition = touch.position;
    hasClicked = hasClicked && isPressed;
}

void InputManager::HandleTouch(const engine::Touch& touch) {
    switch (state) {
        case InputState::Normal:
            return OfferTouch(touch);
        case InputState::DragChar:
        case InputState::DragFood:
            return UpdateObjectDrag(touch.position);
        case InputState::DragCamera:
            return UpdateCameraDrag(touch.position);
        case InputState::Disabled:
            return;
    }
}

void InputManager::OfferTouch(const engine::Touch& touch) {
    engine::Ref<const TouchableObjectBase> thing;
    if (touch.phase == TouchPhase::Began) {
        const auto isNoPet = [](const TouchableObjectBase& each) {
            return !dynamic_cast<const CharControllerBase*>(&each);
        };
        thing = detector.TryGetTouchable<TouchableObjectBase>(touch.position, {}, isNoPet);
        isEcho = engine::TapSeries::IsEcho();
    }
    const InputState answer = FindAnswer(touch);
    if (thing && !isEcho && answer != InputState::DragChar) {  // who taps a pet means it wherever it goes
        BeginTapSeries(*thing);
    }
    if (state == InputState::Disabled) {  // by what the touch has set off
        End(answer);
    } else {
        state = answer;
        dragStart = touch.position;
        hasCarried = touch.phase != TouchPhase::Began;
        hasStayed = true;
        if (hasCarried && IsDragging()) {
            UpdateObjectDrag(touch.position);
        }
    }
}

void InputManager::BeginTapSeries(const TouchableObjectBase& thing) {
    const auto isStillAt = [this, tapped = engine::Ref(thing)](Vec2 place) {
        const auto isTapped = [&](const TouchableObjectBase& each) { return tapped == &each; };
        return !engine::PointerEvents::HitAt(place).isInterface &&
               detector.TryGetTouchable<TouchableObjectBase>(place, {}, isTapped) != nullptr;
    };
    engine::TapSeries::Answer({this, isStillAt});
}

InputState InputManager::FindAnswer(const engine::Touch& touch) {
    const InputType type = Classify(touch);
    if (petPull.IsRunning()) {
        const bool isQuick = type == InputType::Dragged;
        return petPull.TryPullOut(touch.position, isQuick) ? InputState::DragChar : InputState::Normal;
    }
    if (type == InputType::Clicked &&
        detector.TryGetTouchable<engine::SpriteRenderer>(touch.position, TouchTags::TALK_BUBBLE)) {
        return InputState::DragCamera;  // nobody buys what is hidden behind it
    }
    for (ITouchableObjectHandler* each : handlers) {
        if (const std::optional<InputState> answer = each->ProcessInput(type, touch.position)) {
            if (type == InputType::Clicked && answer == InputState::DragChar) {
                TapCapsulesBehindPet(touch.position);
            }
            return *answer;
        }
    }
    if (type == InputType::Clicked) {  // perhaps it has just missed a pet that bounces
        occupiableObjectHandler.TapPetInObject(touch.position);
    }
    return petPull.IsRunning() ? InputState::Normal : InputState::DragCamera;
}

// A pet that is poked stays and giggles, so it would hide them for as long as somebody taps.
void InputManager::TapCapsulesBehindPet(Vec2 touchPosition) {
    charHandler.TapReadyCapsule(touchPosition);
    clothCapsuleHandler.ProcessInput(InputType::Clicked, touchPosition);
}

InputType InputManager::Classify(const engine::Touch& touch) {
    const double now = engine::Time::Now();
    if (touch.phase == TouchPhase::Began && !hasClicked && now - lastClickTime > PRESS_TIME_THRESHOLD) {
        hasClicked = true;
        lastClickTime = now;
        return InputType::Clicked;
    }
    const Vec2 way = glm::abs(touch.position - lastTouchPosition) / mainCanvas->ScaleFactor();
    const float quickWay = TOUCH_DRAG_THRESHOLD * TOUCH_DRAG_MULTIPLIER * engine::Time::Delta();
    const bool isQuick = quickWay > 0 && std::max(way.x, way.y) > quickWay;
    return touch.phase == TouchPhase::Moved && isQuick ? InputType::Dragged : InputType::None;
}

void InputManager::UpdateCameraDrag(Vec2 touchPosition) {
    hasStayed = hasStayed && IsNearStart(touchPosition, FINGER_WIDTH);
    const float way = lastTouchPosition.x - touchPosition.x;
    hasCameraMoved = hasCameraMoved || std::abs(way) >= CAMERA_DRAG_THRESHOLD;
    // Over an offer it waits until nobody can be about to buy.
    const bool mayBuy = hasStayed && (giftBoxHandler.IsHeld() || capsuleSpotHandler.IsHeld());
    if (way != 0 && !mayBuy) {
        const float speed = CAMERA_SCROLL_SPEED * WidthFactor(mainCamera->GetCamera());
        mainCamera->TryUpdateCameraPos(way * speed * engine::Time::STEP);  // as far at any frame rate
    }
}

void InputManager::UpdateObjectDrag(Vec2 touchPosition) {
    ObjectDragModuleBase& drag = DragOf(state);
    if (!drag.IsDragging()) {
        return CancelDragState();
    }
    hasCarried = hasCarried || !IsNearStart(touchPosition, POKE_SLIP);
    if (hasCarried) {
        ScrollAtEdges(touchPosition);
    }
    drag.UpdateDrag(touchPosition);
    if (hasCarried && (touchPosition != lastTouchPosition || state == InputState::DragFood)) {
        drag.UpdateOverlappedCollisions(touchPosition);
    }
}

bool InputManager::IsNearStart(Vec2 touchPosition, float slip) const {
    return glm::distance(dragStart, touchPosition) <= slip * mainCamera->GetCamera().PixelSize().y;
}

ObjectDragModuleBase& InputManager::DragOf(InputState dragState) {
    if (dragState == InputState::DragFood) {
        return foodDrag;
    }
    return charDrag;
}

void InputManager::ScrollAtEdges(Vec2 touchPosition) {
    const engine::Camera& camera = mainCamera->GetCamera();
    const float x = touchPosition.x / camera.PixelSize().x;
    const float direction = x > 1 - SCREEN_EDGE ? 1 : x < SCREEN_EDGE ? -1 : 0;
    if (direction != 0) {
        const float speed = EDGE_SCROLL_SPEED * WidthFactor(camera);
        mainCamera->TryUpdateCameraPos(direction * speed * engine::Time::SmoothDelta());
    }
}

void InputManager::CancelDragState() {
    petPull.End();
    if (state != InputState::Disabled) {
        // Whoever hears of the end may change the state again.
        End(std::exchange(state, InputState::Normal));
    }
}

void InputManager::End(InputState ended) {
    if (ended == InputState::DragChar || ended == InputState::DragFood) {
        return DragOf(ended).EndDrag();
    }
    if (ended == InputState::DragCamera) {
        const bool hasSwiped = std::exchange(hasCameraMoved, false) && !hasStayed;
        const PressEnd end{hasSwiped, hasStayed, isEcho, lastTouchPosition};
        for (ITouchableObjectHandler* each : handlers) {
            each->ClearInput(end);
        }
    }
}

}  // namespace HubArea
