#pragma once

#include "engine/colliders/BoxCollider.h"
#include "game/HubArea/Chars/InteractableCharBase.h"
#include "game/HubArea/House/CapsuleHandler.h"
#include "game/HubArea/House/ICapsuleController.h"
#include "game/HubArea/House/Timer.h"
#include "game/SavedData/CapsuleSpotData.h"

namespace HubArea {

/// The capsule from which a baby hatches. It lies on a spot of the house until its time has run out; then
/// taps open it. The house sets it up, updates it in every frame and opens it.
class CapsuleController : public InteractableCharBase, public House::ICapsuleController {
public:
    /// The same object may hold one capsule after another. The spot tells what is in it, how far it has come
    /// and when its time began and ends.
    void Init(const SavedData::CapsuleSpotData& spot, int newSpotId, int maxStage, bool startTimer);
    void UpdateManually() override;

    Enums::PombitType Type() const { return type; }
    Timer& GetTimer() const { return *capsuleTimer; }

    int SpotId() const override { return spotId; }
    House::CapsuleHandler& Handler() override { return handler.value(); }
    /// Also while the timer waits for its start.
    bool IsReady() const override { return capsuleTimer->HasCompleted(); }

    void OnTouchStart() override {}
    void OnTouchEnd() override {}
    void OnWaterEntered(const engine::Bounds&) override {}
    void OnWaterExited() override {}

    FIELDS(CapsuleController, InteractableCharBase, capsuleTimer, timeCollider, parts)

private:
    engine::Ref<Timer> capsuleTimer;
    engine::Ref<engine::BoxCollider> timeCollider;  // so that a tap on its time or its price counts, too
    House::CapsuleParts parts;

    Enums::PombitType type{};
    int spotId = 0;
    std::optional<House::CapsuleHandler> handler;
};

}  // namespace HubArea
