#include "tests/play/SimplePlayer.h"

#include "engine/base/Random.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Interface/PowerUpButton.h"
#include "game/ClawMinigame/Items/ItemBubble.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/DressUp/Interface/ClothButton.h"
#include "game/DressUp/Interface/ClothCategoryTabButton.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Sequences/SequenceManager.h"
#include "game/HubArea/Toys/WardrobeController.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"
#include "game/HubArea/UI/Shop/TradingBoxButton.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace tests {

using engine::Vec2;
using Enums::CharType;
using HubArea::CharControllerBase;
using HubArea::Toys::ToyBase;

namespace {

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

/// Of the scene; none when it has none.
template <class T>
T* Find() {
    return engine::World::Instance().SceneRoot().GetInChildren<T>();
}

Vec2 PlaceOf(engine::Vec3 point) {
    return Vec2(engine::Camera::Main()->WorldToScreen(point));
}

/// Where a thing is. Once a tap has hit a button and led away from it, where it was.
template <class T, class Place>
std::function<Vec2()> Following(engine::Ref<T> thing, Place place) {
    return [thing, place, last = Vec2(0)]() mutable {
        return thing ? last = PlaceOf(std::invoke(place, *thing)) : last;
    };
}

/// None while it goes before another filling.
const ClawMinigame::ClawControllerBase* ClawInPlay() {
    const engine::Object* claw = engine::World::Instance().Find("Claw");
    return claw ? claw->Get<ClawMinigame::ClawControllerBase>() : nullptr;
}

int ValueOf(const CharControllerBase& pet) {
    const auto& kinds = HubPlay::SavedPets(Saved().PlayerData().CurrentArea()).AreaPombits();
    return 2 * static_cast<int>(std::ranges::find(kinds, pet.pombitType) - kinds.begin()) +
           (pet.GetCharType() == CharType::Adult ? 1 : 0);
}

/// Whether there is nothing of this sort to put on.
bool IsPale(const DressUp::ClothCategoryTabButton* tab) {
    return std::ranges::any_of(tab->Owner().GetAllInChildren<engine::Image>(), [](const engine::Image* each) {
        return each->Owner().Name() == "garment" && each->color.a < 1;
    });
}

}  // namespace

SimplePlayer::SimplePlayer(HubPlay& play, Enums::HubAreaType area, double sessionMinutes)
    : play(play), area(area), sessionMinutes(sessionMinutes), sessionEnd(sessionMinutes) {}

double SimplePlayer::Minute() const {
    return (engine::Time::Now() - start + passedSeconds) / 60;
}

void SimplePlayer::Pass(double seconds) {
    engine::Time::SetUtcNow(engine::Time::UtcNow().AddSeconds(seconds));
    passedSeconds += seconds;
}

void SimplePlayer::PlayFor(double minutes) {
    const double end = Minute() + minutes;
    while (Minute() < end && !diary.Has("area complete")) {
        if (Minute() >= sessionEnd && engine::Scenes::Current() == engine::NameOf(area)) {
            ComeBackLater();
        } else {
            DoSomething();
        }
        diary.Look(Minute());
    }
}

void SimplePlayer::DoSomething() {
    const std::string scene = engine::Scenes::Current();
    if (Shared::TransitionController::Instance().IsOverlayVisible()) {
        play.driver.Run(0.2f);
    } else if (scene == "ClawMinigame") {
        PlayClaw();
    } else if (scene == "Intro") {
        finger.TryTap("PlayButton");
        play.driver.Run(1);
    } else if (scene == "DressUp") {
        ChooseClothes();
    } else if (scene != engine::NameOf(area)) {
        play.driver.Run(10);  // looks around on the map
        engine::BackPressed().Raise();
        play.driver.Run(1);
    } else {
        PlayInHub();
    }
}

void SimplePlayer::ComeBackLater() {
    constexpr double SECONDS_AWAY = 12 * 60 * 60;
    for (int i = 0; i < 10 && engine::Scenes::Current() != "Intro"; ++i) {
        engine::BackPressed().Raise();
        play.driver.Run(2);
    }
    engine::Time::SetUtcNow(engine::Time::UtcNow().AddSeconds(SECONDS_AWAY));
    sessionEnd = Minute() + sessionMinutes;
}

