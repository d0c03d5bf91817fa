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
#include "framework/Packages.h"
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
// which in the end is as much again as the game needs. What a frame is drawn with where there is no graphics
// chip, some seven megabytes in pieces of 64 KB, must stay, though: fetching it anew takes longer than
// drawing.
void KeepOnlyMemoryForFrames() {
#ifdef __GLIBC__
    constexpr int LARGE = 72 * 1024;
    constexpr int FRAME = 16 * 1024 * 1024;
    mallopt(M_MMAP_THRESHOLD, LARGE);
    mallopt(M_TRIM_THRESHOLD, FRAME);
#endif
}

}  // namespace

void Start() {
    KeepOnlyMemoryForFrames();
    RegisterTypes();
    Utils::AdBlocker::Init();
    Varnholt::RegisterPackages();
    engine::Scenes::Load(engine::NameOf(Enums::Scene::VarnIntro));
}

}  // namespace App
