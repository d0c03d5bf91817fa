/*
 * Sends a diver through the heap, lets it come up at its goal and switches it off afterwards. Swim
 * clears act, and a set act means that the last movement has begun; UpdateManually waits for its
 * end.
 */
#include "game/ClawMinigame/Items/HeapDiver.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

void HeapDiver::Swim(engine::Vec2 from, float to) {
    constexpr float LENGTH = 2;
    GetTransform().SetPosition({from.x, from.y - LENGTH, 0});
    engine::Vec3 scale = GetTransform().LocalScale();
    // From -5 to 5 the difference is negative, so the picture is mirrored.
    scale.x = std::copysign(scale.x, from.x - to);  // it was drawn on its way to the left
    GetTransform().SetScale(scale);
    goal = to;
    act = nullptr;
    Owner().SetActive(true);
    // The first look goes to the back and is used for the whole trip, for "Swims" as well as
    // "ComesUp". The list must not be empty.
    std::ranges::rotate(seen, seen.begin() + 1);
    skeleton->Play(seen.back() + "Swims", true);
}

void HeapDiver::UpdateManually(float surface) {
    constexpr float SPEED = 4.5f;
    constexpr float RISING = 6;  // and sinking, in a second
    if (act && act->IsComplete()) {
        Owner().SetActive(false);
        return;
    }
    const float seconds = engine::Time::Delta();
    engine::Vec3 place = GetTransform().Position();
    // The last step is only the rest of the way, so it does not shoot past the goal.
    place.x += std::clamp(goal - place.x, -SPEED * seconds, SPEED * seconds);
    place.y = std::clamp(surface, place.y - RISING * seconds, place.y + RISING * seconds);
    GetTransform().SetPosition(place);
    if (!act && place.x == goal) {
        act = skeleton->Play(seen.back() + "ComesUp");
        Sound::PlaySound(Sound::CharacterSounds::WaterJumpOut, soundsPack);
    }
}

void HeapDiver::GoUnder() {
    if (IsOut() && !skeleton->IsPlaying("GoesUnder")) {
        // Stops it where it is; with act set it will not come up any more.
        goal = Position().x;
        act = skeleton->Play("GoesUnder");
        Sound::PlaySound(Sound::CharacterSounds::Plop, soundsPack);
    }
}

}  // namespace ClawMinigame