// ---- The claw

void SimplePlayer::PlayClaw() {
    constexpr double THINKING_SECONDS = 6;
    diary.Note("claw machine", Minute());
    playAboutSeconds = 60;
    wantedTurns = 2 + engine::Random::Below(2);
    const auto* claw = ClawInPlay();
    const auto* items = Find<ClawMinigame::ItemsManager>();
    if (Find<Shared::UIManagerBase>()->Popups().IsAnyPopupOpen()) {  // no more turns
        engine::BackPressed().Raise();
        play.driver.Run(1);
    } else if (!claw || claw->IsTransitioning() || claw->IsCollectingItems() ||
               items->IsPlayingRefillAnimation()) {
        play.driver.Run(0.3f);
    } else if (!child.TryDoWhatIsShown()) {
        TryPopBubble();
        TryUsePowerUp();
        Pass(THINKING_SECONDS);
        AimAtPrize();
        finger.TryTap("GrabButton");
        play.driver.Run(1);
    }
}

void SimplePlayer::TryPopBubble() {
    const auto* bubble = Find<ClawMinigame::ItemBubble>();
    if (bubble && bubble->Owner().IsActive()) {
        play.driver.Press(PlaceOf(bubble->GetTransform().Position()));
        play.driver.Release();
        play.driver.Run(1);
    }
}

void SimplePlayer::TryUsePowerUp() {
    if (ClawInPlay()->Type() != Enums::ClawType::BasicClaw) {
        return;
    }
    for (const auto* button :
         engine::World::Instance().SceneRoot().GetAllInChildren<ClawMinigame::PowerUpButton>()) {
        if (button->Owner().IsActive() && button->Amount() > 0) {
            finger.TryTap(button->Owner().Name());
            return play.driver.Run(2);
        }
    }
}

void SimplePlayer::AimAtPrize() {
    constexpr float ERROR = 1;  // half of a capsule
    constexpr float NEAR = 0.4f;
    constexpr int TRIES = 5;
    constexpr float CLAW_HEIGHT = 2;
    const ClawMinigame::ItemBase* highest = nullptr;
    for (const auto* each :
         engine::World::Instance().SceneRoot().GetAllInChildren<ClawMinigame::ItemBase>()) {
        const bool isWanted =
            !each->IsStatic() && each->Owner().IsActive() &&
            (each->Type() == ClawMinigame::ItemType::PowerUp || each->Type() == ClawMinigame::ItemType::Egg ||
             each->Type() == ClawMinigame::ItemType::Cloth);
        if (isWanted &&
            (!highest || each->GetTransform().Position().y > highest->GetTransform().Position().y)) {
            highest = each;
        }
    }
    const float x =
        (highest ? highest->GetTransform().Position().x : 0) + engine::Random::Between(-ERROR, ERROR);
    const float width = engine::Screen::Size().x;
    const auto isOff = [&] {  // and still there: without turns, the game goes home by itself
        const auto* claw = ClawInPlay();
        return claw && std::abs(claw->Position().x - x) > NEAR;
    };
    for (int i = 0; i < TRIES && isOff(); ++i) {
        const Vec2 point = PlaceOf({x, CLAW_HEIGHT, 0});
        play.driver.Press(Vec2(std::clamp(point.x, 0.05f * width, 0.95f * width), point.y));
        play.driver.Release();
        play.driver.Run(1.2f);
    }
}

// ---- The hub

