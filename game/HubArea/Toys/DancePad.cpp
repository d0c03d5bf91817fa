/*
 * Makes a pet jump between the buttons of a pad in time with its charge. PlayState alternates
 * between Jump, which picks a button and starts the pet's movement, and PressButton, which lights
 * it. An event in that movement calls TakeOff, and from then on UpdateManually carries the pet and
 * its shadow until isJumping falls back to false. The charge sets the speed, and through the
 * energy level also the music and the base duration.
 */
#include "game/HubArea/Toys/DancePad.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

using enum Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

constexpr float JUMP_DELAY = 0.25f;  // from the start of the pet's movement until it is in the air
constexpr const char* JUMP_START_EVENT = "jumpMove";

const std::vector BLOB_JUMPS{JumpNoShadow01, JumpNoShadow02, JumpNoShadow03};
const std::vector ADULT_JUMPS{JumpNoShadow01, JumpNoShadow02};
const std::vector LEFT_JUMPS{JumpLeftNoShadow01, JumpLeftNoShadow02};
const std::vector RIGHT_JUMPS{JumpRightNoShadow01, JumpRightNoShadow02};

// Only the difference in x counts: 0.5 gives a jump to the right, -0.5 one to the left, and
// anything within 0.01 a straight one. Only straight jumps depend on the kind of pet.
Animation::CharAnimations ChooseJump(const CharControllerBase& pet, float way) {
    constexpr float STRAIGHT = 0.01f;
    if (std::abs(way) < STRAIGHT) {
        return Utils::GetRandomItem(pet.GetCharType() == CharType::Adult ? ADULT_JUMPS : BLOB_JUMPS);
    }
    return Utils::GetRandomItem(way > 0 ? RIGHT_JUMPS : LEFT_JUMPS);
}

// A cast would not do, as the two enums are ordered differently: Top is 0, but ButtonTop is 2.
DancePadAnimations AnimationOf(DancePadButton button) {
    switch (button) {
        case DancePadButton::Top:
            return DancePadAnimations::ButtonTop;
        case DancePadButton::Bottom:
            return DancePadAnimations::ButtonBottom;
        case DancePadButton::Left:
            return DancePadAnimations::ButtonLeft;
        case DancePadButton::Right:
            return DancePadAnimations::ButtonRight;
    }
    return DancePadAnimations::Default;
}

}  // namespace

void DancePad::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    // Taken before the first TakeOff shrinks the shadow, and used there as the size to return to.
    initialShadowScale = shadowRenderer->GetTransform().LocalScale();
}

void DancePad::OnInteractionStarted(CharControllerBase&) {
    shadowRenderer->Owner().SetActive(true);
    shadowRenderer->GetTransform().SetPosition(TryGetSlot(Entry::Main)->target->Position());
    Begin();
}

void DancePad::OnInteractionResumed() {
    if (TryGetChar(Entry::Main)) {
        Begin();
    }
}

void DancePad::Begin() {
    // The next state is then a jump, which chooses currentButton before PressButton reads it.
    isButtonPressed = false;
    SetEnergyLevel(EnergyLevel::Low);
}

void DancePad::OnInteractionEnded(CharControllerBase&) {
    // Stops UpdateManually from going on with an unfinished flight.
    isJumping = false;
    shadowRenderer->Owner().SetActive(false);
    animator->PlayAnimationOnTrack(DancePadAnimations::Default, 0, true);
}

void DancePad::OnInteractionInterrupted() {
    SoundHandler().StopLoops();
}

// ---- Music

DancePad::EnergyLevel DancePad::PresentEnergyLevel() const {
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    // A charge right at a threshold belongs to the lower level: with the default values 0.3 is
    // still Low, 0.5 is Mid and 0.8 is High.
    if (charge <= midEnergyTreshold) {
        return EnergyLevel::Low;
    }
    return charge <= highEnergyTreshold ? EnergyLevel::Mid : EnergyLevel::High;
}

void DancePad::SetEnergyLevel(EnergyLevel level) {
    using enum JapanToySound;
    energyLevel = level;
    // Indexed by the level, so the order must follow EnergyLevel.
    constexpr JapanToySound MUSIC[]{DancePadIntensity1, DancePadIntensity2, DancePadIntensity3};
    SoundHandler().PlayMusic(MUSIC[static_cast<int>(level)], soundPack);
}

// ---- Jumps

engine::Wait DancePad::PlayState() {
    CharControllerBase* pet = TryGetChar(Entry::Main);
    // A pet still in the air is waited for frame by frame. Returning here leaves isButtonPressed
    // as it is, so no jump or press is skipped.
    if (!pet || buttonPoints.empty() || isJumping) {
        return engine::NextFrame;
    }
    // The old value decides and the flipped one is stored: false jumps and leaves true, so the
    // next call presses and leaves false.
    return std::exchange(isButtonPressed, !isButtonPressed) ? PressButton() : Jump(*pet);
}

