#include "app/Game.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "engine/base/Enums.h"
#include "engine/colliders/Colliders.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/interface/Interface.h"
#include "engine/physics/Physics.h"
#include "engine/skeleton/Skeletons.h"
#include "engine/sound/Sound.h"
#include "framework/Types.h"
#include "game/Enums/Scene.h"
#include "game/Types.h"
#include "game/Utils/AdBlocker.h"

namespace App {

namespace {

void RegisterTypes() {
    engine::Drawing::Register();
    engine::Interface::Register();
    engine::Skeletons::Register();
    engine::Colliders::Register();
    engine::Physics::Register();
    engine::Effects::Register();
    engine::Sound::Register();
    Varnholt::RegisterTypes();
    Game::RegisterTypes();
}

// Every scene brings and frees hundreds of decoded pictures. Left to itself, this library keeps their memory,
// which in the end is as much again as the game needs. The pieces of 64 KB with which a frame is drawn
// without a graphics chip must stay, though: fetching them anew takes as long as drawing.
void ReturnFreedMemory() {
#ifdef __GLIBC__
    constexpr int LARGE = 72 * 1024;
    mallopt(M_MMAP_THRESHOLD, LARGE);
#endif
}

}  // namespace

void Start() {
    ReturnFreedMemory();
    RegisterTypes();
    Utils::AdBlocker::Init();
    engine::Scenes::Load(engine::NameOf(Enums::Scene::VarnIntro));
}

}  // namespace App
