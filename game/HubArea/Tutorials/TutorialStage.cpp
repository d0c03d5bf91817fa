/*
 * Stages a scene for a tutorial and clears it away again. Each call that shows something marks the
 * stage as up, in whatever order or selection the calls come, and TakeDown uses that one mark to
 * decide whether there is anything to give back. Hint, camera, fade and interface belong to the
 * hub and are shared, so a tutorial has to take its stage down before others can use them
 * undisturbed. The dragging hand is a routine that runs on the hint until it is stopped or one of
 * its two objects is gone.
 */
#include "game/HubArea/Tutorials/TutorialStage.h"

#include "engine/base/Time.h"

namespace HubArea {

using engine::Vec3;
using Shared::HintAnimations;

namespace {

constexpr Vec3 BEFORE{0, 0.5f, -0.5f};  // on the way to the camera, so that the hand hides behind nothing

/// Who has just hatched still grows out of nothing.
bool IsThere(const TouchableObjectBase& object) {
    constexpr float HALF_GROWN = 0.5f;
    return object.GetTransform().LocalScale().y >= HALF_GROWN;
}

}  // namespace

void TutorialStage::LookAt(float x, float zoom, float offsetY, engine::Callback<void()> onArrival) {
    isUp = true;
    hub.camera.isLocked = true;
    hub.camera.MoveAndZoom(x, zoom, offsetY, std::move(onArrival));
}

void TutorialStage::PointAt(TouchableObjectBase& target, HintAnimations animation) {
    isUp = true;
    hub.hint.Show(target, animation);
    // Set after Show, so that this place in front of the target is the one that holds.
    hub.hint.GetTransform().SetPosition(target.GetCenterPosition() + BEFORE);
}

void TutorialStage::ShowDrag(CharControllerBase& pet, TouchableObjectBase& target) {
    PointAt(pet, HintAnimations::Idle);
    // An earlier routine would go on moving the same hand.
    hintRoutine.Stop();
    hintRoutine = hub.hint.StartRoutine(SlideHand(pet, target));
}

engine::Routine TutorialStage::SlideHand(engine::Ref<CharControllerBase> pet,
                                         engine::Ref<TouchableObjectBase> target) {
    constexpr float SPEED = 0.7f;  // ways in a second
    constexpr float NEAR = 0.7f;
    Hint& hint = hub.hint;
    hint.GetTransform().SetScale(0);
    // The hand stays at scale 0 until both have grown to half their size. If one of them
    // disappears meanwhile, this loop ends and the next one doesn't begin.
    while (pet && target && !(IsThere(*pet) && IsThere(*target))) {
        co_yield engine::NextFrame;
    }
    hint.GetTransform().SetScale(1);
    HintAnimations shown = HintAnimations::Idle;
    for (float way = 0; pet && target; co_yield engine::NextFrame) {
        if (way < 1) {
            // At 0.7 ways a second, one way takes about 1.4 seconds. Both ends are read anew each
            // frame, so the hand follows objects that move.
            way = std::min(way + engine::Time::Delta() * SPEED, 1.0f);
            hint.GetTransform().SetPosition(
                engine::Lerp(pet->GetCenterPosition(), target->GetCenterPosition(), way) + BEFORE);
            continue;
        }
        // Measures the pet itself, not the hand: it is near the target only if it has really been
        // brought there.
        const bool isOverTarget =
            glm::distance(pet->GetTransform().Position(), target->GetTransform().Position()) <= NEAR;
        const HintAnimations wanted = isOverTarget ? HintAnimations::Tap : HintAnimations::Idle;
        // Plays the animation only on a change; otherwise it would start over in each frame that
        // the hand waits at the target.
        if (std::exchange(shown, wanted) != wanted) {
            hint.Animator().PlayAnimationOnTrack(wanted, 0, true);
        }
        way = isOverTarget ? 1 : 0;  // "let it go", or once more from the beginning
    }
}

void TutorialStage::Light(std::vector<RenderedObjectBase*> objects, std::optional<float> fadeZ) {
    isUp = true;
    // Their meters hang before everything, the darkness too.
    for (const auto& toy : hub.toysManager.OccupiableObjects()) {
        if (std::ranges::find(objects, toy.Get()) == objects.end()) {
            toy->EnergyHandler().ToggleEnergyMeter(false);
        }
    }
    // The list was taken by value, so the caller's own doesn't grow.
    objects.push_back(&hub.hint);
    WorldFade& fade = hub.worldFade.ShowExcept(objects).SetColoringMode(ColoringType::Fill);
    if (fadeZ) {
        fade.SetPositionZ(*fadeZ);
    }
    fade.PlayAlphaAnimation();
}

void TutorialStage::HideInterface(const std::vector<Shared::UIElement>& ignoredTypes) {
    isUp = true;
    hub.uiManager.HideUI(ignoredTypes);
}

void TutorialStage::TakeDown() {
    // A tutorial that never used its stage must not hide the hint or free the camera while another
    // one needs them.
    if (!std::exchange(isUp, false)) {
        return;
    }
    hintRoutine.Stop();
    hub.hint.Hide();
    hub.camera.Zoom(1);
    hub.camera.isLocked = false;
    hub.worldFade.Hide();
    for (const auto& toy : hub.toysManager.OccupiableObjects()) {
        // Light switched off the meters of toys outside the light. They come back only where a pet
        // sits and play is not interrupted.
        if (!toy->AreAllSlotsEmpty() && !toy->IsInterrupted()) {
            toy->EnergyHandler().ToggleEnergyMeter(true);
        }
    }
    hub.uiManager.ShowUI();
}

}  // namespace HubArea
