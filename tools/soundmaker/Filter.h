#pragma once

namespace SoundMaker {

/// Takes the high, the low or all but the middle tones away. Its place can move while sound runs through it.
class Filter {
public:
    enum class Kind { LowPass, HighPass, BandPass };

    explicit Filter(Kind kind) : kind(kind) {}

    /// The sharpness is 0.7 for a smooth filter; higher values lift the tones at the filter's place.
    void Set(double hertz, double sharpness);

    double Pass(double sample);

private:
    Kind kind;
    double damping = 0;
    double gain = 0;
    double first = 0;
    double second = 0;
    double lowState = 0;
    double bandState = 0;
};

}  // namespace SoundMaker
