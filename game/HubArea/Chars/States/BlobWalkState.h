#pragma once

#include "engine/base/Ease.h"
#include "engine/skeleton/TrackEntry.h"
#include "game/HubArea/Chars/States/WalkState.h"

namespace HubArea {

/// A baby hops along, each hop as long as its animation. When it runs it moves steadily.
class BlobWalkState : public WalkState {
public:
    using WalkState::WalkState;

private:
    void OnWalkStart() override;
    void OnWalk() override;
    bool IsWalkPartEnded() const override;
    void OnWalkPartEnd() override;

    bool IsRunning() const;
    void StartRunning(bool isFirst);
    void StartHop();
    bool IsHopComplete() const { return !hop || hop->IsComplete(); }

    bool isLastHop = false;  // the present one ends at the next point of the path
    engine::TrackEntryPtr hop;
    engine::Ease hopEase = engine::Ease::InOutCubic;
    engine::Vec3 hopStart{0};
    engine::Vec3 hopEnd{0};
};

}  // namespace HubArea
