#pragma once

#include "tests/play/Child.h"
#include "tests/play/Finger.h"
#include "tests/play/PlayDiary.h"

namespace tests {

/// Does what a hand or an arrow shows, or else turns to a thing in view that calls, and to nothing else. At
/// the claw machine it only presses the button. Tells how long there was neither, and what came of it all.
class CuriousChild {
public:
    CuriousChild(HubPlay& play, Enums::HubAreaType area) : play(play), diary(area) {}

    void PlayFor(double seconds);

    struct Pause {
        double longest = 0;
        int longOnes = 0;  // of more than 90 seconds
        double now = 0;
    };
    Pause withoutHand;  // nor arrow, nor anything that goes on by itself
    Pause withoutCall;  // nor that either
    double lookedOn = 0;
    double lookedOnAlone = 0;  // without any pet in view
    std::map<std::string, int> answered;
    std::map<std::string, int> disappointed;  // nothing came of it
    const PlayDiary& Diary() const { return diary; }

private:
    /// Something in view that would do something when it was touched. Calls are described in docs/toys.md.
    struct Call {
        std::string name;
        std::function<void()> answer;
        std::function<bool()> hasWorked;
    };
    std::vector<Call> FindCalls();
    void AddCallsOfToys(std::vector<Call>& calls);
    void AddCallsOfFood(std::vector<Call>& calls);
    void AddWishes(std::vector<Call>& calls);

    void PlayInHub();
    void PlayElsewhere(const std::string& scene);
    void Answer(const Call& call);
    void LookOn(double seconds);

    HubPlay& play;
    PlayDiary diary;
    const double start = engine::Time::Now();
    Child child{play.driver};
    Finger finger{play.driver};
};

}  // namespace tests
