#pragma once

#include <deque>

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Decorations/Decoration.h"
#include "game/HubArea/Decorations/DecorationsDataHolder.h"
#include "game/Shared/Data/MergeProgressDataManager.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea::Decorations {

/// An area grows more beautiful with every kind of pet that has grown up. This places the decorations that
/// were unpacked, and tells when there are new ones to unpack. The hub manager calls it when the content is
/// there and after each merge. It stands at the origin of the world, since all decorations are its children.
class HubDecorationsManager : public engine::Component {
public:
    engine::Event<void(DecorationType)> GiftBoxSpawned;  // this one, and all before it, wait to be unpacked

    /// While others bring decorations, SpawnDecorations does nothing; call it afterwards.
    bool isPaused = false;

    void Init(const Shared::MergeProgressDataManager& mergeProgress, Effects::HubAreaEffectManager& effects,
              engine::AssetRef<Sound::HubSoundsPackData> hubSounds);

    /// Places what is unpacked and not here yet. They pop up one after the other.
    void SpawnDecorations();

    /// Makes a single one, for those who bring it into place by themselves.
    Decoration& SpawnDecoration(const std::string& prefabName, engine::Vec3 position);
    struct PlacedDecoration {
        engine::Ref<Decoration> decoration;
        DecorationTransformData place;
    };
    /// The same for every decoration that comes after one type, up to another. They count as placed.
    std::vector<PlacedDecoration> SpawnDecorationsForBox(int typeBefore, DecorationType lastType,
                                                         engine::Vec3 position);

    /// Sparkles as large as the decoration.
    void PlaySpawnEffect(const Decoration& decoration, engine::Vec3 position);

    FIELDS(HubDecorationsManager, engine::Component, dataHolder)

private:
    bool IsDecorationUnlocked(DecorationType type) const;
    bool IsAbleToSpawnDecoration(const DecorationData& data) const;
    void TrySpawnDecorationGiftBox();
    engine::Routine ShowPendingDecorations();

    engine::AssetRef<DecorationsDataHolder> dataHolder;

    const Shared::MergeProgressDataManager* progressData = nullptr;  // from Init on
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    std::vector<const DecorationData*> spawnedDecorationsData;
    std::deque<engine::Ref<Decoration>> pendingDecorations;  // placed, but not yet seen
    engine::RoutineHandle decorationsRoutine;
};

}  // namespace HubArea::Decorations
