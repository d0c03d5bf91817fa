#pragma once

#include "engine/base/Event.h"
#include "game/HubArea/Chars/CelebrationArea.h"

namespace HubArea::Sequences {

/// What the player gets back at the end of a show. The rest comes back with what follows it.
struct GivenBack {
    bool interface = false;
    bool input = false;
};

/// A show that takes over the hub for a while. The pets gather in its area and celebrate.
class SequenceControllerBase : public engine::Component {
public:
    engine::Event<void(CelebrationArea& area, bool isUIHidden)> SequenceStarted;
    engine::Event<void(CelebrationArea& area, GivenBack given)> SequenceEnded;

    virtual bool IsSequencePlaying() const = 0;

    FIELDS(SequenceControllerBase, engine::Component, celebrationArea)

protected:
    CelebrationArea& Area() const { return *celebrationArea; }
    void OnSequenceStarted(bool isUIHidden) { SequenceStarted.Raise(Area(), isUIHidden); }
    void OnSequenceEnded(GivenBack given) { SequenceEnded.Raise(Area(), given); }

private:
    engine::Ref<CelebrationArea> celebrationArea;
};

}  // namespace HubArea::Sequences
