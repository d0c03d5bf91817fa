#include "tools/playthrough/Pets.h"

#include <fmt/format.h>

#include <map>

#include "engine/objects/World.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"

namespace Playthrough {

using engine::NameOf;

std::vector<Pet> FindPets() {
    std::vector<Pet> pets;
    std::map<std::string, int> counts;
    for (auto* pet : engine::World::Instance().SceneRoot().GetAllInChildren<HubArea::CharControllerBase>()) {
        if (pet->Owner().IsActive()) {  // the others wait in the pool
            const std::string name = NameOf(pet->pombitType) + NameOf(pet->GetCharType());
            pets.push_back({name + std::to_string(++counts[name]), pet});
        }
    }
    return pets;
}

std::string Describe(const Pet& each) {
    const HubArea::CharControllerBase& pet = *each.pet;
    const engine::Vec3 place = pet.GetTransform().Position();
    return fmt::format("{} {} {} {} {} {:.2f} {:.2f}", each.name, NameOf(pet.pombitType),
                       NameOf(pet.GetCharType()), NameOf(pet.CurrentState()),
                       NameOf(pet.GetCurrentIntention()), place.x, place.z);
}

}  // namespace Playthrough
