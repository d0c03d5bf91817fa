/*
 * Buries the picture under rows of falling prizes and lets them drop once the scene has changed.
 * Close hangs them all at once; from then on Update advances the shared clocks, decides when to
 * open, and places each prize anew from its resting place, so no error adds up over the frames.
 * The same clock, seconds, times the coming and, after a reset, the going.
 */
#include "game/ClawMinigame/Background/PrizeCurtain.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Shared/LoadingScreen/TransitionController.h"

namespace ClawMinigame {

using engine::Vec2;

void PrizeCurtain::Close() {
    constexpr Vec2 STEP{330, 290};  // no gap is left between them
    const Vec2 half = engine::RectOf(Owner()).Size() / 2.0f;
    int row = 0;
    for (float y = -half.y; y < half.y + STEP.y / 2; y += STEP.y, ++row) {
        // Rows are laid like bricks: even ones begin 165 to the left of the edge, odd ones exactly
        // on it.
        const float first = -half.x + (row % 2 == 0 ? 0 : STEP.x / 2) - STEP.x / 2;
        for (float x = first; x < half.x + STEP.x / 2; x += STEP.x) {
            Hang({x, y}, row);
        }
    }
}

void PrizeCurtain::Hang(Vec2 place, int row) {
    constexpr float SIZE = 560;
    constexpr float UNTIL_NEXT_ROW = 0.13f;
    constexpr float MOST_LATE = 0.16f;
    constexpr float MOST_TURN = 24;
    engine::Object& object = engine::Object::Create("prize", &(place.y > neck ? behind : before)->Owner(),
                                                    std::make_unique<engine::RectTransform>());
    auto& image = object.Add<engine::Image>();
    // The count before this prize is added picks its picture, so the first gets picture 0. The
    // list of pictures must not be empty.
    image.sprite = pictures[prizes.size() % pictures.size()];
    image.GetRect().SetSize(Vec2(SIZE));
    prizes.push_back(
        {.rect = image.GetRect(),
         .place = place,
         .delay = UNTIL_NEXT_ROW * static_cast<float>(row) + engine::Random::Between(0, MOST_LATE),
         .turn = engine::Random::Between(-MOST_TURN, MOST_TURN)});
    // Lifts it above the picture at once, so that it is not seen at its resting place before its
    // fall begins.
    ShowComing(prizes.back());
}

void PrizeCurtain::BlowApart(float x) {
    blastPlace = {x, neck};
    blast = 1;
    Laugh();
}

void PrizeCurtain::Update() {
    constexpr float LAUGHING_TIME = 1.1f;
    constexpr float BLAST_TIME = 0.7f;
    constexpr float LONGEST_WAIT = 5;  // for a loading screen that never comes
    // The clock stands still until Close has hung something, so the delays count from that moment.
    if (prizes.empty()) {
        return;
    }
    seconds += engine::Time::Delta();
    laughter = std::max(0.0f, laughter - engine::Time::Delta() / LAUGHING_TIME);
    blast = std::max(0.0f, blast - engine::Time::Delta() / BLAST_TIME);
    const bool isLoading = Shared::TransitionController::Instance().IsOverlayVisible();
    // Opens when a loading screen was seen in an earlier frame and is gone now, or after 5 seconds
    // without one. A blast that is still running holds it back in both cases.
    if (!isOpen && !isLoading && blast == 0 && (isSceneChanging || seconds > LONGEST_WAIT)) {
        isOpen = true;
        seconds = 0;
        Opened.Raise();
    }
    isSceneChanging = isLoading || (isSceneChanging && !isOpen);
    for (const Prize& prize : prizes) {
        isOpen ? ShowGoing(prize) : ShowComing(prize);
    }
}

void PrizeCurtain::ShowComing(const Prize& prize) const {
    constexpr float TIME = 0.6f;
    constexpr float HEIGHT = 1900;
    constexpr float GIGGLE = 3;
    constexpr float GIGGLES = 7;
    constexpr float SHAKE = 12;
    constexpr float SHAKES = 26;
    constexpr float HOP = 34;
    constexpr float PUSH = 0.45f;  // wider apart by this share, and larger, so that no gap is seen
    constexpr float SPIN = 50;
    const float share = engine::Clamp01((seconds - prize.delay) / TIME);
    const float way = engine::Evaluate(engine::Ease::OutBounce, share);
    // Differs from place to place, so that neighbours do not sway in step.
    const float phase = prize.place.x + prize.place.y;
    const float shake = laughter * std::sin(SHAKES * seconds + phase);
    // While blast falls from 1 to 0 this goes from 0 to 1 and back. The peak comes at 0.75, where
    // the root is 0.5, a quarter of the way through the blast.
    const float push = std::sin(glm::pi<float>() * std::sqrt(1 - blast));  // out at once, and slowly back
    // The push grows with the distance: a prize 200 from the blast moves up to 90 further away.
    const Vec2 place = prize.place + (prize.place - blastPlace) * (PUSH * push);
    prize.rect->SetAnchoredPosition(place + Vec2(0, HEIGHT * (1 - way) + HOP * std::abs(shake)));
    prize.rect->SetScale(1 + PUSH * push);
    prize.rect->SetLocalEuler({0, 0,
                               prize.turn + GIGGLE * std::sin(GIGGLES * seconds + phase) + SHAKE * shake +
                                   (prize.place.x < blastPlace.x ? SPIN : -SPIN) * push});
}

void PrizeCurtain::ShowGoing(const Prize& prize) const {
    constexpr float GRAVITY = 7000;
    constexpr float TURNS = 9;
    // Half the delay of the coming is used again, so the lowest rows leave first here too, but
    // closer together.
    const float time = std::max(0.0f, seconds - prize.delay / 2);
    prize.rect->SetAnchoredPosition(prize.place - Vec2(0, GRAVITY / 2 * time * time));
    prize.rect->SetLocalEuler({0, 0, prize.turn * (1 + TURNS * time)});
}

}  // namespace ClawMinigame
