#include "game/HubArea/Chars/OccupiableObject.h"

#include "engine/base/Log.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea {

namespace {

template <class Condition>
const Slot* FindSlot(const std::vector<Slot>& slots, Condition condition) {
    const auto found = std::ranges::find_if(slots, condition);
    return found == slots.end() ? nullptr : &*found;
}

void SnapToTarget(const Slot& slot) {
    engine::Transform& pet = slot.pombit->GetTransform();
    pet.SetPosition(slot.target->Position());
    pet.SetRotation(Utils::HUB_CAMERA_ROTATION);
    pet.SetScale(1);
}

}  // namespace

void OccupiableObject::Init() {
    SetInitialColliderRadius();
}

bool OccupiableObject::WasRecentlyOccupiedByChar(const CharControllerBase& pet) const {
    return previousChar == &pet;
}

void OccupiableObject::BeginInteraction(CharControllerBase& pet) {
    const auto slot = std::ranges::find_if_not(slots, &Slot::IsOccupied);
    if (slot == slots.end()) {
        engine::LogError("Item has no available slots! ({})", Owner().Path());
        return;
    }
    pet.Animator().PlayAnimation(Animation::CharAnimations::Idle, true);
    FinishUnoccupancySequence();
    slot->pombit = pet;
    SnapToTarget(*slot);
}

void OccupiableObject::StopInteraction(CharControllerBase& pet, bool) {
    constexpr float MIX_DURATION = 0.15f;
    const auto slot = std::ranges::find_if(slots, [&](const Slot& each) { return each.pombit == &pet; });
    if (slot == slots.end()) {
        return;
    }
    pet.GetTransform().KillTweens();
    pet.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion), MIX_DURATION);
    pet.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    pet.GetTransform().SetScale(1);
    slot->pombit = nullptr;
}

void OccupiableObject::ReinitializeState() {
    for (const Slot& each : slots) {
        if (each.IsOccupied() && each.resetTransformOnResume) {
            SnapToTarget(each);
        }
    }
    isInterrupted = false;
}

void OccupiableObject::SnapCharToTarget(Entry entry) {
    const Slot* slot = TryGetSlot(entry);
    if (slot && slot->IsOccupied()) {
        SnapToTarget(*slot);
    }
}

void OccupiableObject::ResetCharsTimer() {
    for (const Slot& each : slots) {
        if (each.IsOccupied()) {
            each.pombit->ResetTimeInToy();
        }
    }
}

int OccupiableObject::GetOccupiedSlotCount() const {
    return static_cast<int>(std::ranges::count_if(slots, &Slot::IsOccupied));
}

const Slot* OccupiableObject::TryGetSlot(Entry entry) const {
    return FindSlot(slots, [&](const Slot& each) { return each.type == entry; });
}

const Slot* OccupiableObject::TryGetEmptySlot() const {
    return FindSlot(slots, [](const Slot& each) { return !each.IsOccupied(); });
}

const Slot* OccupiableObject::TryGetOccupiedSlot() const {
    return FindSlot(slots, [](const Slot& each) { return each.IsOccupied(); });
}

const Slot* OccupiableObject::TryGetSlotOfChar(const CharControllerBase& pet) const {
    return FindSlot(slots, [&](const Slot& each) { return each.pombit == &pet; });
}

CharControllerBase* OccupiableObject::TryGetChar(Entry entry) const {
    const Slot* slot = TryGetSlot(entry);
    return slot ? slot->pombit.Get() : nullptr;
}

std::optional<engine::Vec3> OccupiableObject::TryGetTargetOfEmptySlot() const {
    const Slot* slot = TryGetEmptySlot();
    return slot && IsAutoOccupancyEnabled() ? std::optional(slot->target->Position()) : std::nullopt;
}

void OccupiableObject::BeginUnoccupancySequence(CharControllerBase& pet, float delay) {
    FinishUnoccupancySequence();
    previousChar = pet;
    resetTween = engine::Tween::Call(this, delay, [this] {
                     if (previousChar) {
                         OnUnoccupancySequenceFinished(*previousChar);
                     }
                 }).SetRealTime();
}

void OccupiableObject::FinishUnoccupancySequence() {
    resetTween.Complete();
}

void OccupiableObject::OnUnoccupancySequenceFinished(CharControllerBase&) {
    previousChar = nullptr;
}

}  // namespace HubArea