void SimplePlayer::PlayInHub() {
    constexpr float LOOK = 5;
    if (TryUsePopup()) {
        return;
    }
    if (Find<HubArea::UIManager>()->IsCelebrating()) {
        return play.driver.Run(1);  // who would look away?
    }
    if (Find<HubArea::Sequences::SequenceManager>()->IsAnySequencePlaying()) {
        finger.TryTap("RewardBox");
        return play.driver.Run(1);
    }
    if (child.TryDoWhatIsShown() || TryHatch() || TryMerge() || TryTakePresent() || TryUnpackDecorations() ||
        TryBuyWithMaterials() || TryShop() || TryFeed() || TryDressUp()) {
        return;
    }
    if (Saved().HubData().energy.AccumulatedEnergy() >= wantedTurns) {
        finger.TryTap("ClawButton");
        return play.driver.Run(1);
    }
    if (playAboutSeconds > 0) {
        const double before = engine::Time::Now();
        PlayAbout();
        play.driver.Run(LOOK);
        playAboutSeconds -= static_cast<float>(engine::Time::Now() - before);
        return;
    }
    if (!TryPlayWithToys()) {
        const double before = engine::Time::Now();
        play.driver.Run(1);
        idleSeconds += engine::Time::Now() - before;
    }
}

bool SimplePlayer::TryUsePopup() {
    if (!Find<HubArea::UIManager>()->IsAnyPopupOpen()) {
        return false;
    }
    play.driver.Run(1);
    const auto* interface = Find<HubArea::UIManager>();  // another scene may have come
    if (interface && interface->Popups().GetShopPopup().IsRunning()) {
        BuyInShop();  // a hand has led there
        return true;
    }
    if (!finger.TryTap("ClaimButton") && interface && interface->IsAnyPopupOpen()) {
        engine::BackPressed().Raise();
    }
    play.driver.Run(1);
    return true;
}

bool SimplePlayer::TryHatch() {
    constexpr int MANY = 10;
    const auto isReady = [](const auto& spot) {
        return spot->Capsule() && (!spot->CharCapsule() || !spot->CharCapsule()->GetTimer().IsActive());
    };
    const auto& spots = Find<HubArea::House::HouseController>()->CapsuleSpots();
    const auto found = std::ranges::find_if(spots, isReady);
    if (found == spots.end()) {
        return false;
    }
    LookAt((*found)->GetTransform().Position().x);
    for (int i = 0; i < MANY && isReady(*found); ++i) {
        finger.Tap(PlaceOf((*found)->GetCapsulePosition()));
    }
    play.driver.Run(1);
    return true;
}

bool SimplePlayer::TryMerge() {
    const auto& kinds = HubPlay::SavedPets(area).AreaPombits();
    for (CharControllerBase* pet : HubPlay::Pets()) {
        const bool isLast = pet->GetCharType() == CharType::Adult && pet->pombitType == kinds.back();
        for (CharControllerBase* other : HubPlay::Pets()) {
            if (pet != other && !isLast && pet->CanMergePombits(*other)) {
                const engine::Ref<CharControllerBase> target = other;
                LookAt(pet->GetTransform().Position().x);
                finger.Carry(HubPlay::PlaceOf(*pet), [&] { return HubPlay::PlaceOf(*target); });
                play.driver.Run(2);
                return true;
            }
        }
    }
    return false;
}

bool SimplePlayer::TryTakePresent() {
    const engine::Object* present = play.driver.Find("dailyRewardsHint");
    if (!present || !present->IsActive()) {
        return false;
    }
    LookAt(present->GetTransform().Position().x);
    finger.Tap(PlaceOf(present->GetTransform().Position()));
    play.driver.Run(2);
    return true;
}

bool SimplePlayer::TryUnpackDecorations() {
    const engine::Object* box = play.driver.Find("DecorationBox");
    if (!box || !box->IsActive()) {
        return false;
    }
    LookAt(box->GetTransform().Position().x);
    finger.TryTap("DecorationBox");
    play.driver.Run(3);
    return true;
}

bool SimplePlayer::TryBuyWithMaterials() {
    const HubArea::TouchableObjectBase* cheapest = nullptr;
    int price = Saved().PlayerData().Materials() + 1;
    for (const HubArea::Toys::GiftBox* box : Find<HubArea::Toys::ToysManager>()->Gifts().Closed()) {
        if (box->price < price) {
            cheapest = box;
            price = box->price;
        }
    }
    for (const auto& spot : Find<HubArea::House::HouseController>()->CapsuleSpots()) {
        if (spot->State() == Enums::CapsuleSpotState::Locked && spot->Price() < price) {
            cheapest = spot.Get();
            price = spot->Price();
        }
    }
    if (!cheapest) {
        return false;
    }
    LookAt(cheapest->GetTransform().Position().x);
    finger.Tap(PlaceOf(cheapest->GetCenterPosition()));
    play.driver.Run(3);
    return true;
}

