/*
 * Presents won prizes in a few large slots and then sends each to its destination. Show picks the
 * prizes, Plan decides size, timing and action, and ShowItemSlot grows the slot into view. When
 * that tween ends, FlyIntoBasket or MoveToTarget takes over and finally raises
 * ItemSlotSequenceCompleted. Glow, fade and trail are shared by the slots, so the first prize to
 * leave already dims the glow. Init must come before Show, and SetCurrentClaw before a power-up
 * flies to the claw.
 */
#include "game/ClawMinigame/Interface/ItemPopup.h"

#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using engine::Ease;
using engine::Vec2;
using engine::Vec3;
using Enums::ClawType;
using Shared::ItemGraphic;
using Sound::ClawUISound;

namespace {

constexpr float ITEM_SHOW_TIME = 0.75f;
constexpr float ITEM_HIDE_TIME = 0.45f;
constexpr float ITEM_HIDE_DELAY = 0.5f;
constexpr float ITEM_MOVE_TIME = ITEM_HIDE_TIME * 1.8f;
constexpr float FADE_TIME = 0.5f;

ClawUISound CollectSound(ItemType type) {
    switch (type) {
        case ItemType::PowerUp:
            return ClawUISound::CollectPowerUp;
        case ItemType::Food:
            return ClawUISound::CollectFood;
        case ItemType::Coin:
            return ClawUISound::CollectCoins;
        case ItemType::BonusEnergy:
        case ItemType::Egg:
        case ItemType::Cloth:
        case ItemType::Diamond:
            return ClawUISound::CollectSpecial;
        default:
            return ClawUISound::CollectMaterial;
    }
}

/// Like jelly, for what can't move by itself.
void Wobble(engine::RectTransform& rect) {
    constexpr float TILT = 24;
    constexpr float TIME = 1.5f;
    rect.SetLocalRotation(engine::FromEuler({0, 0, TILT}));
    rect.TweenEuler(Vec3(0), TIME).SetEase(Ease::OutElastic);
}

/// How far above its place a claw takes what flies to it.
float HeightOf(ClawType type) {
    switch (type) {
        case ClawType::BigClaws:
            return 3.5f;
        case ClawType::Magnet:
            return 3.2f;
        case ClawType::RainbowVacuum:
            return 4.3f;
        case ClawType::BalloonShooter:
            return 3.9f;
        default:
            return 0;
    }
}

}  // namespace

void ItemPopup::Init(int newMaxCollectedItems, Targets newTargets,
                     engine::AssetRef<Sound::ClawUISoundsPackData> newSoundsPack) {
    maxCollectedItems = newMaxCollectedItems;
    targets = std::move(newTargets);
    soundsPack = std::move(newSoundsPack);
    // Read while the slots still lie in their places, since each flight moves them away. The order
    // matches itemSlots, so one index serves both lists.
    for (const auto& each : itemSlots) {
        initialSlotPositions.push_back(each->GetRect().AnchoredPosition());
    }
}

// ---- Showing

