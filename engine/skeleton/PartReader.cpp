/*
 * Turns the JSON that a movement holds for one name into curves of numbers, appended to that
 * movement. Read has the keys of each property parsed and passes them to the bone or the slot
 * side; there the keys become floats, and the layout tells which place in the pose row the curve
 * drives. Complaints go to the shared reader, whose path is narrowed with In so that they point at
 * the right spot.
 */
#include "engine/skeleton/PartReader.h"

#include "engine/skeleton/SkeletonData.h"

namespace engine {

PartReader::PartReader(FieldReader& reader, const SkeletonData& data, const std::string& name, float reach,
                       Movement& movement)
    : reader(reader),
      data(data),
      movement(movement),
      reach(reach),
      bone(data.FindBone(name)),
      slot(data.FindSlot(name)) {}

// The movement needs its length before this is called, because the keys are laid out over it.
void PartReader::Read(const Json& json, Ease ease) {
    if (bone < 0 && slot < 0) {
        return reader.Complain("there is no bone or slot of this name");
    }
    if (!json.is_object()) {
        return reader.Complain("an object is wanted here");
    }
    for (const auto& [name, value] : json.items()) {
        const bool isChoice = name == "shows" || name == "drawn";
        const bool isOfSlot = isChoice || name == "color" || name == "alpha";
        reader.In(name, [&] {
            const Spread spread = isChoice ? Spread::InShares : Spread::ToTheEnd;
            const Keys keys = ReadKeys(reader, value, movement.length, ease, spread);
            // A name that belongs to no slot value counts as one of the bone, so a misspelt one
            // gets as far as ReadBoneValue, which complains about it. The keys have been read by
            // now, even if their target is missing.
            if ((isOfSlot ? slot : bone) < 0) {
                reader.Complain(isOfSlot ? "this is a bone without a slot" : "this is a slot without a bone");
            } else if (!keys.empty()) {
                isOfSlot ? ReadSlotValue(name, keys) : ReadBoneValue(name, keys);
            }
        });
    }
}

void PartReader::ReadBoneValue(const std::string& name, const Keys& keys) {
    Movement::Curve curve = MakeCurve(keys);
    // Reach scales changes of place alone; turns and scales are taken as written.
    const float factor = name == "x" || name == "y" ? reach : 1;
    for (size_t i = 0; i < keys.size(); ++i) {
        curve.keys[i].value = keys[i].Read<float>(reader) * factor;
    }
    // Pushes a copy, so one set of keys can drive two places of the pose.
    const auto add = [&](BoneValue value) {
        curve.place = data.layout.PlaceOf(bone, value);
        movement.curves.push_back(curve);
    };
    if (name == "x") {
        add(BoneValue::X);
    } else if (name == "y") {
        add(BoneValue::Y);
    } else if (name == "turn") {
        add(BoneValue::Turn);
    } else if (name == "scaleX") {
        add(BoneValue::ScaleX);
    } else if (name == "scaleY") {
        add(BoneValue::ScaleY);
    } else if (name == "scale") {
        add(BoneValue::ScaleX);
        add(BoneValue::ScaleY);
    } else if (name == "stretch") {
        add(BoneValue::ScaleY);
        // The height was copied into the movement above, so the keys can now be inverted for the
        // width: a stretch of 2 gives ScaleY 2 and ScaleX 0.5. The floor of 0.01 avoids a division
        // by zero and keeps the width at 100 or less.
        for (Movement::Key& key : curve.keys) {
            key.value = 1 / std::max(0.01f, key.value);
        }
        add(BoneValue::ScaleX);
    } else {
        reader.Complain("there is no such value");
    }
}

void PartReader::ReadSlotValue(const std::string& name, const Keys& keys) {
    if (name == "color") {
        return ReadColors(keys);
    }
    Movement::Curve curve = MakeCurve(keys);
    for (size_t i = 0; i < keys.size(); ++i) {
        // What is neither alpha nor shows must be drawn here, as Read lets no other name through
        // and colors have left above.
        curve.keys[i].value = name == "alpha"   ? keys[i].Read<float>(reader)
                              : name == "shows" ? ReadEntry(keys[i])
                                                : ReadDrawnPlace(keys[i]);
    }
    const SlotValue value = name == "alpha"   ? SlotValue::Alpha
                            : name == "shows" ? SlotValue::Shows
                                              : SlotValue::Drawn;
    curve.place = data.layout.PlaceOf(slot, value);
    movement.curves.push_back(std::move(curve));
}

void PartReader::ReadColors(const Keys& keys) {
    std::vector<Color> colors;
    for (const KeySource& key : keys) {
        colors.push_back(key.Read<Color>(reader));
    }
    // A pose holds plain numbers, so one row of colors becomes three curves with the same timing.
    // The alpha of a color is not used; it has a property of its own.
    for (const auto& [value, part] : {std::pair(SlotValue::Red, &Color::r),
                                      {SlotValue::Green, &Color::g},
                                      {SlotValue::Blue, &Color::b}}) {
        Movement::Curve curve = MakeCurve(keys);
        for (size_t i = 0; i < keys.size(); ++i) {
            curve.keys[i].value = colors[i].*part;
        }
        curve.place = data.layout.PlaceOf(slot, value);
        movement.curves.push_back(std::move(curve));
    }
}

float PartReader::ReadEntry(const KeySource& key) {
    if (key.json->is_null()) {
        return NOTHING;
    }
    const auto name = key.Read<std::string>(reader);
    const bool isKnown =
        std::ranges::any_of(data.skins, [&](const auto& skin) { return skin->Find(slot, name) != nullptr; });
    if (!isKnown) {
        key.In(reader,
               [&] { reader.Complain(fmt::format("no skin has an entry \"{}\" for this slot", name)); });
    }
    // The number is the entry's index in the list that the slots share. A name that is not in it
    // gives -1, the same as NOTHING.
    return static_cast<float>(data.FindEntry(name));
}

float PartReader::ReadDrawnPlace(const KeySource& key) {
    if (key.json->is_null()) {
        return NOTHING;
    }
    const auto text = key.Read<std::string>(reader);
    // With a slot "arm" at index 3, "over arm" becomes 3 * 2 = 6 and "under arm" 7. The name
    // begins after the first space, so it may hold spaces itself.
    const bool isUnder = text.starts_with("under ");
    const int other =
        isUnder || text.starts_with("over ") ? data.FindSlot(text.substr(text.find(' ') + 1)) : -1;
    if (other < 0) {
        key.In(reader,
               [&] { reader.Complain("\"over\" or \"under\" and the name of a slot is wanted here"); });
        return NOTHING;
    }
    return DrawnPlace{other, isUnder}.ToValue();
}

}  // namespace engine
