/*
 * Turns the json of movement files into animations. Add only stores the sources, so all files have
 * to be added before ReadAnimations, which lets movements name each other in any order. Find reads
 * a movement when it is first asked for and keeps it for later users. Read gathers the used
 * movements first, because they can give the length over which poses and events are then spread.
 */
#include "engine/skeleton/MovementReader.h"

#include "engine/skeleton/PartReader.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

namespace {

constexpr float LONGEST = 600;  // seconds

// Whatever else stands in a movement is the name of a bone or slot.
constexpr std::string_view HEADER[] = {"length", "mix",      "ease",  "mirror", "uses",
                                       "forms",  "together", "poses", "events"};

template <class Take>
void ReadKeysOf(FieldReader& reader, const Json& json, const char* name, float length, Ease ease, Take take) {
    if (const auto found = json.find(name); found != json.end()) {
        // The keys are taken while the reader is still inside the member, so that complaints name
        // the right place.
        reader.In(name, [&] { take(ReadKeys(reader, *found, length, ease, Spread::ToTheEnd)); });
    }
}

// One value, or a list of them.
template <class Value>
std::vector<Value> ReadSomeOf(FieldReader& reader, const Json& json) {
    std::vector<Value> values(1);
    json.is_array() ? reader.Read(json, values) : reader.Read(json, values[0]);
    return values;
}

// The time of the last key that is told by the second, anywhere in the movement.
float LatestKey(const Json& json) {
    float latest = 0;
    for (const auto& [name, inner] : json.items()) {
        // Items of a list are named by their index, which must not be taken for a second. Names
        // that are no number count as 0, but what lies within them is still searched: {"arm":
        // {"0": 1, "0.8": 5}} gives 0.8.
        const float own = json.is_object() ? ParseSecond(name).value_or(0) : 0;
        latest = std::max({latest, own, inner.is_structured() ? LatestKey(inner) : 0});
    }
    return latest;
}

// Copies the events of a used movement, once for each round. With a length of 1 at speed 2, an
// event at 0.4 is told at 0.2 and, if the user lasts 1 second, again at 0.7. The speed must be
// above 0, which AddUse sees to.
void AddEventsOf(const Movement::Use& use, Movement& movement) {
    constexpr float TOLERANCE = 0.001f;
    const float round = use.movement->length / use.speed;
    for (float start = use.start; start < movement.length - TOLERANCE; start += round) {
        for (const Movement::Event& event : use.movement->events) {
            const float time = start + event.time / use.speed;
            // A phase lets the first round start before 0, so some of its events fall outside.
            // Those just beyond an edge are only rounding and are moved onto it.
            if (time > -TOLERANCE && time < movement.length + TOLERANCE) {
                movement.events.push_back({std::clamp(time, 0.0f, movement.length), event.name});
            }
        }
        // A used movement without length has rounds of 0 seconds, and the loop would never get on.
        if (!use.isRepeated || round < TOLERANCE) {
            break;
        }
    }
}

}  // namespace

void MovementReader::Add(const std::string& path, const MovementFile& file, bool isShared) {
    FieldAccess::VisitAll(file, [&](std::string_view section, const Json& movements) {
        for (const auto& [name, json] : movements.items()) {
            const std::string place = fmt::format("/{}/{}", section, name);
            const Source* other = sources.Find(name);
            // Names are shared by all sections. The first source stays, unless it is shared and
            // the new one is not; shared files therefore have to be added first.
            if (other && (isShared || !other->isShared)) {
                FieldReader(path, place)
                    .Complain(fmt::format("{} has a movement of this name too", other->file));
            } else {
                sources.Set(name, {json, path, place, isShared, section == "animations", false, nullptr});
            }
        }
    });
}

std::vector<std::shared_ptr<const Animation>> MovementReader::ReadAnimations() {
    std::vector<std::shared_ptr<const Animation>> animations;
    for (const auto& [name, source] : sources) {
        FieldReader reader(source.file, source.place);
        // Poses and cycles are read here too, so their mistakes are logged even when nothing uses
        // them.
        MovementPtr movement = Find(reader, name);
        if (source.isAnimation) {
            animations.push_back(std::make_shared<Animation>(
                name, data, std::move(movement), ReadOtherForms(name, source),
                source.json.is_object() && reader.ReadMember(source.json, "together", false)));
        }
    }
    return animations;
}

