/*
 * Keeps one pose as a row of floats and works out from it what is needed to draw: bone places,
 * attachments, colors and the order of slots. Bone places are stored and stay as they were until
 * UpdatePlaces runs again, while the others are read from the pose when asked for. Attachments are
 * remembered per slot and looked up again when the slot's entry or the revision of a skin has
 * changed.
 */
#include "engine/skeleton/Skeleton.h"

#include <glm/trigonometric.hpp>

namespace engine {

float BonePlace::Rotation() const {
    return glm::degrees(std::atan2(xAxis.y, xAxis.x));
}

// The pose is declared before the data, so it is copied from the source before the source is moved
// away. Keep that order of members.
Skeleton::Skeleton(AssetRef<const SkeletonData> source)
    : pose(source->rest),
      data(std::move(source)),
      skin(data->defaultSkin),
      places(data->bones.size()),
      shown(data->slots.size()),
      order(data->slots.size()) {
    UpdatePlaces();
}

void Skeleton::Reset() {
    pose = data->rest;
}

void Skeleton::ResetSlots() {
    // Slot values follow those of the bones, so everything from the first slot's red to the end
    // belongs to slots.
    const auto slots = data->layout.PlaceOf(0, SlotValue::Red);
    std::copy(data->rest.begin() + slots, data->rest.end(), pose.begin() + slots);
}

void Skeleton::SetSkin(std::shared_ptr<Skin> newSkin) {
    skin = newSkin ? std::move(newSkin) : data->defaultSkin;
    // Two skins may have the same revision number, so the remembered one is spoilt to make
    // AttachmentOf look everything up again.
    skinRevision = -1;
}

void Skeleton::SetSkin(std::string_view name) {
    if (std::shared_ptr<Skin> found = data->FindSkin(name)) {
        SetSkin(std::move(found));
    } else {
        LogError("{} has no skin \"{}\"", data->Path(), name);
    }
}

void Skeleton::HangPicture(std::string_view entry, const AssetRef<Texture>& picture) {
    const auto material = std::make_shared<Material>(std::string(entry), picture);
    // The skin may be shared with other skeletons, so the change is made in a merged copy of the
    // default skin and the one worn now.
    auto own = std::make_shared<Skin>(skin->Name());
    own->Add(*data->defaultSkin);
    own->Add(*skin);
    // Runs over a copy of the entries, because Set changes the skin they come from.
    for (const Skin::Entry& each : std::vector(own->Entries())) {
        if (each.name == entry) {
            own->Set(each.slot, each.name, each.attachment->WithPicture(material));
        }
    }
    SetSkin(std::move(own));
}

void Skeleton::Show(std::string_view slotName, std::string_view entry) {
    const int slot = data->FindSlot(slotName);
    const int number = entry.empty() ? static_cast<int>(NOTHING) : data->FindEntry(entry);
    // An empty entry gives -1 on purpose and is fine; -1 for a name that was given means it is
    // unknown.
    if (slot < 0 || (number < 0 && !entry.empty())) {
        LogError("{} has no slot \"{}\" or entry \"{}\"", data->Path(), slotName, entry);
        return;
    }
    pose[static_cast<size_t>(data->layout.PlaceOf(slot, SlotValue::Shows))] = static_cast<float>(number);
}

const std::shared_ptr<const Attachment>& Skeleton::AttachmentOf(int slot) const {
    if (skinRevision != skin->Revision() || defaultRevision != data->defaultSkin->Revision()) {
        skinRevision = skin->Revision();
        defaultRevision = data->defaultSkin->Revision();
        // A cleared record stands for an empty slot. Slots that show something thus differ from it
        // and are looked up and counted again, while empty ones cost nothing.
        shown.assign(shown.size(), {});
    }
    Shown& last = shown[static_cast<size_t>(slot)];
    const float entry = pose[static_cast<size_t>(data->layout.PlaceOf(slot, SlotValue::Shows))];
    if (last.entry != entry) {
        ++lookCount;
        last = {entry, nullptr};
        if (entry != NOTHING) {
            const std::string& name = data->entries[static_cast<size_t>(entry)];
            const std::shared_ptr<const Attachment>& own = skin->Find(slot, name);
            last.attachment = own ? own : data->defaultSkin->Find(slot, name);
        }
    }
    return last.attachment;
}

Color Skeleton::ColorOf(int slot) const {
    // Relies on red, green, blue and alpha standing side by side in SlotValue. Alpha alone is
    // clamped.
    const float* values = &pose[static_cast<size_t>(data->layout.PlaceOf(slot, SlotValue::Red))];
    return {values[0], values[1], values[2], Clamp01(values[3])};
}

void Skeleton::UpdatePlaces() {
    for (size_t i = 0; i < places.size(); ++i) {
        const auto value = [&](BoneValue kind) {
            return pose[static_cast<size_t>(data->layout.PlaceOf(static_cast<int>(i), kind))];
        };
        const float angle = glm::radians(value(BoneValue::Turn));
        const float cosine = std::cos(angle);
        const float sine = std::sin(angle);
        const int parent = data->bones[i].parent;
        // Parents stand before their children in the list, so the parent's place is already the
        // new one. The copy may be altered below without touching the parent.
        BonePlace above = parent < 0 ? BonePlace() : places[static_cast<size_t>(parent)];
        places[i].origin = above.ToSkeleton({value(BoneValue::X), value(BoneValue::Y)});
        // The origin above still follows the parent's turn; from here on an upright bone drops it
        // and keeps the scale along each axis of the skeleton. A parent turned by 90 degrees with
        // scale (2, 3) has the axes (0, 2) and (-3, 0), which become (3, 0) and (0, 2).
        if (data->bones[i].isUpright) {
            above = {{std::hypot(above.xAxis.x, above.yAxis.x), 0},
                     {0, std::hypot(above.xAxis.y, above.yAxis.y)}};
        }
        places[i].xAxis = (above.xAxis * cosine + above.yAxis * sine) * value(BoneValue::ScaleX);
        places[i].yAxis = (above.yAxis * cosine - above.xAxis * sine) * value(BoneValue::ScaleY);
    }
}

const std::vector<int>& Skeleton::DrawingOrder() const {
    for (size_t i = 0; i < order.size(); ++i) {
        order[i] = static_cast<int>(i);
    }
    for (int slot = 0; slot < data->layout.slots; ++slot) {
        const float value = pose[static_cast<size_t>(data->layout.PlaceOf(slot, SlotValue::Drawn))];
        if (value != NOTHING) {
            const DrawnPlace drawn = DrawnPlace::FromValue(value);
            const auto from = std::ranges::find(order, slot);
            const auto other = std::ranges::find(order, drawn.slot);
            // Moves one slot and shifts those between. From 0 1 2 3, slot 0 over 2 gives 1 2 0 3,
            // and under 2 gives 1 0 2 3. Slots are handled by index, so later ones see the moves
            // of earlier ones; a slot placed against itself stays.
            if (from < other) {
                std::rotate(from, from + 1, drawn.isUnder ? other : other + 1);
            } else if (from > other) {
                std::rotate(drawn.isUnder ? other : other + 1, from, from + 1);
            }
        }
    }
    return order;
}

}  // namespace engine
