#pragma once

#include "game/HubArea/Chars/CelebrationHandler.h"
#include "game/HubArea/Chars/MergeResult.h"
#include "game/HubArea/Chars/PombitsHub.h"
#include "game/HubArea/Chars/PombitsPoolHandler.h"
#include "game/HubArea/Chars/SkinsLoader.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

class EnergyUpdateHandler;
class PombitsDragReactions;
class PombitsMerger;

/// Owns every pet of a hub area. It brings them in from what is saved, makes new ones, and answers what they
/// ask about the floor. The hub manager sets it up, tells it when the content is there, and updates it in
/// every frame.
class PombitsManager : public engine::Component {
public:
    using CharStageChangeCallback = engine::Callback<void(CharControllerBase& from, CharControllerBase& to)>;

    PombitsManager();
    ~PombitsManager() override;

    void Init(PombitsHub newHub);
    void UpdateManually();

    /// Brings in the pets that are saved. One that comes back from the dress-up room stands before the
    /// camera.
    void SpawnPombits(float startingCameraPosition);

    /// Those that are shown, in the order in which they came.
    const std::vector<CharControllerBase*>& Pombits() const { return poolHandler->ActivePombits(); }
    /// With those that are not shown.
    int PombitsCount() const { return poolHandler->PombitsCount(); }
    bool HasAnyMergableChars() const;
    /// Whether every kind of the area has been brought to its grown form.
    bool IsAllAdultsUnlocked() const { return isAllAdultsUnlocked; }

    PombitsDragReactions& DragReactions() { return *dragReactions; }
    EnergyUpdateHandler& GetEnergyUpdateHandler() const { return *energyUpdateHandler; }
    SkinsLoader& GetSkinsLoader() const { return *skinsLoader; }

    // ---- New pets

    /// Merges the dragged pet into the other one. False when they may not, and then nothing has changed. The
    /// first callback tells who takes the place of a baby, the second one what came of it all.
    bool MergePombits(CharControllerBase& dragged, CharControllerBase& overlapped,
                      CharStageChangeCallback onAdultSpawned,
                      engine::Callback<void(MergeResult)> onCompleted);
    CharControllerBase& SpawnBlobFromCapsule(PombitType kind, engine::Vec3 position);
    /// One more pet of the player, which grows out of nothing.
    CharControllerBase& SpawnNewPombit(PombitType kind, CharType form, engine::Vec3 position,
                                       float appearDelay = 0.01f);
    void ReturnPombitFromStash();

    // ---- Celebrations

    void StartCelebrationInArea(CelebrationArea& area) { celebrationHandler->StartCelebration(area); }
    void StopCelebrationInArea(CelebrationArea& area) { celebrationHandler->EndCelebration(area); }

    // ---- The floor, for pets, toys and tutorials

    float MaxPosZ() const { return hub->gridSystem.MaxMoveZ(); }
    /// Puts the pet there at once and keeps the place for it. Gives the place; none for a pet that is not
    /// shown.
    std::optional<engine::Vec3> SetPombitWalkTargetPos(CharControllerBase& pet, glm::ivec2 cell);
    void SetPombitWalkTargetPos(CharControllerBase& pet, engine::Vec3 position);
    /// Tells the floor how many pets there are.
    void UpdateGrid();
    engine::Vec3 GetRandomNonRestrictedOffscreenGridPosition() const;
    /// Sends the pets away that stand before an object.
    void ClearPombitsFromOccupiableObject(engine::Vec3 objectPosition);
    /// Whether there is room for one more that does not stand still.
    bool CheckIfCanWalk() const;

    FIELDS(PombitsManager, engine::Component, adultTemplate, blobTemplate, charsContainer,
           characterSoundsPack, skinsLoader, foodEffectsData)

private:
    void SpawnSavedPombits(CharType form, int sameCharLimit);
    engine::Vec3 FindSpawnPosition() const;
    /// Whether things and other pets leave it to be seen, those in the same row so far apart.
    bool StandsFree(engine::Vec3 place, float apart) const;
    CharControllerBase& ShowPombit(const Utils::CharacterMetadata& pet, engine::Vec3 position,
                                   CharState state = CharState::Idle);
    /// Those around it walk away, and it takes a few steps itself.
    void MakeRoomFor(const CharControllerBase& baby);
    void SaveNewPombit(PombitType kind, CharType form);
    void UpdateAllCollectedFlag();

    engine::AssetRef<engine::Template> adultTemplate;
    engine::AssetRef<engine::Template> blobTemplate;
    engine::Ref<engine::Object> charsContainer;  // at the origin of the world
    engine::AssetRef<Sound::CharacterSoundsPackData> characterSoundsPack;
    engine::Ref<SkinsLoader> skinsLoader;
    engine::AssetRef<PremiumFoodEffectsData> foodEffectsData;

    // None of these before Init.
    std::optional<PombitsHub> hub;
    std::optional<CharServices> services;
    std::unique_ptr<EnergyUpdateHandler> energyUpdateHandler;
    std::unique_ptr<PombitsPoolHandler> poolHandler;
    std::unique_ptr<CelebrationHandler> celebrationHandler;
    std::unique_ptr<PombitsMerger> merger;
    std::unique_ptr<PombitsDragReactions> dragReactions;
    bool isAllAdultsUnlocked = false;
    int expectedPets = 0;                      // while the saved ones arrive
    std::optional<engine::Vec3> showOffPlace;  // meanwhile, where one of them is to show its new clothes
};

}  // namespace HubArea
