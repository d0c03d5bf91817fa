#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/LayoutGroup.h"
#include "game/Shared/Interface/Battery/BatteryBar.h"
#include "game/Shared/Interface/Battery/BatteryFace.h"
#include "game/Shared/Interface/Battery/BatteryGauge.h"
#include "game/Shared/Interface/Battery/ElectricForce.h"
#include "game/Shared/Interface/Battery/Hideable.h"

namespace Shared {

/// Shows the energy of the player's area: a bar for each whole unit, and a gauge for the way to the next one.
/// Energy that comes or goes through the battery is saved at once. What comes while it is hidden is seen when
/// it is back.
class Battery : public Hideable {
public:
    /// Shows what is saved. Charging stops at the given energy, or at what there is when that is more.
    void Init(float maxEnergyOfCharging);

    /// The one in its gauge eats it up, bolt after bolt.
    void AddEnergyAmount(int amount);
    /// From when it is shown until the first of these is a bar.
    static constexpr float TIME_TO_FIRST_BAR = 0.7f;
    /// For energy that was saved already when it was won, and only now arrives.
    void ShowSavedEnergy();
    /// Takes one unit, if there is any.
    void RemoveEnergyBar();
    /// Adds a part of a unit.
    void UpdateEnergyProgress(float charge);
    /// The one in its gauge gulps down a bolt that the claw tosses to it, for energy that is seen to arrive.
    void Swallow() { face->Swallow(); }
    /// A pet eats, and the one in the gauge gets a piece of the same, unless it has its mouth full. The
    /// energy that is added next is seen when it has swallowed that; it is saved at once, as ever.
    void ServeDessert(Enums::FoodType food);

    FIELDS(Battery, Hideable, barTemplate, row, barSpacing, body, shortestBody, longestBody, nextBar, gauge,
           face, electricForce)

private:
    void OnEnabled() override;
    void BeginFeast();
    engine::Routine EatNewBars();

    bool IsFull() const;
    float Progress() const;
    void SetEnergy(float energy);
    void ShowEnergy();
    /// With the joy over a whole unit more.
    void ShowCharge();
    static size_t CountBars();
    void ShowBars(float delayBetween = 0);
    void AddBar(float delay);
    /// It grows beside the last one.
    void ShowNextBar();
    void FitBody();

    engine::AssetRef<engine::Template> barTemplate;
    engine::Ref<engine::LayoutGroup> row;  // of bars, within the body
    float barSpacing = 0;
    engine::Ref<engine::RectTransform> body;  // grows with the bars
    float shortestBody = 0;
    float longestBody = 0;  // when it is reached, the bars move together
    engine::Ref<BatteryGauge> nextBar;
    engine::Ref<BatteryGauge> gauge;
    engine::Ref<BatteryFace> face;
    engine::Ref<ElectricForce> electricForce;

    float maxEnergy = 0;
    engine::Tween dessert;                      // on its way into the mouth
    engine::RoutineHandle feast;                // on new bars
    std::vector<engine::Ref<BatteryBar>> bars;  // those that are shown come first
    size_t shownBars = 0;
};

}  // namespace Shared
