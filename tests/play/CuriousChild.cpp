#include "tests/play/CuriousChild.h"

#include "engine/base/Random.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Sequences/SequenceManager.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/Toys/WardrobeController.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace tests {

using engine::Vec2;
using HubArea::CharControllerBase;
using HubArea::Toys::WardrobeController;

namespace {

constexpr float STEP = 0.5f;

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

Vec2 PlaceOf(engine::Vec3 point) {
    return Vec2(engine::Camera::Main()->WorldToScreen(point));
}

bool IsInView(engine::Vec3 point) {
    const Vec2 place = PlaceOf(point) / engine::Screen::Size();
    return place.x > 0.08f && place.x < 0.92f && place.y > 0.05f && place.y < 0.9f;
}

/// One that would come along, the nearest to the thing that calls. None when it would take a journey.
CharControllerBase* FindFreePet(engine::Vec3 place) {
    CharControllerBase* nearest = nullptr;
    const auto distance = [&](const auto* pet) { return glm::distance(pet->GetCenterPosition(), place); };
    for (CharControllerBase* pet : HubPlay::Pets()) {
        if (pet->IsCharacterFree() && IsInView(pet->GetCenterPosition()) &&
            (!nearest || distance(pet) < distance(nearest))) {
            nearest = pet;
        }
    }
    return nearest;
}

}  // namespace

void CuriousChild::PlayFor(double seconds) {
    for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) {
        const std::string scene = engine::Scenes::Current();
        if (Shared::TransitionController::Instance().IsOverlayVisible()) {
            play.driver.Run(STEP);
        } else if (scene == engine::NameOf(Saved().PlayerData().CurrentArea())) {
            PlayInHub();
        } else {
            PlayElsewhere(scene);
        }
        diary.Look((engine::Time::Now() - start) / 60);
    }
}

void CuriousChild::PlayElsewhere(const std::string& scene) {
    play.driver.Run(3);
    if (scene == "ClawMinigame") {
        finger.TryTap("GrabButton");
    } else if (!child.TryDoWhatIsShown() && !finger.TryTap("SaveButton")) {
        engine::BackPressed().Raise();
    }
    withoutHand.now = withoutCall.now = 0;
}

void CuriousChild::PlayInHub() {
    if (FindInScene<HubArea::UIManager>().IsAnyPopupOpen()) {
        play.driver.Run(1);
        if (!finger.TryTap("ClaimButton")) {
            engine::BackPressed().Raise();
        }
        play.driver.Run(1);
    } else if (FindInScene<HubArea::UIManager>().IsCelebrating() ||
               FindInScene<HubArea::Sequences::SequenceManager>().IsAnySequencePlaying()) {
        play.driver.Run(STEP);
    } else if (!child.TryDoWhatIsShown()) {
        const std::vector<Call> calls = FindCalls();
        if (!calls.empty() && engine::Random::Unit() < 0.1f) {  // they call now and then, and children dream
            return Answer(Utils::GetRandomItem(calls));
        }
        LookOn(STEP);
        withoutCall.now = calls.empty() ? withoutCall.now : 0;
        return;
    }
    withoutHand.now = withoutCall.now = 0;
}

void CuriousChild::LookOn(double seconds) {
    constexpr double LONG = 90;
    play.driver.Run(static_cast<float>(seconds));
    const auto isSeen = [](const auto* pet) { return IsInView(pet->GetCenterPosition()); };
    lookedOn += seconds;
    lookedOnAlone += std::ranges::any_of(HubPlay::Pets(), isSeen) ? 0 : seconds;
    for (Pause* pause : {&withoutHand, &withoutCall}) {
        pause->longOnes += pause->now <= LONG && pause->now + seconds > LONG ? 1 : 0;
        pause->now += seconds;
        pause->longest = std::max(pause->longest, pause->now);
    }
}

void CuriousChild::Answer(const Call& call) {
    constexpr double PATIENCE = 6;
    const double begin = engine::Time::Now();
    ++answered[call.name];
    call.answer();
    while (!call.hasWorked() && engine::Time::Now() < begin + PATIENCE) {
        play.driver.Run(STEP);
    }
    disappointed[call.name] += call.hasWorked() ? 0 : 1;
    withoutHand.now += engine::Time::Now() - begin;
    withoutCall.now = 0;
}

