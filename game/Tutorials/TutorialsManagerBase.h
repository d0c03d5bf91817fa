#pragma once

#include <map>
#include <memory>

#include "engine/base/Log.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Tutorials/TutorialBase.h"

namespace Tutorials {

/// What a designer wants to happen to a tutorial at some event.
template <class T>
struct TutorialDataElement {
    T tutorial{};
    bool tryCompleteIfNotActive = false;  // who has done it without being told needs no lesson

    FIELDS(TutorialDataElement, engine::NoBase, tutorial, tryCompleteIfNotActive)
};

/// Runs the tutorials of a scene, of the class U. It decides which one has the screen, lets an urgent one
/// push aside one that still waits, and saves what was completed. A tutorial that the scene does not have
/// counts as completed.
template <class T, std::derived_from<TutorialBase<T>> U>
class TutorialsManagerBase : public engine::Tracked {
public:
    /// Begins, brings on or ends the tutorial, as things stand. True when it has been completed by this.
    bool CheckAndTryExecuteTutorial(T id) {
        U* tutorial = FindPending(id);
        if (!tutorial || !HasRequiredTutorials(*tutorial)) {
            return false;
        }
        if (tutorial->CanExecute()) {
            PostponeActiveTutorial(*tutorial);
            tutorial->TryExecute(CanActivate(*tutorial));
            if (tutorial->State() == TutorialState::Completed) {
                Complete(*tutorial);
                if constexpr (requires { Saved().SetTutorialAsUnComplete(id); }) {
                    if (tutorial->CompletedPrematurely()) {
                        Saved().SetTutorialAsUnComplete(id);
                    }
                }
                RestorePostponedTutorial();
                return true;
            }
        }
        if (tutorial->IsActive()) {
            TakeScreen(*tutorial);
        } else if (!IsTutorialActive()) {
            RestorePostponedTutorial();
        }
        return false;
    }

    /// In this order: the first one that is ready gets the screen.
    virtual void HandleTutorials(const std::vector<TutorialDataElement<T>>& tutorials) {
        for (const TutorialDataElement<T>& each : tutorials) {
            CheckAndTryExecuteTutorial(each.tutorial);
        }
    }

    /// The player needs it no more, whether or not it was seen.
    void ForceCompleteTutorial(T id) {
        if (U* tutorial = FindPending(id)) {
            Complete(*tutorial);
        }
    }

    bool IsTutorialCompleted(T id) const { return !FindPending(id); }
    bool IsTutorialCurrentlyActive(T id) const {
        return IsTutorialActive() && activeTutorial->Tutorial() == id;
    }
    bool IsTutorialActive() const { return activeTutorial && activeTutorial->IsActive(); }

protected:
    void AddPending(std::unique_ptr<U> tutorial) {
        pendingTutorials[tutorial->Tutorial()] = tutorial.get();
        tutorials.push_back(std::move(tutorial));
    }
    U* FindPending(T id) const {
        const auto found = pendingTutorials.find(id);
        return found == pendingTutorials.end() ? nullptr : found->second;
    }

    /// The one that has the screen; none when there is none.
    U* ActiveTutorial() const { return IsTutorialActive() ? activeTutorial : nullptr; }
    virtual bool CanActivate(const U& tutorial) const {
        return !IsTutorialActive() || activeTutorial == &tutorial;
    }

private:
    static SavedData::TutorialsSavedDataManager& Saved() {
        return SavedData::SavedDataManager::Instance().TutorialData();
    }

    bool HasRequiredTutorials(const U& tutorial) const {
        const std::vector<T> required = tutorial.RequiredTutorials();
        return std::ranges::all_of(required, [this](T id) { return IsTutorialCompleted(id); });
    }

    void PostponeActiveTutorial(const U& urgent) {
        if (IsTutorialActive() && activeTutorial->IsWaiting() &&
            urgent.Priority() < activeTutorial->Priority()) {
            postponedTutorial = std::exchange(activeTutorial, nullptr);
        }
    }

    void TakeScreen(U& tutorial) {
        activeTutorial = &tutorial;
        if (postponedTutorial == &tutorial) {
            postponedTutorial = nullptr;
        } else if (postponedTutorial) {
            postponedTutorial->Clear();
        }
    }

    /// It goes on waiting, or begins anew when it has been cleared meanwhile.
    void RestorePostponedTutorial() {
        U* tutorial = std::exchange(postponedTutorial, nullptr);
        if (!tutorial) {
            return;
        }
        activeTutorial = tutorial->IsActive() ? tutorial : nullptr;
        if (!activeTutorial) {
            CheckAndTryExecuteTutorial(tutorial->Tutorial());
        }
    }

    void Complete(U& tutorial) {
        const T id = tutorial.Tutorial();
        if (activeTutorial == &tutorial) {
            activeTutorial = nullptr;
        }
        pendingTutorials.erase(id);
        tutorial.Clear();
        Tracking::TrackingManager::TrackTutorialComplete(engine::NameOf(id));
        Save(id, tutorial.Type());
    }

    static void Save(T id, TutorialExecutionType type) {
        switch (type) {
            case TutorialExecutionType::Normal:
                return Saved().CompleteTutorial(id);
            case TutorialExecutionType::HubSpecific:
                if constexpr (requires { Saved().CompleteSpecificHubTutorial(id); }) {
                    return Saved().CompleteSpecificHubTutorial(id);
                }
                break;
            case TutorialExecutionType::Recurrent:
                return;
        }
        engine::LogError("Tutorial type not implemented: {}", engine::NameOf(id));
    }

    std::vector<std::unique_ptr<U>> tutorials;  // they may still run when they are completed
    std::map<T, U*> pendingTutorials;
    U* activeTutorial = nullptr;     // may have cleared itself since
    U* postponedTutorial = nullptr;  // was waiting when a more urgent one came
};

}  // namespace Tutorials
