#include "game/Types.h"

#include "engine/content/Types.h"
#include "game/AssetBundles/AssetBundleLoader.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Data/ClawSkinData.h"
#include "game/Shared/Data/MapProgressionLocksData.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Utils/GlobalMessage.h"

void Game::RegisterTypes() {
    using engine::Types::Register;
    Register<AssetBundles::AssetBundleLoader, AssetBundles::AssetBundleSceneMapper>("AssetBundles");
    Register<Shared::CharactersData, Shared::CharsProgressionDataHolder, Shared::ClawSkinData,
             Shared::MapProgressionLocksData, Shared::LoadingScreenData, Shared::LoadingScreenElement,
             Shared::LoadingScreenLayout, Shared::TransitionController>("Shared");
    Register<Utils::GlobalMessage>("Utils");
}
