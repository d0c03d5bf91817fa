#include "engine/skeleton/TrackEntry.h"

namespace engine {

int TrackEntry::Rounds() const {
    // Sums of frame times end a hair below the round number that is meant.
    constexpr float TOLERANCE = 0.0001f;
    const float length = Length();
    if (length <= 0) {
        return trackTime > 0;
    }
    const int rounds = static_cast<int>((trackTime + TOLERANCE) / length);
    return isLooping ? rounds : std::min(1, rounds);
}

float TrackEntry::AnimationTime() const {
    return isLooping ? std::max(0.0f, trackTime - static_cast<float>(Rounds()) * Length())
                     : std::min(trackTime, Length());
}

}  // namespace engine