std::vector<CuriousChild::Call> CuriousChild::FindCalls() {
    std::vector<Call> calls;
    const auto& clawButton = FindInScene<HubArea::UIManager>().Buttons().Claw();
    if (Saved().HubData().energy.AccumulatedEnergy() >= clawButton.turnsToBeckon) {
        calls.push_back({"claw button", [this] { finger.TryTap("ClawButton"); },
                         [] {
                             return engine::Scenes::Current() == "ClawMinigame" ||
                                    Shared::TransitionController::Instance().IsOverlayVisible();
                         }});
    }
    const engine::Object* chest = Playthrough::Driver::Find("DecorationBox");
    if (chest && chest->IsActive() && IsInView(chest->GetTransform().Position())) {
        calls.push_back(
            {"chest", [this] { finger.TryTap("DecorationBox"); },
             [] { return FindInScene<HubArea::Sequences::SequenceManager>().IsAnySequencePlaying(); }});
    }
    const int materials = Saved().PlayerData().Materials();
    const auto isPaid = [materials] { return Saved().PlayerData().Materials() < materials; };
    const auto addSign = [&](engine::Vec3 sign, int price) {
        if (price <= materials && IsInView(sign)) {
            const Vec2 place = PlaceOf(sign);
            calls.push_back({"price", [this, place] { finger.Tap(place); }, isPaid});
        }
    };
    for (const auto* box : FindInScene<HubArea::Toys::ToysManager>().Gifts().Closed()) {
        addSign(box->GetCenterPosition(), box->price);
    }
    for (const auto& spot : FindInScene<HubArea::House::HouseController>().CapsuleSpots()) {
        if (spot->State() == Enums::CapsuleSpotState::Locked) {
            constexpr engine::Vec3 BOARD{0, 0.5f, 0};  // looks out above the toys
            addSign(spot->GetCenterPosition() + BOARD, spot->Price());
        }
    }
    AddCallsOfToys(calls);
    AddCallsOfFood(calls);
    AddWishes(calls);
    return calls;
}

void CuriousChild::AddCallsOfToys(std::vector<Call>& calls) {
    constexpr int TAPS = 12;
    for (const auto& toy : FindInScene<HubArea::Toys::ToysManager>().OccupiableObjects()) {
        const engine::Vec3 place = toy->GetCenterPosition();
        const bool isWardrobe = !toy->IsAutoOccupancyEnabled() && !toy->IsOccupied();
        if (!IsInView(place) || isWardrobe) {
            continue;
        }
        if (toy->IsOccupied() && toy->EnergyHandler().AccumulatedEnergyRatio() <= 0) {
            const auto tap = [this, place] {
                for (int i = 0; i < TAPS; ++i) {
                    finger.Tap(PlaceOf(place));
                }
            };
            calls.push_back({"player", tap, [toy] {
                                 return toy && (toy->EnergyHandler().AccumulatedEnergyRatio() > 0 ||
                                                toy->EnergyHandler().HasReachedMaxEnergy());
                             }});
        }
        if (CharControllerBase* pet = toy->IsAnySlotEmpty() ? FindFreePet(place) : nullptr) {
            const engine::Ref<CharControllerBase> guest = *pet;
            calls.push_back({toy->IsOccupied() ? "free seat" : "empty toy",
                             [this, guest, place] {
                                 finger.Carry(HubPlay::PlaceOf(*guest), [place] { return PlaceOf(place); });
                             },
                             [toy, guest] { return guest && toy->IsOccupiedByChar(*guest); }});
        }
    }
}

void CuriousChild::AddWishes(std::vector<Call>& calls) {
    const auto* wardrobe = engine::World::Instance().SceneRoot().GetInChildren<WardrobeController>();
    for (CharControllerBase* pet : HubPlay::Pets()) {
        if (wardrobe && IsInView(pet->GetCenterPosition()) &&
            pet->Animator().IsAnimationPlayedOnTrack(Animation::CharAnimations::WantsUp)) {
            calls.push_back({"wish",
                             [this, place = HubPlay::PlaceOf(*pet), wardrobe] {
                                 finger.Carry(place, [&] { return PlaceOf(wardrobe->GetCenterPosition()); });
                             },
                             [] { return engine::Scenes::Current() == "DressUp"; }});
        }
    }
}

void CuriousChild::AddCallsOfFood(std::vector<Call>& calls) {
    const auto countFood = [] {
        int count = 0;
        for (const auto& food : Saved().HubData().food.GetInventoryFoods()) {
            count += food.amount;
        }
        return count;
    };
    for (const auto& food : FindInScene<HubArea::FeedingStation>().FoodItems()) {
        const engine::Vec3 place = food->GetCenterPosition();
        CharControllerBase* pet = food->IsReady() && IsInView(place) ? FindFreePet(place) : nullptr;
        if (pet) {
            const engine::Ref<CharControllerBase> eater = *pet;
            calls.push_back({"food",
                             [this, place, eater] {
                                 finger.Carry(PlaceOf(place), [&] { return HubPlay::PlaceOf(*eater); });
                             },
                             [countFood, before = countFood()] { return countFood() < before; }});
            return;
        }
    }
}

}  // namespace tests