void ItemPopup::Show(const std::vector<CollectedItemData>& prizes, bool isObtainedAsReward) {
    constexpr Vec2 COINS_SIZE{490, 260};
    constexpr float SOUND_COOLDOWN = 0.1f;
    constexpr int DEFAULT_CANVAS_ORDER = 20;
    constexpr int POWER_UP_CANVAS_ORDER = -1;  // behind the claws, so that one can take it
    size_t slot = 0;
    int order = DEFAULT_CANVAS_ORDER;
    for (const CollectedItemData& prize : prizes) {
        if (slot == itemSlots.size()) {
            break;
        }
        // Small prizes take up no slot; they matter only below, when nothing larger was found.
        if (prize.size == ItemSize::Small) {
            continue;
        }
        const SlotShow show = Plan(prize, isObtainedAsReward, slot);
        // The order belongs to the whole canvas, so a single power-up bound for the claw puts
        // everything shown this time behind the claws.
        if (show.action == ItemPopupSlotAction::MoveToClaw) {
            order = POWER_UP_CANVAS_ORDER;
        }
        ShowItemSlot(*itemSlots[slot], prize.graphicData, show);
        Sound::PlayLimitedSound(CollectSound(prize.type), soundsPack, SOUND_COOLDOWN);
        ++slot;
        if (prize.size == ItemSize::Big && !isObtainedAsReward) {
            break;  // the rest would only lie in its way
        }
    }
    if (slot == 0) {
        // Small prizes alone are worth showing only if they make up at least half a full claw.
        // With room for 9, 4 prizes are passed over (8 < 9) and 5 are shown (10). The check for an
        // empty list also guards front() below when the maximum is 0.
        if (prizes.empty() || static_cast<int>(prizes.size()) * 2 < maxCollectedItems) {
            return;
        }
        Shared::ItemGraphicData coins;
        coins.sprite = coinsSprite;
        // No action is given, so it is zero, which is ScaleDown: the coins end up in the basket.
        // They start from where the first prize was let go.
        ShowItemSlot(*itemSlots[0], coins, {.size = COINS_SIZE, .origin = prizes.front().position});
        heap->Fill(prizes);
    }
    // Switched either way, so that a heap from an earlier call does not stay in front of a larger
    // prize.
    heap->Owner().SetActive(slot == 0);
    canvas->sortingOrder = order;
    particles->Play();
    ToggleGlow(true);
    ToggleFade(true);
}

ItemPopup::SlotShow ItemPopup::Plan(const CollectedItemData& prize, bool isReward, size_t slot) const {
    constexpr Vec2 BIG_ITEM_SIZE{315, 315};
    constexpr Vec2 MEDIUM_ITEM_SIZE{215, 215};
    constexpr float FURTHER_ITEM_SCALE = 0.85f;
    constexpr float SHOW_DELAY = 0.075f;
    // The first slot appears at full scale and without delay; the third, for instance, at 0.85 and
    // after 0.15 s. The action stays ScaleDown unless a case below changes it.
    SlotShow show{.size = prize.size == ItemSize::Big ? BIG_ITEM_SIZE : MEDIUM_ITEM_SIZE,
                  .scale = slot == 0 ? 1 : FURTHER_ITEM_SCALE,
                  .delay = SHOW_DELAY * static_cast<float>(slot)};
    // A reward has no place in the machine to come from, so it keeps no origin and grows at its
    // slot's home.
    if (!isReward) {
        show.origin = prize.position;
    }
    if (prize.type == ItemType::BonusEnergy) {
        show.action = ItemPopupSlotAction::MoveToRegularBattery;
    } else if (prize.type == ItemType::PowerUp) {
        show.action = isReward ? ItemPopupSlotAction::MoveToPowerUpPanel : ItemPopupSlotAction::MoveToClaw;
        // The name of the prize must match a claw type; one that doesn't counts as BasicClaw.
        // FindTarget reads this only for the panel.
        show.powerUp = engine::EnumFromName<ClawType>(prize.name).value_or(ClawType::BasicClaw);
    }
    return show;
}

