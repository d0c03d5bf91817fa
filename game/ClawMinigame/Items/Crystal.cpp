/*
 * Turns up to eight crystals into figures, spread evenly over the width of the heap. ChooseFellows
 * uses no chance, so the same places give the same figures.
 */
#include "game/ClawMinigame/Items/Crystal.h"

namespace ClawMinigame {

using engine::Vec2;

void Crystal::BecomeFellow(size_t which) {
    // The list must not be empty, since its size is the divisor. With three skins, the fourth
    // fellow looks like the first.
    ComeToLife(fellows[which % fellows.size()]);
    // Upright, or nobody would know it.
    SetSpin(0);
    GetTransform().SetRotation(engine::FromEuler({0, 0, 0}));
}

void ChooseFellows(const std::vector<engine::Ref<ItemBase>>& items) {
    constexpr int COUNT = 8;
    constexpr float FIRST = -10.2f;
    constexpr float STEP = 2.9f;
    constexpr float HEIGHTS[] = {1, -2};  // one lies on top, the next has to be dug out
    constexpr float REACH = 3;
    for (int i = 0; i < COUNT; ++i) {
        // The places run from x = -10.2 to 10.1, in turn at heights 1 and -2.
        const Vec2 place(FIRST + STEP * static_cast<float>(i), HEIGHTS[i % 2]);
        Crystal* nearest = nullptr;
        float distance = REACH;
        for (const engine::Ref<ItemBase>& each : items) {
            const float way = glm::distance(each->Position(), place);
            auto* crystal = way < distance ? dynamic_cast<Crystal*>(each.Get()) : nullptr;
            // Neighbouring places are about 4.2 apart and each reaches 3, so one crystal may be
            // near to both; those already alive are passed over. With none in reach, the place
            // stays without a fellow.
            if (crystal && !crystal->IsAlive()) {
                nearest = crystal;
                distance = way;
            }
        }
        if (nearest) {
            nearest->BecomeFellow(static_cast<size_t>(i));
        }
    }
}

}  // namespace ClawMinigame
