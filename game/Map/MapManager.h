#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Map/CharSkinsLoader.h"
#include "game/Map/HintMap.h"
#include "game/Map/InputController.h"
#include "game/Map/MapArea.h"
#include "game/Map/MapTutorials.h"
#include "game/Map/Sleepover.h"
#include "game/Map/UIManager.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/Sound/Data/HubUISound.h"
#include "game/Sound/Data/Soundtracks.h"

namespace Map {

/// Runs the world map. The finger pulls it along, and when it lets go, the nearest area comes to the middle.
/// A tap leads into an open area; the lock of a sleeping one shows what wakes it. Areas that may open do so
/// when the map is opened, and the player sees them wake up.
class MapManager : public Shared::SceneHandlerBase {
public:
    bool IsAreaUnlocked(HubAreaType area) const { return GetMapArea(area).IsUnlocked(); }
    void MoveCameraToArea(HubAreaType area, bool canBeInterrupted, engine::Callback<void()> whenThere = {});
    void ShowAreaHint(HubAreaType area);

    FIELDS(MapManager, Shared::SceneHandlerBase, mapAreas, sleepovers, progressionData, charSoundsPack,
           hubUISoundsPack, wakeUpFX, soundtrackData, greeter, key, hint, uiManager, mapProgressionLocksData,
           charSkinsLoader, smallPictures, smallPets)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;

    Shared::Scene SceneType() const override { return Shared::Scene::Map; }
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return charSkinsLoader.Get(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

private:
    void Update() override;

    void ShowPetsSmall(bool areSmall);
    void InitAreas();
    void UpdateAreaLockState(MapAreaBase& area);
    void ToggleAreaLockState(MapAreaBase& area, bool isOpen);
    void ComeIntoSight();
    void StartIntroSequence();
    void ScrollToAreaAndWakeIt(HubAreaType area);
    void CelebrateArea(HubAreaType area);

    MapAreaBase& GetMapArea(HubAreaType area) const;
    void ToggleAreasInputLock(bool isLocked);
    /// The nearest one, seen a little ahead on the way that the map was going.
    void SetCameraTargetedArea();

    void HandleAreaClickedEvent(HubAreaType area);
    void HandleClickedOnAreaLockEvent(HubAreaType area);
    /// The key with wings travels as the camera does, so that the eye can follow it.
    void SendKey(HubAreaType from, HubAreaType to, std::string_view flight);
    void ToggleOtherAreas(HubAreaType area, bool areLocked);

    std::vector<engine::Ref<MapAreaBase>> mapAreas;  // an area stands behind the one that opens it
    std::vector<engine::Ref<Sleepover>> sleepovers;
    engine::AssetRef<Shared::CharsProgressionDataHolder> progressionData;
    engine::AssetRef<Sound::CharacterSoundsPackData> charSoundsPack;
    engine::AssetRef<Sound::HubUISoundsPackData> hubUISoundsPack;
    std::vector<engine::Ref<engine::ParticleSystem>> wakeUpFX;  // below one object, which goes to the area
    engine::AssetRef<Sound::SceneSoundtrackData> soundtrackData;
    engine::Ref<engine::SkeletonPlayer> greeter;  // shows the player something great at once
    engine::Ref<engine::SkeletonRenderer> key;    // lives in the last pet of an area, and opens the next
    engine::Ref<HintMap> hint;
    engine::Ref<UIManager> uiManager;
    engine::AssetRef<Shared::MapProgressionLocksData> mapProgressionLocksData;
    engine::Ref<Map::CharSkinsLoader> charSkinsLoader;
    std::vector<std::string> smallPictures;  // how the paths of those begin that the islands show small
    std::vector<std::string> smallPets;      // the same for pets, which the collection shows larger

    InputController inputController;
    std::optional<MapTutorialsManager> tutorialsManager;  // from the arrival of the content on
    std::optional<HubAreaType> targetedArea;  // where the camera is or goes; none while the finger pulls
    float lastFrameDistance = 0;              // that the finger has pulled
};

}  // namespace Map
