#include "game/HubArea/Decorations/Flags.h"

#include "game/Sound/Sounds.h"

namespace HubArea::Decorations {

using Sound::HubSound;

namespace {

// Shares of the picture.
constexpr float FIRST_FLAG = 0.172f;
constexpr float NEXT_FLAG = 0.131f;

constexpr int MORE_FLAGS = 6;

}  // namespace

void Flags::OnTouchStart() {
    Decoration::OnTouchStart();
    Sound::PlaySound(HubSound::Tap, soundsPack);
    if (flags->fillAmount == 1) {
        CallGuest();
    }
}

// What is left is the first flag, alone in the middle.
void Flags::Pack() {
    constexpr float TIME = 0.3f;
    engine::Tween::Value(this, 1, FIRST_FLAG, TIME, {this, [this](float share) {
                                                         flags->fillAmount = share;
                                                         flags->pivot.x = share / 2;
                                                     }});
}

engine::Routine Flags::Unroll() {
    constexpr float TIME_TO_ITS_HOOK = 0.4f;
    constexpr float TIME_FOR_A_FLAG = 0.18f;
    constexpr float TIME_FOR_A_UNIT = 0.12f;  // of the room; the next string follows at once
    constexpr float LEFT_END = -9;            // of what a child sees
    constexpr float VOLUME = 0.5f;
    const engine::Vec3 place = GetTransform().Position();
    engine::Tween::Value(this, flags->pivot.x, 0.5f, TIME_TO_ITS_HOOK,
                         {this, [this](float x) { flags->pivot.x = x; }})
        .SetEase(engine::Ease::OutBack);
    co_yield engine::Seconds(TIME_TO_ITS_HOOK + std::max(0.0f, place.x - LEFT_END) * TIME_FOR_A_UNIT);

    Pets().DanceBeside(place);
    for (int left = MORE_FLAGS; left > 0; --left) {
        flags->fillAmount = left > 1 ? flags->fillAmount + NEXT_FLAG : 1;
        Sound::PlaySound(HubSound::ToyInteractionParticle, soundsPack, place, VOLUME);  // each has its note
        co_yield engine::Seconds(TIME_FOR_A_FLAG);
    }
    CallGuest();
}

void Flags::CallGuest() {
    guest->PlayOnce("Tapped", "Nobody");
    Pets().DanceBeside(GetTransform().Position());
}

}  // namespace HubArea::Decorations
