/*
 * Plays the pet's movements in the dress-up room, with the sounds, particles and reflection that
 * go with them. Track 0 carries a movement followed by idle, and OVER_TRACK lays a second one over
 * it. Events in the animations come back through ListenTo to GiveCue, which starts sounds or parts
 * of the reflection. Init has to come before the other methods; until then Update does nothing.
 */
#include "game/DressUp/CharacterAnimationsController.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Sound/HappyVoice.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

using Animation::CharAnimations;
using Sound::EffectSound;

namespace {

constexpr int OVER_TRACK = 1;
constexpr float MIX_DURATION = 0.15f;

float NextRandomReaction() {
    constexpr int MIN_TIME = 15;
    constexpr int MAX_TIME = 25;
    return static_cast<float>(MIN_TIME + engine::Random::Below(MAX_TIME - MIN_TIME));
}

}  // namespace

void CharacterAnimationsController::Init(CameraController& newCamera, Animation::CharSpineAnimator& animator,
                                         CharType newForm,
                                         engine::AssetRef<Sound::EffectSoundsPackData> effectSounds) {
    cameraController = newCamera;
    charAnimator = animator;
    form = newForm;
    effectsSoundsPackData = std::move(effectSounds);
    reactAnimationRandomCooldown = NextRandomReaction();
    reflection->Follow(animator.SpineRenderer());
}

void CharacterAnimationsController::Update() {
    if (!charAnimator) {
        return;  // the content is still on its way
    }
    reactAnimationClickCooldown -= engine::Time::Delta();
    reactAnimationRandomCooldown -= engine::Time::Delta();
    if (reactAnimationRandomCooldown <= 0) {
        TryPlayCharRandomReactAnimation();
    }
}

// ---- What it does

void CharacterAnimationsController::TryPlayCharEnterAnimation() {
    // The entrance happens once for each controller; later calls return at once.
    if (std::exchange(isCharEnterAnimationPlayed, true)) {
        return;
    }
    cameraController->ZoomOut();
    PlayEmptyAnimation();
    PlayHappySound();
    PlayThenIdle(form == CharType::Adult ? CharAnimations::Pose2 : CharAnimations::Jump02);
    ListenTo(reflection->PlayPart("ReflectionArrives"));
}

void CharacterAnimationsController::PlayCharExitAnimation(std::string_view farewell) {
    BeginReaction();
    cameraController->ZoomIn(form);
    PlayEmptyAnimation();
    // Has to come before the movements: it empties the upper track and resets the skeleton, which
    // would undo a farewell already playing.
    StepBack();
    PlayHappySound();
    Sound::PlaySound(EffectSound::Confetti, effectsSoundsPackData);
    Sound::PlaySound(EffectSound::Cheer, effectsSoundsPackData);
    PlayThenIdle(form == CharType::Adult ? CharAnimations::Pose2 : CharAnimations::DressUpIdle05);
    PlayOver(farewell);
    reflection->StepOut();
}

void CharacterAnimationsController::StepBack() {
    constexpr float ROOM_TO_JUMP = 0.8f;
    constexpr float TIME = 0.5f;
    engine::SkeletonRenderer& pet = charAnimator->SpineRenderer();
    // No mixing here, since a movement still fading out would count in the height measured below.
    charAnimator->SetEmptyAnimation(OVER_TRACK, 0);
    pet.GetSkeleton().Reset();  // it may have its arms up
    pet.UpdateNow();
    engine::Transform& place = GetTransform();
    const engine::Vec3 feet = place.Position();
    const float size = place.LocalScale().x;
    // The height at scale 1, with room to jump. Feet at 8, top at 13 and size 1 give 5.8; if the
    // close view ends at 13.2, fitting is 5.2 / 5.8, about 0.9, and the pet shrinks. With the top
    // at 12 it is 5.2 / 4.8, about 1.08, and the size stays.
    const float height = (pet.WorldBounds().max.y - feet.y) / size + ROOM_TO_JUMP;
    const float fitting = (CameraController::TopOfCloseView(form, feet.z) - feet.y) / height;
    if (fitting < size) {
        place.TweenScale({fitting, fitting, 1}, TIME).SetEase(engine::Ease::InOutSine);
    }
}

void CharacterAnimationsController::PlayCharReactAnimation(const SkinManagement::ClothData& cloth,
                                                           ClothCategory category) {
    BeginReaction();
    PlayHappySound();
    const auto& reactions = form == CharType::Adult ? adultReactAnimationsData : blobReactAnimationsData;
    if (const engine::TrackEntryPtr reaction = PlayThenIdle(reactions->PickReaction(category))) {
        reaction->mixDuration = 0;
        // With an act of its own, the cloth's movement gives the cues through PlayOver; listening
        // to both could play a cue twice.
        if (cloth.act.empty()) {
            ListenTo(reaction);
        }
        // The side particles wait for their events in the animation, while the front one is
        // started at once below.
        reaction->Reached.Subscribe(this, [this, category](const std::string& event) {
            if (event == "dressUpItemAppearLeft") {
                PlayDressUpAppearParticle(category, ParticleDirection::Left);
            } else if (event == "dressUpItemAppearRight") {
                PlayDressUpAppearParticle(category, ParticleDirection::Right);
            }
        });
    }
    PlayOver(cloth.act);
    PlayDressUpAppearParticle(category, ParticleDirection::Front);
}

