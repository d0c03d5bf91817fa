#include <gtest/gtest.h>

#include <map>

#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/interface/PointerEvents.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Toys/HubObjectsManager.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/Utils/CollectionExtensions.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"
#include "tests/play/Setting.h"

using namespace HubArea;

namespace {

using engine::Vec2;
using engine::Random::Below;
using engine::Random::Between;
using tests::FindInScene;
using tests::HubPlay;

/// Looks at all pets and at what they play in, again and again. A thing may look odd for a moment, while it
/// goes over into another state, but never for long.
class Inspector {
public:
    void Look() {
        complaints.clear();
        const bool isDragging = FindInScene<InputManager>().IsDragging();
        for (const CharControllerBase* pet : HubPlay::Pets()) {
            if (pet->CurrentState() == CharState::Idle && pet->IsCharacterFree()) {
                LookAtRestingPet(*pet);
                if (!isDragging) {
                    Check(pet->IsMovementPaused(), *pet, "may not walk");
                    Check(pet->IsHintEnabled() || pet->wishes.inviteMerge, *pet, "invites to a merge");
                }
            }
        }
        for (const auto& toy : FindInScene<Toys::ToysManager>().OccupiableObjects()) {
            LookAtObject(*toy, isDragging);
        }
        for (const auto& each : FindInScene<HubObjectsManager>().OccupiableObjects()) {
            LookAtObject(*each, isDragging);
        }
        Complain();
    }

private:
    void Check(bool isOdd, const engine::Component& thing, const std::string& what) {
        if (isOdd) {
            complaints.push_back(fmt::format("{} {} {}", thing.Name(), fmt::ptr(&thing), what));
        }
    }

    void LookAtRestingPet(const CharControllerBase& pet) {
        constexpr float LITTLE = 0.01f;
        Check(std::abs(pet.GetTransform().Position().y) > LITTLE, pet, "stands in the air");
        Check(glm::length(pet.Drawing().LocalPosition()) > LITTLE, pet, "is drawn beside its place");
        Check(glm::length(pet.Drawing().LocalEuler()) > LITTLE, pet, "is tilted");
        Check(std::abs(pet.GetTransform().LocalScale().x - 1) > LITTLE, pet, "has another size");
        Check(!pet.IsInteractableColliderEnabled(), pet, "cannot be touched");
        Check(pet.wishes.hang || pet.wishes.standUp || pet.wishes.talk || pet.wishes.showOff, pet,
              "still wants something");
        const std::string& skin = pet.Animator().SpineRenderer().GetSkeleton().GetSkin()->Name();
        const auto& [kind, usual] = *skins.try_emplace({pet.pombitType, pet.GetCharType()}, skin).first;
        Check(skin != usual, pet, "wears " + skin + " and not " + usual);
    }

    void LookAtObject(const OccupiableObject& object, bool isDragging) {
        for (const Entry entry : {Entry::Main, Entry::Secondary}) {
            const CharControllerBase* pet = object.TryGetSlot(entry) ? object.TryGetChar(entry) : nullptr;
            Check(pet && std::ranges::find(HubPlay::Pets(), pet) == HubPlay::Pets().end(), object,
                  "holds a pet that is gone");
            Check(pet && !pet->IsPlacedInOccupiableObject(), object, "holds a pet that is elsewhere");
        }
        const bool isAnybodyComing = std::ranges::any_of(HubPlay::Pets(), [](const CharControllerBase* pet) {
            return pet->GetCurrentIntention() == IntentionType::UseItem;
        });
        Check(object.isReserved && !isAnybodyComing, object, "waits for nobody");
        Check(object.IsInterrupted() && !isDragging, object, "rests for no reason");
    }

    void Complain() {
        constexpr int PATIENCE = 20;  // looks; while its twin is carried, a pet in a toy has up to 12
        std::map<std::string, int> lasting;
        for (const std::string& each : complaints) {
            const int looks = lasting[each] = seen[each] + 1;
            EXPECT_NE(looks, PATIENCE) << each;
        }
        seen = std::move(lasting);
    }

