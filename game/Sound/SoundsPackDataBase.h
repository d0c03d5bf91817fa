#pragma once

#include <string_view>

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "game/Sound/Clip.h"

namespace Sound {

/// The clips of one family of sounds. An id may have several; each time one of them is picked by chance.
template <class Id>
class SoundsPackDataBase : public engine::DataAsset {
public:
    /// Takes the full name of the id enumeration, for the log.
    explicit SoundsPackDataBase(std::string_view idsName) : idsName(idsName) {}

    std::string_view IdsName() const { return idsName; }
    const engine::OrderedMap<Id, std::vector<Clip>>& Sounds() const { return sounds; }
    MixerGroup Group() const { return mixerGroup; }

    FIELDS(SoundsPackDataBase, engine::DataAsset, sounds, mixerGroup)

private:
    std::string_view idsName;
    engine::OrderedMap<Id, std::vector<Clip>> sounds;
    MixerGroup mixerGroup{};
};

}  // namespace Sound
