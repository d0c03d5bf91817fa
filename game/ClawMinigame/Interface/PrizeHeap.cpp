/*
 * Stacks prizes into a pyramid above the basket and lets them fall into place from the bottom row
 * up. Fill works out rows, size and delays from the number of prizes, and Drop sets up the fall of
 * a single image. Images are reused between calls, so each fill resets those it needs and switches
 * the others off.
 */
#include "game/ClawMinigame/Interface/PrizeHeap.h"

namespace ClawMinigame {

using engine::Vec2;

void PrizeHeap::Fill(const std::vector<CollectedItemData>& prizes) {
    constexpr float WIDTH = 330;
    constexpr float LARGEST = 190;
    constexpr float ROW_HEIGHT = 0.72f;  // as a share of a thing
    constexpr float FLOOR = -88;
    constexpr float FIRST_DELAY = 0.2f;
    constexpr float LAST_DELAY = 0.75f;
    const size_t count = std::min(prizes.size(), things.size());
    size_t row = 1;
    // Finds the smallest pyramid that holds everything. For 7 prizes, three rows hold only 6, so
    // the bottom row gets 4 places.
    while (row * (row + 1) / 2 < count) {
        ++row;
    }
    // Four in the bottom row gives 330 / 4 * 1.15, about 95; a single prize would come to 379.5
    // and is held at 190.
    const float size = std::min(LARGEST, WIDTH / static_cast<float>(row) * 1.15f);
    const float step = size * 0.87f;
    // The lowest row is the widest. It stands in front, so it comes last in the list and first in time.
    float height = FLOOR + size / 2;
    // The inner loop moves i on, so this header only steps to the next row, which is one narrower
    // and a little higher.
    for (size_t i = 0; i < count; --row, height += size * ROW_HEIGHT) {
        // The top row may be short: 7 prizes lie as 4 and 3.
        const size_t inRow = std::min(row, count - i);
        for (size_t place = 0; place < inRow; ++place, ++i) {
            engine::Image& thing = *things[things.size() - 1 - i];
            thing.sprite = prizes[i].graphicData.sprite;
            // Centres the row on 0: four things lie at -1.5, -0.5, 0.5 and 1.5 steps.
            const float x = (static_cast<float>(place) - static_cast<float>(inRow - 1) / 2) * step;
            const float share = static_cast<float>(i) / static_cast<float>(count);
            Drop(thing, {x, height}, size, engine::Lerp(FIRST_DELAY, LAST_DELAY, share));
        }
    }
    for (size_t i = 0; i < things.size(); ++i) {
        // The images were filled from the back of the list, so the last ones stay on: with 10
        // images and 7 prizes, indices 3 to 9.
        things[i]->Owner().SetActive(i + count >= things.size());
    }
    basket->Play("Filled");
}

void PrizeHeap::Drop(engine::Image& thing, Vec2 place, float size, float delay) {
    constexpr float WAY = 340;
    constexpr float TIME = 0.4f;
    constexpr float TURN = 14;
    engine::RectTransform& rect = thing.GetRect();
    rect.KillTweens();
    rect.SetSize(Vec2(size));
    // Keeps the thing unseen at its starting point until its delay is over.
    rect.SetScale(0);
    rect.SetAnchoredPosition(place + Vec2(0, WAY));
    rect.SetLocalRotation(engine::FromEuler({0, 0, place.x > 0 ? -TURN : TURN}));
    rect.TweenScale(1, TIME / 2).SetDelay(delay);
    rect.TweenAnchored(place, TIME).SetEase(engine::Ease::OutBounce).SetDelay(delay);
}

}  // namespace ClawMinigame
