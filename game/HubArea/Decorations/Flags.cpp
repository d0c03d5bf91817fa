/*
 * Turns a string of flags into an instrument. A touch is mapped to a flag, whose number picks the
 * ring animation, the chick and the note; Sing does the last two for taps, unrolling and the tune
 * alike. Each touch also counts towards the tune, and SingTogether sets the count back.
 */
#include "game/HubArea/Decorations/Flags.h"

#include "engine/draw/Camera.h"
#include "engine/input/Touches.h"
#include "game/Sound/PlayClip.h"

namespace HubArea::Decorations {

void Flags::OnTouchStart() {
    constexpr int RING_TRACK = 1;  // it may still unroll
    Decoration::OnTouchStart();
    const size_t flag = FindFlagAtFinger();
    flags->Play(fmt::format("Ring{}", flag + 1), false, RING_TRACK);
    Sing(flag);
    Pets().DanceBeside(GetTransform().Position());
    // With five notes the fifth ring starts the tune. One still playing is stopped, so that two
    // don't overlap.
    if (++rings >= notes.size()) {
        song.Stop();
        song = StartRoutine(SingTogether());
    }
}

size_t Flags::FindFlagAtFinger() const {
    constexpr float DISTANCE = 1.18f;  // from one to the next
    const auto count = static_cast<int>(notes.size());
    // Without a finger to measure, the middle flag rings.
    if (engine::Touches::All().empty()) {
        return notes.size() / 2;
    }
    const auto toScreen = [this](float x) {
        return engine::Camera::Main()->WorldToScreen(GetTransform().ToWorld({x, 0, 0})).x;
    };
    const float left = toScreen(-DISTANCE * static_cast<float>(count) / 2);
    const float finger = engine::Touches::All().front().position.x - left;
    // Measured on the screen from the left end of the string: if a flag is 100 wide and the finger
    // 230 from that end, 2.3 becomes 2, the third flag.
    const int flag = static_cast<int>(finger / (toScreen(0) - toScreen(-DISTANCE)));
    // A finger beyond either end rings the outermost flag.
    return static_cast<size_t>(std::clamp(flag, 0, count - 1));
}

void Flags::Sing(size_t flag) {
    constexpr float VOLUME = 0.8f;
    // A track for each chick lets several sing at once.
    const int track = static_cast<int>(flag) + 1;
    chicks->Play(fmt::format("Chick{}", flag + 1), false, track);
    chicks->Animations().QueueEmpty(track, 0);
    Sound::PlayClip(notes.at(flag), GetTransform().Position(), VOLUME, Sound::MixerGroup::SFX);
}

engine::Routine Flags::Unroll() {
    constexpr float TIME_TO_ITS_HOOK = 0.4f;
    constexpr float TIME_FOR_A_FLAG = 0.18f;
    constexpr float TIME_FOR_A_UNIT = 0.12f;  // of the room; the next string follows at once
    constexpr float LEFT_END = -9;            // of what a child sees
    const engine::Vec3 place = GetTransform().Position();
    flags->Play("ToItsHook");
    // Strings further right wait longer: at x = -9 it is 0.4 seconds, at 0 it is 0.4 + 9 * 0.12 =
    // 1.48.
    co_yield engine::Seconds(TIME_TO_ITS_HOOK + std::max(0.0f, place.x - LEFT_END) * TIME_FOR_A_UNIT);

    Pets().DanceBeside(place);
    flags->Play("Unrolls");
    for (size_t flag = 1; flag < notes.size(); ++flag) {
        Sing(flag);
        co_yield engine::Seconds(TIME_FOR_A_FLAG);
    }
}

engine::Routine Flags::SingTogether() {
    constexpr float LAST_RING = 0.5f;
    constexpr float BEAT = 0.2f;
    rings = 0;
    co_yield engine::Seconds(LAST_RING);
    for (const int flag : tune) {
        // Numbers in the tune must be below the count of notes, or notes.at throws.
        Sing(static_cast<size_t>(flag));
        co_yield engine::Seconds(BEAT);
    }
}

}  // namespace HubArea::Decorations