bool SimplePlayer::TryShop() {
    constexpr double PAUSE = 4;
    if (!Saved().HubData().IsCoinsShopEnabled() || Minute() < nextShopping) {
        return false;
    }
    nextShopping = Minute() + PAUSE;
    if (!finger.TryTap("ShopButton")) {
        return false;
    }
    BuyInShop();
    return true;
}

void SimplePlayer::BuyInShop() {
    play.driver.Run(2);  // until the shutter is up
    const HubArea::ShopItemButtonBase* choice = nullptr;
    for (const auto* each :
         engine::World::Instance().SceneRoot().GetAllInChildren<HubArea::ShopCapsuleButton>()) {
        if (each->State() == HubArea::ShopItemState::Active) {
            choice = each;
        }
    }
    if (choice) {
        finger.Tap(engine::ScreenCentre(choice->Owner()));
        play.driver.Run(1);
    }
    finger.TryTap("TradingTab");
    play.driver.Run(1);
    for (const auto* each :
         engine::World::Instance().SceneRoot().GetAllInChildren<HubArea::TradingBoxButton>()) {
        if (each->State() == HubArea::ShopItemState::Active) {
            finger.Tap(engine::ScreenCentre(each->Owner()));
            play.driver.Run(1);
        }
    }
    if (Find<HubArea::UIManager>()->IsAnyPopupOpen()) {  // it closes by itself after a purchase
        engine::BackPressed().Raise();
    }
    play.driver.Run(2);
}

bool SimplePlayer::TryFeed() {
    constexpr double PAUSE = 0.15;
    constexpr int KEPT = 2;
    int amount = 0;
    for (const auto& food : Saved().HubData().food.GetInventoryFoods()) {
        amount += food.amount;
    }
    auto& station = *Find<HubArea::FeedingStation>();
    const auto food =
        std::ranges::find_if(station.FoodItems(), [](const auto& each) { return each->IsReady(); });
    if (amount <= KEPT || Minute() < nextMeal || food == station.FoodItems().end()) {
        return false;
    }
    nextMeal = Minute() + PAUSE;
    const float x = station.GetTransform().Position().x;
    const auto distance = [&](const CharControllerBase* pet) {
        return pet->IsCharacterFree() ? std::abs(pet->GetTransform().Position().x - x) : 1000;
    };
    const auto pet = std::ranges::min_element(HubPlay::Pets(), {}, distance);
    if (pet == HubPlay::Pets().end() || !(*pet)->IsCharacterFree()) {
        return false;
    }
    const engine::Ref<CharControllerBase> eater = *pet;
    LookAt(x);
    if ((*food)->IsReady()) {
        finger.Carry(PlaceOf((*food)->GetCenterPosition()), [&] { return HubPlay::PlaceOf(*eater); });
    }
    return true;
}

bool SimplePlayer::TryDressUp() {
    constexpr double PAUSE = 5;
    const auto* wardrobe = Find<HubArea::Toys::WardrobeController>();
    const auto pet = std::ranges::find(HubPlay::Pets(), CharType::Adult, &CharControllerBase::GetCharType);
    if (Minute() < nextDressing || !wardrobe || pet == HubPlay::Pets().end()) {
        return false;
    }
    nextDressing = Minute() + PAUSE;
    const engine::Ref<CharControllerBase> guest = **pet;
    LookAt(guest->GetTransform().Position().x);
    finger.Carry(HubPlay::PlaceOf(*guest), [&] { return PlaceOf(wardrobe->GetCenterPosition()); });
    play.driver.Run(2);
    return true;
}