engine::Wait DancePad::Jump(CharControllerBase& pet) {
    constexpr float MIX_DURATION = 0.1f;
    constexpr float DURATIONS[]{0.95f, 1.1f, 1.3f};  // by the level, before the charge makes them shorter
    // Asked only on a change, since SetEnergyLevel starts its music on each call.
    if (const EnergyLevel level = PresentEnergyLevel(); level != energyLevel) {
        SetEnergyLevel(level);
    }
    currentButton = static_cast<size_t>(engine::Random::Below(static_cast<int>(buttonPoints.size())));
    jumpStart = pet.GetTransform().Position();
    jumpEnd = buttonPoints[currentButton].point->Position();
    // The time in the air without the run-up. At Low and a scale of 1 this is 0.95 - 0.25 = 0.7
    // seconds, and the wait returned below is 0.25 + 0.7 = 0.95.
    jumpDuration = AnimationDurationScale() * (DURATIONS[static_cast<int>(energyLevel)] - JUMP_DELAY);
    jumpTime = 0;
    const auto jump = pet.Animator().PlayAnimationOnTrack(ChooseJump(pet, jumpEnd.x - jumpStart.x), 0);
    if (jump) {
        jump->timeScale = AnimationSpeed();
        jump->mixDuration = MIX_DURATION;
        // The flight begins with the event, not with the animation, so the pet leaves the ground
        // when its movement does.
        jump->Reached.Subscribe(this, [this](const std::string& name) {
            if (name == JUMP_START_EVENT) {
                TakeOff();
            }
        });
    }
    return engine::Seconds(AnimationDurationScale() * JUMP_DELAY + jumpDuration);
}

void DancePad::TakeOff() {
    constexpr float SHADOW_SCALE = 0.5f;
    engine::Transform& shadow = shadowRenderer->GetTransform();
    shadow.KillTweens();
    // A killed tween may have left the shadow half shrunk. The new one takes two equal legs, down
    // to half size and back; a jump of 0.95 seconds in all gives 0.475 for each.
    shadow.SetScale(initialShadowScale);
    shadow
        .TweenScale(initialShadowScale * SHADOW_SCALE,
                    (jumpDuration + AnimationDurationScale() * JUMP_DELAY) / 2)
        .SetEase(shadowAnimationEase)
        .SetLoops(2, engine::Loop::Yoyo);
    isJumping = true;
}

void DancePad::UpdateManually() {
    constexpr float JUMP_HEIGHT = 0.85f;
    constexpr engine::Vec3 BEHIND_PET{0, 0, 0.01f};
    ToyStatesManagerBase::UpdateManually();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet || !isJumping) {
        return;
    }
    jumpTime += engine::Time::Delta();
    // Held at 1 so that a long frame still lands the pet exactly on jumpEnd. Reaching 1 also ends
    // the flight below.
    const float share = std::min(jumpTime / jumpDuration, 1.0f);
    pet->GetTransform().SetPosition(
        Utils::Parabola(jumpStart, jumpEnd, JUMP_HEIGHT, share, Utils::HUB_CAMERA_ROTATION));
    // The shadow goes straight from start to end while the pet follows the arc.
    shadowRenderer->GetTransform().SetPosition(engine::Lerp(jumpStart, jumpEnd, share) + BEHIND_PET);
    isJumping = share < 1;
}

engine::Wait DancePad::PressButton() {
    constexpr float MIX_DURATION = 0.05f;
    constexpr float BUTTON_DURATION = 0.2f;
    constexpr float PAUSE = 0.07f;
    const DancePadButton button = buttonPoints[currentButton].buttonType;
    Light(button);
    const DancePadAnimations press = AnimationOf(button);
    if (const auto entry = animator->PlayAnimationOnTrack(press, 0)) {
        entry->mixDuration = MIX_DURATION;
    }
    // The button goes back after 0.2 seconds, but the state waits only 0.07, so the pet may set
    // off again while it is still pressed.
    animator->QueueAnimationOnTrack(DancePadAnimations::Default, 0, false, BUTTON_DURATION);
    return engine::Seconds(PAUSE);
}

void DancePad::Light(DancePadButton button) {
    using enum JapanToySound;
    constexpr int FIRST_LIGHT_TRACK = 1;  // each button has its own, and fades while others light up
    constexpr const char* LIGHTS[]{"LightTop", "LightBottom", "LightLeft", "LightRight"};
    constexpr JapanToySound NOTES[]{DancePadMoon, DancePadLeaf, DancePadStar, DancePadFish};
    // LIGHTS and NOTES follow the order of DancePadButton. Left is 2, which gives LightLeft on
    // track 3; track 0 stays with the press itself.
    const auto index = static_cast<int>(button);
    Sound::PlaySound(NOTES[index], soundPack, GetTransform().Position(), 1);
    animator->SpineRenderer().Play(LIGHTS[index], false, FIRST_LIGHT_TRACK + index);
}

}  // namespace HubArea::Toys
