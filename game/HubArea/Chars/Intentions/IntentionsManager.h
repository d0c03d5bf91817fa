#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/base/Maths.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"

namespace HubArea {

namespace Toys {
class GiftBox;
}
class OccupiableObject;
class Spot;

/// Keeps what one pet has in mind, and gives it an idea of its own every now and then while it is free. The
/// pet calls Init once and UpdateManually in every frame, before its state machine. The Try... operations and
/// those below them begin an intention, if the pet may and can. An instant one begins where the player has
/// dropped the pet.
class IntentionsManager {
public:
    explicit IntentionsManager(CharControllerBase& character);
    ~IntentionsManager();

    void Init();
    void UpdateManually();

    /// The one before is cancelled; while that happens this one is the current one already.
    void SetCurrentIntention(IntentionType type);
    IntentionType CurrentIntention() const { return currentIntentionType; }
    IntentionType PreviousIntention() const { return previousIntentionType; }
    /// None before Init, and for those that no pet ever gets.
    IntentionBase* TryGetIntention(IntentionType type) const;

    /// Any object when none is named. Checks are whether another pet has it.
    bool TryUseItem(OccupiableObject* object = nullptr, bool ignoreChecks = false);
    /// With any free pet when none is named.
    bool TryTalk(CharControllerBase* other = nullptr, bool instant = false);
    bool TryBubbleBlowAtChar(CharControllerBase* other = nullptr, bool instant = false);

    void BubbleBlowAtRandomSpot();
    void BroomAtSpot(engine::Vec3 position);
    /// Any box when none is named.
    void TryOpenGiftBoxIdle(Toys::GiftBox* giftBox = nullptr, bool instant = false);
    void CelebrateAtSpot(Spot& spot, bool applyCustomSkin, bool isPlacedOnUniqueSpot);

private:
    template <class Intention>
    Intention& Get(IntentionType type) const;
    /// Switches to it and lets it act on the state that the pet is in.
    void Begin(IntentionType type);

    void TrySelectRandomIntention();
    bool TryInteractWithOtherPombitBase(IntentionType type, CharControllerBase* other, bool instant);

    CharControllerBase& character;
    std::map<IntentionType, std::unique_ptr<IntentionBase>> intentions;
    std::vector<IntentionType> charSelectableIntentions;
    IntentionType currentIntentionType{};
    IntentionType previousIntentionType{};
    IntentionBase* currentIntention = nullptr;  // none before Init, and while one ends
    float timeToSelect = 0;                     // until the pet's next idea
};

}  // namespace HubArea
