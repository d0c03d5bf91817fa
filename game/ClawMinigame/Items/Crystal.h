#pragma once

#include "game/ClawMinigame/Items/LivingItem.h"

namespace ClawMinigame {

/// The smallest prize, and the one there is most of. A few of them are somebody: they sleep in the heap, and
/// wake up when a claw takes them. They are worth no more than the others.
class Crystal : public LivingItem {
public:
    void BecomeFellow(size_t which);

    FIELDS(Crystal, LivingItem, fellows)

private:
    std::vector<std::string> fellows;  // skins of the figure
};

/// Chooses those that are somebody. Nobody saves who they are, so their places tell: where nothing was moved,
/// the player finds the same ones again.
void ChooseFellows(const std::vector<engine::Ref<ItemBase>>& items);

}  // namespace ClawMinigame