Animation::Forms MovementReader::ReadOtherForms(const std::string& name, const Source& source) {
    Animation::Forms others;
    const auto forms = source.json.find("forms");
    // Form 0 is already in the animation's own movement, as Read takes it by default. Each further
    // form is a full reading of the same source with another item of "forms".
    for (size_t i = 1; forms != source.json.end() && i < forms->size(); ++i) {
        FieldReader reader(source.file, source.place);
        others.push_back(
            std::make_shared<Animation>(name, data, std::make_shared<Movement>(Read(reader, source, i))));
    }
    return others;
}

MovementReader::MovementPtr MovementReader::Find(FieldReader& reader, const std::string& name) {
    Source* source = sources.Find(name);
    // The mark is set while a source is being read. If a uses b and b uses a, the second request
    // for a ends here and not in endless recursion.
    if (!source || source->isBeingRead) {
        reader.Complain(
            fmt::format("{} \"{}\"", source ? "this leads back to" : "there is no movement", name));
        return nullptr;
    }
    if (!source->movement) {
        source->isBeingRead = true;
        // A reader of its own makes complaints name the file of this movement, not that of the one
        // that asked for it.
        FieldReader inner(source->file, source->place);
        source->movement = std::make_shared<Movement>(Read(inner, *source));
        source->isBeingRead = false;
    }
    return source->movement;
}

Movement MovementReader::Read(FieldReader& reader, const Source& source, size_t form) {
    const Json& json = source.json;
    Movement movement;
    if (!json.is_object()) {
        reader.Complain("an object is wanted here");
        return movement;
    }
    const std::vector<UseSource> uses = ReadUses(reader, json, form);
    const float usedLength = uses.empty() ? 0 : uses[0].movement->length;
    const Ease ease = reader.ReadMember(json, "ease", Ease::InOutSine);
    // An own "length" counts first, then that of the first used movement, then the time of the
    // latest key.
    movement.length = reader.ReadMember(json, "length", usedLength > 0 ? usedLength : LatestKey(json));
    if (movement.length < 0 || movement.length > LONGEST) {
        reader.In("length", [&] { reader.Complain("a movement lasts ten minutes at most"); });
        movement.length = 0;
    }
    // By default a mirrored movement blends in as long as its model, which ReadUses puts first.
    movement.mix = reader.ReadMember(json, "mix",
                                     json.contains("mirror") && !uses.empty() ? uses[0].movement->mix : mix);

    for (const UseSource& use : uses) {
        AddUse(reader, use, movement);
    }
    ReadKeysOf(reader, json, "poses", movement.length, ease,
               [&](const Keys& keys) { AddPoses(reader, keys, movement); });
    for (const auto& [name, part] : json.items()) {
        if (std::ranges::find(HEADER, name) == std::end(HEADER)) {
            reader.In(name, [&] {
                PartReader(reader, data, name, source.isShared ? reach : 1, movement).Read(part, ease);
            });
        }
    }
    ReadKeysOf(reader, json, "events", movement.length, ease,
               [&](const Keys& keys) { AddEvents(reader, keys, movement); });
    // Events were gathered use by use, with their times mixed. The stable sort keeps those of the
    // same second in the order in which they were added.
    std::ranges::stable_sort(movement.events, {}, &Movement::Event::time);
    return movement;
}

std::vector<MovementReader::UseSource> MovementReader::ReadUses(FieldReader& reader, const Json& json,
                                                                size_t form) {
    std::vector<UseSource> uses;
    const auto add = [&](UseSource use) {
        use.movement = Find(reader, use.use);
        if (use.movement) {
            uses.push_back(std::move(use));
        }
    };
    // The mirrored movement has to be the first, because Read takes the default length and mix
    // from uses[0].
    if (const auto mirrored = json.find("mirror"); mirrored != json.end()) {
        reader.In("mirror", [&] {
            UseSource use;
            reader.Read(*mirrored, use.use);
            use.mirror = true;
            add(std::move(use));
        });
    }
    const auto addOne = [&](const char* list, size_t i, const Json& source) {
        reader.In(fmt::format("{}/{}", list, i), [&] {
            UseSource use;
            // A bare name is short for an object that has only "use".
            source.is_string() ? reader.Read(source, use.use) : reader.Read(source, use);
            add(std::move(use));
        });
    };
    const std::vector<Json> forms = reader.ReadMember(json, "forms", std::vector<Json>());
    if (form < forms.size()) {
        addOne("forms", form, forms[form]);
    }
    const std::vector<Json> list = reader.ReadMember(json, "uses", std::vector<Json>());
    for (size_t i = 0; i < list.size(); ++i) {
        addOne("uses", i, list[i]);
    }
    return uses;
}

