#pragma once

#include "engine/tweens/Tween.h"
#include "game/Enums/Directions.h"
#include "game/HubArea/Chars/Intentions/ActorIntentionBase.h"

namespace HubArea {

/// A grown pet blows soap bubbles, alone or at another pet, which staggers and gets dizzy.
class BubbleBlowIdleIntention : public ActorIntentionBase {
public:
    explicit BubbleBlowIdleIntention(CharControllerBase& character)
        : ActorIntentionBase(character, IntentionType::BubbleBlowIdle) {}

    void Start() override;
    void Update() override;
    void End() override;

private:
    void OnStateChange(CharState state) override;

    void StartBubbleBlowing(Enums::Directions direction);
    void BlowAway(CharControllerBase& other, Enums::Directions direction);
    void TakeBubbleMakerAway(bool fxEnabled);

    bool startedBubbleBlowing = false;
    bool skinEnabled = false;  // it holds the bubble maker
    engine::Tween bubblesEnd;
};

}  // namespace HubArea
