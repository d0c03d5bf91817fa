#include "game/HubArea/Toys/DancePad.h"

#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/input/Touches.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

using enum Animation::CharAnimations;
using Sound::JapanToySound;

namespace {

constexpr float JUMP_DELAY = 0.25f;  // from the start of the pet's movement until it is in the air
constexpr const char* JUMP_START_EVENT = "jumpMove";
constexpr engine::Vec3 BEHIND_PET{0, 0, 0.01f};
constexpr int PET_TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);

const std::vector BLOB_JUMPS{JumpNoShadow01, JumpNoShadow02, JumpNoShadow03};
const std::vector ADULT_JUMPS{JumpNoShadow01, JumpNoShadow02};
const std::vector LEFT_JUMPS{JumpLeftNoShadow01, JumpLeftNoShadow02};
const std::vector RIGHT_JUMPS{JumpRightNoShadow01, JumpRightNoShadow02};

Animation::CharAnimations ChooseJump(const CharControllerBase& pet, float way) {
    constexpr float STRAIGHT = 0.01f;
    if (std::abs(way) < STRAIGHT) {
        return Utils::GetRandomItem(pet.GetCharType() == CharType::Adult ? ADULT_JUMPS : BLOB_JUMPS);
    }
    return Utils::GetRandomItem(way > 0 ? RIGHT_JUMPS : LEFT_JUMPS);
}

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
    initialShadowScale = shadowRenderer->GetTransform().LocalScale();
}

void DancePad::OnInteractionStarted(CharControllerBase&) {
    shadowRenderer->Owner().SetActive(true);
    shadowRenderer->GetTransform().SetPosition(TryGetSlot(Entry::Main)->target->Position() + BEHIND_PET);
    Begin();
}

void DancePad::OnInteractionResumed() {
    if (TryGetChar(Entry::Main)) {
        Begin();
    }
}

void DancePad::Begin() {
    nextStep = Step::Jump;
    hops = 0;
    SetEnergyLevel(EnergyLevel::Low);
}

void DancePad::OnInteractionEnded(CharControllerBase&) {
    isJumping = false;
    shadowRenderer->Owner().SetActive(false);
    animator->PlayAnimationOnTrack(DancePadAnimations::Default, 0, true);
}

void DancePad::OnInteractionInterrupted() {
    TapAnswer::End(*this, animator->SpineRenderer());
    SoundHandler().StopLoops();
}

// ---- Music

DancePad::EnergyLevel DancePad::PresentEnergyLevel() const {
    const float charge = EnergyHandler().AccumulatedEnergyRatio();
    if (charge <= midEnergyTreshold) {
        return EnergyLevel::Low;
    }
    return charge <= highEnergyTreshold ? EnergyLevel::Mid : EnergyLevel::High;
}

void DancePad::SetEnergyLevel(EnergyLevel level) {
    using enum JapanToySound;
    energyLevel = level;
    constexpr JapanToySound MUSIC[]{DancePadIntensity1, DancePadIntensity2, DancePadIntensity3};
    SoundHandler().PlayMusic(MUSIC[static_cast<int>(level)], soundPack);
}

// ---- Jumps

engine::Wait DancePad::PlayState() {
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet || buttonPoints.empty() || isJumping) {
        return engine::NextFrame;
    }
    switch (nextStep) {
        case Step::Jump:
            nextStep = Step::PressButton;
            return Jump(*pet);
        case Step::Hop:
            nextStep = Step::ShowWhatItIsFor;
            return Hop(*pet);
        case Step::PressButton:
            nextStep = Step::Jump;
            return PressButton();
        case Step::ShowWhatItIsFor:
            nextStep = Step::Jump;
            return ShowWhatItIsFor(*pet);
    }
    return engine::NextFrame;
}