// Looks into one drawer after the other for something that is its own. Then it pokes the one who wears it.
void SimplePlayer::ChooseClothes() {
    constexpr size_t DRAWERS = 6;
    constexpr float LOOK = 4;
    diary.Note("dress-up room", Minute());
    const auto tryOn = [this] {
        for (const auto* button :
             engine::World::Instance().SceneRoot().GetAllInChildren<DressUp::ClothButton>()) {
            if (button->Owner().IsActive() && button->State() == DressUp::ClothButtonState::Available) {
                return finger.TryTap(button->Owner().Name());
            }
        }
        return false;
    };
    for (size_t i = 0; i < DRAWERS; ++i) {
        play.driver.Run(tryOn() ? LOOK : 1);
        auto tabs = engine::World::Instance().SceneRoot().GetAllInChildren<DressUp::ClothCategoryTabButton>();
        std::erase_if(tabs, &IsPale);
        if (!tabs.empty()) {
            finger.TryTap(tabs[i % tabs.size()]->Owner().Name());
        }
        play.driver.Run(1);
    }
    finger.TryTap("Pet");
    play.driver.Run(LOOK);
    finger.TryTap("SaveButton");
    play.driver.Run(2);
}

void SimplePlayer::PlayAbout() {
    constexpr int TAPS = 5;
    constexpr int IDEAS = 8;
    if (HubPlay::Pets().empty()) {
        return;
    }
    const engine::Ref<CharControllerBase> pet = Utils::GetRandomItem(HubPlay::Pets());
    LookAt(pet->GetTransform().Position().x);
    const auto carryTo = [&](const std::function<Vec2()>& goal) {
        finger.Carry(HubPlay::PlaceOf(*pet), goal);
    };
    switch (engine::Random::Below(IDEAS)) {
        case 0:
        case 1: {
            const engine::Ref<CharControllerBase> other = Utils::GetRandomItem(HubPlay::Pets());
            carryTo(Following(other,
                              [](const auto& it) { return 2.0f * it.TopOfHead() - it.GetCenterPosition(); }));
            break;
        }
        case 2:
        case 3: {
            const engine::Ref<ToyBase> toy =
                Utils::GetRandomItem(Find<HubArea::Toys::ToysManager>()->OccupiableObjects());
            carryTo(Following(toy, &ToyBase::GetCenterPosition));
            for (int i = 0; i < TAPS && toy && toy->IsOccupied(); ++i) {
                finger.Tap(PlaceOf(toy->GetCenterPosition()));
            }
            break;
        }
        case 4:
            carryTo(Following(engine::Ref(Find<HubArea::House::HouseController>()),
                              [](const auto& house) { return house.GetTransform().Position(); }));
            break;
        default:
            finger.Tap(HubPlay::PlaceOf(*pet));
    }
}

bool SimplePlayer::TryPlayWithToys() {
    constexpr int TAPS = 18;
    constexpr float REST = 6;
    engine::Ref<ToyBase> best;
    for (const auto& toy : Find<HubArea::Toys::ToysManager>()->OccupiableObjects()) {
        if (toy->IsAutoOccupancyEnabled() || toy->IsOccupied()) {
            best = !best || toy->IsOccupied() >= best->IsOccupied() ? toy : best;
        }
    }
    if (!best || HubPlay::Pets().empty()) {
        return false;
    }
    LookAt(best->GetTransform().Position().x);
    if (!best->IsOccupied()) {
        CharControllerBase* pet = *std::ranges::max_element(HubPlay::Pets(), {}, [](const auto* each) {
            return each->IsCharacterFree() ? ValueOf(*each) : -1;
        });
        LookAt(pet->GetTransform().Position().x);
        finger.Carry(HubPlay::PlaceOf(*pet), Following(best, &ToyBase::GetCenterPosition));
        play.driver.Run(1);
        return true;
    }
    for (int i = 0; i < TAPS && best; ++i) {
        finger.Tap(PlaceOf(best->GetCenterPosition()));
    }
    play.driver.Run(REST);
    return true;
}

void SimplePlayer::LookAt(float x) {
    auto* camera = Find<HubArea::CameraMove>();
    if (!camera->isLocked && std::abs(camera->GetClampedXPosition(x) - camera->GetCameraPos().x) > 1) {
        camera->MoveCameraToX(x);
        play.driver.Run(1);
    }
}

}  // namespace tests
