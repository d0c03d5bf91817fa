/*
 * Finds toys by reading the scenes of the areas: ToyDataOf reads the data files that one scene
 * lists, and AreaOfToy goes through these lists area by area until a type matches.
 */
#include "tests/content/ToyAreas.h"

#include "engine/content/ContentFile.h"
#include "engine/content/Json.h"
#include "game/Enums/ToyType.h"

namespace tests {

std::vector<engine::Json> ToyDataOf(Enums::HubAreaType area) {
    constexpr const char* LIST = "ToysManager.occupiableObjectsData";
    std::vector<engine::Json> toys;
    // Flattened, each value stands beside its whole path, so the list is found however deep its
    // object lies.
    const engine::Json scene = engine::ReadContentFile("scenes/" + engine::NameOf(area) + ".json").flatten();
    for (const auto& [place, value] : scene.items()) {
        if (place.find(LIST) != std::string::npos) {
            toys.push_back(engine::ReadContentFile(value.get<std::string>() + ".json"));
        }
    }
    return toys;
}

std::optional<Enums::HubAreaType> AreaOfToy(Enums::ToyType toy) {
    for (const auto& area : engine::EnumMembers<Enums::HubAreaType>()) {
        for (const engine::Json& each : ToyDataOf(area.value)) {
            if (each.at("type") == engine::NameOf(toy)) {
                return area.value;
            }
        }
    }
    return std::nullopt;
}

}  // namespace tests
