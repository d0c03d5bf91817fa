#include "game/HubArea/Decorations/Flags.h"

#include "engine/draw/Camera.h"
#include "engine/input/Touches.h"
#include "game/Sound/SoundManager.h"

namespace HubArea::Decorations {

void Flags::OnTouchStart() {
    constexpr int RING_TRACK = 1;  // it may still unroll
    Decoration::OnTouchStart();
    const size_t flag = FindFlagAtFinger();
    flags->Play(fmt::format("Ring{}", flag + 1), false, RING_TRACK);
    PlayNote(flag);
    Pets().DanceBeside(GetTransform().Position());
    if (++rings >= notes.size()) {
        CallGuest();
    }
}

size_t Flags::FindFlagAtFinger() const {
    constexpr float DISTANCE = 1.18f;  // from one to the next
    const auto count = static_cast<int>(notes.size());
    if (engine::Touches::All().empty()) {
        return notes.size() / 2;
    }
    const auto toScreen = [this](float x) {
        return engine::Camera::Main()->WorldToScreen(GetTransform().ToWorld({x, 0, 0})).x;
    };
    const float left = toScreen(-DISTANCE * static_cast<float>(count) / 2);
    const float finger = engine::Touches::All().front().position.x - left;
    const int flag = static_cast<int>(finger / (toScreen(0) - toScreen(-DISTANCE)));
    return static_cast<size_t>(std::clamp(flag, 0, count - 1));
}

void Flags::PlayNote(size_t flag) {
    constexpr float VOLUME = 0.8f;
    if (Sound::SoundManager::HasInstance()) {
        Sound::SoundManager::Instance().PlaySound(notes[flag], GetTransform().Position(), VOLUME,
                                                  Sound::MixerGroup::SFX);
    }
}

engine::Routine Flags::Unroll() {
    constexpr float TIME_TO_ITS_HOOK = 0.4f;
    constexpr float TIME_FOR_A_FLAG = 0.18f;
    constexpr float TIME_FOR_A_UNIT = 0.12f;  // of the room; the next string follows at once
    constexpr float LEFT_END = -9;            // of what a child sees
    const engine::Vec3 place = GetTransform().Position();
    flags->Play("ToItsHook");
    co_yield engine::Seconds(TIME_TO_ITS_HOOK + std::max(0.0f, place.x - LEFT_END) * TIME_FOR_A_UNIT);

    Pets().DanceBeside(place);
    flags->Play("Unrolls");
    for (size_t flag = 1; flag < notes.size(); ++flag) {
        PlayNote(flag);
        co_yield engine::Seconds(TIME_FOR_A_FLAG);
    }
    CallGuest();
}

void Flags::CallGuest() {
    rings = 0;
    guest->PlayOnce("Tapped", "Nobody");
    Pets().DanceBeside(GetTransform().Position());
}

}  // namespace HubArea::Decorations
