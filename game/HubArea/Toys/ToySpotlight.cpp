#include "game/HubArea/Toys/ToySpotlight.h"

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

ToySpotlight::ToySpotlight(WorldFade& worldFade) : worldFade(worldFade) {
    worldFade.Hidden.Subscribe(this, &ToySpotlight::OnFadeHidden);
}

// It is bright again before it is turned off, since all that stands leaves the dark at once then.
void ToySpotlight::Update() {
    constexpr float DURATION = 0.75f;
    constexpr float DAWN = 0.45f;
    const bool wasNight = timeSinceTap < DAWN;
    timeSinceTap += engine::Time::Delta();
    if (isOn && wasNight && timeSinceTap >= DAWN) {
        worldFade->PlayAlphaAnimation(0, DURATION - DAWN);
    }
    if (timeSinceTap >= DURATION) {
        TurnOff();
    }
}

void ToySpotlight::ShineOn(ToyBase& toy, const std::vector<engine::Ref<ToyBase>>& toys) {
    constexpr float FULL_ALPHA = 0.45f;
    constexpr float DUSK = 1.2f;  // slow, or single taps would make the light flicker
    timeSinceTap = 0;
    if (worldFade->IsVisible() && !isOn) {
        return;  // somebody else needs it
    }
    std::vector<const RenderedObjectBase*> others;  // quick fingers go from toy to toy
    for (const auto& each : toys) {
        if (each->IsOccupied()) {
            others.insert(others.end(),
                          {each.Get(), each->TryGetChar(Entry::Main), each->TryGetChar(Entry::Secondary)});
        }
    }
    worldFade->ShowExcept({&toy, toy.TryGetChar(Entry::Main), toy.TryGetChar(Entry::Secondary)})
        .LetFingersReach(others)
        .SetColoringMode(ColoringType::Fill)
        .PlayAlphaAnimation(toy.EnergyHandler().AccumulatedEnergyRatio() * FULL_ALPHA, DUSK);
    isOn = true;
}

void ToySpotlight::TurnOff() {
    if (isOn) {
        worldFade->Hide();
    }
}

}  // namespace HubArea::Toys
