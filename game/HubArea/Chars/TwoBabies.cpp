/*
 * Plays the merging of two baby skeletons into a grown pet as a chain of tweens. BecomeOne hides
 * the adult by its scale, starts both babies and lets a tween drive Whirl from 0 to 1; when that
 * ends, StepOut frees the adult and destroys this object. The adult is captured by reference, so
 * it must outlive the whirl.
 */
#include "game/HubArea/Chars/TwoBabies.h"

#include <numbers>

#include "game/Effects/HubAreaEffectManager.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace HubArea {

using engine::Vec3;

void TwoBabies::BecomeOne(CharControllerBase& adult) {
    constexpr float TIME_TO_CUDDLE = 0.8f;
    GetTransform().SetPosition(adult.GetTransform().Position());
    Begin(*left, adult.pombitType, "BecomesOneLeft");
    Begin(*right, adult.pombitType, "BecomesOneRight");
    // Sets the starting places, light and tint at once, since the tween below first waits for its
    // delay.
    Whirl(0);
    // Starts after 0.8 seconds and lasts 1.8 - 0.8 = 1 second, so StepOut comes at TIME_TO_GROW.
    engine::Tween::Value(this, 0, 1, TIME_TO_GROW - TIME_TO_CUDDLE, {this, &TwoBabies::Whirl})
        .SetDelay(TIME_TO_CUDDLE)
        .SetEase(engine::Ease::InOutSine)
        .OnComplete(this, [this, &adult] { StepOut(adult); });

    adult.GetTransform().SetScale(0);
    adult.StopAndPauseMove(false);
    adult.DisableInteractableCollider(TIME_TO_GROW);
}

void TwoBabies::Begin(engine::SkeletonRenderer& baby, PombitType kind, const std::string& movement) {
    constexpr float TIME_TO_GET_COLOUR = 0.2f;  // both are white when they meet
    baby.GetSkeleton().SetSkin(SkinManagement::DressUpSkinsManager::Of(CharType::Blob).GetDefaultSkin(kind));
    baby.Play(movement);
    engine::Tween::Value(&baby, 1, 0, TIME_TO_GET_COLOUR, {&baby, [&baby](float white) {
                                                               baby.fill = {1, 1, 1, white};
                                                           }});
}

void TwoBabies::Whirl(float part) {
    constexpr float TURNS = 3;
    constexpr float APART = 0.5f;
    constexpr float CHEEK_TO_CHEEK = 0.34f;
    constexpr float HEIGHT = 0.6f;
    constexpr engine::Color GOLD{1, 0.86f, 0.4f, 1};
    constexpr float GOLDEN = 0.4f;  // their faces can still be seen
    const float angle = TURNS * part * 2 * std::numbers::pi_v<float>;
    // At part 0 this is (0.5, 0, 0), at part 1 (0.34, 0, 0). TURNS must stay a whole number, or
    // they would not end side by side.
    const Vec3 way = Vec3(std::cos(angle), 0, std::sin(angle)) * engine::Lerp(APART, CHEEK_TO_CHEEK, part);
    const Vec3 middle{0, HEIGHT * part, 0};
    left->GetTransform().SetLocalPosition(middle - way);
    right->GetTransform().SetLocalPosition(middle + way);
    light->color.a = part;
    // Begin's white fade writes the same fill, but its 0.2 seconds are over before the delayed
    // whirl sets in.
    left->fill = right->fill = GOLD.WithAlpha(GOLDEN * part);
}

void TwoBabies::StepOut(CharControllerBase& adult) {
    constexpr Vec3 BELOW_FACE{0, 0, -0.5f};
    constexpr float TIME = 0.25f;  // they are seen until it is
    adult.ResumeMove(false);
    adult.wishes.showOff = true;
    adult.Services().effects.PlayEffect(Effects::EffectType::StarExplosion01,
                                        adult.GetTransform().Position() + BELOW_FACE);
    GetTransform().TweenScale(0, TIME).SetEase(engine::Ease::InQuad);
    // Delayed by the length of the shrinking, which would otherwise be cut off.
    Owner().Destroy(TIME);
}

}  // namespace HubArea
