#include "game/HubArea/Toys/ToyShow.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/skeleton/SkeletonRenderer.h"

namespace HubArea::Toys {

namespace {

constexpr int TRACK = 9;          // above all that toys play by themselves
constexpr int LEAVING_TRACK = 8;  // where the act before comes to its end
constexpr float LONGEST = 5;

/// What has music goes on for as many whole rounds as there is time for. Everything else is told once.
float ShowLength(const Debut& act, float round) {
    return act.music && round < LONGEST ? LONGEST - std::fmod(LONGEST, round) : std::min(round, LONGEST);
}

// Its guests leap away, and the next act doesn't wait for them.
void HurryAway(engine::AnimationState& animations) {
    constexpr float HASTE = 2;
    const engine::TrackEntryPtr act = animations.Current(TRACK);
    if (!act || !act->animation || act->isLooping) {
        return;
    }
    const engine::TrackEntryPtr leaving = animations.Set(LEAVING_TRACK, act->animation, false);
    leaving->trackTime = act->trackTime;
    leaving->timeScale = HASTE;
    leaving->mixDuration = 0;
    animations.QueueEmpty(LEAVING_TRACK, 0);
}

}  // namespace

void ToyShow::Begin(engine::Object& toy, const ToyData& data) {
    constexpr double TO_BE_SEEN = 1.4;
    if (engine::Time::Now() >= nextAct) {
        nextAct = engine::Time::Now() + TO_BE_SEEN;
        Play(toy, turn == 0 ? data.debut : data.jokes[turn - 1]);
        turn = (turn + 1) % (data.jokes.size() + 1);
    }
}

void ToyShow::Play(engine::Object& toy, const Debut& act) {
    float length = 0;
    const auto skeletons = toy.GetAllInChildren<engine::SkeletonRenderer>();
    for (auto* skeleton : skeletons) {
        HurryAway(skeleton->Animations());
    }
    End();
    for (auto* skeleton : skeletons) {
        if (!skeleton->Data()->FindAnimation(act.movement)) {
            continue;  // a guest
        }
        if (const auto playing = skeleton->Play(act.movement, static_cast<bool>(act.music), TRACK)) {
            playing->trackTime = act.start;
            length = ShowLength(act, playing->Length() - act.start);
        }
    }
    if (length > 0) {
        performer = toy;
        sounds.Begin(act);
        end = engine::Tween::Call(this, length, [this] { End(); });
    }
}

void ToyShow::End() {
    constexpr float MIX_DURATION = 0.2f;
    if (!performer) {
        return;
    }
    for (auto* skeleton : performer->GetAllInChildren<engine::SkeletonRenderer>()) {
        skeleton->Animations().SetEmpty(TRACK, MIX_DURATION);
    }
    performer = nullptr;
    sounds.End();
    end.Kill();
}

}  // namespace HubArea::Toys
