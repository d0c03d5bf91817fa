#pragma once

#include "engine/base/Event.h"
#include "game/ClawMinigame/Claws/ClawDrive.h"
#include "game/ClawMinigame/Claws/IClawProperties.h"

namespace ClawMinigame {

class GameConfig;
struct CollectedItemData;

/// A claw of the machine, as the game manager holds and drives it. All claws are initialised when the scene
/// is made; one of them is in play.
class IClawController : public IClawProperties {
public:
    /// The claw was tapped. Whoever hears it chooses a target and calls TryGrab.
    engine::Event<void()> GrabSequenceStarted;
    /// The claw has taken the item, or made it burst.
    engine::Event<void(ItemBase& item)> ItemDetected;
    /// The end of a grab, with all that was won, sorted by type; also when that is nothing.
    engine::Event<void(const std::vector<CollectedItemData>& items)> ItemsReleased;

    /// Whether the claw may grab as soon as it has shown up. Else it waits for ToggleItemsCollection.
    bool enableItemsCollectingOnTransitionEnd = true;

    virtual engine::Object& GameObject() const = 0;

    using Bounds = ClawDrive::Bounds;
    /// Free items lie in the container. The claw moves between the bounds.
    virtual void Init(const GameConfig& config, engine::Camera& camera, engine::Transform& itemsContainer,
                      Bounds positionBounds, engine::AssetRef<Sound::ClawSoundsPackData> soundsPack) = 0;

    /// Lets the claw drop in at this place, or go away and switch itself off.
    virtual void Activate(bool isShown, engine::Vec3 position = engine::Vec3(0)) = 0;
    /// True lets the claw grab, false keeps it busy.
    virtual void ToggleItemsCollection(bool isEnabled) = 0;
    virtual void SetRemainingTurnsCount(int turns) = 0;

    virtual void MoveToPosition(engine::Vec3 position) = 0;
    virtual void Move(Enums::Directions direction) = 0;
    virtual void Stop() = 0;
    /// Takes one turn. False when the claw can't grab now, and then nothing happens.
    virtual bool TryGrab(engine::Ref<engine::Transform> target) = 0;

    /// Lets an item pass through the claw, at least for so many seconds and until a grab begins or ends.
    virtual void IgnoreCollisions(ItemBase& item, float delay) = 0;
    virtual void PlayFlashColorAnimation() = 0;
    /// Once a frame, for the claw in play and for the one that is hiding.
    virtual void UpdateManually() = 0;
};

}  // namespace ClawMinigame
