/*
 * Registers the classes of the engine parts, then those of the framework and the game, and asks
 * for the first scene at the end. Registration comes before the other steps of Start, so that
 * whatever they set up or load finds the classes known. Main calls Start once the window and the
 * speakers are open.
 */
#include "app/Game.h"

#include "engine/base/Enums.h"
#include "engine/base/Memory.h"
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
#include "game/Shared/Scenes/SnapshotReturn.h"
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

}  // namespace

void Start() {
    engine::Memory::KeepLittle();
    RegisterTypes();
    Utils::AdBlocker::Init();
    Shared::SnapshotReturn::Init();
    Varnholt::RegisterPackages();
    // Scenes are loaded by name, so the enum value is first turned into its text.
    engine::Scenes::Load(engine::NameOf(Enums::Scene::VarnIntro));
}

}  // namespace App
