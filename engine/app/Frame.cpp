/*
 * Runs a frame as a table of steps, each handed to Guard on its own. The scene is changed before
 * the clock moves on, so all the steps of a frame see the same scene change and the same time.
 */
#include "engine/app/Frame.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/colliders/Colliders.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Visibility.h"
#include "engine/files/Workers.h"
#include "engine/input/Touches.h"
#include "engine/interface/Interface.h"
#include "engine/interface/PointerEvents.h"
#include "engine/objects/World.h"
#include "engine/physics/Physics.h"
#include "engine/skeleton/Skeletons.h"
#include "engine/sound/Sound.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

namespace {

// New components are started twice: the second time is for those that updates, routines or tweens
// have made, so that they are started before their first late update. Destroyed objects are
// removed after the steps that may still meet them.
constexpr void (*STEPS[])() = {
    DeliverLog,
    Touches::BeginFrame,
    [] { World::Instance().StartNewComponents(); },
    Workers::RunPosted,
    PointerEvents::Send,
    [] { World::Instance().UpdateComponents(); },
    [] { World::Instance().routines.Update(); },
    [] { TweenRunner::Instance().Update(); },
    Skeletons::Update,
    Physics::Update,
    Colliders::Update,
    [] { World::Instance().StartNewComponents(); },
    [] { World::Instance().LateUpdateComponents(); },
    Interface::Update,
    Visibility::Update,
    [] { World::Instance().RemoveDestroyed(); },
    [] { Sound::Update(Time::UnscaledDelta()); },
};

}  // namespace

void Frame::Run(float seconds) {
    Guard(Scenes::ChangeIfReady);
    Time::Advance(seconds);
    for (const auto step : STEPS) {
        Guard(step);
    }
}

}  // namespace engine
