#pragma once

#include "engine/base/Event.h"
#include "game/HubArea/Chars/CelebrationArea.h"

namespace HubArea::Sequences {

/// A show that takes over the hub for a while. The pets gather in its area and celebrate.
class SequenceControllerBase : public engine::Component {
public:
    engine::Event<void(CelebrationArea& area, bool isUIHidden)> SequenceStarted;
    engine::Event<void(CelebrationArea& area, bool isUIShown, bool isInputEnabled)> SequenceEnded;

    virtual bool IsSequencePlaying() const = 0;

    FIELDS(SequenceControllerBase, engine::Component, celebrationArea)

protected:
    CelebrationArea& Area() const { return *celebrationArea; }
    void OnSequenceStarted(bool isUIHidden) { SequenceStarted.Raise(Area(), isUIHidden); }
    void OnSequenceEnded(bool isUIShown, bool isInputEnabled) {
        SequenceEnded.Raise(Area(), isUIShown, isInputEnabled);
    }

private:
    engine::Ref<CelebrationArea> celebrationArea;
};

}  // namespace HubArea::Sequences
