#include "engine/app/Frame.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Visibility.h"
#include "engine/files/Workers.h"
#include "engine/input/Touches.h"
#include "engine/interface/Interface.h"
#include "engine/interface/PointerEvents.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeletons.h"
#include "engine/sound/Sound.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

void Frame::Run(float seconds) {
    World& world = World::Instance();
    Scenes::ChangeIfReady();
    Time::Advance(seconds);
    DeliverLog();
    Touches::BeginFrame();
    world.StartNewComponents();
    Workers::RunPosted();
    PointerEvents::Send();
    world.UpdateComponents();
    world.routines.Update();
    TweenRunner::Instance().Update();
    Skeletons::Update();
    world.StartNewComponents();
    world.LateUpdateComponents();
    Interface::Update();
    Visibility::Update();
    world.RemoveDestroyed();
    Sound::Update(seconds);
}

}  // namespace engine