engine::Wait DancePad::Jump(CharControllerBase& pet) {
    constexpr float MIX_DURATION = 0.1f;
    constexpr float DURATIONS[]{0.95f, 1.1f, 1.3f};  // by the level, before the charge makes them shorter
    currentButton = static_cast<size_t>(engine::Random::Below(static_cast<int>(buttonPoints.size())));
    SetOff(pet, buttonPoints[currentButton].point->Position());
    jumpDuration = AnimationDurationScale() * (DURATIONS[static_cast<int>(energyLevel)] - JUMP_DELAY);
    if (const auto jump = pet.Animator().PlayAnimationOnTrack(ChooseJump(pet, jumpEnd.x - jumpStart.x), 0)) {
        jump->timeScale = AnimationSpeed();
        jump->mixDuration = MIX_DURATION;
        jump->Reached.Subscribe(this, [this](const std::string& name) {
            if (name == JUMP_START_EVENT) {
                TakeOff(jumpDuration + AnimationDurationScale() * JUMP_DELAY);
            }
        });
    }
    return engine::Seconds(AnimationDurationScale() * JUMP_DELAY + jumpDuration);
}

// From wherever it is, also in the air.
engine::Wait DancePad::Hop(CharControllerBase& pet) {
    constexpr float DURATION = 0.2f;
    constexpr float MIX_DURATION = 0.05f;
    SetOff(pet, isSplits ? (PointOf(DancePadButton::Left) + PointOf(DancePadButton::Right)) / 2.0f
                         : buttonPoints[currentButton].point->Position());
    jumpDuration = DURATION / AnimationSpeed();
    pet.Animator().SetEmptyAnimation(PET_TRACK, MIX_DURATION);
    const char* turn = jumpEnd.x > jumpStart.x ? "PadHopRight" : "PadHopLeft";
    if (const auto hop = pet.Animator().SpineRenderer().Play(isSplits ? "PadSplits" : turn)) {
        hop->timeScale = AnimationSpeed();
    }
    TakeOff(jumpDuration);
    return engine::Seconds(jumpDuration);
}

void DancePad::SetOff(const CharControllerBase& pet, engine::Vec3 end) {
    if (const EnergyLevel level = PresentEnergyLevel(); level != energyLevel) {
        SetEnergyLevel(level);
    }
    jumpStart = pet.GetTransform().Position();
    jumpEnd = end;
    shadowStart = shadowRenderer->GetTransform().Position();
    jumpTime = 0;
}

// The one nearest to the finger. Whoever taps the pet itself, above the one that it stands on, sends it
// anywhere else.
size_t DancePad::ChooseButtonForTap() const {
    constexpr engine::Vec3 UPPER_EDGE{0, 0.4f, 0};
    if (engine::Touches::All().empty()) {
        return currentButton;
    }
    const engine::Vec2 finger = engine::Touches::All().front().position;
    const auto toScreen = [](engine::Vec3 place) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(place));
    };
    const auto distance = [&](const JumpPoint& each) {
        return glm::distance(toScreen(each.point->Position()), finger);
    };
    const auto nearest = std::ranges::min_element(buttonPoints, {}, distance);
    const auto tapped = static_cast<size_t>(nearest - buttonPoints.begin());
    if (tapped != currentButton || finger.y <= toScreen(nearest->point->ToWorld(UPPER_EDGE)).y) {
        return tapped;
    }
    const int others = static_cast<int>(buttonPoints.size()) - 1;
    return (currentButton + static_cast<size_t>(1 + engine::Random::Below(others))) % buttonPoints.size();
}

engine::Vec3 DancePad::PointOf(DancePadButton button) const {
    const auto found = std::ranges::find(buttonPoints, button, &JumpPoint::buttonType);
    return found == buttonPoints.end() ? GetTransform().Position() : found->point->Position();
}

void DancePad::TakeOff(float shadowTime) {
    constexpr float SHADOW_SCALE = 0.5f;
    engine::Transform& shadow = shadowRenderer->GetTransform();
    shadow.KillTweens();
    shadow.SetScale(initialShadowScale);
    shadow.TweenScale(initialShadowScale * SHADOW_SCALE, shadowTime / 2)
        .SetEase(shadowAnimationEase)
        .SetLoops(2, engine::Loop::Yoyo);
    isJumping = true;
}

