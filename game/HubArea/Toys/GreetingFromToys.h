#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace HubArea {

class CharControllerBase;
class PombitsManager;

namespace Toys {

class ToyBase;

/// When the player comes in, two toys in the middle of the view shall be in use. Pets leap into them, but
/// none of those with whom he could merge another one. For the hub manager, before all others greet.
void GreetFromToys(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys);

/// After a feast up to two pets leap into empty toys in view, the new one first, but none of those with whom
/// the player could merge another one. Others run up to each other and talk. False when nobody has found
/// anything to do.
bool PlayOn(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys,
            CharControllerBase* newPet);

}  // namespace Toys
}  // namespace HubArea
