#pragma once

#include <functional>
#include <vector>

namespace HubArea {

namespace Toys {
class GiftBox;
class ToysManager;
}  // namespace Toys
class CharControllerBase;
class HubObjectsManager;
class OccupiableObject;

/// The way of the pets to everything in the hub that they can sit in, play with or wonder about.
class OccupiableObjectsMediator {
public:
    OccupiableObjectsMediator(Toys::ToysManager& toysManager, HubObjectsManager& hubObjectsManager)
        : toysManager(toysManager), hubObjectsManager(hubObjectsManager) {}

    bool HasReachMaxBatteryEnergy() const;

    /// What the pet sits in; none when it is in nothing.
    OccupiableObject* GetOccupiedObjectByChar(const CharControllerBase& pet) const;
    /// None when there are none at all.
    OccupiableObject* GetRandomOccupiableObject() const;
    bool HasObject(const std::function<bool(const OccupiableObject&)>& isWanted) const;

    void BeginOccupiableObjectInteraction(CharControllerBase& pet, OccupiableObject& object);
    void EndOccupiableObjectInteraction(CharControllerBase& pet, bool immediately);

    /// Those of locked toys.
    const std::vector<Toys::GiftBox*>& GiftBoxes() const;

private:
    Toys::ToysManager& toysManager;
    HubObjectsManager& hubObjectsManager;
};

}  // namespace HubArea
