#pragma once

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/objects/Object.h"

/// What tests of the engine share: a component that notes its steps, and frames of a sixtieth of a second.
namespace tests {

inline std::vector<std::string>& Notes() {
    static std::vector<std::string> notes;
    return notes;
}

inline std::vector<std::string> TakeNotes() {
    return std::exchange(Notes(), {});
}

inline void RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        engine::Frame::Run(engine::Time::STEP);
    }
}

inline void RunSeconds(float seconds) {
    RunFrames(static_cast<int>(std::lround(seconds / engine::Time::STEP)));
}

/// Writes down each step with the name of its object.
class StepNoter : public engine::Component {
public:
    std::string word;

    FIELDS(StepNoter, engine::Component, word)

protected:
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStarted() override { Note("started"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }

    void Note(const std::string& step) const { Notes().push_back(Name() + " " + step); }
};

}  // namespace tests
