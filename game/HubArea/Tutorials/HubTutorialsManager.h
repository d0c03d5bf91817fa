#pragma once

#include "engine/content/AssetRef.h"
#include "game/HubArea/Chars/MergeResult.h"
#include "game/HubArea/Tutorials/HubTutorialsData.h"
#include "game/Tutorials/HubTutorialBase.h"

namespace HubArea {

/// The tutorials of an area. The hub's manager tells it what has happened, and the area's data says which
/// tutorials that concerns. While prizes are being brought, none of them takes the screen.
class HubTutorialsManager : public TutorialsManagerBase<HubTutorials, HubTutorialBase> {
public:
    /// Leaves out those that the player has had.
    HubTutorialsManager(engine::AssetRef<HubTutorialsData> data,
                        std::vector<std::unique_ptr<HubTutorialBase>> tutorials);

    void HandleTutorials(const HubTutorialsData::List& tutorials) override;

    /// Whether pets or toys may go on in this frame.
    bool CanUpdateSystem(TutorialSystemInterrupts system) const;
    /// Those that prizes or other tutorials have held up.
    void BeginWhatIsDue() { HandleTutorials(hubTutorialsData->giftSequenceCompletedTutorials); }
    /// It has the screen, and no longer waits to show itself.
    bool IsShown(HubTutorials id) const;
    /// For one that is waiting.
    void IgnoreDelayAndStartTutorial(HubTutorials id);

    // ---- What happens in the hub

    void OnStart();           // the content is there
    void OnBeforeSequence();  // prizes or purchases are about to be brought
    void OnGiftSequenceCapsulesSpawned();
    void OnGiftSequenceComplete();  // all of them
    void OnPartySequenceComplete();
    void OnMergeCharacters(MergeResult result);
    void OnCapsuleSlotUnlocked();
    void OnCapsuleClick();  // it has not opened yet
    void OnCapsuleOpen();
    void OnShopOpened();
    void OnShopClosed();
    void OnCharEatFood();
    void OnToyInteraction();
    void OnToyUnlock();
    void OnGameExit();  // nobody sees the hub any more
    void OnStartedLoadingMap();

    /// From OnStart or OnBeforeSequence until OnGiftSequenceComplete.
    bool IsWaitingForGiftSequence() const { return waitingForGiftSequence; }

protected:
    bool CanActivate(const HubTutorialBase& tutorial) const override;

private:
    /// The player was busy with something else than what the tutorial waits for.
    void DelayActiveTutorial();

    engine::AssetRef<HubTutorialsData> hubTutorialsData;
    bool waitingForGiftSequence = false;
};

}  // namespace HubArea
