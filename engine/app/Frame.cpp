#include "engine/app/Frame.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/files/Workers.h"
#include "engine/objects/World.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

void Frame::Run(float seconds) {
    World& world = World::Instance();
    Time::Advance(seconds);
    DeliverLog();
    world.StartNewComponents();
    Workers::RunPosted();
    world.UpdateComponents();
    world.routines.Update();
    TweenRunner::Instance().Update();
    world.StartNewComponents();
    world.LateUpdateComponents();
    world.RemoveDestroyed();
    Scenes::ChangeIfReady();
}

}  // namespace engine
