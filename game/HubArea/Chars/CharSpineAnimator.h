#pragma once

#include "game/Animation/Character/CharSpineAnimator.h"

namespace SkinManagement {
class DressUpSkinsManager;
}

namespace HubArea {

/// Moves a pet of the hub and changes its look: its own clothes, food in its hands, a party hat.
class CharSpineAnimator : public Animation::CharSpineAnimator {
public:
    /// What the pet wears by itself. The id of its cloth set is empty when it wears nothing.
    void SetInitialSkin(Enums::PombitType kind, const std::string& newClothSetId,
                        SkinManagement::DressUpSkinsManager& newSkinsManager);

    /// Undresses the pet, and dresses it again. Nothing happens to one without clothes.
    void SetDefaultSkin();
    void ResetSkin();

    /// Puts on a custom skin that this pet alone wears. It begins as what the pet wears, or undressed.
    void SetCustomSkin(const std::string& skinName, bool useCustomizationSkinAsBase);
    /// Adds a skin of the skeleton to the custom one of this name.
    void AddItemToCustomSkin(const std::string& skinName, const std::string& skinToAppend);

    /// A movement above all else that it plays. False when there is such a one already.
    bool TryPlayEmotion(std::string_view movement, float mixDuration);

    /// Repeats an animation, beginning anywhere in it: pets that do the same don't do it in step.
    void PlayOutOfStep(Animation::CharAnimations animation);

    /// How white the pet is, from 0 to 1. Half way it only shines.
    void SetTintAmount(float amount);

    FIELDS(CharSpineAnimator, Animation::CharSpineAnimator)

private:
    void ShowSkin(bool isDressed);
    std::shared_ptr<engine::Skin> FindSkin(bool isDressed) const;
    /// Names this pet among all.
    std::string Id() const;
    std::string CustomName(const std::string& skinName) const;

    std::string clothSetId;
    SkinManagement::DressUpSkinsManager* skinsManager = nullptr;  // of its form; none before the first skin
};

}  // namespace HubArea
