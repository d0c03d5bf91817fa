#include "game/ClawMinigame/Interface/Types.h"
#include "game/ClawMinigame/Interface/UIManager.h"
#include "tests/game/Interface/InterfaceStage.h"

using ClawMinigame::ClawType;
using ClawMinigame::CollectedItemData;
using ClawMinigame::ItemSize;
using ClawMinigame::ItemType;
using engine::Object;

namespace {

/// The machine's own interface, without a machine.
class ClawInterface : public tests::InterfaceStage {
protected:
    ClawInterface() {
        // A static local is initialised once per process, so the types are registered once however
        // many tests build this fixture. The comma expression only gives the call a value to
        // store.
        [[maybe_unused]] static const bool isKnown = (ClawMinigame::RegisterInterfaceTypes(), true);
        face = &engine::Assets::Open<engine::Template>("templates/claw/Interface")->Copy();
    }

    template <class T>
    T& Part() const {
        // T must be somewhere in the template, as the result is used without a check.
        return *face->GetInChildren<T>();
    }
    Object& Find(const std::string& path) const { return *face->FindChild(path); }

    Object* face;
};

CollectedItemData Prize(const char* name, ItemType type, ItemSize size) {
    CollectedItemData prize;
    prize.name = name;
    prize.type = type;
    prize.size = size;
    return prize;
}

// A claw that holds nothing and stays at x = 3. The popup test recognises targets at the claw by
// that number, so the two must be changed together.
struct StandingClaw : ClawMinigame::IClawProperties {
    ClawType Type() const override { return ClawType::Magnet; }
    int RemainingTurns() const override { return 1; }
    float PhysicsModeUpdateDelay() const override { return 0; }
    bool IsCollectingItems() const override { return false; }
    bool IsGrabbing() const override { return false; }
    bool IsTransitioning() const override { return false; }
    engine::Vec3 Position() const override { return engine::Vec3(3, 0, 0); }
    Pivot PivotPoint() const override { return {}; }
    const std::vector<engine::Ref<ClawMinigame::ItemBase>>& CollectedItems() const override { return items; }
    bool IsCollisionIgnored(const ClawMinigame::ItemBase&) const override { return false; }
    bool IsInsidePhysicsBounds(engine::Vec3) const override { return false; }

    std::vector<engine::Ref<ClawMinigame::ItemBase>> items;
};

}  // namespace

