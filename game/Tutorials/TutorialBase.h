#pragma once

#include <vector>

#include "engine/base/Tracked.h"
#include "game/Enums/TutorialExecutionType.h"

namespace Tutorials {

using namespace Enums;

enum class TutorialState { Inactive, Active, Completed };

/// One lesson of the game, named by a member of T. Its manager checks it whenever something has happened that
/// may begin or end it. While it is active, it alone has the screen.
template <class T>
class TutorialBase : public engine::Tracked {
public:
    /// The smaller the priority, the more urgent it is.
    explicit TutorialBase(int priority) : priority(priority) {}

    virtual T Tutorial() const = 0;
    int Priority() const { return priority; }
    /// Those that come first.
    virtual std::vector<T> RequiredTutorials() const { return {}; }
    virtual TutorialExecutionType Type() const { return TutorialExecutionType::Normal; }

    TutorialState State() const { return state; }
    bool IsActive() const { return state == TutorialState::Active; }
    /// It is active, but not seen yet, so that a more urgent one may push it aside.
    virtual bool IsWaiting() const { return false; }
    /// It has ended without having taught anything.
    virtual bool CompletedPrematurely() const { return false; }

    /// Whether it may begin or go on now.
    virtual bool CanExecute() = 0;
    /// Brings it on. It may take the screen only when it can activate.
    virtual void TryExecute(bool canActivate) = 0;
    /// Ends it unfinished. Whatever it has put on the screen goes as well.
    virtual void Clear() {
        if (IsActive()) {
            state = TutorialState::Inactive;
        }
    }

protected:
    void SetState(TutorialState newState) { state = newState; }

private:
    const int priority;
    TutorialState state{};
};

}  // namespace Tutorials
