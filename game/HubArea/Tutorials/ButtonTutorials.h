#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

/// A lesson about one of the hub's buttons. What it does to the interface ends with it.
class ButtonTutorialBase : public DelayedHubTutorialBase {
public:
    using DelayedHubTutorialBase::DelayedHubTutorialBase;

    void Clear() override;

protected:
    void CompleteTutorial() override { Clear(); }

    /// Darkens the interface below the element, and the world with it.
    void ShowFade(Shared::UIElement below);
    /// Nothing else can be pressed.
    void LeaveOnly(Shared::BaseUIButton& button);
    bool IsShown() const { return isFadeShown; }

private:
    bool isFadeShown = false;
};

/// The player has grown pets and the coins for a capsule: the shop opens for this area.
class ShopUnlockTutorial : public ButtonTutorialBase {
public:
    /// So many kinds of grown pets the area must have.
    ShopUnlockTutorial(int priority, int adultTypesRequirement, const TutorialHub& hub)
        : ButtonTutorialBase(priority, hub), adultTypesRequirement(adultTypesRequirement) {}

    HubTutorials Tutorial() const override { return HubTutorials::ShopUnlock; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::HubSpecific; }
    bool CanExecute() override;

private:
    float WaitTime() const override { return 4; }
    bool CanUpdateTimer() const override;
    void StartTutorial() override;
    bool CanComplete() override { return IsShown(); }

    bool HasEnoughKinds() const;

    const int adultTypesRequirement;
};

/// There is energy for the claw machine. It ends when the player leaves the hub, by whatever way.
class ClawButtonTutorial : public ButtonTutorialBase {
public:
    using ButtonTutorialBase::ButtonTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::ClawButtonTutorial; }
    bool CanExecute() override { return true; }

private:
    float WaitTime() const override;
    bool TryInit() override;
    void OnNotActivated() override;
    void StartTutorial() override;
    bool CanComplete() override { return false; }
    bool CanUpdateSystemWhenNotPending(TutorialSystemInterrupts system) const override {
        return system != TutorialSystemInterrupts::Toys;
    }
};

/// The way to the other areas. It ends when the player sets out for the map.
class MapButtonTutorialBase : public ButtonTutorialBase {
public:
    MapButtonTutorialBase(int priority, HubAreaType area, const TutorialHub& hub)
        : ButtonTutorialBase(priority, hub), area(area) {}

    bool CanExecute() override { return true; }
    void TutorialIsAlreadyCompleted() override;

protected:
    virtual bool CanShowMap() const = 0;
    bool TryInit() override;

    const HubAreaType area;  // whose progress opens the map

private:
    float WaitTime() const override { return 5; }
    bool CanComplete() override { return false; }
};

/// The area is complete: nothing but the map is left to press.
class MapButtonTutorial : public MapButtonTutorialBase {
public:
    using MapButtonTutorialBase::MapButtonTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::MapButtonTutorial; }

private:
    bool CanShowMap() const override;
    void StartTutorial() override;
    bool CanUpdateSystemWhenNotPending(TutorialSystemInterrupts system) const override {
        return system != TutorialSystemInterrupts::Toys;
    }
};

/// The area has enough pets to look around elsewhere: a hint once in a visit, and no more.
class SoftMapButtonTutorial : public MapButtonTutorialBase {
public:
    SoftMapButtonTutorial(int priority, HubAreaType area, PombitType requiredKind, const TutorialHub& hub)
        : MapButtonTutorialBase(priority, area, hub), requiredKind(requiredKind) {}

    HubTutorials Tutorial() const override { return HubTutorials::SoftMapButtonTutorial; }

private:
    bool CanShowMap() const override;
    bool TryInit() override { return !wasShown && MapButtonTutorialBase::TryInit(); }
    void StartTutorial() override;

    const PombitType requiredKind;
    bool wasShown = false;
};

}  // namespace HubArea