void DancePad::UpdateManually() {
    constexpr float JUMP_HEIGHT = 0.85f;
    ToyStatesManagerBase::UpdateManually();
    CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet || !isJumping) {
        return;
    }
    jumpTime += engine::Time::Delta();
    const float share = std::min(jumpTime / jumpDuration, 1.0f);
    pet->GetTransform().SetPosition(
        Utils::Parabola(jumpStart, jumpEnd, JUMP_HEIGHT, share, Utils::HUB_CAMERA_ROTATION));
    shadowRenderer->GetTransform().SetPosition(engine::Lerp(shadowStart, jumpEnd + BEHIND_PET, share));
    isJumping = share < 1;
}

void DancePad::OnTouchStart() {
    constexpr int HOPS_TO_SPLITS = 5;
    ToyStatesManagerBase::OnTouchStart();
    const CharControllerBase* pet = TryGetChar(Entry::Main);
    if (!pet || !pet->IsPlacedInOccupiableObject() || !IsOccupied() || IsInterrupted()) {
        return;
    }
    currentButton = ChooseButtonForTap();
    const DancePadButton button = buttonPoints[currentButton].buttonType;
    const bool isAtSide = button == DancePadButton::Left || button == DancePadButton::Right;
    isSplits = ++hops >= HOPS_TO_SPLITS && isAtSide;
    hops = isSplits ? 0 : hops;
    nextStep = Step::Hop;
    isJumping = false;
    Light(button);
    StartSequence();
}

void DancePad::Light(DancePadButton button) {
    using enum JapanToySound;
    constexpr int FIRST_LIGHT_TRACK = 1;  // each button has its own, and fades while others light up
    constexpr const char* LIGHTS[]{"LightTop", "LightBottom", "LightLeft", "LightRight"};
    constexpr JapanToySound NOTES[]{DancePadMoon, DancePadLeaf, DancePadStar, DancePadFish};
    const auto index = static_cast<int>(button);
    Sound::PlaySound(NOTES[index], soundPack, GetTransform().Position(), 1);
    animator->SpineRenderer().Play(LIGHTS[index], false, FIRST_LIGHT_TRACK + index);
}

engine::Wait DancePad::PressButton() {
    constexpr float PAUSE = 0.07f;
    Light(buttonPoints[currentButton].buttonType);
    Sink();
    return engine::Seconds(PAUSE);
}

void DancePad::Sink() {
    constexpr float MIX_DURATION = 0.05f;
    constexpr float BUTTON_DURATION = 0.2f;
    const DancePadAnimations press = AnimationOf(buttonPoints[currentButton].buttonType);
    if (const auto entry = animator->PlayAnimationOnTrack(press, 0)) {
        entry->mixDuration = MIX_DURATION;
    }
    animator->QueueAnimationOnTrack(DancePadAnimations::Default, 0, false, BUTTON_DURATION);
}

engine::Wait DancePad::ShowWhatItIsFor(CharControllerBase& pet) {
    constexpr float SPLITS_DURATION = 1;
    constexpr const char* NUMBERS[]{"PadMoon", "PadLeaf", "PadStar", "PadFish"};
    const DancePadButton button = buttonPoints[currentButton].buttonType;
    if (isSplits) {
        for (const JumpPoint& each : buttonPoints) {
            if (each.buttonType != button) {
                Light(each.buttonType);
            }
        }
        animator->SpineRenderer().PlayAnew("Splits", "Default");
        return engine::Seconds(SPLITS_DURATION * AnimationDurationScale());
    }
    Sink();
    TapAnswer::Join(pet, NUMBERS[static_cast<int>(button)], AnimationSpeed());
    const engine::TrackEntryPtr number = pet.Animator().CurrentTrack(PET_TRACK);
    return engine::Seconds(number ? number->Length() / AnimationSpeed() : 0);
}

}  // namespace HubArea::Toys
