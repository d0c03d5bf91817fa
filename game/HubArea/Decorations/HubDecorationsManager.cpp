/*
 * Places the decorations whose type number is at most the saved unpacked one and raises
 * GiftBoxSpawned for unlocked types above it. SpawnDecorations creates them hidden and queues
 * them; ShowPendingDecorations then empties the queue one by one, with effect and sound.
 * SpawnDecorationsForBox skips the queue and hands its decorations to the caller. Both ways enter
 * the data in spawnedDecorationsData, which keeps a kind from being placed twice. Init has to run
 * first, because the progress and the effects are read without a check.
 */
#include "game/HubArea/Decorations/HubDecorationsManager.h"

#include "game/AssetBundles/AssetBundleLoader.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Decorations {

using engine::Vec3;

namespace {

// Read anew on each call, so a box unpacked in the meantime counts at once.
int UnpackedType() {
    return SavedData::SavedDataManager::Instance().DecorationsData().GetUnpackedGiftboxId();
}

// Flags get 1.3, a balloon 0.715 and a cloud 0.8775; the rest stay at 0.65.
float GetEffectRadiusOfType(DecorationType type) {
    constexpr float DEFAULT_RADIUS = 0.65f;
    switch (type) {
        case DecorationType::Flags:
            return DEFAULT_RADIUS * 2;
        case DecorationType::Balloon:
            return DEFAULT_RADIUS * 1.1f;
        case DecorationType::Cloud:
            return DEFAULT_RADIUS * 1.35f;
        default:
            return DEFAULT_RADIUS;
    }
}

}  // namespace

void HubDecorationsManager::Init(const Shared::MergeProgressDataManager& mergeProgress,
                                 Effects::HubAreaEffectManager& effects,
                                 engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
    // Only the address is kept, so the progress data must outlive this manager.
    progressData = &mergeProgress;
    fxManager = effects;
    soundsPack = std::move(hubSounds);
}

// ---- Which ones

bool HubDecorationsManager::IsDecorationUnlocked(DecorationType type) const {
    // The number of a decoration type is also the index of its pet kind in the progression, so
    // both orders must stay in step. The size is checked before kinds[index] is read.
    const std::vector<Enums::PombitType>& kinds = progressData->TypesForProgression();
    const auto index = static_cast<size_t>(type);
    return type != DecorationType::DiscoBall && index < kinds.size() &&
           progressData->IsTypeUnlocked(kinds[index], Enums::CharProgressState::Adult);
}

bool HubDecorationsManager::IsAbleToSpawnDecoration(const DecorationData& data) const {
    // Compares addresses within the data holder, so its list must not be rebuilt while the manager
    // lives.
    return !data.prefabName.empty() && !Utils::Contains(spawnedDecorationsData, &data) &&
           IsDecorationUnlocked(data.type);
}

void HubDecorationsManager::SpawnDecorations() {
    if (isPaused) {
        return;
    }
    for (const DecorationData& data : dataHolder->decorationsData) {
        // With 2 unpacked, types 0 to 2 are placed here, and an unlocked type 3 is left for the
        // gift box.
        if (IsAbleToSpawnDecoration(data) && static_cast<int>(data.type) <= UnpackedType()) {
            for (const DecorationTransformData& place : data.placementsInHub) {
                Decoration& decoration = SpawnDecoration(data.prefabName, place.position);
                decoration.GetTransform().SetScale(place.scale);
                decoration.Animator().HideForAppearance();
                pendingDecorations.emplace_back(decoration);
            }
            // Once for each kind, after its last placement.
            spawnedDecorationsData.push_back(&data);
        }
    }
    if (!pendingDecorations.empty()) {
        // A routine that is still running is replaced. Nothing gets lost, since what it has not
        // shown is still in the queue.
        decorationsRoutine.Stop();
        decorationsRoutine = StartRoutine(ShowPendingDecorations());
    }
    // Must come after the loop, so that what was just placed no longer counts as waiting.
    TrySpawnDecorationGiftBox();
}

void HubDecorationsManager::TrySpawnDecorationGiftBox() {
    std::optional<DecorationType> highest;
    for (const DecorationData& data : dataHolder->decorationsData) {
        if (IsAbleToSpawnDecoration(data)) {
            highest = std::max(highest.value_or(data.type), data.type);
        }
    }
    if (highest && static_cast<int>(*highest) > UnpackedType()) {
        // Raised on each call for as long as the box waits, so listeners must cope with repeats.
        GiftBoxSpawned.Raise(*highest);
    }
}

// ---- Placing

Decoration& HubDecorationsManager::SpawnDecoration(const std::string& prefabName, Vec3 position) {
    const auto prefab = AssetBundles::AssetBundleLoader::Instance().LoadTemplateFromBundle(
        prefabName, AssetBundles::AssetBundleType::hub_decorations);
    auto& decoration = prefab->Copy<Decoration>(&Owner());
    decoration.Owner().SetName(prefabName);
    decoration.GetTransform().SetPosition(position);
    decoration.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    decoration.Init(*fxManager);
    return decoration;
}

std::vector<HubDecorationsManager::PlacedDecoration> HubDecorationsManager::SpawnDecorationsForBox(
    int typeBefore, DecorationType lastType, Vec3 position) {
    std::vector<PlacedDecoration> placed;
    for (const DecorationData& data : dataHolder->decorationsData) {
        // The lower end is left out and the upper one included: after 1 and up to 3 gives types 2
        // and 3. Whether they are unlocked or already placed is not checked here.
        if (static_cast<int>(data.type) <= typeBefore || data.type > lastType || data.prefabName.empty()) {
            continue;
        }
        for (const DecorationTransformData& place : data.placementsInHub) {
            // They start together at the given position with their scale untouched; the place that
            // goes with each tells the caller where it belongs.
            placed.push_back({SpawnDecoration(data.prefabName, position), place});
        }
        spawnedDecorationsData.push_back(&data);
    }
    return placed;
}

engine::Routine HubDecorationsManager::ShowPendingDecorations() {
    constexpr float TIME_BETWEEN_DECORATIONS = 0.1125f;
    constexpr float SOUND_VOLUME = 0.35f;
    while (!pendingDecorations.empty()) {
        const engine::Ref<Decoration> next = pendingDecorations.front();
        // Taken out before the wait, so a restarted routine does not show it again.
        pendingDecorations.pop_front();
        next->Animator().PlayAppearAnimation();
        PlaySpawnEffect(*next, next->FXSpawnPosition());
        Sound::PlaySound(Sound::HubSound::OpenToyBox, soundsPack, next->GetTransform().Position(),
                         SOUND_VOLUME);
        co_yield engine::Seconds(TIME_BETWEEN_DECORATIONS);
    }
}

void HubDecorationsManager::PlaySpawnEffect(const Decoration& decoration, Vec3 position) {
    // There may be no effect to play; then there is no radius to set either.
    if (engine::ParticleSystem* effect =
            fxManager->PlayEffect(Effects::EffectType::DecorationSpawn, position)) {
        effect->emitter.radius = GetEffectRadiusOfType(decoration.Type());
    }
}

}  // namespace HubArea::Decorations
