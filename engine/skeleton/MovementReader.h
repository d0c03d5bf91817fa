#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/skeleton/Animation.h"
#include "engine/skeleton/KeySource.h"

namespace engine {

/// The movements of a file, each by its name.
struct MovementFile {
    Json poses = Json::object();
    Json cycles = Json::object();
    Json animations = Json::object();
    FIELDS(MovementFile, NoBase, poses, cycles, animations)
};

/// Reads the poses, cycles and animations of a skeleton, in whatever order they name each other. What is
/// wrong is logged with its file and place and left out.
class MovementReader {
public:
    /// The mix is that of every animation that names none, the reach how much changes of place count in
    /// shared movements.
    MovementReader(const SkeletonData& data, float mix, float reach) : data(data), mix(mix), reach(reach) {}

    /// Takes the movements of a file. Those of the skeleton's own file replace shared ones of the same name.
    void Add(const std::string& path, const MovementFile& file, bool isShared);

    std::vector<std::shared_ptr<const Animation>> ReadAnimations();

private:
    using MovementPtr = std::shared_ptr<const Movement>;
    using Keys = std::vector<KeySource>;

    struct Source {
        Json json;
        std::string file;
        std::string place;
        bool isShared = false;
        bool isAnimation = false;
        bool isBeingRead = false;
        MovementPtr movement;
    };

    struct UseSource {
        std::string use;
        Json at;
        int rounds = 0;
        float phase = 0;
        float speed = 1;
        float strength = 1;
        bool mirror = false;
        FIELDS(UseSource, NoBase, use, at, rounds, phase, speed, strength, mirror)

        MovementPtr movement;
    };

    /// None, and a line in the log, when there is no such movement.
    MovementPtr Find(FieldReader& reader, const std::string& name);
    Movement Read(FieldReader& reader, const Source& source, size_t form = 0);
    Animation::Forms ReadOtherForms(const std::string& name, const Source& source);
    std::vector<UseSource> ReadUses(FieldReader& reader, const Json& json, size_t form);
    void AddUse(FieldReader& reader, const UseSource& use, Movement& movement);
    void AddEvents(FieldReader& reader, const Keys& keys, Movement& movement);
    void AddPoses(FieldReader& reader, const Keys& keys, Movement& movement);

    const SkeletonData& data;
    float mix;
    float reach;
    OrderedMap<std::string, Source> sources;
};

}  // namespace engine
