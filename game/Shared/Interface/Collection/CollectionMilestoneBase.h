#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Sound/Data/CharacterSounds.h"
#include "game/Sound/Data/UISounds.h"

namespace Shared {

using namespace Enums;

enum class MilestoneState {
    PombitCardUnavailable,
    PombitCardUnlocked,
    PartyCardUnavailable,
    PartyCardUnlocked
};

/// A card of the collection with a pet on it. Each kind has its own answer to a tap. Until the pet was
/// collected it is a still shadow, which only peeps out. Other sorts of cards derive from it.
class CollectionMilestoneBase : public engine::Component {
public:
    /// What all cards of a page share.
    struct SoundPacks {
        engine::AssetRef<Sound::CharacterSoundsPackData> characters;
        engine::AssetRef<Sound::UISoundsPackData> interface;
    };

    /// Puts a pet on the card. Without an area, it is dressed for the player's present one.
    void InitAsPombitCard(PombitType type, const std::string& name,
                          const engine::AssetRef<engine::Texture>& backgroundSprite, const SoundPacks& packs,
                          std::optional<HubAreaType> area = {});

    void UpdateState(MilestoneState newState);
    std::optional<MilestoneState> CurrentState() const { return state; }
    PombitType Type() const { return pombitType; }

    FIELDS(CollectionMilestoneBase, engine::Component, button, nameLabel, background, unavailableMark,
           unavailableColor, pombit, things, answers, peepAnimation, danceAnimations)

protected:
    void OnCreated() override;

    /// What every sort of card has.
    void InitCard(const engine::AssetRef<engine::Texture>& backgroundSprite, const SoundPacks& packs);

    virtual void ProcessState(MilestoneState newState);
    virtual void ProcessPombitCardUnavailableState();
    virtual void ProcessPombitCardUnlockedState();
    virtual void ProcessButtonClickedEvent();

    BaseUIButton& Button() const { return *button; }
    engine::Text& NameLabel() const { return *nameLabel; }
    engine::SkeletonGraphic& Pombit() const { return *pombit; }
    engine::Image& Background() const { return *background; }
    engine::Object& UnavailableMark() const { return unavailableMark->Owner(); }
    /// Once, if it is here.
    void LetPombitDance();

private:
    /// Who taps on and on still sees how it ends.
    void LetPombitAnswer();
    void LetShadowPeep();

    engine::Ref<BaseUIButton> button;
    engine::Ref<engine::Text> nameLabel;
    engine::Ref<engine::Image> background;
    engine::Ref<engine::SkeletonGraphic> unavailableMark;
    engine::Color unavailableColor;  // covers a pet that is not collected
    engine::Ref<engine::SkeletonGraphic> pombit;
    engine::Ref<engine::SkeletonGraphic> things;  // what the pet plays with, in movements of the same name
    engine::OrderedMap<PombitType, std::string> answers;  // animations; who has none dances
    std::string peepAnimation;                            // of the shadow and its mark
    std::vector<std::string> danceAnimations;

    std::optional<MilestoneState> state;  // once it has shown one
    PombitType pombitType{};
    SoundPacks sounds;
};

}  // namespace Shared
