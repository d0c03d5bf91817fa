#pragma once

#include <string>
#include <vector>

namespace HubArea {
class CharControllerBase;
}

namespace Playthrough {

/// A pet that is out in the hub. Its name is made of its kind and form, "MomoBlob2", where the number counts
/// all such pets.
struct Pet {
    std::string name;
    HubArea::CharControllerBase* pet;
};

std::vector<Pet> FindPets();

/// "MomoBlob2 Momo Blob Walk None 3.20 8.00"
std::string Describe(const Pet& pet);

}  // namespace Playthrough
