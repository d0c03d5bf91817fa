#include "game/Shared/Interface/Battery/Battery.h"

#include "game/SavedData/SavedDataManager.h"

namespace Shared {

namespace {

SavedData::HubDataManagerBase& Hub() {
    return SavedData::SavedDataManager::Instance().HubData();
}

}  // namespace

void Battery::Init(float maxEnergyOfCharging) {
    constexpr float DELAY_BETWEEN_BARS = 0.05f;
    maxEnergy = std::max(maxEnergyOfCharging, Hub().Energy());
    body->SetWidth(shortestBody);
    ShowBars(DELAY_BETWEEN_BARS);
    gauge->SetProgress(IsFull() ? 1 : Hub().AccumulatedEnergyProgress());
}

bool Battery::IsFull() const {
    return Hub().Energy() >= maxEnergy;
}

void Battery::AddEnergyAmount(int amount) {
    SetEnergy(Hub().Energy() + static_cast<float>(amount));
    electricForce->Play();
}

void Battery::RemoveEnergyBar() {
    if (Hub().HasRegularEnergy()) {
        SetEnergy(Hub().Energy() - 1);
    }
    electricForce->Play();
}

void Battery::UpdateEnergyProgress(float charge) {
    if (IsFull()) {
        return;
    }
    const int unitsBefore = Hub().AccumulatedEnergy();
    SetEnergy(std::min(maxEnergy, Hub().Energy() + charge));
    if (Hub().AccumulatedEnergy() > unitsBefore && !IsFull()) {
        gauge->Complete(Hub().AccumulatedEnergyProgress());
    }
}

void Battery::SetEnergy(float energy) {
    Hub().SetEnergy(energy);
    ShowBars();
    gauge->SetProgress(IsFull() ? 1 : Hub().AccumulatedEnergyProgress());
}

void Battery::ShowBars(float delayBetween) {
    constexpr int MAX_BARS = 1000;
    const auto wanted = static_cast<size_t>(std::min(Hub().AccumulatedEnergy(), MAX_BARS));
    while (shownBars > wanted) {
        bars[--shownBars]->Disappear();
    }
    for (size_t added = 0; shownBars < wanted; ++added) {
        if (shownBars == bars.size()) {
            bars.push_back(barTemplate->Copy<BatteryBar>(&row->Owner()));
        }
        bars[shownBars++]->Appear(delayBetween * static_cast<float>(added));
    }
    FitBody();
}

void Battery::FitBody() {
    if (shownBars == 0) {
        return;
    }
    const float count = static_cast<float>(shownBars);
    const float width = engine::RectOf(bars[0]->Owner()).Size().x * count;
    const float margin = body->Size().x - engine::RectOf(row->Owner()).Size().x;
    const float room = longestBody - margin - width;
    row->spacing.x = std::min(barSpacing, room / std::max(1.0f, count - 1));
    const float needed = width + row->spacing.x * (count - 1) + margin;
    body->SetWidth(std::max(body->Size().x, needed));
}

}  // namespace Shared
