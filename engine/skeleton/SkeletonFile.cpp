/*
 * Builds SkeletonData from a skeleton file. The JSON is first read into plain source structs; then
 * Builder turns them step by step into bones, slots, skins and animations, where names become
 * indexes that later steps look up. ReadSkeletonFile does this ahead of time and FindOnlyPage
 * names the picture that goes with the result; OpenFile takes such a result from Preload or builds
 * the data itself.
 */
#include "engine/skeleton/SkeletonFile.h"

#include "engine/content/ContentFile.h"
#include "engine/content/FieldReader.h"
#include "engine/content/Preload.h"
#include "engine/draw/Picture.h"
#include "engine/skeleton/MovementReader.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

namespace {

struct BoneSource {
    std::string parent;
    Vec2 at{0};
    float rotation = 0;
    Vec2 scale{1};
    bool upright = false;
    FIELDS(BoneSource, NoBase, parent, at, rotation, scale, upright)
};

struct SlotSource {
    std::string bone;
    // Without a value, as opposed to an empty one, the slot rests empty.
    std::optional<std::string> shows = "";  // empty: the slot's own name
    FIELDS(SlotSource, NoBase, bone, shows)
};

struct PartSource {
    std::string slot;
    // Cell and pin are measured on the sheet, in the same units as its size.
    Rect cell;  // from the upper left corner of the sheet
    Vec2 pin{0};
    FIELDS(PartSource, NoBase, slot, cell, pin)
};

struct SheetSource {
    Vec2 size{1};
    OrderedMap<std::string, PartSource> parts;
    FIELDS(SheetSource, NoBase, size, parts)
};

struct PlaceSource {
    std::string slot;
    Vec2 at{0};
    float rotation = 0;
    FIELDS(PlaceSource, NoBase, slot, at, rotation)
};

struct SkinSource {
    std::string sheet;
    std::string page;
    // Maps entries of the skin to parts of the sheet. When it is left out, the skin takes each
    // part of the sheet under the part's own name.
    std::optional<OrderedMap<std::string, std::string>> parts;
    OrderedMap<std::string, PlaceSource> places;
    FIELDS(SkinSource, NoBase, sheet, page, parts, places)
};

// Being a MovementFile itself, it can be handed to the MovementReader just like an included file.
struct SkeletonSource : MovementFile {
    std::string pictures;
    std::vector<std::string> include;
    float mix = 0;
    float reach = 1;
    OrderedMap<std::string, BoneSource> bones;
    OrderedMap<std::string, SlotSource> slots;
    OrderedMap<std::string, SheetSource> sheets;
    OrderedMap<std::string, SkinSource> skins;
    FIELDS(SkeletonSource, MovementFile, pictures, include, mix, reach, bones, slots, sheets, skins)
};

/// Puts the data together from what its file says.
class Builder {
public:
    // The parameter has been moved from when the folder is cut out, hence this->file. The folder
    // keeps its slash: "a/b/hero.skeleton.json" gives "a/b/". Without a slash, rfind gives npos,
    // which wraps to 0 when 1 is added, and the folder is empty.
    Builder(std::string file, SkeletonData& data)
        : file(std::move(file)), folder(this->file.substr(0, this->file.rfind('/') + 1)), data(data) {}

    void Build() {
        FieldReader(file, "").Read(ReadContentFile(file), source);
        // AddSlots falls back to bone 0, so there has to be one.
        if (source.bones.IsEmpty()) {
            throw std::runtime_error(fmt::format("{}: /bones: a skeleton has a bone", file));
        }
        if (!source.pictures.empty()) {
            // Replaces the file's own folder, which is the default, and is not joined to it.
            pictures = source.pictures + "/";
        }
        // Each step looks up names that the earlier ones have added: slots need bones, skins need
        // slots, and movements need all three.
        AddBones();
        AddSlots();
        AddSkins();
        AddMovements();
    }

private:
    void Complain(const std::string& place, const std::string& what) {
        FieldReader(file, place).Complain(what);
    }

