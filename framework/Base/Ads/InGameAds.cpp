/*
 * Keeps the list of enabled ad surfaces and a chosen camera. Surfaces enter and leave through
 * InGameAdUnit's OnEnabled and OnDisabled, and the two list events are raised when the list really
 * changes.
 */
#include <algorithm>

#include "engine/draw/Camera.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/InGameAdUnit.h"

namespace Varnholt::AdServices {

namespace {

// These pointers do not own; a unit must be removed before it is destroyed, which its OnDisabled
// does.
std::vector<InGameAdUnit*> inGameAdUnits;
engine::Ref<engine::Camera> chosenCamera;

}  // namespace

void AddInGameAdUnit(InGameAdUnit& unit) {
    if (std::ranges::find(inGameAdUnits, &unit) == inGameAdUnits.end()) {
        inGameAdUnits.push_back(&unit);
        InGameAdUnitAdded().Raise(unit);
    }
}

void RemoveInGameAdUnit(InGameAdUnit& unit) {
    if (std::erase(inGameAdUnits, &unit) > 0) {
        InGameAdUnitRemoved().Raise(unit);
    }
}

const std::vector<InGameAdUnit*>& GetInGameAdUnits() {
    // This is the live list: enabling or disabling a unit during a walk through it invalidates the
    // iterators.
    return inGameAdUnits;
}

engine::Event<void(InGameAdUnit&)>& InGameAdUnitAdded() {
    static engine::Event<void(InGameAdUnit&)> event;
    return event;
}

engine::Event<void(InGameAdUnit&)>& InGameAdUnitRemoved() {
    static engine::Event<void(InGameAdUnit&)> event;
    return event;
}

engine::Camera* MainCamera() {
    return chosenCamera ? chosenCamera.Get() : engine::Camera::Main();
}

void SetMainCamera(engine::Camera* camera) {
    chosenCamera = camera;
    // Listeners get the argument as it is, so null here means that MainCamera() now gives the
    // engine's own.
    CameraChanged().Raise(camera);
}

engine::Event<void(engine::Camera*)>& CameraChanged() {
    static engine::Event<void(engine::Camera*)> event;
    return event;
}

}  // namespace Varnholt::AdServices
