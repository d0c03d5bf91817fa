/*
 * Evaluates a movement at a given second into a pose, and makes copies with the sides changed.
 * Move goes down into the used movements first, each at its own time from TimeAt, and then lays
 * its own curves over them. MarkPlaces walks the same tree without regard to time. Mirroring finds
 * the other side by name in the SkeletonData and changes both the values and the places they
 * belong to.
 */
#include "engine/skeleton/Movement.h"

#include <cstring>

#include "engine/skeleton/SkeletonData.h"

namespace engine {

namespace {

// The keys must be sorted and not empty. Before the first key its value holds, after the last one
// that of the last. A choice keeps its value until the next key is reached, as there is nothing
// between two entries.
float ValueAt(const std::vector<Movement::Key>& keys, float time, bool isChoice) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Movement::Key::time);
    if (next == keys.begin()) {
        return next->value;
    }
    const Movement::Key& last = *(next - 1);
    if (next == keys.end() || isChoice) {
        return last.value;
    }
    return Lerp(last.value, next->value, Evaluate(next->ease, (time - last.time) / (next->time - last.time)));
}

// "armLeft" becomes "armRight" and the other way round.
std::string SwapSides(const std::string& name) {
    for (const auto& [side, other] :
         {std::pair("Left", "Right"), {"Right", "Left"}, {"left", "right"}, {"right", "left"}}) {
        // Returning after the first swap keeps the next pair from turning "Right" back into
        // "Left".
        if (const size_t found = name.find(side); found != std::string::npos) {
            return std::string(name).replace(found, std::strlen(side), other);
        }
    }
    return name;
}

// The bone, slot or entry on the other side; itself when there is none.
template <class Find>
int OtherSide(const SkeletonData& data, Find find, const std::string& name, int self) {
    const int other = (data.*find)(SwapSides(name));
    return other < 0 ? self : other;
}

int OtherSlot(const SkeletonData& data, int slot) {
    return OtherSide(data, &SkeletonData::FindSlot, data.slots[static_cast<size_t>(slot)].name, slot);
}

float MirroredValue(const SkeletonData& data, int place, float value) {
    if (data.layout.IsBone(place)) {
        const BoneValue kind = data.layout.BoneValueAt(place);
        return kind == BoneValue::Turn || kind == BoneValue::X ? -value : value;
    }
    const int choice = static_cast<int>(value);
    // NOTHING has to leave here, before the value is used as the index of an entry or slot.
    if (!data.layout.IsChoice(place) || value == NOTHING) {
        return value;
    }
    if (data.layout.SlotValueAt(place) == SlotValue::Shows) {
        const std::string& entry = data.entries[static_cast<size_t>(choice)];
        return static_cast<float>(OtherSide(data, &SkeletonData::FindEntry, entry, choice));
    }
    const DrawnPlace drawn = DrawnPlace::FromValue(value);
    return DrawnPlace{OtherSlot(data, drawn.slot), drawn.isUnder}.ToValue();
}

int MirroredPlace(const SkeletonData& data, int place) {
    const PoseLayout& layout = data.layout;
    if (layout.IsBone(place)) {
        const int bone = layout.BoneAt(place);
        const std::string& name = data.bones[static_cast<size_t>(bone)].name;
        return layout.PlaceOf(OtherSide(data, &SkeletonData::FindBone, name, bone),
                              layout.BoneValueAt(place));
    }
    return layout.PlaceOf(OtherSlot(data, layout.SlotAt(place)), layout.SlotValueAt(place));
}

}  // namespace

std::optional<float> Movement::Use::TimeAt(float time) const {
    constexpr float TOLERANCE = 0.0001f;
    const float length = movement->length;
    const float own = (time - start) * speed;
    if (own < -TOLERANCE) {
        return std::nullopt;
    }
    // A movement without length is a still pose: it holds from its start on, and there is no round
    // to divide by.
    if (length <= 0) {
        return 0;
    }
    if (isRepeated) {
        // The end of a round belongs to it, so that a movement that is used once arrives where it leads.
        return own - std::max(0.0f, std::ceil(own / length - TOLERANCE) - 1) * length;
    }
    return own > length + TOLERANCE ? std::nullopt : std::optional(own);
}

void Movement::Move(const PoseLayout& layout, float time, float strength, std::vector<float>& pose) const {
    for (const Use& use : uses) {
        if (const std::optional<float> own = use.TimeAt(time)) {
            // Strengths multiply on the way down: 0.5 within 0.5 moves the pose by a quarter.
            use.movement->Move(layout, *own, strength * use.strength, pose);
        }
    }
    for (const auto& [place, keys] : curves) {
        const float told = ValueAt(keys, time, layout.IsChoice(place));
        float& value = pose[static_cast<size_t>(place)];
        if (layout.IsScale(place)) {
            // A scale of 3 at strength 0.5 multiplies by 2; at strength 0 it multiplies by 1 and
            // changes nothing.
            value *= Lerp(1.0f, told, strength);
        } else if (layout.IsBone(place)) {
            value += told * strength;
        } else {
            // Slot values are replaced whole, whatever the strength.
            value = told;
        }
    }
}

// Marks are only set, never taken back, so several movements can be gathered in one list.
void Movement::MarkPlaces(std::vector<char>& isMoved) const {
    for (const Use& use : uses) {
        use.movement->MarkPlaces(isMoved);
    }
    for (const Curve& curve : curves) {
        isMoved[static_cast<size_t>(curve.place)] = true;
    }
}

Movement Movement::Mirrored(const SkeletonData& data) const {
    Movement mirrored = *this;
    for (Use& use : mirrored.uses) {
        // Other movements may share the used one, so it is mirrored into a new one and not changed
        // in place.
        use.movement = std::make_shared<Movement>(use.movement->Mirrored(data));
    }
    for (Curve& curve : mirrored.curves) {
        for (Key& key : curve.keys) {
            key.value = MirroredValue(data, curve.place, key.value);
        }
        curve.place = MirroredPlace(data, curve.place);
    }
    for (Event& event : mirrored.events) {
        event.name = SwapSides(event.name);
    }
    return mirrored;
}

}  // namespace engine