    void AddBones() {
        // The layout comes first, because the place of a slot value depends on the number of
        // bones.
        data.layout = {static_cast<int>(source.bones.Size()), static_cast<int>(source.slots.Size())};
        // Colors and alpha are not set later, so this 1 is what leaves a resting slot untinted and
        // opaque. The other values are overwritten below and in AddSlots.
        data.rest.assign(static_cast<size_t>(data.layout.Size()), 1);
        for (const auto& [name, bone] : source.bones) {
            // The list holds just the bones before this one, so a parent that comes later, or the
            // bone itself, is not found. That keeps parents before children, as UpdatePlaces
            // needs; a bone whose parent is not found gets -1 and stands at the root.
            const int parent = data.FindBone(bone.parent);
            if (parent < 0 && !bone.parent.empty()) {
                Complain("/bones/" + name, fmt::format("no bone \"{}\" stands before this one", bone.parent));
            }
            const int index = static_cast<int>(data.bones.size());
            data.bones.push_back({name, parent, bone.upright});
            SetRest(data.layout.PlaceOf(index, BoneValue::Turn), bone.rotation);
            SetRest(data.layout.PlaceOf(index, BoneValue::X), bone.at.x);
            SetRest(data.layout.PlaceOf(index, BoneValue::Y), bone.at.y);
            SetRest(data.layout.PlaceOf(index, BoneValue::ScaleX), bone.scale.x);
            SetRest(data.layout.PlaceOf(index, BoneValue::ScaleY), bone.scale.y);
        }
    }

    void AddSlots() {
        for (const auto& [name, slot] : source.slots) {
            const int bone = data.FindBone(slot.bone);
            if (bone < 0) {
                Complain("/slots/" + name, fmt::format("there is no bone \"{}\"", slot.bone));
            }
            const int index = static_cast<int>(data.slots.size());
            // A slot with an unknown bone hangs on the first one, so that its index stays valid
            // and matches the layout.
            data.slots.push_back({name, std::max(0, bone)});
            const std::string shown = slot.shows.value_or("");
            // For a slot "hand", an empty text rests on the entry "hand", "fist" rests on "fist",
            // and no value on NOTHING.
            SetRest(data.layout.PlaceOf(index, SlotValue::Shows),
                    slot.shows ? EntryNumber(shown.empty() ? name : shown) : NOTHING);
            SetRest(data.layout.PlaceOf(index, SlotValue::Drawn), NOTHING);
        }
    }

    void SetRest(int place, float value) { data.rest[static_cast<size_t>(place)] = value; }

    // Gives a name the next free number when it is new, and the same number each time after that.
    // The float holds an index into the entries, since a pose has room for nothing else.
    float EntryNumber(const std::string& name) {
        if (data.FindEntry(name) < 0) {
            data.entries.push_back(name);
        }
        return static_cast<float>(data.FindEntry(name));
    }

    void AddSkins() {
        for (const auto& [name, skin] : source.skins) {
            const std::string place = "/skins/" + name;
            auto made = std::make_shared<Skin>(name);
            if (const SheetSource* sheet = source.sheets.Find(skin.sheet)) {
                AddParts(place, skin, *sheet, *made);
            } else if (!skin.sheet.empty()) {
                Complain(place, fmt::format("there is no sheet \"{}\"", skin.sheet));
            }
            for (const auto& [entry, spot] : skin.places) {
                // Has no material and no size: it marks a spot with a turn on the slot's bone and
                // has nothing to draw.
                AddEntry(place, *made, spot.slot, entry,
                         Attachment(nullptr, spot.at, spot.rotation, Vec2(0)));
            }
            data.skins.push_back(std::move(made));
        }
        data.defaultSkin = data.FindSkin("default");
        // Skeletons fall back on this skin without asking whether it exists, so an empty one is
        // made when the file has none.
        if (!data.defaultSkin) {
            data.defaultSkin = std::make_shared<Skin>("default");
            data.skins.push_back(data.defaultSkin);
        }
    }

    void AddParts(const std::string& place, const SkinSource& skin, const SheetSource& sheet, Skin& made) {
        const std::shared_ptr<Material> material = FindPage(skin.page);
        const PictureParts cut = Picture::ReadParts(pictures + skin.page + std::string(Texture::ENDING));
        const auto add = [&](const std::string& entry, const std::string& name, const PartSource& part) {
            // Without a cut of that name, the part fills its whole cell and its share is taken
            // from the sheet. On a sheet of 200 by 100, a cell at (50, 0) of size (100, 50) has
            // the share (0.25, 0) with size (0.5, 0.5).
            Rect drawn = part.cell;
            Rect share{part.cell.position / sheet.size, part.cell.size / sheet.size};
            if (const PictureParts::Part* found = cut.parts.Find(name)) {
                drawn = found->drawn;
                // The place in the cut picture is divided by that picture's size, which may differ
                // from the sheet's. The drawn area is still measured against the pin below.
                share = {found->place.position / cut.size, found->place.size / cut.size};
            }
            // From the pin to the middle of what is drawn. Sheets count downwards and skeletons
            // upwards, so y changes its sign: a middle at (100, 25) with the pin at (100, 40)
            // gives (0, 15).
            const Vec2 middle = drawn.Centre() - part.pin;
            // A part with no width gets no material, but its entry exists all the same, so it can
            // still be named.
            AddEntry(place, made, part.slot, entry,
                     Attachment(drawn.size.x > 0 ? material : nullptr, {middle.x, -middle.y}, 0, drawn.size,
                                share));
        };
        if (!skin.parts) {
            for (const auto& [name, part] : sheet.parts) {
                add(name, name, part);
            }
            return;
        }
        for (const auto& [entry, name] : *skin.parts) {
            if (const PartSource* part = sheet.parts.Find(name)) {
                add(entry, name, *part);
            } else {
                Complain(place + "/parts/" + entry, fmt::format("the sheet has no part \"{}\"", name));
            }
        }
    }

