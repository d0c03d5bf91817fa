// What a pet looks and sounds like: merging, eating, dressed up.

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Enums/FoodType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/HoldPositionIntention.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/MergeHintController.h"
#include "game/HubArea/Data/PremiumFoodEffectsData.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using Animation::CharAnimations;
using Effects::EffectType;
using Sound::CharacterSounds;

namespace {

constexpr float TINT_ANIMATION_TIME = 0.25f;
constexpr float TINT_ANIMATION_AMOUNT = 0.55f;
constexpr auto PARTY_SKIN_NAME = "Party";
constexpr int EMOTION_TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);

void StopAwaitingFood(CharControllerBase& pet) {
    pet.PlayTintAnimation(TINT_ANIMATION_AMOUNT, 0, TINT_ANIMATION_TIME);
    pet.Animator().SetEmptyAnimation(EMOTION_TRACK, TINT_ANIMATION_TIME);
}

/// The events of a movement are sounds.
void LetHear(CharControllerBase& pet, engine::TrackEntry& movement, float volume = 1) {
    movement.Reached.Subscribe(&pet, [&pet, volume](const std::string& event) {
        pet.TryPlaySound(engine::EnumFromName<CharacterSounds>(event), volume);
    });
}

}  // namespace

// ---- Merging

void CharControllerBase::SetMerging(bool isOn) {
    isMerging = isOn;
}

bool CharControllerBase::CanMergePombits(const CharControllerBase& other) const {
    return &other != this && pombitType == other.pombitType && GetCharType() == other.GetCharType() &&
           !other.IsCelebrating() && !tintTweener.IsRunning() && !isMerging && !other.isMerging;
}

void CharControllerBase::OnMergeOverlapStart(bool isDragged) {
    MergeOverlapStarted.Raise(isDragged);
    mergeOverlapActive = true;
}

void CharControllerBase::OnMergeOverlapEnd(bool isDragged) {
    MergeOverlapEnded.Raise(isDragged);
    mergeOverlapActive = false;
}

bool CharControllerBase::IsHintEnabled() const {
    return hintController->Owner().IsActive();
}

void CharControllerBase::ToggleMergeHint(bool isOn) {
    const bool wasShown = IsHintEnabled();
    hintController->Toggle(isOn);
    wishes.inviteMerge = isOn;
    if (!isOn && !wasShown) {
        return;
    }
    constexpr engine::Vec3 EFFECT_OFFSET{0, 0, -0.2f};
    services->effects.PlayEffect(EffectType::MergeStartEnd, GetCenterPosition() + EFFECT_OFFSET);
    if (isOn) {
        SetCurrentIntention(IntentionType::Merge);
        animator->SetDefaultSkin();
        return;
    }
    animator->ResetSkin();
    auto* hold = dynamic_cast<HoldPositionIntention*>(TryGetIntention(IntentionType::HoldPosition));
    if (GetPreviousIntention() != IntentionType::HoldPosition || !hold) {
        TryClearIntentions();
        return;
    }
    const engine::Vec3 position = hold->holdPosition;
    SetCurrentIntention(IntentionType::HoldPosition);
    hold->holdPosition = position;
    hold->ForceUpdateStateChange();
}

engine::Tween CharControllerBase::PlayMergeSequence(engine::Vec3 position) {
    GetTransform().KillTweens();
    PlayMergeSequence();
    return GetTransform().TweenPosition(position, MERGE_SEQUENCE_DURATION);
}

engine::Tween CharControllerBase::PlayMergeSequence() {
    animator->SetDefaultSkin();
    return PlayTintAnimation(0, 1, MERGE_SEQUENCE_DURATION);
}

engine::Tween CharControllerBase::PlayTintAnimation(float from, float to, float duration) {
    tintTweener.Kill();
    animator->SetTintAmount(from);
    tintTweener =
        engine::Tween::Value(&*animator, from, to, duration, {&*animator, &CharSpineAnimator::SetTintAmount});
    return tintTweener;
}

// ---- Food

void CharControllerBase::OnFoodHoverBegin() {
    PlayTintAnimation(0, TINT_ANIMATION_AMOUNT, TINT_ANIMATION_TIME);
    animator->SpineRenderer().Play("OpensWide", true, EMOTION_TRACK);
    StopAndPauseMove(true);
}

void CharControllerBase::OnFoodHoverEnd() {
    StopAwaitingFood(*this);
    ResumeMove(true);
}

void CharControllerBase::EatFood(FoodType food, bool isPlacedOnSeat) {
    EatFoodWithoutStateChange(food, isPlacedOnSeat);
    wishes.eat = true;
}

void CharControllerBase::EatFoodWithoutStateChange(FoodType food, bool isPlacedOnSeat) {
    if (!isPlacedOnSeat) {
        StopAwaitingFood(*this);
    }
    if (const FoodEffectData* effect = services->foodEffectsData->foodEffects.Find(food)) {
        charEffectsHandler->ShowFoodEffect(*effect);
        foodEffectTime = 0;
    }
    TryClearIntentions();
    meal = food;
    SetCustomFoodSkin(food);
}

