#pragma once

#include "game/HubArea/Tutorials/TutorialStage.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"

namespace HubArea {

/// Two pets of a kind stand side by side, and the hand shows how to drag one onto the other. The toys stand
/// still meanwhile.
class MergeTutorialBase : public HubTutorialBase {
public:
    MergeTutorialBase(int priority, const TutorialHub& hub) : HubTutorialBase(priority), hub(hub) {}

    bool CanExecute() override { return IsActive() || (CanStart() && !hub.uiManager.IsAnyPopupOpen()); }
    void TryExecute(bool canActivate) override;
    void Clear() override;
    bool CanUpdateSystem(TutorialSystemInterrupts system) const override {
        return system != TutorialSystemInterrupts::Toys;
    }

protected:
    struct Pair {
        CharControllerBase* dragged = nullptr;
        CharControllerBase* target = nullptr;

        explicit operator bool() const { return dragged && target; }
    };

    virtual bool CanStart() const = 0;
    virtual bool CanComplete() const = 0;
    /// The pets that it shows, if they are there.
    virtual Pair FindPair() const = 0;
    /// The first kind with two such pets.
    Pair FindPair(const SavedData::PombitCounts& counts, CharType form) const;
    /// Two pets of the last kind give a party and no lesson.
    bool IsLastKind(PombitType kind) const { return kind == hub.charactersData.CharacterTypes().back(); }

    const TutorialHub& hub;

private:
    void Show(Pair pair);
    void StagePet(CharControllerBase& pet, int column);
    void EndTutorial();

    TutorialStage stage{hub};
};

/// Two babies make a grown pet.
class MergeBlobTutorial : public MergeTutorialBase {
public:
    using MergeTutorialBase::MergeTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::MergeBlobTutorial; }

private:
    bool CanStart() const override;
    bool CanComplete() const override;
    Pair FindPair() const override;
};

/// Two grown pets make a baby of the next kind.
class MergeAdultTutorial : public MergeTutorialBase {
public:
    using MergeTutorialBase::MergeTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::MergeAdultTutorial; }

private:
    bool CanStart() const override;
    bool CanComplete() const override;
    Pair FindPair() const override;
};

/// Reminds the player, once in a visit, when the two best pets could be merged.
class MergeRecurrentTutorial : public MergeTutorialBase {
public:
    using MergeTutorialBase::MergeTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::RecurrentMergeTutorial; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::Recurrent; }
    std::vector<HubTutorials> RequiredTutorials() const override {
        return {HubTutorials::MergeBlobTutorial, HubTutorials::MergeAdultTutorial};
    }

private:
    bool CanStart() const override { return static_cast<bool>(FindPair()); }
    bool CanComplete() const override { return true; }
    Pair FindPair() const override;
};

}  // namespace HubArea
