/*
 * Fills the loading screen for one area and keeps it moving. ApplyData loads the pictures and
 * takes elements from a pool, and AnimateStep advances the dots and frames. BeginRunning chooses
 * who runs, so until then Run and Leave have nobody to move. Run moves the runners first, so that
 * the elements react to their new places.
 */
#include "game/Shared/LoadingScreen/LoadingScreenLayout.h"

namespace Shared {

void LoadingScreenLayout::ApplyData(const LoadingScreenData& data) {
    // Sets usedElements back to 0; otherwise the new elements would be added to those of the
    // former area.
    ClearData();
    loadingImage->sprite = engine::Assets::Load<engine::Texture>(loadingSprite);
    stepCounter = -1;
    for (const auto& dot : loadingDots) {
        dot->Owner().SetActive(false);
    }
    for (const LoadingScreenElementData& each : data.screenElements) {
        TakeElement().SetData(each);
    }
}

void LoadingScreenLayout::ClearData() {
    for (size_t i = 0; i < usedElements; ++i) {
        elements[i]->ClearData();
    }
    usedElements = 0;
    loadingImage->sprite = nullptr;
    if (pet) {
        pet->ClearHats();
    }
}

LoadingScreenElement& LoadingScreenLayout::TakeElement() {
    // A copy is made only when all are in use: after five elements, an area with three leaves two
    // hidden for later.
    if (usedElements == elements.size()) {
        elements.emplace_back(elementTemplate->Copy<LoadingScreenElement>(&Owner()));
    }
    return *elements[usedElements++];
}

void LoadingScreenLayout::SetImageAlpha(float alpha) {
    loadingImage->color.a = alpha;
    for (const auto& dot : loadingDots) {
        dot->color.a = alpha;
    }
    for (size_t i = 0; i < usedElements; ++i) {
        elements[i]->SetAlpha(alpha);
    }
}

void LoadingScreenLayout::AnimateStep() {
    ++stepCounter;
    // Needs at least one dot. With three, the steps 0, 1, 2, 3 show 1, 2, 3 and again 1.
    const size_t shownDots = static_cast<size_t>(stepCounter) % loadingDots.size() + 1;
    for (size_t i = 0; i < loadingDots.size(); ++i) {
        loadingDots[i]->Owner().SetActive(i < shownDots);
    }
    for (size_t i = 0; stepCounter % 2 == 0 && i < usedElements; ++i) {
        elements[i]->SetNextFrame();
    }
}

void LoadingScreenLayout::BeginRunning() {
    const bool isPetOnTheWay = pet && LoadingScreenPet::IsOnTheWay();
    if (pet) {
        pet->Owner().SetActive(isPetOnTheWay);
    }
    for (const auto& runner : runners) {
        runner->Owner().SetActive(!isPetOnTheWay);
    }
    onTheWay = isPetOnTheWay ? Runners{*pet} : runners;
    std::ranges::for_each(onTheWay, [](const auto& runner) { runner->Begin(); });
}

void LoadingScreenLayout::Run(float seconds) {
    std::ranges::for_each(onTheWay, [&](const auto& runner) { runner->Run(seconds); });
    for (size_t i = 0; i < usedElements; ++i) {
        // Stays infinite if nobody runs in the element's half, and MakeWay then lets it return.
        float nearest = std::numeric_limits<float>::infinity();
        for (const auto& runner : onTheWay) {
            nearest = std::min(nearest, elements[i]->DistanceTo(runner->Place()));
        }
        elements[i]->MakeWay(nearest);
    }
}

void LoadingScreenLayout::Leave(float seconds) {
    std::ranges::for_each(onTheWay, [&](const auto& runner) { runner->Leave(seconds); });
}

}  // namespace Shared