void ItemPopup::ShowItemSlot(ItemGraphic& slot, const Shared::ItemGraphicData& graphic,
                             const SlotShow& show) {
    engine::RectTransform& rect = slot.GetRect();
    rect.SetSize(show.size);
    slot.SetGraphic(graphic);
    // Former tweens were started on three different objects, the rect, the slot and its picture,
    // so each needs its own call. A leftover one could move, fade or switch off the new prize.
    rect.KillTweens();
    rect.SetLocalEuler(Vec3(0));
    slot.KillTweens();
    engine::Graphic* picture = slot.VisibleGraphic();
    if (picture) {
        picture->KillTweens();
        // Brings back the alpha that FadeOnItsWay took to 0 when this slot was last used.
        picture->color = engine::WHITE;
    }
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(picture)) {
        figure->Play("Won");
    } else {
        Wobble(rect);
    }
    // The slot must be one of itemSlots, as its index there finds its home; any other would give
    // an index past the end.
    const auto place = std::ranges::find(itemSlots, &slot) - itemSlots.begin();
    const Vec2 home = initialSlotPositions[static_cast<size_t>(place)];
    rect.SetAnchoredPosition(home);
    if (show.origin) {
        // The origin has no depth of its own, so the slot keeps its z. Home was set just before,
        // which means that a slot without an origin is already where it belongs.
        rect.SetPosition({*show.origin, rect.Position().z});
        rect.TweenAnchored(home, ITEM_SHOW_TIME).SetEase(Ease::OutCubic).SetDelay(show.delay);
    }
    rect.SetScale(0);
    rect.Owner().SetActive(true);
    // Erased before it may be added again: a slot reused before its last flight ended would
    // otherwise be listed twice, or stay listed though it no longer goes to the basket.
    std::erase(forBasket, &slot);
    if (show.action == ItemPopupSlotAction::ScaleDown) {
        forBasket.push_back(&slot);
    }
    // The callback copies show, because the caller's object is gone by the time the tween ends;
    // the slot itself outlives it and is held by reference.
    rect.TweenScale(show.scale, ITEM_SHOW_TIME)
        .SetEase(Ease::OutBack)
        .SetDelay(show.delay)
        .OnComplete(this, [this, &slot, show] {
            if (show.action == ItemPopupSlotAction::ScaleDown) {
                FlyIntoBasket(slot);
            } else {
                MoveToTarget(slot, show);
            }
        });
}

// ---- Leaving

void ItemPopup::FlyIntoBasket(ItemGraphic& slot) {
    engine::RectTransform& rect = slot.GetRect();
    rect.TweenScale(0, ITEM_HIDE_TIME)
        .SetEase(Ease::InBack)
        .SetDelay(ITEM_HIDE_DELAY)
        .OnStart(this,
                 [this, &rect] {
                     // Runs after the delay, so the prize rests for 0.5 s first. Moving and
                     // shrinking then take the same 0.45 s, and the prize vanishes just as it
                     // reaches the basket.
                     ToggleGlow(false);
                     rect.TweenPosition(targets.basket->WorldCentre(), ITEM_HIDE_TIME).SetEase(Ease::InQuad);
                 })
        .OnComplete(this, [this, &slot] {
            ToggleFade(false);
            // Erased before the event is raised, so that a listener asking IsAnythingForBasket no
            // longer counts this prize.
            std::erase(forBasket, &slot);
            slot.Owner().SetActive(false);
            ItemSlotSequenceCompleted.Raise(ItemPopupSlotAction::ScaleDown, Vec3(0));
        });
}

Vec3 ItemPopup::FindTarget(const SlotShow& show) const {
    const Vec3 battery = targets.battery->WorldCentre();
    switch (show.action) {
        case ItemPopupSlotAction::MoveToClaw: {
            const Vec3 place = claw->Position();
            // Takes x and y from the claw but the depth from the battery.
            return {place.x, place.y + HeightOf(claw->Type()), battery.z};
        }
        case ItemPopupSlotAction::MoveToPowerUpPanel: {
            const auto* button = targets.powerUps.Find(show.powerUp);
            // Without a button for this power-up the prize flies to the battery instead of
            // nowhere.
            return button ? (*button)->WorldCentre() : battery;
        }
        default:
            return battery;
    }
}

