#include "game/HubArea/Toys/ToyShow.h"

#include <cmath>

#include "engine/skeleton/SkeletonRenderer.h"

namespace HubArea::Toys {

namespace {

constexpr int TRACK = 9;  // above all that toys play by themselves
constexpr float LONGEST = 5;

/// As many whole rounds as there is time for.
float ShowLength(float round) {
    return round < LONGEST ? LONGEST - std::fmod(LONGEST, round) : LONGEST;
}

}  // namespace

void ToyShow::Begin(engine::Object& toy, const Debut& debut) {
    if (end.IsRunning()) {
        return;
    }
    float length = 0;
    for (auto* skeleton : toy.GetAllInChildren<engine::SkeletonRenderer>()) {
        if (!skeleton->Data()->FindAnimation(debut.movement)) {
            continue;  // a guest
        }
        if (const auto act = skeleton->Play(debut.movement, true, TRACK)) {
            act->trackTime = debut.start;
            length = ShowLength(act->Length() - debut.start);
        }
    }
    if (length > 0) {
        performer = toy;
        sounds.Begin(debut);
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
