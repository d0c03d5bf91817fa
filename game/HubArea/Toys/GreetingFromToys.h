#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace HubArea {

class PombitsManager;

namespace Toys {

class ToyBase;

/// When the player comes in, two toys in the middle of the view shall be in use. Pets leap into them, but
/// none of those with whom he could merge another one. For the hub manager, before all others greet.
void GreetFromToys(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys);

}  // namespace Toys
}  // namespace HubArea