void MovementReader::AddUse(FieldReader& reader, const UseSource& use, Movement& movement) {
    const MovementPtr used =
        use.mirror ? std::make_shared<Movement>(use.movement->Mirrored(data)) : use.movement;
    const auto add = [&](float start, float speed, bool isRepeated) {
        movement.uses.push_back({used, start, speed, isRepeated, use.strength});
        // AddEventsOf adds to the events alone, so the reference into the list of uses stays
        // valid.
        AddEventsOf(movement.uses.back(), movement);
    };
    const float length = used->length;
    if (!use.at.is_null()) {
        for (const float start : ReadSomeOf<float>(reader, use.at)) {
            // Each start plays the movement once. The lower limit keeps the division by the speed
            // in AddEventsOf from failing.
            add(start, std::max(0.01f, use.speed), false);
        }
    } else if (length <= 0 || movement.length <= 0) {
        add(0, 1, true);
    } else {
        // Whole rounds make the end meet the start when the movement loops. A length of 0.6 in a
        // movement of 2 seconds fits 3.33 times, so 3 rounds are played at speed 0.9.
        const float fitting = std::max(1.0f, std::round(movement.length * use.speed / length));
        const float speed =
            (use.rounds > 0 ? static_cast<float>(use.rounds) : fitting) * length / movement.length;
        // Only the fraction of the phase counts. A phase of 0.25 with length 0.6 and speed 0.9
        // starts 0.167 seconds before 0, so at second 0 the used movement stands at 0.15, a
        // quarter of its round.
        add(-(use.phase - std::floor(use.phase)) * length / speed, speed, true);
    }
}

void MovementReader::AddEvents(FieldReader& reader, const Keys& keys, Movement& movement) {
    for (const KeySource& key : keys) {
        key.In(reader, [&] {
            for (std::string& event : ReadSomeOf<std::string>(reader, *key.json)) {
                movement.events.push_back({key.time, std::move(event)});
            }
        });
    }
}

void MovementReader::AddPoses(FieldReader& reader, const Keys& keys, Movement& movement) {
    std::vector<float> rest = data.rest;
    // Bones come first in the layout, so the loop ends at the first slot value. Bone values are
    // changes that Move adds or multiplies, so they begin at 0 or 1; slot values replace others
    // and begin at those of the rest pose.
    for (int place = 0; data.layout.IsBone(place); ++place) {
        rest[static_cast<size_t>(place)] = data.layout.IsScale(place) ? 1 : 0;
    }
    std::vector<std::vector<float>> poses(keys.size(), rest);
    std::vector<char> isMoved(rest.size());
    for (size_t i = 0; i < keys.size(); ++i) {
        // A null key names no pose and leads back to rest.
        if (!keys[i].json->is_null()) {
            keys[i].In(reader, [&] {
                std::string name;
                reader.Read(*keys[i].json, name);
                if (const MovementPtr pose = Find(reader, name)) {
                    // A movement used as a pose counts as it stands at its second 0.
                    pose->Move(data.layout, 0, 1, poses[i]);
                    pose->MarkPlaces(isMoved);
                }
            });
        }
    }
    for (size_t place = 0; place < rest.size(); ++place) {
        // A place that one pose moves gets a value from each key. Where a pose does not move it,
        // the value is that of rest, so nothing of the pose before is left over.
        if (!isMoved[place]) {
            continue;
        }
        Movement::Curve curve = MakeCurve(keys);
        curve.place = static_cast<int>(place);
        for (size_t i = 0; i < keys.size(); ++i) {
            curve.keys[i].value = poses[i][place];
            if (i > 0 && data.layout.IsChoice(curve.place)) {
                // Keys at 0, 1 and 3 change the entry at 0.5 and 2. The times come from the keys
                // as read, not from those already moved.
                curve.keys[i].time = (keys[i - 1].time + keys[i].time) / 2;  // entries change half way
            }
        }
        movement.curves.push_back(std::move(curve));
    }
}

}  // namespace engine
