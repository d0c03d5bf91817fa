/*
 * Dresses the skeleton of a pet and plays movements on top of its usual ones. SetInitialSkin comes
 * first: it stores the form, the cloth set and the skin manager that the other skin methods use
 * without checking. From these the pet gets its clothed, bare or custom skin. Custom skins are
 * registered under a name that contains the id of the pet, so that one pet doesn't change the look
 * of another.
 */
#include "game/HubArea/Chars/CharSpineAnimator.h"

#include "engine/base/Random.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace HubArea {

namespace {

constexpr int EMOTION_TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);

}  // namespace

void CharSpineAnimator::SetInitialSkin(Enums::PombitType kind, const std::string& newClothSetId,
                                       SkinManagement::DressUpSkinsManager& newSkinsManager) {
    // Has to happen before the fields change: the old custom skins are registered under the old
    // form and id, and couldn't be found with the new ones.
    if (skinsManager) {
        skinsManager->RemoveCustomSkins(pombitType, Id());
    }
    pombitType = kind;
    skinsManager = &newSkinsManager;
    clothSetId = newClothSetId;
    ShowSkin(true);
}

void CharSpineAnimator::SetDefaultSkin() {
    if (!clothSetId.empty()) {
        ShowSkin(false);
    }
}

void CharSpineAnimator::ResetSkin() {
    if (!clothSetId.empty()) {
        ShowSkin(true);
    }
}

void CharSpineAnimator::ShowSkin(bool isDressed) {
    // When no skin is found, the pet keeps the look it has.
    if (auto skin = FindSkin(isDressed)) {
        SpineRenderer().GetSkeleton().SetSkin(std::move(skin));
    }
}

std::shared_ptr<engine::Skin> CharSpineAnimator::FindSkin(bool isDressed) const {
    // Without a cloth set the default skin is the answer even for a dressed pet.
    return isDressed && !clothSetId.empty() ? skinsManager->GetCustomizationSkin(clothSetId)
                                            : skinsManager->GetDefaultSkin(pombitType);
}

void CharSpineAnimator::SetCustomSkin(const std::string& skinName, bool useCustomizationSkinAsBase) {
    if (const auto base = FindSkin(useCustomizationSkinAsBase)) {
        SpineRenderer().GetSkeleton().SetSkin(skinsManager->GetCustomSkin(CustomName(skinName), *base));
    }
}

void CharSpineAnimator::AddItemToCustomSkin(const std::string& skinName, const std::string& skinToAppend) {
    skinsManager->AppendSkinToCustomSkin(CustomName(skinName), skinToAppend);
}

bool CharSpineAnimator::TryPlayEmotion(std::string_view movement, float mixDuration) {
    engine::SkeletonRenderer& body = SpineRenderer();
    const engine::TrackEntryPtr emotion = body.Animations().Current(EMOTION_TRACK);
    // An entry without an animation doesn't count as an emotion, so a new one may take its place.
    if (emotion && emotion->animation) {
        return false;
    }
    body.Play(movement, false, EMOTION_TRACK);
    // The empty animation lets the emotion fade out over mixDuration; without it the face would
    // stay on this track.
    body.Animations().QueueEmpty(EMOTION_TRACK, mixDuration);
    return true;
}

void CharSpineAnimator::PlayOutOfStep(Animation::CharAnimations animation) {
    if (const auto entry = PlayAnimation(animation, true)) {
        entry->trackTime = engine::Random::Between(0, entry->Length());
    }
}

// The fourth power keeps the white low for long: an amount of 0.5 gives 0.0625, 0.9 about 0.66,
// and only 1 is fully white.
void CharSpineAnimator::SetTintAmount(float amount) {
    // Half white it would be a ghost, while it makes a face at its food.
    SpineRenderer().fill = {1, 1, 1, std::pow(amount, 4.0f)};
}

std::string CharSpineAnimator::Id() const {
    // Without clothes the address of this object serves as the id, which no other living one
    // shares. The id changes with the cloth set.
    return clothSetId.empty() ? fmt::format("{}", fmt::ptr(this)) : clothSetId;
}

std::string CharSpineAnimator::CustomName(const std::string& skinName) const {
    return SkinManagement::CharSkinsManager::CreateCustomName(skinName, pombitType, Id());
}

}  // namespace HubArea
