/*
 * Flies a trail along an arc and tells its caller when it is there. Both Spawn calls store the
 * flight and its aim, then StartFlight resets the look and starts a tween that animates nothing
 * itself but drives the steps: Move on its updates, Shrink at its end, and Arrive once the scale
 * has reached zero. The flight and the aim are shared by all these steps.
 */
#include "game/Effects/Trail.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Utils/MathHelper.h"

namespace Effects {

namespace {

constexpr float PARABOLA_HEIGHT = 0.85f;
constexpr float SCALE_IN_DURATION = 0.15f;
constexpr float DEFAULT_TRAIL_TIME = 0.22f;
constexpr float TURN = 300;                // degrees that its star turns on the way
constexpr float DELAY_MULTIPLIER = 0.03f;  // so that the trails of one burst leave one after another

}  // namespace

void Trail::Spawn(const TrailFlight& newFlight, engine::Vec3 place) {
    flight = newFlight;
    target = nullptr;
    aim = place;
    StartFlight();
}

void Trail::Spawn(const TrailFlight& newFlight, engine::RectTransform& element,
                  const engine::Camera& viewer) {
    flight = newFlight;
    target = element;
    camera = viewer;
    StartFlight();
}

void Trail::StartFlight() {
    Reset();
    progress = 0;
    height = GetRandomParabolaHeight();
    // Trail 5 with a flight delay of 0.2 leaves after 5 * 0.03 + 0.2 = 0.35 seconds.
    const float delay = static_cast<float>(flight.trail) * DELAY_MULTIPLIER + flight.delay;
    engine::Tween::Make(&GetTransform(), flight.duration, nullptr)
        .SetDelay(delay)
        .OnStart(this, [this] { Owner().SetActive(true); })
        .OnUpdate(this, &Trail::Move)
        .OnComplete(this, &Trail::Shrink);
}

void Trail::Reset() {
    // Ends the moves and the shrinking of an earlier flight, which would otherwise go on beside
    // the new one.
    GetTransform().KillTweens();
    GetTransform().SetPosition(flight.start);
    SetTrailLength(DEFAULT_TRAIL_TIME);
    SetScale(flight.scale);
    ToggleGlow(true);
    mainRenderer->GetTransform().SetLocalEuler(engine::Vec3(0));
    // A filled defaultSprite means that another picture is worn. Emptying it marks the trail as
    // back in its own look, which Move and SetCustomSprite rely on.
    if (defaultSprite) {
        mainRenderer->sprite = std::exchange(defaultSprite, nullptr);
        mainRenderer->color = defaultColor;
        mainRenderer->size = defaultSize;
    }
}

void Trail::Move() {
    GetTransform().SetPosition(Utils::Parabola(flight.start, Aim(), height, progress));
    // The share of the way flown, from 0 on: a frame of 0.02 seconds in a flight of 0.4 adds 0.05.
    progress += engine::Time::Delta() / flight.duration;
    if (!defaultSprite) {  // other things fly upright
        mainRenderer->GetTransform().SetLocalEuler({0, 0, -TURN * progress});
    }
}

void Trail::Shrink() {
    GetTransform()
        .TweenScale(0, SCALE_IN_DURATION)
        .SetEase(engine::Ease::OutSine)
        .OnComplete(this, &Trail::Arrive);
}

// The trail is free before anybody hears of it, since the answer may be its next flight.
void Trail::Arrive() {
    // Worked out while the target is still set, so that the place told is where the element is
    // now.
    const engine::Vec3 place = Aim();
    const TrailArrival whenArrived = std::exchange(flight.whenArrived, {});
    target = nullptr;
    Owner().SetActive(false);
    whenArrived(flight.trail, place);
}

float Trail::GetRandomParabolaHeight() const {
    // With the default offsets of -0.5 to 0.5, even trails get heights from 0.35 to 1.35 and odd
    // ones from -1.35 to -0.35, so the two sides never mix.
    const float change = engine::Random::Between(randomHeightOffset.x, randomHeightOffset.y);
    return flight.trail % 2 == 0 ? PARABOLA_HEIGHT - change : change - PARABOLA_HEIGHT;
}

engine::Vec3 Trail::Aim() {
    // Followed anew at each call, since the element may move. Without a target the last place
    // stands.
    if (target && camera) {
        aim = GetTargetWorldPosition(*target, *camera);
    }
    return aim;
}

engine::Vec3 Trail::GetTargetWorldPosition(const engine::RectTransform& element,
                                           const engine::Camera& camera) {
    // As far beyond the element as the camera is in front of it, on the same line of sight: a
    // camera at z -10 and an element at z -5 give z 0.
    return element.WorldCentre() * 2.0f - camera.GetTransform().Position();
}

void Trail::SetCustomSprite(engine::AssetRef<engine::Texture> sprite) {
    // Only the first change saves the look; a second one would save the borrowed picture as the
    // default.
    if (!defaultSprite) {
        defaultSprite = mainRenderer->sprite;
        defaultColor = std::exchange(mainRenderer->color, engine::WHITE);
        defaultSize = std::exchange(mainRenderer->size, std::nullopt);
    }
    mainRenderer->sprite = std::move(sprite);
}

void Trail::SetAlpha(float alpha) {
    trailRenderer->startColor.a = alpha;
    trailRenderer->endColor.a = alpha;
    mainRenderer->color.a = alpha;
    glowRenderer->color.a = alpha;
}

}  // namespace Effects
