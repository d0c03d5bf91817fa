#pragma once

#include "game/HubArea/Tutorials/TutorialHub.h"

namespace HubArea {

/// What a tutorial puts on the screen to show one thing in the world: the hand on it, the camera close to it,
/// darkness around it, and hardly any interface. TakeDown gives back all of it, however far it had come.
class TutorialStage : public engine::Tracked {
public:
    explicit TutorialStage(const TutorialHub& hub) : hub(hub) {}

    /// As CameraMove::MoveAndZoom. The player can't move the camera from now on.
    void LookAt(float x, float zoom, float offsetY, engine::Callback<void()> onArrival = {});

    void PointAt(TouchableObjectBase& target, Shared::HintAnimations animation);
    /// As soon as both are there, the hand shows again and again how a pet is dragged to the target.
    void ShowDrag(CharControllerBase& pet, TouchableObjectBase& target);

    /// Only these and the hand stay bright and can be touched. The fade stands at its usual depth unless
    /// another one is given.
    void Light(std::vector<RenderedObjectBase*> objects, std::optional<float> fadeZ = {});
    void HideInterface(const std::vector<Shared::UIElement>& ignoredTypes = {});

    bool IsUp() const { return isUp; }
    void TakeDown();

private:
    engine::Routine SlideHand(engine::Ref<CharControllerBase> pet, engine::Ref<TouchableObjectBase> target);

    const TutorialHub& hub;
    bool isUp = false;
    engine::RoutineHandle hintRoutine;
};

}  // namespace HubArea
