#pragma once

#include "engine/draw/Texture.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/Shared/Interface/Bars/BarsManagerBase.h"

namespace HubArea {

/// Where the shop and the inventory put two bars side by side.
struct PairedBarsPositions {
    float maxAspect = 0;  // for screens up to this shape: their width divided by their height
    engine::Vec2 left{0};
    engine::Vec2 right{0};
};

/// The hub's bars of coins and materials. Coins and crystals fly into them from the world, and out of them to
/// what was bought. All that only shows what happens: whoever starts a flight changes what is saved.
class BarsManager : public Shared::BarsManagerBase {
public:
    using BarTypes = Shared::BarTypes;

    /// Before the first frame.
    void Init(Effects::HubAreaEffectManager& effects,
              engine::AssetRef<Sound::UISoundsPackData> newSoundsPack);

    /// So many fly from a place in the world into the bar, which counts up from what is saved when the
    /// routine begins. It ends when the last one has landed; then save the new amount.
    engine::Routine GetMaterialsSpawnSubroutine(int amount, float flightTime, engine::Vec3 start);
    engine::Routine GetCoinsSpawnSubroutine(int amount, float flightTime, engine::Vec3 start);

    /// The price flies from the materials bar to what was bought. Call it before the price is taken.
    void PlayMaterialsSpendSequence(int price, engine::Vec3 target);

    /// The last one that fits the screen counts.
    std::vector<PairedBarsPositions> CustomPairedBarsPositions() const;

    FIELDS(BarsManager, Shared::BarsManagerBase, coinSprite, materialSprite)

private:
    /// The amount is below 0 for what flies out of the bar.
    engine::Routine FlyCollectables(BarTypes type, int amount, float flightTime, engine::Vec3 place);
    Effects::TrailHandle SpawnTrail(int trail, BarTypes type, bool isGain, float flightTime,
                                    engine::Vec3 place);
    engine::Routine SpendMaterials(int price, engine::Vec3 target);

    engine::AssetRef<engine::Texture> coinSprite;  // what flies
    engine::AssetRef<engine::Texture> materialSprite;

    engine::Ref<Effects::HubAreaEffectManager> fxManager;
};

}  // namespace HubArea
