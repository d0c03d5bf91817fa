#pragma once

namespace engine {

enum class BoneValue { Turn, X, Y, ScaleX, ScaleY, Count };
enum class SlotValue { Red, Green, Blue, Alpha, Shows, Drawn, Count };

/// A pose is one row of numbers, so that animations run over it without knowing what each number means: first
/// the values of every bone, then those of every slot. This tells where each stands.
struct PoseLayout {
    int bones = 0;
    int slots = 0;

    static constexpr int BONE_SIZE = static_cast<int>(BoneValue::Count);
    static constexpr int SLOT_SIZE = static_cast<int>(SlotValue::Count);

    int Size() const { return bones * BONE_SIZE + slots * SLOT_SIZE; }
    int PlaceOf(int bone, BoneValue value) const { return bone * BONE_SIZE + static_cast<int>(value); }
    int PlaceOf(int slot, SlotValue value) const {
        return bones * BONE_SIZE + slot * SLOT_SIZE + static_cast<int>(value);
    }

    bool IsBone(int place) const { return place < bones * BONE_SIZE; }
    int BoneAt(int place) const { return place / BONE_SIZE; }
    BoneValue BoneValueAt(int place) const { return static_cast<BoneValue>(place % BONE_SIZE); }
    int SlotAt(int place) const { return (place - bones * BONE_SIZE) / SLOT_SIZE; }
    SlotValue SlotValueAt(int place) const {
        return static_cast<SlotValue>((place - bones * BONE_SIZE) % SLOT_SIZE);
    }

    bool IsTurn(int place) const { return IsBone(place) && BoneValueAt(place) == BoneValue::Turn; }
    bool IsScale(int place) const { return IsBone(place) && BoneValueAt(place) >= BoneValue::ScaleX; }
    /// Choices change at once; everything else may lie between two values.
    bool IsChoice(int place) const { return !IsBone(place) && SlotValueAt(place) >= SlotValue::Shows; }
};

/// The value of a choice that names nothing: a slot that is empty, or drawn in its own place.
inline constexpr float NOTHING = -1;

/// Where a slot is drawn when it has left its own place: right over or right under another one.
struct DrawnPlace {
    int slot = 0;
    bool isUnder = false;

    float ToValue() const { return static_cast<float>(slot * 2 + isUnder); }
    static DrawnPlace FromValue(float value) {
        return {static_cast<int>(value) / 2, static_cast<int>(value) % 2 == 1};
    }
};

}  // namespace engine