void CharacterAnimationsController::PlayOver(std::string_view movement) {
    if (!movement.empty()) {
        engine::SkeletonRenderer& pet = charAnimator->SpineRenderer();
        ListenTo(pet.Play(movement, false, OVER_TRACK));
        // Empties the track after the movement, so that the one beneath shows fully again.
        pet.Animations().QueueEmpty(OVER_TRACK, MIX_DURATION);
    }
}

void CharacterAnimationsController::TryPlayCharRandomReactAnimation() {
    static const std::vector<CharAnimations> REACTIONS = {
        CharAnimations::DressUpIdle01, CharAnimations::DressUpIdle02, CharAnimations::DressUpIdle03,
        CharAnimations::DressUpIdle04, CharAnimations::DressUpIdle05};
    // Renewed before the check, so an attempt that is turned down waits a whole new interval
    // instead of trying again in each frame.
    reactAnimationRandomCooldown = NextRandomReaction();
    if (!charAnimator || reactAnimationClickCooldown > 0) {
        return;
    }
    BeginReaction();
    PlayHappySound();
    ListenTo(PlayThenIdle(Utils::GetRandomItem(REACTIONS)));
}

void CharacterAnimationsController::BeginReaction() {
    constexpr float COOLDOWN_TIME = 2;
    // Each reaction puts the next random one off, so that it does not follow at once.
    reactAnimationRandomCooldown = NextRandomReaction();
    reactAnimationClickCooldown = COOLDOWN_TIME;
    charAnimator->SetEmptyAnimation(OVER_TRACK, MIX_DURATION);
    reflection->EndPart();
}

engine::Vec3 CharacterAnimationsController::PlaceOf(ClothCategory category) const {
    const BoneToFollow* place = adultReactAnimationsData->FindParticle(category, ParticleDirection::Front);
    engine::SkeletonPlayer& player = charAnimator->SpineRenderer();
    // -1 stands for no entry; then, or when the bone is not found, this object's own position is
    // used.
    const int bone = place ? player.Data()->FindBone(place->bone) : -1;
    return bone < 0 ? GetTransform().Position() : player.WorldPlaceOf(bone);
}

engine::TrackEntryPtr CharacterAnimationsController::PlayThenIdle(CharAnimations animation) {
    constexpr int TRACK = 0;
    const engine::TrackEntryPtr played = charAnimator->PlayAnimationOnTrack(animation, TRACK);
    // The idle loop is queued, not played, so it begins when the movement ends.
    charAnimator->QueueAnimationOnTrack(CharAnimations::Idle, TRACK, true);
    return played;
}

void CharacterAnimationsController::ListenTo(const engine::TrackEntryPtr& movement) {
    if (movement) {
        movement->Reached.Subscribe(this, [this](const std::string& event) { GiveCue(event); });
    }
}

void CharacterAnimationsController::GiveCue(const std::string& event) {
    // A part of the reflection is listened to in the same way, so its own events can start the
    // next part. Names that are neither a part nor a character sound are passed over.
    if (event.starts_with("Reflection")) {
        ListenTo(reflection->PlayPart(event));
    } else if (const auto sound = engine::EnumFromName<Sound::CharacterSounds>(event)) {
        Sound::PlaySound(*sound, characterSoundsPackData);
    }
}

void CharacterAnimationsController::PlayHappySound() const {
    Sound::PlaySound(Sound::HappyVoice(form), characterSoundsPackData);
}

// ---- Stars around what is new

void CharacterAnimationsController::PlayDressUpAppearParticle(ClothCategory category,
                                                              ParticleDirection direction) {
    const auto& reactions = form == CharType::Adult ? adultReactAnimationsData : blobReactAnimationsData;
    const BoneToFollow* place = reactions->FindParticle(category, direction);
    // Without a place for this category and side there is neither particle nor sound.
    if (!place) {
        return;
    }
    Sound::PlaySound(EffectSound::ClothesAdd, effectsSoundsPackData);
    auto* particle = &dressUpParticle->Copy<DressUpParticle>(&charAnimator->Owner());
    particle->SetBoneToFollow(charAnimator->SpineRenderer(), place->bone);
    StartRoutine(ShowParticle(*particle, place->particleSize));
}

engine::Routine CharacterAnimationsController::ShowParticle(engine::Ref<DressUpParticle> particle,
                                                            ParticleSize size) {
    constexpr float APPEAR_DELAY = 0.1f;
    constexpr float DESTROY_AFTER_TIME = 1.2f;
    // The copy starts to play after 0.1 s and goes 1.1 s later, 1.2 s after it was made.
    co_yield engine::Seconds(APPEAR_DELAY);
    particle->PlayParticle(size);
    co_yield engine::Seconds(DESTROY_AFTER_TIME - APPEAR_DELAY);
    particle->Owner().Destroy();
}

}  // namespace DressUp
