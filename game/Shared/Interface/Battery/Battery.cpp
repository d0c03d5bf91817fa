/*
 * Keeps three views of the saved energy in step: a row of bars for whole units, a gauge and a face
 * for the part in between. Changes are saved first and shown afterwards, and shownBars remembers
 * how far the view has come. The gap between the two is what a feast eats up, be it started by new
 * energy or by the battery being enabled again. Init has to come before any charging, since the
 * limit is zero until then.
 */
#include "game/Shared/Interface/Battery/Battery.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace Shared {

namespace {

SavedData::AreaEnergy& Saved() {
    return SavedData::SavedDataManager::Instance().HubData().energy;
}

}  // namespace

void Battery::Init(float maxEnergyOfCharging) {
    constexpr float DELAY_BETWEEN_BARS = 0.05f;
    // With a limit of 5 and 7 saved, the limit becomes 7: nothing is taken away, and the battery
    // counts as full.
    maxEnergy = std::max(maxEnergyOfCharging, Saved().Energy());
    // FitBody only ever widens the body, so it has to start from its shortest.
    body->SetWidth(shortestBody);
    ShowBars(DELAY_BETWEEN_BARS);
    gauge->SetProgress(Progress());
    face->Begin(Progress());
}

bool Battery::IsFull() const {
    return Saved().Energy() >= maxEnergy;
}

float Battery::Progress() const {
    return IsFull() ? 1 : Saved().AccumulatedEnergyProgress();
}

void Battery::OnEnabled() {
    if (maxEnergy > 0) {  // it has been set up
        BeginFeast();
    }
}

// The charging limit does not apply here. If the battery is inactive, OnEnabled shows the new
// units later.
void Battery::AddEnergyAmount(int amount) {
    Saved().SetEnergy(Saved().Energy() + static_cast<float>(amount));
    if (Owner().IsActive()) {
        BeginFeast();
    }
}

void Battery::BeginFeast() {
    // A feast cut short loses nothing, as the next one goes on from shownBars.
    feast.Stop();
    feast = StartRoutine(EatNewBars());
}

engine::Routine Battery::EatNewBars() {
    constexpr float UNTIL_NEXT = 0.2f;
    constexpr int MOST_BOLTS = 4;  // the rest comes at once
    if (shownBars >= CountBars()) {
        ShowEnergy();
        co_return;
    }
    // The first bite takes the rest of the time, so the first bar appears after TIME_TO_FIRST_BAR:
    // 0.38 and 0.32 seconds make 0.7.
    co_yield engine::Seconds(TIME_TO_FIRST_BAR - BatteryFace::TIME_TO_BITE);
    for (int bolt = 0; bolt < MOST_BOLTS && shownBars < CountBars(); ++bolt) {
        face->Gobble();
        co_yield engine::Seconds(BatteryFace::TIME_TO_BITE);
        // One bar only; ShowBars would add all that are missing. Of six new units, four are eaten
        // singly and ShowSavedEnergy adds the last two.
        AddBar(0);
        FitBody();
        ShowNextBar();
        co_yield engine::Seconds(UNTIL_NEXT);
    }
    ShowSavedEnergy();
}

void Battery::ShowSavedEnergy() {
    ShowEnergy();
    face->Burp();
    electricForce->Play();
}

void Battery::RemoveEnergyBar() {
    if (Saved().HasRegularEnergy()) {
        SetEnergy(Saved().Energy() - 1);
    }
    electricForce->Play();
}

void Battery::UpdateEnergyProgress(float charge) {
    if (IsFull()) {
        return;
    }
    Saved().SetEnergy(std::min(maxEnergy, Saved().Energy() + charge));
    // During a dessert or a feast the charge is only saved; each of them shows the saved state
    // when it ends.
    if (Owner().IsActive() && !dessert.IsRunning() && !feast.IsRunning()) {
        ShowCharge();
    }
}

void Battery::ServeDessert(Enums::FoodType food) {
    constexpr float UNTIL_EATEN = 1.15f;
    if (dessert.IsRunning()) {
        return;
    }
    face->EatDessert(food);
    dessert = engine::Tween::Call(this, UNTIL_EATEN, [this] {
        ShowCharge();
        face->FeelCharge();
    });
}

void Battery::ShowCharge() {
    // Noted before ShowEnergy, which brings shownBars up to date; a higher count afterwards means
    // a unit was completed.
    const size_t barsBefore = shownBars;
    ShowEnergy();
    // At the limit the gauge has to stay full, so it must not flash and empty itself.
    if (shownBars > barsBefore && !IsFull()) {
        gauge->Complete(Progress());
        face->Burp();
    }
}

void Battery::SetEnergy(float energy) {
    Saved().SetEnergy(energy);
    ShowEnergy();
}

void Battery::ShowEnergy() {
    ShowBars();
    gauge->SetProgress(Progress());
    face->SetFill(Progress());
}

size_t Battery::CountBars() {
    constexpr int MAX_BARS = 1000;
    return static_cast<size_t>(std::min(Saved().AccumulatedEnergy(), MAX_BARS));
}

void Battery::ShowBars(float delayBetween) {
    const size_t wanted = CountBars();
    while (shownBars > wanted) {
        bars[--shownBars]->Disappear();
    }
    for (size_t added = 0; shownBars < wanted; ++added) {
        // Several new bars pop up in turn: with a delay of 0.05 they start at 0, 0.05 and 0.1
        // seconds.
        AddBar(delayBetween * static_cast<float>(added));
    }
    // The body comes first, because it sets the spacing from which ShowNextBar finds its place.
    FitBody();
    ShowNextBar();
}

void Battery::AddBar(float delay) {
    // Bars that have disappeared stay in the list behind the shown ones and are used again; a copy
    // is made only when none is left.
    if (shownBars == bars.size()) {
        bars.push_back(barTemplate->Copy<BatteryBar>(&row->Owner()));
    }
    bars[shownBars++]->Appear(delay);
}

void Battery::ShowNextBar() {
    engine::RectTransform& next = engine::RectOf(nextBar->Owner());
    const float start = engine::RectOf(row->Owner()).AnchoredPosition().x;
    const float place = start + (next.Size().x + row->spacing.x) * static_cast<float>(shownBars);
    if (next.AnchoredPosition().x != place) {
        next.SetAnchoredX(place);
        // In a new place it stands for another unit, so it must not carry over the old fill.
        nextBar->Empty();
    }
    // Progress tells 1 when full, but then no further bar is growing, so this one shows nothing.
    nextBar->SetProgress(IsFull() ? 0 : Progress());
}

void Battery::FitBody() {
    const bool isNextGrowing = !IsFull() && Progress() > 0;
    const float count = static_cast<float>(shownBars + isNextGrowing);
    const float width = engine::RectOf(nextBar->Owner()).Size().x * count;
    const float margin = body->Size().x - engine::RectOf(row->Owner()).Size().x;
    const float room = longestBody - margin - width;
    // For 8 bars of 20, a margin of 10 and a longest body of 200, the room is 30 over 7 gaps,
    // about 4.3 each. More bars make it negative, and they overlap. The lower bound of 1 avoids
    // dividing by zero for a single bar.
    row->spacing.x = std::min(barSpacing, room / std::max(1.0f, count - 1));
    const float needed = width + row->spacing.x * (count - 1) + margin;
    body->SetWidth(std::max(body->Size().x, needed));
}

}  // namespace Shared
