/*
 * Fades out the emotion track at both ends of a talk, so no emotion gets into it or outlasts it.
 */
#include "game/HubArea/Chars/States/TalkState.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

void TalkState::Enter() {
    character.MarkTargetGridPos(true);
    CalmDown();
}

void TalkState::Exit() {
    CalmDown();
}

void TalkState::CalmDown() {
    constexpr float MIX_TIME = 0.2f;
    character.Animator().SetEmptyAnimation(static_cast<int>(Animation::CharAnimationTracks::Emotion),
                                           MIX_TIME);
}

}  // namespace HubArea
