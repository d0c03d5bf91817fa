/*
 * Changes the claw in play and keeps the one before it alive while it hides. TrySet makes the old
 * claw the previous one, and UpdateManually updates both until the old one has finished its
 * transition.
 */
#include "game/ClawMinigame/ClawSwitcher.h"

#include "engine/base/Log.h"

namespace ClawMinigame {

IClawController& ClawSwitcher::Find(Enums::ClawType type) const {
    // The type must belong to one of the claws, since the result of the search is dereferenced
    // directly.
    return **std::ranges::find(claws, type, [](const IClawController* each) { return each->Type(); });
}

bool ClawSwitcher::TrySet(IClawController& claw, ClawMode newMode, bool isErrorSuppressed) {
    mode = newMode;
    // The claw already in play only changes its mode: its turns are not checked and ClawChanged is
    // not raised.
    if (current == &claw) {
        return true;
    }
    if (current) {
        current->Activate(false);
    }
    if (claw.RemainingTurns() <= 0) {
        if (!isErrorSuppressed) {
            const std::string name = engine::NameOf(claw.Type());
            engine::LogError("Failed to set {} instance as current claw controller. {} has {} turns left.",
                             name, name, claw.RemainingTurns());
        }
        return false;
    }
    // Done before the event, so that listeners already find the new claw in Current().
    previous = std::exchange(current, &claw);
    ClawChanged.Raise(claw);
    // The new claw starts from where the old one is. After Clear there is no old one, and it
    // starts from the origin.
    claw.Activate(true, previous ? previous->Position() : engine::Vec3(0));
    return true;
}

void ClawSwitcher::Clear() {
    if (current) {
        current->Activate(false);
    }
    previous = std::exchange(current, nullptr);
}

void ClawSwitcher::UpdateManually() {
    if (current) {
        current->UpdateManually();
    }
    if (previous && previous->IsTransitioning()) {
        previous->UpdateManually();
    } else {
        previous = nullptr;
    }
}

}  // namespace ClawMinigame