TEST_F(ClawInterface, ShowsTheBestPrizesAndLetsThemFlyWhereTheyBelong) {
    auto& popup = Part<ClawMinigame::ItemPopup>();
    StandingClaw claw;
    popup.SetCurrentClaw(claw);
    engine::RectTransform& basket = engine::RectOf(Part<ClawMinigame::InventoryButton>().Owner());
    popup.Init(6,
               {.basket = basket, .battery = engine::RectOf(Find("Wall/SafeArea/Battery")), .powerUps = {}},
               nullptr);
    std::string told;
    // Each report adds the action's number, a note if the target's x is within 0.01 of the claw's
    // 3, and a space. A magnet that flies to the claw thus gives "3 to the claw ", and two foods
    // give "0 0 ".
    popup.ItemSlotSequenceCompleted.Subscribe(
        &popup, [&](ClawMinigame::ItemPopupSlotAction action, engine::Vec3 target) {
            told += fmt::format("{}{} ", static_cast<int>(action),
                                std::abs(target.x - 3) < 0.01f ? " to the claw" : "");
        });
    const CollectedItemData egg = Prize("Momo", ItemType::Egg, ItemSize::Big);
    const CollectedItemData food = Prize("Apple", ItemType::Food, ItemSize::Medium);
    const CollectedItemData coin = Prize("Coin", ItemType::Coin, ItemSize::Small);
    const CollectedItemData magnet = Prize("Magnet", ItemType::PowerUp, ItemSize::Big);
    const CollectedItemData energy = Prize("BonusEnergy", ItemType::BonusEnergy, ItemSize::Big);
    // The two magnet rows differ only in isReward, which changes both the action and the target.
    // The coin rows pin the limit for the heap: two coins show nothing, three show one slot with
    // its heap.
    const struct {
        std::vector<CollectedItemData> prizes;
        bool isReward;
        const char* told;
        bool hasHeap = false;
    } cases[] = {
        {{}, false, ""},
        {{egg, food, food, coin, coin}, false, "0 "},  // the rest would only lie in its way
        {{food, food, coin}, false, "0 0 "},
        {{food, coin, coin}, false, "0 "},
        {{coin, coin}, false, ""},  // too little to make a fuss about
        {{coin, coin, coin}, false, "0 ", true},
        {{magnet}, false, "3 to the claw "},
        {{magnet}, true, "4 "},
        {{energy}, false, "1 "},
    };
    for (const auto& each : cases) {
        told.clear();
        popup.Show(each.prizes, each.isReward);
        // Looked at before any time has run, since the slot is inactive once its sequence is over.
        EXPECT_EQ(Find("Prizes/first/heap").IsActive(), each.hasHeap);
        // Long enough for each row to play to its end, so the next one starts with the first slot
        // hidden again.
        tests::RunSeconds(3.5f);
        EXPECT_EQ(told, each.told);
        EXPECT_FALSE(Find("Prizes/first").IsActive());
    }
    // The times of one slot, used to look just before and just after its flight. The first look is
    // at 1.25 - 0.05 = 1.2 seconds, with the slot at full size. The second is 0.45 + 0.1 seconds
    // later, at 1.75, which is 0.05 after the landing at 1.7.
    constexpr float SHOWN_AND_ADMIRED = 0.75f + 0.5f;
    constexpr float FLIGHT = 0.45f;
    constexpr float MOMENT = 0.05f;
    engine::RectTransform& slot = engine::RectOf(Find("Prizes/first"));
    popup.Show({egg}, false);
    tests::RunSeconds(SHOWN_AND_ADMIRED - MOMENT);
    EXPECT_NEAR(slot.LocalScale().x, 1, 0.01f);
    tests::RunSeconds(FLIGHT + 2 * MOMENT);
    EXPECT_FALSE(slot.Owner().IsActive());
    // The inactive slot keeps its last position, so the place where it landed can still be
    // measured.
    EXPECT_LT(glm::distance(slot.Position(), basket.WorldCentre()), 0.1f);
}

TEST_F(ClawInterface, EnergyIsCaughtBeforeTheClaw) {
    auto& catcher = Part<ClawMinigame::EnergyCatcher>();
    auto& eater = *Find("Wall/SafeArea/Battery/eater/face").Get<engine::SkeletonGraphic>();
    const auto& canvas = *Find("Wall").Get<engine::Canvas>();
    // Remembered because catching lifts the whole wall's canvas for a while and has to put back
    // exactly this order.
    const int behindClaws = canvas.sortingOrder;
    catcher.Catch();
    tests::RunSeconds(0.75f);  // so long the energy flies
    EXPECT_GT(canvas.sortingOrder, behindClaws);
    // Asks the skeleton where its mouth bone is at this moment, since the energy's target has to
    // agree with the animated face and not just with the layout.
    const engine::Vec3 mouth = eater.WorldPlaceOf(eater.Data()->FindBone("mouth"));
    EXPECT_LT(glm::distance(mouth, catcher.Mouth().WorldCentre()), 0.5f);
    tests::RunSeconds(3);
    EXPECT_EQ(canvas.sortingOrder, behindClaws);
    EXPECT_FALSE(catcher.IsCatching());
}