    std::vector<std::string> complaints;
    std::map<std::string, int> seen;  // how many times on end
    std::map<std::pair<PombitType, CharType>, std::string> skins;
};

/// Somebody in an area full of pets, who carries them to and fro, drops them anywhere, taps and feeds, and
/// never waits until anything is over.
class WildPetsTest : public testing::TestWithParam<HubAreaType> {
protected:
    ~WildPetsTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    void Enter() {
        HubPlay::CompleteLessons();
        SavedData::HubDataManagerBase& saved = SavedData::SavedDataManager::Instance().HubData(GetParam());
        for (const PombitType kind : HubPlay::SavedPets(GetParam()).AreaPombits()) {
            for (int i = 0; i < 4; ++i) {
                HubPlay::SavedPets(GetParam()).AddBlob(kind);
            }
            HubPlay::SavedPets(GetParam()).AddAdult(kind);
        }
        for (const auto& [toy, name] : engine::EnumMembers<ToyType>()) {
            if (!name.ends_with("Wardrobe")) {  // which leads elsewhere
                saved.toys.UnlockToy(toy);
            }
        }
        saved.food.AddFoodToInventory(FoodType::Apple, 500);
        play.Enter(GetParam());
        play.driver.Run(3);
    }

    void PlayFor(double seconds) {
        for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) {
            if (FindInScene<UIManager>().IsAnyPopupOpen()) {
                FindInScene<UIManager>().Popups().CloseAllPopups(true);
            }
            if (Below(8) == 0) {
                FindInScene<CameraMove>().MoveCameraToX(Between(-20, 20));
                Pass(1);
            }
            TouchSomething();
            Pass(Below(3) == 0 ? Between(1, 6) : Between(0, 0.5f));
        }
    }

private:
    static Vec2 PlaceOf(const TouchableObjectBase& thing) {
        return Vec2(engine::Camera::Main()->WorldToScreen(thing.GetCenterPosition()));
    }

    /// Pets most of all.
    static const TouchableObjectBase& AnyThing() {
        const auto& food = FindInScene<HubObjectsManager>().GetFeedingStation();
        switch (Below(8)) {
            case 0:
            case 1:
                return *Utils::GetRandomItem(FindInScene<Toys::ToysManager>().OccupiableObjects());
            case 2:
                return *Utils::GetRandomItem(food.FoodItems());
            case 3:
                return food;
            default:
                return *Utils::GetRandomItem(HubPlay::Pets());
        }
    }
    /// As long as it can be seen.
    static std::optional<Vec2> FindAnyPlace() {
        constexpr int MANY = 30;
        const engine::Rect view{engine::Screen::Size() * 0.05f, engine::Screen::Size() * 0.9f};
        for (int i = 0; i < MANY; ++i) {
            if (const Vec2 place = PlaceOf(AnyThing());
                view.Contains(place) && !engine::PointerEvents::HitAt(place).isInterface) {
                return place;
            }
        }
        return std::nullopt;
    }

    void TouchSomething() {
        const std::optional<Vec2> start = FindAnyPlace();
        if (!start) {
            return;
        }
        play.driver.Press(*start);
        if (Below(4) == 0) {
            Pass(Between(0, 1));
        }
        for (int ways = Below(3); ways > 0; --ways) {
            const Vec2 anywhere = engine::Screen::Size() * Vec2(Between(0.05f, 0.95f), Between(0.1f, 0.6f));
            const Vec2 end = Below(4) == 0 ? anywhere : FindAnyPlace().value_or(anywhere);
            play.driver.MoveTo(end, Between(0.05f, 0.6f));
            inspector.Look();
        }
        if (Below(10) == 0) {
            engine::Touches::CancelAll();
        }
        play.driver.Release();
    }

    /// Ten looks a second.
    void Pass(float seconds) {
        constexpr float PAUSE = 0.1f;
        for (float time = 0; time < seconds; time += PAUSE) {
            play.driver.Run(PAUSE);
            inspector.Look();
        }
    }

    const std::filesystem::path folder = tests::MakeFolder();
    HubPlay play{folder, HubPlay::Seed()};
    Inspector inspector;
};

}  // namespace

// Longer with more minutes in WILD_CHILD_MINUTES, and another play with a number in SEED.
TEST_P(WildPetsTest, StayInOrderWhateverTheFingerDoes) {
    Enter();
    PlayFor(60 * tests::Setting("WILD_CHILD_MINUTES", 3));
}

INSTANTIATE_TEST_SUITE_P(InEveryArea, WildPetsTest,
                         testing::Values(HubAreaType::Home, HubAreaType::Yard, HubAreaType::Beach,
                                         HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });
