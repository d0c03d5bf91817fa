#include "game/HubArea/Chars/PombitsManager.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/Intentions/HatchIntention.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/Energy/EnergyUpdateHandler.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/HappyVoice.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using engine::Vec3;
using SavedData::SavedDataManager;
using Utils::CharacterMetadata;
using Utils::TempDataManager;

PombitsManager::PombitsManager() = default;
PombitsManager::~PombitsManager() = default;

void PombitsManager::Init(PombitsHub newHub) {
    hub.emplace(std::move(newHub));
    services.emplace(*this, hub->gridSystem, hub->occupiableObjectsMediator, hub->fxManager,
                     characterSoundsPack, hub->talkBubbleData, foodEffectsData);
    energyUpdateHandler = std::make_unique<EnergyUpdateHandler>(hub->energyAccumulationData);
    poolHandler = std::make_unique<PombitsPoolHandler>(
        PombitsPoolHandler::Templates{adultTemplate, blobTemplate, charsContainer}, hub->charactersData,
        hub->occupiableObjectsMediator);
    celebrationHandler = std::make_unique<CelebrationHandler>(
        Pombits(), hub->mergeProgressData.TypesForProgression().back(), hub->gridSystem);
    merger = std::make_unique<PombitsMerger>(*this, *hub, *poolHandler);
    dragReactions = std::make_unique<PombitsDragReactions>(*hub, *poolHandler, *merger);
}

void PombitsManager::UpdateManually() {
    // Pets may come and go meanwhile.
    for (size_t i = 0; i < Pombits().size(); ++i) {
        Pombits()[i]->CharUpdate();
    }
}

// ---- The pets that are saved

void PombitsManager::SpawnPombits(float startingCameraPosition) {
    constexpr float NEAR_MIDDLE_OF_FLOOR = 8.4f;
    const SavedData::CharsSavedDataManagerBase& chars = SavedDataManager::Instance().CharsData();
    const CharacterThresholdInfo limits = CharacterThresholdController().GetSameCharacterLimit(
        CountAll(chars.Adults()) + CountAll(chars.Blobs()));
    const auto countShown = [&](const auto& pets) {
        int shown = 0;
        for (const auto& [kind, count] : pets) {
            shown += std::min(count, limits.sameCharacterAmount);
        }
        return shown;
    };
    expectedPets =
        std::max(countShown(chars.Adults()) + countShown(chars.Blobs()), limits.thresholdCharacterAmount);
    UpdateGrid();  // the first leave room for the last
    skinsLoader->Initialize();
    TempDataManager& temporary = TempDataManager::Instance();
    if (temporary.hasReturnedFromDressUp && temporary.characterDressUpShowOffData) {
        showOffPlace = Vec3(startingCameraPosition, 0, NEAR_MIDDLE_OF_FLOOR);
    }
    SpawnSavedPombits(CharType::Adult, limits.sameCharacterAmount);
    SpawnSavedPombits(CharType::Blob, limits.sameCharacterAmount);
    temporary.characterDressUpShowOffData.reset();
    showOffPlace.reset();
    UpdateAllCollectedFlag();
    for (int shown = static_cast<int>(Pombits().size()); shown < limits.thresholdCharacterAmount; ++shown) {
        ReturnPombitFromStash();
    }
    expectedPets = 0;
    UpdateGrid();
}

void PombitsManager::SpawnSavedPombits(CharType form, int sameCharLimit) {
    SavedDataManager& saved = SavedDataManager::Instance();
    auto outfits = saved.DressUpData().GetClothSetsDataCopy(form);
    std::optional<CharacterMetadata>& showOff = TempDataManager::Instance().characterDressUpShowOffData;
    const auto show = [&](const CharacterMetadata& pet, Vec3 place, CharState state) {
        CharControllerBase& shown = ShowPombit(pet, place, state);
        if (!shown.TryGetTargetGridPos()) {  // nobody else shall come to stand there
            shown.SetTargetGridPos(hub->gridSystem.GetGridCells().GetCellPosition(place));
        }
    };
    const bool isAdult = form == CharType::Adult;
    for (const auto& [kind, count] : isAdult ? saved.CharsData().Adults() : saved.CharsData().Blobs()) {
        std::vector<CharacterMetadata>& dressed = outfits[kind];
        for (int i = 0; i < count; ++i) {
            CharacterMetadata pet{kind, form, ""};
            if (!dressed.empty()) {
                pet = std::move(dressed.back());
                dressed.pop_back();
            }
            if (showOffPlace && showOff == pet) {
                showOff.reset();
                show(pet, *showOffPlace, CharState::DressUpClothesShowOff);
            } else if (i < sameCharLimit) {
                show(pet, FindSpawnPosition(), CharState::Idle);
            } else {
                poolHandler->AddStashedPombitData(std::move(pet));
            }
        }
    }
}

bool PombitsManager::StandsFree(Vec3 place, float apart) const {
    constexpr Vec3 TO_HEAD{0, 0.9f, 0.9f};
    constexpr float NEAR = 2;
    constexpr float SAME_ROW = 0.5f;
    // Nobody stands before a face.
    const auto isNear = [place, apart](const CharControllerBase* pet) {
        const Vec3 way = glm::abs(pet->GetTransform().Position() - place);
        return way.z < SAME_ROW ? way.x < apart : glm::length(way) < NEAR;
    };
    return std::ranges::none_of(Pombits(), isNear) && dragReactions->IsInSight(place) &&
           dragReactions->IsInSight(place + TO_HEAD);
}

Vec3 PombitsManager::FindSpawnPosition() const {
    constexpr float ROOM = 2;
    constexpr float ARM_IN_ARM = 1.3f;
    constexpr int ATTEMPTS_WITH_ROOM = 400;
    constexpr int ATTEMPTS_IN_FRONT = 600;  // there are few such cells
    constexpr int ATTEMPTS_IN_SIGHT = 900;
    constexpr int MAX_ATTEMPTS = 3000;  // few may be left, and GetEmptyCell begins in a far corner
    const GridCells& cells = hub->gridSystem.GetGridCells();
    const Cell* cell = nullptr;
    for (int i = 0; i < MAX_ATTEMPTS; ++i) {
        cell = cells.TryGetCell(cells.GetRandomCellPosition());
        if (cell->isOccupied || cell->type != CellType::Walkable) {
            continue;
        }
        const Vec3 place = cells.GetWorldPosition(cell->position);
        if (showOffPlace && glm::distance(place, *showOffPlace) < ROOM) {
            continue;
        }
        const bool isWanted =
            i < ATTEMPTS_IN_FRONT ? cells.IsForArrivals(cell->position) : cells.IsForStrolls(cell->position);
        if (isWanted &&
            (i >= ATTEMPTS_IN_SIGHT || StandsFree(place, i < ATTEMPTS_WITH_ROOM ? ROOM : ARM_IN_ARM))) {
            return place;
        }
    }
    if (const Cell* empty = cells.GetEmptyCell()) {
        cell = empty;
    } else {
        engine::LogError("Reached limit of lookups. Empty grid spaces: {}", cells.GetCellsCount(false));
    }
    return cells.GetWorldPosition(cell->position);
}

CharControllerBase& PombitsManager::ShowPombit(const CharacterMetadata& pet, Vec3 position, CharState state) {
    CharControllerBase& shown = poolHandler->GetPooledPombit(pet.characterType);
    shown.Owner().SetName(engine::NameOf(pet.pombitType) + engine::NameOf(pet.characterType));
    shown.GetTransform().SetLocalPosition(position);
    shown.Init(pet.pombitType, pet.skinId, state, *services);
    UpdateGrid();
    for (CharControllerBase* other : Pombits()) {
        other->ToggleMergeHint(false);
    }
    return shown;
}

