#include "game/HubArea/Tutorials/TutorialStage.h"

#include "engine/base/Time.h"

namespace HubArea {

using engine::Vec3;
using Shared::HintAnimations;

namespace {

constexpr Vec3 BEFORE{0, 0.5f, -0.5f};  // on the way to the camera, so that the hand hides behind nothing
constexpr Vec3 AT_FEET{0, 0, -0.4f};

/// Who has just hatched still grows out of nothing.
bool IsThere(const TouchableObjectBase& object) {
    constexpr float HALF_GROWN = 0.5f;
    return object.GetTransform().LocalScale().y >= HALF_GROWN;
}

}  // namespace

void TutorialStage::LookAt(Vec3 place, engine::Callback<void()> onArrival, float size) {
    isUp = true;
    hub.camera.isLocked = true;
    hub.camera.LookAt(place, std::move(onArrival), size);
}

void TutorialStage::PointAt(TouchableObjectBase& target, HintAnimations animation) {
    isUp = true;
    hub.hint.Show(target, animation);
    hub.hint.GetTransform().SetPosition(target.GetCenterPosition() + BEFORE);
}

void TutorialStage::ShowDrag(CharControllerBase& pet, TouchableObjectBase& target,
                             std::optional<Outcome> outcome) {
    PointAt(pet, HintAnimations::Idle);
    hintRoutine.Stop();
    hintRoutine = hub.hint.StartRoutine(SlideHand(pet, target, outcome));
}

engine::Routine TutorialStage::SlideHand(engine::Ref<CharControllerBase> pet,
                                         engine::Ref<TouchableObjectBase> target,
                                         std::optional<Outcome> outcome) {
    constexpr float SPEED = 0.7f;  // ways in a second
    constexpr float NEAR = 0.7f;
    constexpr float TIME_FOR_HEARTS = 0.7f;
    Hint& hint = hub.hint;
    hint.GetTransform().SetScale(0);
    while (pet && target && !(IsThere(*pet) && IsThere(*target))) {
        co_yield engine::NextFrame;
    }
    hint.GetTransform().SetScale(1);
    HintAnimations shown = HintAnimations::Idle;
    const auto play = [&hint, &shown](HintAnimations wanted) {
        if (std::exchange(shown, wanted) != wanted) {
            hint.Animator().PlayAnimationOnTrack(wanted, 0, true);
        }
    };
    for (float way = 0; pet && target; co_yield engine::NextFrame) {
        const bool isOverTarget =
            glm::distance(pet->GetTransform().Position(), target->GetTransform().Position()) <= NEAR;
        if (isOverTarget && pet->IsPlacedInOccupiableObject()) {
            hint.Hide();  // what the pet does there is worth seeing
            co_return;
        }
        if (hub.inputManager.IsDragging()) {  // who does it himself sees only where to, and when to let go
            const bool isOtherWayRound = hub.inputManager.CharDrag().Dragged() == target.Get();
            const TouchableObjectBase& goal = isOtherWayRound ? *pet : *target;
            hint.LetGo();
            hint.GetTransform().SetPosition(goal.GetTransform().Position() + AT_FEET);
            play(isOverTarget ? HintAnimations::Tap : HintAnimations::Idle);
            way = 0;
            continue;
        }
        hint.GetTransform().SetPosition(
            engine::Lerp(pet->GetCenterPosition(), target->GetCenterPosition(), way) + BEFORE);
        if (way == 0) {
            hint.Carry(pet->Animator().SpineRenderer());
        }
        if (way < 1) {
            way = std::min(way + engine::Time::Delta() * SPEED, 1.0f);
            continue;
        }
        play(isOverTarget ? HintAnimations::Tap : HintAnimations::Idle);
        if (hint.IsCarrying()) {
            hint.LetGo();
            hint.PopHearts();
            if (outcome) {
                hint.Promise(outcome->kind, outcome->form);
            }
            for (float rest = outcome ? Hint::TIME_OF_PROMISE : TIME_FOR_HEARTS;
                 rest > 0 && !hub.inputManager.IsDragging(); rest -= engine::Time::Delta()) {
                co_yield engine::NextFrame;
            }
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
    if (!std::exchange(isUp, false)) {
        return;
    }
    hintRoutine.Stop();
    hub.hint.Hide();
    hub.camera.Zoom(1);
    hub.camera.isLocked = false;
    hub.worldFade.Hide();
    for (const auto& toy : hub.toysManager.OccupiableObjects()) {
        if (!toy->AreAllSlotsEmpty() && !toy->IsInterrupted()) {
            toy->EnergyHandler().ToggleEnergyMeter(true);
        }
    }
    hub.uiManager.ShowUI();
}

}  // namespace HubArea