engine::Vec3 CharControllerBase::TopOfHead() const {
    constexpr auto TOP_OF_HEAD = "prop1";
    engine::SkeletonRenderer& body = animator->SpineRenderer();
    const int bone = body.Data()->FindBone(TOP_OF_HEAD);
    return bone < 0 ? GetTransform().Position() : body.WorldPlaceOf(bone);
}

void CharControllerBase::HeadBack() {
    constexpr float MIX_DURATION = 0.15f;
    animator->TryPlayEmotion("HeadsBack", MIX_DURATION);
    TryPlaySound(CharacterSounds::BallHit);
}

float CharControllerBase::PlayEating() {
    using enum Animation::CharAnimations;
    const bool isOtherWay = GetCharType() == CharType::Blob && engine::Random::CoinToss();
    // The hearts after its last meal would hide those that this one may bring.
    animator->SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Particles), 0);
    const Animation::CharAnimations way = isOtherWay ? Eat2 : Eat;
    const std::string taste = engine::NameOf(way) + engine::NameOf(meal);
    engine::SkeletonRenderer& body = animator->SpineRenderer();
    const auto eating = body.Data()->FindAnimation(taste) ? body.Play(taste) : animator->PlayAnimation(way);
    if (!eating) {
        return 0;
    }
    LetHear(*this, *eating);
    return eating->Length();
}

void CharControllerBase::UpdateFoodEffect() {
    constexpr float FOOD_EFFECT_DURATION = 30;
    if (!foodEffectTime) {
        return;
    }
    *foodEffectTime += engine::Time::Delta();
    if (*foodEffectTime >= FOOD_EFFECT_DURATION) {
        foodEffectTime.reset();
        charEffectsHandler->HideFoodEffect();
    }
}

// ---- Clothes and things in its hands

void CharControllerBase::SetInitialSkin(bool fxEnabled) {
    animator->SetInitialSkin(pombitType, clothSetId, SkinManagement::DressUpSkinsManager::Of(GetCharType()));
    talkBubble->SetFace(animator->SpineRenderer().Data(), Shared::GetSkinName(pombitType));
    charEffectsHandler->HideGlowsticksEffect();
    if (fxEnabled) {
        services->effects.PlayEffect(EffectType::StarExplosion01, GetCenterPosition());
    }
}

void CharControllerBase::SetCustomFoodSkin(FoodType food) {
    const std::string skin = Shared::GetFoodSkinName(food);
    animator->SetCustomSkin(skin, true);
    animator->AddItemToCustomSkin(skin, skin);
}

void CharControllerBase::SetCustomItemSkin(ItemTypes item) {
    SetCustomItemSkin(engine::NameOf(item), item);
}

void CharControllerBase::SetCustomItemSkin(const std::string& customSkinName, ItemTypes item) {
    animator->SetCustomSkin(customSkinName, true);
    AddItemToCustomSkin(customSkinName, item);
}

void CharControllerBase::AddItemToCustomSkin(const std::string& customSkinName, ItemTypes item) {
    animator->AddItemToCustomSkin(customSkinName, Shared::GetItemSkinName(item));
    charEffectsHandler->InitializeGlowsticksEffect(item);
}

void CharControllerBase::SetCustomPartyClothSkin(CharPartyCloth cloth, bool fxEnabled) {
    animator->SetCustomSkin(PARTY_SKIN_NAME, false);
    animator->AddItemToCustomSkin(PARTY_SKIN_NAME, Shared::GetPartyClothSkinName(cloth));
    if (fxEnabled) {
        services->effects.PlayEffect(EffectType::StarExplosion01, GetCenterPosition());
    }
}

void CharControllerBase::AddCustomItemToPartySkin(ItemTypes item) {
    AddItemToCustomSkin(PARTY_SKIN_NAME, item);
}

void CharControllerBase::SetDrawingHeight(float height) {
    engine::Vec3 position = Drawing().LocalPosition();
    position.y = height;
    Drawing().SetLocalPosition(position);
}

// ---- Sounds and water

void CharControllerBase::TryPlaySound(std::optional<CharacterSounds> sound, float volume) {
    if (sound) {
        Sound::PlaySound(*sound, services->sounds, GetTransform().Position(), volume);
    }
}

void CharControllerBase::OnWaterEntered(const engine::Bounds& waterBounds) {
    constexpr float VOLUME = 0.3f;
    charEffectsHandler->OnWaterEnteredEffect(waterBounds, GetTransform().Position());
    TryPlaySound(CharacterSounds::WaterJumpIn, VOLUME);
}

void CharControllerBase::OnWaterExited() {
    constexpr float VOLUME = 0.3f;
    charEffectsHandler->OnWaterExitedEffect();
    TryPlaySound(CharacterSounds::WaterJumpOut, VOLUME);
}

}  // namespace HubArea