void PombitsManager::MakeRoomFor(const CharControllerBase& baby) {
    for (CharControllerBase* pet : PombitsDetector::FindPombitsInCircle(
             Pombits(), baby.GetTransform().Position(), hub->gridSystem.Spacing().x)) {
        if (!pet->IsPlacedInOccupiableObject()) {
            pet->ResumeMove(false);
            pet->TryForceWalk();
        }
    }
}

void PombitsManager::ReturnPombitFromStash() {
    if (const std::optional<CharacterMetadata> pet = poolHandler->TryReturnPombitFromStash()) {
        ShowPombit(*pet, GetRandomNonRestrictedOffscreenGridPosition());
    }
}

// ---- New pets

bool PombitsManager::MergePombits(CharControllerBase& dragged, CharControllerBase& overlapped,
                                  CharStageChangeCallback onAdultSpawned,
                                  engine::Callback<void(MergeResult)> onCompleted) {
    return merger->TryMerge(dragged, overlapped, std::move(onAdultSpawned), std::move(onCompleted));
}

CharControllerBase& PombitsManager::SpawnBlobFromCapsule(PombitType kind, Vec3 position) {
    Tracking::TrackingManager::TryTrackNewBlob(kind, false);
    CharControllerBase& blob = SpawnNewPombit(kind, CharType::Blob, position, HatchIntention::HATCHING_TIME);
    blob.SetCurrentIntention(IntentionType::Hatch);
    blob.DisableInteractableCollider(HatchIntention::HATCHING_TIME + HatchIntention::LEAP_TIME);
    merger->SpawnEnergyTrail(kind, position);
    poolHandler->TryStashInvisiblePombits();
    return blob;
}

CharControllerBase& PombitsManager::SpawnNewPombit(PombitType kind, CharType form, Vec3 position,
                                                   float appearDelay) {
    constexpr Vec3 SPAWN_EFFECT_OFFSET{0, 0.4f, 0};
    const bool isAdult = form == CharType::Adult;
    SaveNewPombit(kind, form);  // the player has it from here on, whatever happens to its body
    CharControllerBase& pet = ShowPombit({kind, form, ""}, Vec3(position.x, 0, position.z));
    engine::Tween::Call(&pet, appearDelay, [&pet, form] { pet.TryPlaySound(Sound::HappyVoice(form)); });
    hub->fxManager.PlayEffect(Effects::EffectType::StarExplosion01, position + SPAWN_EFFECT_OFFSET);
    pet.GetTransform().SetScale(isAdult ? 0.5f : 0);
    pet.GetTransform().TweenScale(1, isAdult ? 0.35f : 0.45f).SetDelay(appearDelay).OnEnd(&pet, [&pet] {
        pet.GetTransform().SetScale(1);
    });  // also when the pet is taken up meanwhile
    if (!isAdult) {
        MakeRoomFor(pet);
        pet.PlayTintAnimation(1, 0, 0.25f);
    }
    return pet;
}

void PombitsManager::SaveNewPombit(PombitType kind, CharType form) {
    SavedData::CharsSavedDataManagerBase& chars = SavedDataManager::Instance().CharsData();
    const bool isAdult = form == CharType::Adult;
    const CharProgressState state = isAdult ? CharProgressState::Adult : CharProgressState::Blob;
    if (isAdult) {
        Tracking::TrackingManager::TryTrackNewAdult(kind);
        chars.AddAdult(kind);
    } else {
        chars.AddBlob(kind);
    }
    hub->mergeProgressData.UpdateProgress(Shared::ReachedPombit(kind, state));
    chars.SetCharProgressState(kind, state);
    const bool wasComplete = isAllAdultsUnlocked;
    UpdateAllCollectedFlag();
    if (isAllAdultsUnlocked && !wasComplete) {
        SavedDataManager::Instance().HubData().SetPartyOwed(true);
    }
}

