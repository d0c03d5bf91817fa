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
class SecondParent;

/// Owns every pet of a hub area. It brings them in from what is saved, makes new ones, and answers what they
/// ask about the floor. The hub manager sets it up, tells it when the content is there, and updates it in
/// every frame.
class PombitsManager : public engine::Component {
public:
    using CharStageChangeCallback = engine::Callback<void(CharControllerBase& from, CharControllerBase& to)>;

    engine::Event<void(CharControllerBase&, FoodType)> WishedForFood;  // for a kind that the player has

    PombitsManager();
    ~PombitsManager() override;

    void Init(PombitsHub newHub);
    void UpdateManually();

    /// Brings in the pets that are saved. One that comes back from the dress-up room stands before the
    /// camera.
    void SpawnPombits(float startingCameraPosition);

    /// Before the scene ends: what pets have put on by themselves they wear again in the next one.
    void RememberNewClothes() const;

    /// Those that are shown, in the order in which they came.
    const std::vector<CharControllerBase*>& Pombits() const { return poolHandler->ActivePombits(); }
    /// With those that are not shown.
    int PombitsCount() const { return poolHandler->PombitsCount(); }
    bool HasAnyMergableChars() const;
    /// Somebody here with whom the pet may merge now.
    bool HasTwin(const CharControllerBase& pet) const;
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

    /// Before the player looks at them on a new day.
    void SleepTillMorning();
    /// Those in view that have nothing to do laugh and wave, one after the other. False when there are none.
    /// Each morning of a week has a greeting of its own; it is told by its day, from 0.
    bool GreetPlayer(std::optional<int> morning);
    /// So do those that stand near a place where something nice has happened.
    void CheerAt(engine::Vec3 place);
    /// All around a place feel the same.
    void LetFeel(std::string_view emotion, engine::Vec3 place) const;
    /// All around a toy dance along with whoever is in it.
    void DanceAround(engine::Vec3 toy);
    /// So do all in view.
    void DanceTogether();
    /// So do those in view that have something before or behind them which begins to play.
    void DanceBeside(engine::Vec3 thing);
    /// How two babies became this one, the first of its kind.
    void ShowGrowingUp(CharControllerBase& adult);
    /// How a baby comes to a grown pet, which was one of two. A new kind is celebrated afterwards.
    void ShowBirth(CharControllerBase& parent, const std::shared_ptr<engine::Skin>& secondLook,
                   CharControllerBase& baby, bool isKnown);
    bool IsBirthShown() const { return !!birth; }
    /// The two stay for a while and play with each other, unless somebody has parted them.
    static void LetPlay(CharControllerBase& parent, CharControllerBase& baby);
    /// A new one has been celebrated. If it is a baby and has a grown pet at its side, the two play with each
    /// other. All around cheer.
    void Welcome(CharControllerBase& pet);
    /// The nearest grown one, since babies can't wear everything. None when they are all busy or far away.
    CharControllerBase* FindFreeAdult(engine::Vec3 place) const;
    /// Whoever stands before a pet that the player shall see walks away, and whoever is so near behind it,
    /// but not its partner.
    void ClearViewOf(const CharControllerBase& pet, float behind = 0,
                     const CharControllerBase* partner = nullptr) const;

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

    FIELDS(PombitsManager, engine::Component, adultTemplate, blobTemplate, twoBabies, secondParent,
           charsContainer, characterSoundsPack, skinsLoader, foodEffectsData)

private:
    static void DressAgain(const Utils::CharacterMetadata& pet, CharSpineAnimator& look);
    void SpawnSavedPombits(CharType form, int sameCharLimit, float startingCameraPosition);
    /// False when none of them is free and in view.
    bool LetGreet(const std::vector<CharControllerBase*>& pets, Animation::CharAnimations greeting);
    /// Whoever stands before or beside them runs to the sides.
    void LeaveStageTo(const CharControllerBase& parent, const CharControllerBase& baby) const;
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
    engine::AssetRef<engine::Template> twoBabies;
    engine::AssetRef<engine::Template> secondParent;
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
    engine::Ref<SecondParent> birth;  // the last one, as long as it is shown
    bool isAllAdultsUnlocked = false;
    int expectedPets = 0;  // while the saved ones arrive
};

}  // namespace HubArea