void ItemPopup::MoveToTarget(ItemGraphic& slot, const SlotShow& show) {
    constexpr float ALL_BUT_THERE = 2.5f;  // the squared distance
    // Off and on again, so that a trail still on from another prize starts anew for this one;
    // other actions leave it off.
    trailRenderer->Owner().SetActive(false);
    trailRenderer->Owner().SetActive(show.action == ItemPopupSlotAction::MoveToRegularBattery);
    // Fixed before the delay begins: a claw that moves afterwards is not followed.
    const Vec3 target = FindTarget(show);
    const auto follow = [this, &slot, target, action = show.action, hasArrived = false]() mutable {
        const Vec3 place = slot.GetRect().Position();
        sunEffect->GetRect().SetPosition(place);
        trailRenderer->GetTransform().SetPosition(place);
        const Vec3 way = target - place;
        // Reports arrival at about 1.6 units from the target (the root of 2.5), a little before
        // the tween ends. The flag belongs to this flight and keeps later updates from raising the
        // event again.
        if (!hasArrived && glm::dot(way, way) <= ALL_BUT_THERE) {
            hasArrived = true;
            ItemSlotSequenceCompleted.Raise(action, target);
        }
    };
    slot.GetRect()
        .TweenPosition(target, ITEM_MOVE_TIME)
        .SetEase(Ease::InOutCubic)
        .SetDelay(ITEM_HIDE_DELAY)
        .OnStart(this,
                 [this, &slot, action = show.action] {
                     ToggleGlow(false);
                     action == ItemPopupSlotAction::MoveToRegularBattery ? DropIntoMouth(slot)
                                                                         : FadeOnItsWay(slot);
                 })
        .OnUpdate(this, follow)
        .OnComplete(this, [this] {
            ToggleFade(false);
            trailRenderer->Owner().SetActive(false);
        });
}

void ItemPopup::DropIntoMouth(ItemGraphic& slot) {
    constexpr float SCALE = 0.55f;
    slot.GetRect().TweenScale(SCALE, ITEM_MOVE_TIME).SetEase(Ease::InQuad);
    // Started together with the flight and as long as it, 0.81 s, so the prize disappears on
    // arrival.
    engine::Tween::Call(&slot, ITEM_MOVE_TIME, [&slot] { slot.Owner().SetActive(false); });
    EnergyTookOff.Raise();
}

void ItemPopup::FadeOnItsWay(ItemGraphic& slot) {
    constexpr float LAST_SCALE = 0.8f;
    constexpr float TIME = ITEM_HIDE_TIME * 2;
    constexpr float SCALE_DELAY = 0.25f;
    constexpr float ALPHA_DELAY = 0.4f;
    slot.GetRect().TweenScale(LAST_SCALE, TIME).SetDelay(SCALE_DELAY);
    if (engine::Graphic* picture = slot.VisibleGraphic()) {
        picture->TweenAlpha(0, TIME).SetDelay(ALPHA_DELAY);
    }
    // Waits for the alpha, which ends last: 0.4 + 0.9 = 1.3 s. The flight takes only 0.81 s, so
    // the prize still fades for about half a second at its target.
    engine::Tween::Call(&slot, ALPHA_DELAY + TIME, [&slot] { slot.Owner().SetActive(false); });
}

// ---- Around the prizes

void ItemPopup::ToggleGlow(bool isOn) {
    engine::Object& glow = sunEffect->Owner();
    sunEffect->KillTweens();
    if (isOn) {
        // MoveToTarget drags the glow along with a prize, so it has to be put back behind the
        // first slot.
        sunEffect->GetRect().SetAnchoredPosition(initialSlotPositions.front());
        glow.SetActive(true);
    }
    // The object goes off only after fading out; when fading in, this merely confirms that it is
    // on.
    sunEffect->TweenAlpha(isOn ? 1 : 0, FADE_TIME).OnComplete(this, [&glow, isOn] { glow.SetActive(isOn); });
}

void ItemPopup::ToggleFade(bool isOn) {
    constexpr float FADE_ALPHA = 0.35f;
    engine::Object& owner = fade->Owner();
    fade->KillTweens();
    if (isOn) {
        owner.SetActive(true);
    }
    // Late, so that the end of the grab is still seen.
    fade->TweenAlpha(isOn ? FADE_ALPHA : 0, FADE_TIME)
        .SetEase(isOn ? Ease::InQuart : Ease::Linear)
        .OnComplete(this, [&owner, isOn] { owner.SetActive(isOn); });
}

}  // namespace ClawMinigame