void PombitsManager::UpdateAllCollectedFlag() {
    hub->mergeProgressData.UpdateProgress();
    const bool wasUnlocked =
        std::exchange(isAllAdultsUnlocked, hub->mergeProgressData.IsProgressionCompleted());
    if (isAllAdultsUnlocked && !wasUnlocked) {
        SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
        if (!player.IsAreaComplete(player.CurrentArea())) {
            Tracking::TrackingManager::TrackAreaComplete(player.CurrentArea());
        }
        player.SetAreaComplete(player.CurrentArea());
    }
}

bool PombitsManager::HasAnyMergableChars() const {
    return std::ranges::any_of(Pombits(), [&](const CharControllerBase* pet) {
        return std::ranges::count_if(Pombits(), [&](const CharControllerBase* other) {
                   return other->pombitType == pet->pombitType && other->GetCharType() == pet->GetCharType();
               }) > 1;
    });
}

// ---- The floor

void PombitsManager::UpdateGrid() {
    hub->gridSystem.GetGridCells().UpdateCurrentGridSize(
        std::max(expectedPets, static_cast<int>(Pombits().size())));
}

std::optional<Vec3> PombitsManager::SetPombitWalkTargetPos(CharControllerBase& pet, glm::ivec2 cell) {
    if (!poolHandler->IsActive(pet)) {
        return std::nullopt;
    }
    const Vec3 place = hub->gridSystem.GetGridCells().GetWorldPosition(cell);
    pet.GetTransform().SetPosition(place);
    pet.SetTargetGridPos(cell);
    return place;
}

void PombitsManager::SetPombitWalkTargetPos(CharControllerBase& pet, Vec3 position) {
    if (poolHandler->IsActive(pet)) {
        pet.GetTransform().SetPosition(position);
        pet.SetTargetGridPos(hub->gridSystem.GetGridCells().GetCellPosition(position));
    }
}

Vec3 PombitsManager::GetRandomNonRestrictedOffscreenGridPosition() const {
    const GridSystem& grid = hub->gridSystem;
    return grid.GetGridCells().GetWorldPosition(grid.GetRandomNonRestrictedOffScreenCellPosition());
}

void PombitsManager::ClearPombitsFromOccupiableObject(Vec3 objectPosition) {
    constexpr float HALF_WIDTH = 3.5f;
    constexpr float HALF_HEIGHT = 1.5f;
    const engine::Bounds way{
        {objectPosition.x - HALF_WIDTH, -HALF_HEIGHT, hub->gridSystem.MinMoveZ() - 1},
        {objectPosition.x + HALF_WIDTH, HALF_HEIGHT, objectPosition.z + 2},
    };
    for (CharControllerBase* pet : PombitsDetector::FindPombitsInBounds(Pombits(), way)) {
        const float side = pet->GetTransform().Position().x > objectPosition.x ? 1 : -1;
        const bool isRunningAway = pet->IsMoving() && pet->CurrentWalkType() == WalkType::Run &&
                                   pet->targetPos &&
                                   (pet->targetPos->x - objectPosition.x) * side > HALF_WIDTH;
        if (!isRunningAway && !pet->IsPlacedInOccupiableObject()) {
            pet->SetCurrentIntention(IntentionType::None);
            pet->TryWalkToDirection({side, 0}, engine::Random::Between(6, 12), CellType::NonWalkable,
                                    CellType::NonWalkable, true);
        }
    }
}

bool PombitsManager::CheckIfCanWalk() const {
    constexpr float WALKING_POMBITS_PERCENTAGE = 0.6f;
    const auto busy = std::ranges::count_if(
        Pombits(), [](const CharControllerBase* pet) { return pet->CurrentState() != CharState::Idle; });
    return static_cast<float>(busy) < WALKING_POMBITS_PERCENTAGE * static_cast<float>(Pombits().size()) &&
           busy <= hub->gridSystem.GetGridCells().GetCellsCount(false);
}

}  // namespace HubArea
