/*
 * Gathers the type registration of the game's modules behind one call. Modules with a
 * RegisterTypes of their own are called from here, while classes of AssetBundles, Shared, Intro
 * and Tracking are listed directly, each list with its module's name. A new class goes into the
 * list of its module, and a new module with its own function needs a call here.
 */
#include "game/Types.h"

#include "engine/content/Types.h"
#include "game/Animation/Types.h"
#include "game/AssetBundles/AssetBundleLoader.h"
#include "game/ClawMinigame/Types.h"
#include "game/Debug/Types.h"
#include "game/DressUp/Types.h"
#include "game/DynamicGiftbox/Types.h"
#include "game/Effects/Types.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Types.h"
#include "game/Intro/AudioButtonGroup.h"
#include "game/Intro/DeepLinkingController.h"
#include "game/Intro/IntroSceneManager.h"
#include "game/Intro/Loader.h"
#include "game/Map/Types.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Data/ClawSkinData.h"
#include "game/Shared/Data/MapProgressionLocksData.h"
#include "game/Shared/Interface/Types.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/SkinManagement/Types.h"
#include "game/Sound/Types.h"
#include "game/Tracking/PlaytimeTracker.h"
#include "game/Utils/Types.h"
#include "game/VFXLibrary2D/Types.h"

void Game::RegisterTypes() {
    using engine::Types::Register;
    Register<AssetBundles::AssetBundleLoader, AssetBundles::AssetBundleSceneMapper>("AssetBundles");
    Register<Shared::CharactersData, Shared::CharsProgressionDataHolder, Shared::ClawSkinData,
             Shared::MapProgressionLocksData, Shared::LoadingScreenData, Shared::LoadingScreenElement,
             Shared::LoadingScreenLayout, Shared::LoadingScreenRunner, Shared::LoadingScreenPet,
             Shared::TransitionController>("Shared");
    // The interface classes of Shared are registered by a function of their own, so they are not
    // in the list above.
    Shared::RegisterInterfaceTypes();
    Register<Intro::Loader, Intro::IntroSceneManager, Intro::IntroSceneAnimator, Intro::TitlePet,
             Intro::SkinsLoader, Intro::UIManager, Intro::AudioButton, Intro::AudioButtonGroup,
             Intro::ClickScaleAnimation, Intro::DeepLinkingController>("Intro");
    Register<Tracking::PlaytimeTracker>("Tracking");
    // The namespace must stay on each of these calls: inside Game, a bare RegisterTypes() would
    // name this very function and recurse without end.
    Utils::RegisterTypes();
    Animation::RegisterTypes();
    SkinManagement::RegisterTypes();
    Sound::RegisterTypes();
    Effects::RegisterTypes();
    HubArea::RegisterTypes();
    ClawMinigame::RegisterTypes();
    DressUp::RegisterTypes();
    Map::RegisterTypes();
    VFXLibrary2D::RegisterTypes();
    DynamicGiftbox::RegisterTypes();
    Debug::RegisterTypes();
}
