#pragma once

#include "game/HubArea/Tutorials/TutorialHub.h"

namespace HubArea {

/// What a tutorial puts on the screen to show one thing in the world: the hand on it, the camera close to it,
/// darkness around it, and hardly any interface. TakeDown gives back all of it, however far it had come.
class TutorialStage : public engine::Tracked {
public:
    explicit TutorialStage(const TutorialHub& hub) : hub(hub) {}

    /// Brings the place to the middle of the screen, and so much closer. The player can't move the camera
    /// from now on.
    void LookAt(engine::Vec3 place, engine::Callback<void()> onArrival = {}, float size = CameraMove::NEAR);

    void PointAt(TouchableObjectBase& target, Shared::HintAnimations animation);
    /// Who comes of it when two pets meet.
    struct Outcome {
        PombitType kind{};
        CharType form{};
    };
    /// As soon as both are there, the hand shows again and again how a pet is dragged to the target, and what
    /// comes of it.
    void ShowDrag(CharControllerBase& pet, TouchableObjectBase& target, std::optional<Outcome> outcome = {});

    /// Only these and the hand stay bright and can be touched. The fade stands at its usual depth unless
    /// another one is given.
    void Light(std::vector<RenderedObjectBase*> objects, std::optional<float> fadeZ = {});
    /// After that: these are bright, too, but only to be looked at.
    void LetShine(const std::vector<RenderedObjectBase*>& objects) { hub.worldFade.LetShine(objects); }
    void HideInterface(const std::vector<Shared::UIElement>& ignoredTypes = {});

    bool IsUp() const { return isUp; }
    void TakeDown();

private:
    engine::Routine SlideHand(engine::Ref<CharControllerBase> pet, engine::Ref<TouchableObjectBase> target,
                              std::optional<Outcome> outcome);

    const TutorialHub& hub;
    bool isUp = false;
    engine::RoutineHandle hintRoutine;
};

}  // namespace HubArea