TEST_F(ClawInterface, PowerUpsAreChosenPutBackAndCounted) {
    auto& panel = Part<ClawMinigame::PowerUpPanel>();
    std::string told;
    panel.PowerUpSelected.Subscribe(&panel, [&](ClawType type) { told += engine::NameOf(type) + " "; });
    // One amount is above what a badge can show and one is zero: 150 appears as 99, and zero hides
    // the badge.
    panel.Init({{ClawType::Magnet, 150}, {ClawType::BigClaws, 0}}, {}, true);
    tests::RunFrames(2);
    const Object& magnet = *face->FindChild("Canvas/SafeArea/Buttons/PowerUps/MagnetButton");
    const Object& bigClaws = *face->FindChild("Canvas/SafeArea/Buttons/PowerUps/BigClawsButton");
    EXPECT_EQ(magnet.FindChild("badge/amount")->Get<engine::Text>()->Content(), "99");
    EXPECT_FALSE(bigClaws.FindChild("badge")->IsActive());
    // With none left this tap reports nothing, so the first word in the log comes from the magnet.
    Tap(bigClaws);
    Tap(magnet);
    // Selecting from code marks the button without raising the event. The next tap on the same
    // button puts the magnet back, which is reported as BasicClaw.
    panel.SelectButton(ClawType::Magnet);
    tests::RunSeconds(0.5f);
    Tap(magnet);
    EXPECT_EQ(told, "Magnet BasicClaw ");

    panel.ToggleAllButtonsInteraction(false);
    Tap(magnet);
    EXPECT_EQ(told, "Magnet BasicClaw ");
    // The amounts change while all buttons are off. Switching them on again has to respect the new
    // amounts, so the magnet with 0 stays off and the big claws with 2 come on.
    panel.UpdatePowerUpsTurnsAmount({{ClawType::Magnet, 0}, {ClawType::BigClaws, 2}});
    panel.ToggleAllButtonsInteraction(true);
    EXPECT_FALSE(magnet.Get<ClawMinigame::PowerUpButton>()->IsInteractable());
    EXPECT_TRUE(bigClaws.Get<ClawMinigame::PowerUpButton>()->IsInteractable());
}

TEST_F(ClawInterface, TheBasketShowsTheNewestAndTheWindowCountsAll) {
    auto& basket = Part<ClawMinigame::InventoryButton>();
    const auto picture = [](const char* name) {
        return Shared::ItemGraphicData{
            .sprite = engine::Assets::Open<engine::Texture>(std::string("pictures/ui/") + name)};
    };
    // Gives the path of a slot's sprite, or nothing for an inactive slot. It can't be used for a
    // slot that shows a skeleton, which has no sprite to ask.
    const auto shown = [&](const char* slot) {
        const auto* graphic = basket.Owner().FindChild(slot)->Get<Shared::ItemGraphic>();
        return graphic->Owner().IsActive() ? graphic->Data().sprite->Path() : "";
    };
    basket.UpdateItemSlotsDisplay({picture("coin")});
    EXPECT_EQ(shown("second"), "");
    basket.UpdateItemSlotsDisplay({picture("star")});
    EXPECT_EQ(shown("first"), "pictures/ui/star");
    EXPECT_EQ(shown("second"), "pictures/ui/coin");
    // An item drawn by a skeleton instead of a sprite has to move on to the second slot in the
    // same way.
    const Shared::ItemGraphicData capsule{
        .skeleton = engine::Assets::Open<engine::SkeletonData>("bundles/skeleton_animations/capsule")};
    basket.UpdateItemSlotsDisplay({capsule});
    basket.UpdateItemSlotsDisplay({picture("heart")});
    EXPECT_EQ(shown("first"), "pictures/ui/heart");
    EXPECT_TRUE(basket.Owner().FindChild("second")->Get<Shared::ItemGraphic>()->Data().skeleton);

    auto& window = Part<ClawMinigame::Inventory>();
    CollectedItemData coin = Prize("Coin", ItemType::Coin, ItemSize::Small);
    window.UpdateItemsData({ClawMinigame::InventoryItemData(coin, 150)});
    ASSERT_TRUE(window.TryToggle(true));
    EXPECT_FALSE(window.TryToggle(false));  // still on its way in
    // Lets the opening end, after which the window can be toggled again.
    tests::RunSeconds(3);
    const auto& item = Part<ClawMinigame::InventoryItem>();
    EXPECT_EQ(item.Owner().FindChild("badge/amount")->Get<engine::Text>()->Content(), "99");
    EXPECT_TRUE(item.Owner().FindChild("badge")->IsActive());
    EXPECT_TRUE(window.TryToggle(false));
}