    void AddEntry(const std::string& place, Skin& skin, const std::string& slotName, const std::string& entry,
                  Attachment attachment) {
        // An entry without a slot name belongs to the slot called like itself.
        const int slot = data.FindSlot(slotName.empty() ? entry : slotName);
        if (slot < 0) {
            return Complain(place, fmt::format("there is no slot for \"{}\"", entry));
        }
        // Called for its effect: the name gets a number, without which no pose could show it.
        EntryNumber(entry);
        skin.Set(slot, entry, std::make_shared<const Attachment>(std::move(attachment)));
    }

    std::shared_ptr<Material> FindPage(const std::string& picture) {
        const std::string path = pictures + picture;
        // Skins that draw from the same picture share one page and so one material.
        for (const SkeletonData::Page& page : data.pages) {
            if (page.picture == path) {
                return page.material;
            }
        }
        // Materials of all skeletons live side by side and are told apart by name.
        const std::string skeleton =
            file.substr(folder.size(), file.size() - folder.size() - SkeletonData::ENDING.size());
        // The texture stays null until FindPicture or a loader brings it.
        data.pages.push_back({std::make_shared<Material>(skeleton + "_" + picture, nullptr), path});
        return data.pages.back().material;
    }

    void AddMovements() {
        MovementReader reader(data, source.mix, source.reach);
        for (const std::string& name : source.include) {
            Guard([&] {
                // An include is named without its ending and looked for beside the skeleton file,
                // whatever the pictures folder is.
                const std::string path = folder + name + ".animations.json";
                MovementFile included;
                FieldReader(path, "").Read(ReadContentFile(path), included);
                reader.Add(path, included, true);
            });
        }
        // The skeleton's own movements go in after the included ones, and the animations are read
        // when everything has been added.
        reader.Add(file, source, false);
        data.animations = reader.ReadAnimations();
    }

    std::string file;
    std::string folder;
    std::string pictures = folder;
    SkeletonData& data;
    SkeletonSource source;
};

}  // namespace

std::shared_ptr<void> ReadSkeletonFile(const std::string& file) {
    try {
        // The pointer loses its type on return. It has to point to SkeletonData exactly, because
        // FindOnlyPage and OpenFile cast it back unchecked.
        auto data = std::make_shared<SkeletonData>();
        Builder(file, *data).Build();
        return data;
    } catch (const std::exception&) {
        return nullptr;  // whoever opens it is told what is wrong
    }
}

std::vector<std::string> FindOnlyPage(const void* skeletonData) {
    const auto& pages = static_cast<const SkeletonData*>(skeletonData)->pages;
    // With several pages the list is empty, as it is with none, so callers can loop over the
    // result without asking.
    return pages.size() == 1 ? std::vector{pages[0].picture} : std::vector<std::string>();
}

std::shared_ptr<Asset> SkeletonData::OpenFile(const std::string& file) {
    auto data = std::static_pointer_cast<SkeletonData>(Preload::Take(file));
    // Nothing was preloaded, or reading failed there. Building again here lets the exception reach
    // the caller, which ReadSkeletonFile swallows.
    if (!data) {
        data = std::make_shared<SkeletonData>();
        Builder(file, *data).Build();
    }
    // Runs at most once. A picture that is ready is put into its material now, before the first
    // drawing; otherwise it waits until FindPicture is called for it.
    for (const std::string& picture : FindOnlyPage(data.get())) {
        if (Assets::IsReady<Texture>(picture)) {
            data->FindPicture(*data->pages[0].material);
        }
    }
    return data;
}

}  // namespace engine
