#pragma once

#include "engine/base/Maths.h"
#include "game/Animation/Character/CharAnimations.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// Takes the pet along its walk path, from point to point. Grown pets and babies move differently between
/// two points.
class WalkState : public IState {
public:
    explicit WalkState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

protected:
    virtual void OnWalkStart() = 0;
    virtual void OnWalk() = 0;
    /// Whether the pet has come to the end of the present part.
    virtual bool IsWalkPartEnded() const = 0;
    virtual void OnWalkPartEnd() = 0;

    /// None after the last part.
    const engine::Vec3* NextPoint() const;
    engine::Vec3 CurrentPoint() const;
    void GoToNextPart() { ++currentMoveIndex; }

    /// Steady movement, as all pets run and grown ones walk: begins a part, goes on with it, and tells
    /// whether its time is up.
    void StartSteadyPart(float speedFactor, bool isFirst);
    void MoveSteadily();
    bool IsSteadyPartEnded() const { return duration <= currentMoveTime; }

    CharControllerBase& character;

private:
    void StartWalk();
    bool IsWayBlocked() const;

    size_t currentMoveIndex = 0;  // the present part begins at this point of the path
    float duration = 0;           // of the present part, in seconds
    float currentMoveTime = 0;
    Animation::CharAnimations currentMoveAnimation{};
};

}  // namespace HubArea
