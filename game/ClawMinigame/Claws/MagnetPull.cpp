/*
 * Plays the show of a grab by shifting, turning and stretching pictures, while the items' bodies
 * stay where physics has them. Begin gathers the things within reach, and UpdateManually moves
 * them on one clock, seconds. Until firstLeap things lean towards the poles; then PlanLeaps
 * spreads the leaps of the held ones up to lastLeap. End puts the pictures back and may be called
 * at any time, even with nothing gathered.
 */
#include "game/ClawMinigame/Claws/MagnetPull.h"

#include <ranges>

#include "engine/base/Time.h"

namespace ClawMinigame {

using engine::Vec2;

namespace {

constexpr float UPRIGHT = 90;  // degrees from the x axis
constexpr float FLIGHT_TIME = 0.26f;
constexpr int CLANG_TRACK = 1;

/// To and fro, each thing in its own time.
Vec2 Tremble(float seconds, size_t number) {
    // Both parts stay between -1 and 1, so the caller's factor is the widest swing. Neighbours in
    // the list are 2 radians apart and do not tremble in step.
    constexpr float SPEED = 48;
    const float phase = SPEED * seconds + 2 * static_cast<float>(number);
    return {std::sin(phase), std::cos(1.3f * phase)};
}

/// So that its upper end points there, the short way round.
float TurnTowards(const ItemBase& item, Vec2 way) {
    const float now = item.GetTransform().Euler().z;
    // The remainder lies between -180 and 180. An item turned to 170 whose way points to -80 gives
    // -340, and so turns by 20 instead.
    return std::remainder(glm::degrees(std::atan2(way.y, way.x)) - UPRIGHT - now, 360.0f);
}

}  // namespace

void MagnetPull::Begin(const engine::Object& container) {
    // A grab that begins before the last one has ended must not leave pictures displaced.
    End();
    const float x = poles->Position().x;
    for (const auto& each : container.Children()) {
        auto* item = each->Get<ItemBase>();
        // Only the sideways distance counts here; Lean measures the full one, so something deep
        // down may be gathered and yet not stir.
        if (item && !item->IsDeactivated() && std::abs(item->Position().x - x) < reach) {
            things.push_back({.item = *item});
        }
    }
    seconds = 0;
    isLeaping = false;
    hasClanged = false;
}

void MagnetPull::End() {
    for (const Thing& each : things) {
        if (each.item) {
            each.item->RestPicture();
        }
    }
    things.clear();
    face->Animations().SetEmpty(CLANG_TRACK, 0);
}

void MagnetPull::UpdateManually(const std::vector<engine::Ref<ItemBase>>& held) {
    if (things.empty()) {
        return;
    }
    seconds += engine::Time::Delta();
    for (Thing& each : things) {
        // This comes before the leaps are planned, so whatever is caught up to this frame takes
        // its place in the row. What is caught later leaps at once. The lastLeap given to the
        // early ones only holds until PlanLeaps overwrites it.
        if (each.item && !each.isHeld && std::ranges::find(held, each.item) != held.end()) {
            each.item->RestPicture();  // which may be another one from now on
            each.isHeld = true;
            each.place = each.item->Position();
            each.leapsAt = isLeaping ? seconds : lastLeap;
        }
    }
    if (!isLeaping && seconds >= firstLeap) {
        isLeaping = true;
        PlanLeaps();
    }
    // The clang waits until the flight that starts at lastLeap is over, and comes once in a grab.
    if (!hasClanged && !held.empty() && seconds >= lastLeap + FLIGHT_TIME) {
        hasClanged = true;
        face->Play("Clang", false, CLANG_TRACK);
    }
    for (size_t i = 0; i < things.size(); ++i) {
        if (!things[i].item) {
            continue;
        }
        if (things[i].isHeld) {
            Leap(things[i], i);
        } else {
            Lean(things[i], i);
        }
    }
}

void MagnetPull::PlanLeaps() {
    // The partition puts what is not held in front and returns the rest, so leaping covers the
    // held things.
    const auto leaping = std::ranges::partition(things, [](const Thing& each) { return !each.isHeld; });
    std::ranges::sort(leaping, std::ranges::greater(), [](const Thing& each) { return each.item->Type(); });
    // With firstLeap 1, lastLeap 1.6 and four things the pause is 0.2, and they leap at 1, 1.2,
    // 1.4 and 1.6. The largest Type goes first and the smallest last. A single thing leaps at
    // lastLeap; the 1 keeps the divisor from being zero.
    const float pause = (lastLeap - firstLeap) / static_cast<float>(std::max<size_t>(1, leaping.size() - 1));
    float next = lastLeap;
    for (Thing& each : std::views::reverse(leaping)) {
        each.leapsAt = next;
        next -= pause;
    }
}

void MagnetPull::Lean(const Thing& thing, size_t number) const {
    constexpr float RISE_TIME = 0.7f;
    constexpr float FALL_TIME = 0.5f;
    constexpr float FARTHEST = 1.1f;
    constexpr float TALLEST = 0.6f;
    constexpr float TREMBLING = 0.07f;
    constexpr float NEAR = 0.01f;
    ItemBase& item = *thing.item;
    const Vec2 way = Vec2(poles->Position()) - item.Position();
    const float distance = std::max(glm::length(way), NEAR);
    // Rises over RISE_TIME and falls again from firstLeap on, whichever is less. With firstLeap 1
    // it is 0.5 at 0.35 seconds and again at 1.25.
    const float force = std::min(seconds / RISE_TIME, 1 - (seconds - firstLeap) / FALL_TIME);
    const float strength = engine::Clamp01(force) * engine::Clamp01(1 - distance / reach);
    if (strength <= 0 || item.IsDeactivated() || item.IsAffectedByObstacle(ObstacleType::IceBlock)) {
        item.RestPicture();
        return;
    }
    item.MovePicture(
        way / distance * (FARTHEST * strength) + Tremble(seconds, number) * (TREMBLING * strength),
        TurnTowards(item, way) * strength, 1 + TALLEST * strength);
}

void MagnetPull::Leap(const Thing& thing, size_t number) const {
    constexpr float CLANG_TIME = 0.16f;
    constexpr float TREMBLING = 0.06f;
    constexpr float IN_FLIGHT = 1.4f;
    constexpr float FLATTENED = 0.6f;
    ItemBase& item = *thing.item;
    const Vec2 way = item.Position() - thing.place;
    const float flight = (seconds - thing.leapsAt) / FLIGHT_TIME;
    if (flight < 0) {
        // The body has risen already; taking its way off again holds the picture at the place
        // where it was caught.
        item.MovePicture(Tremble(seconds, number) * TREMBLING - way, 0);
    } else if (flight < 1) {
        // The square makes it speed up: halfway through the time it still lacks three quarters of
        // the way, and at the end nothing.
        item.MovePicture(way * (flight * flight - 1), TurnTowards(item, way),
                         engine::Lerp(1.0f, IN_FLIGHT, flight));
    } else if (const float clang = (seconds - thing.leapsAt - FLIGHT_TIME) / CLANG_TIME; clang < 1) {
        // On arrival it is squashed to 0.6 and springs back within CLANG_TIME.
        item.MovePicture(Vec2(0), 0, engine::Lerp(FLATTENED, 1.0f, clang));
    } else {
        item.RestPicture();
    }
}

}  // namespace ClawMinigame
