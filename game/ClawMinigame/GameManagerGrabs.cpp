/*
 * Carries a grab from the press of the button to the prizes. GrabItems picks a target, sends the
 * claw off, spends the turn and locks the interface; ProcessDetectedItemAction answers each item
 * the claw touches; ObtainItems saves the winnings, applies them, sends them flying to the
 * inventory button and lets ProcessGrabSequenceEndAction decide how to go on. Many branches ask
 * which claw is in play at that moment, so swapping the claw earlier or later changes their
 * outcome.
 */
#include "game/ClawMinigame/GameManager.h"
#include "game/ClawMinigame/Items/PrizeHandOver.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace ClawMinigame {

using Effects::EffectType;
using engine::Vec2;
using engine::Vec3;
using Sound::ClawGameSound;

namespace {

ClawGameSound GetItemGrabSound(ItemType type) {
    switch (type) {
        case ItemType::Coin:
            return ClawGameSound::GrabCoin;
        case ItemType::Food:
            return ClawGameSound::GrabFood;
        case ItemType::Balloon:
            return ClawGameSound::GrabBalloon;
        case ItemType::BonusEnergy:
        case ItemType::PowerUp:
        case ItemType::Egg:
        case ItemType::Cloth:
        case ItemType::Diamond:
        case ItemType::SmokeBomb:
        case ItemType::IceBomb:
            return ClawGameSound::GrabSpecial;
        // Materials leave the switch and share the sound after it, which is also the fallback for
        // a value without a case.
        case ItemType::Material:
            break;
    }
    return ClawGameSound::GrabMaterial;
}

float GetTrailScale(ItemSize size) {
    switch (size) {
        case ItemSize::Big:
            return 0.37f;
        case ItemSize::Medium:
            return 0.28f;
        case ItemSize::Small:
            break;
    }
    return 0.19f;
}

}  // namespace

// ---- A grab

void GameManager::GrabItems() {
    constexpr float RANDOM_TARGET_RANGE = 5.5f;
    // No grab while prizes are still raining in or an exit is booked.
    if (itemsManager->IsPlayingRefillAnimation() || pendingExit.IsRunning()) {
        return;
    }
    IClawController& claw = claws->Current();
    // The balloon shooter gets a random target within the range, wherever it stands; the other
    // claws get what lies at their own x.
    const GrabTarget target = claws->IsInPlay(ClawType::BalloonShooter)
                                  ? itemsManager->GetRandomTargetInRange(RANDOM_TARGET_RANGE)
                                  : itemsManager->GetTargetAtPosition(claw.Position().x);
    // A refused grab must cost nothing, so all that spends, fades or locks comes after this check.
    if (!claw.TryGrab(target.transform)) {
        return;
    }
    SpendTurn();
    backgroundController->Spectators().HoldBreath();
    itemsManager->HideFromClaw();
    // Items held by an obstacle must not be dragged along, so the claw passes through them from
    // the start.
    for (const engine::Ref<ItemBase>& each : obstaclesManager->GetBlockedItems()) {
        claw.IgnoreCollisions(*each, 0);
    }
    ToggleBackgroundFade(true);
    itemsManager->TogglePhysicsDelayed(true, 0, claw.PhysicsModeUpdateDelay());
    uiManager->HideHint();
    uiManager->TryShowPombit({this, [this] {
                                  ToggleBackgroundFade(false);
                                  backgroundController->Spectators().SeeWhatComes();
                              }});
    // These stay locked until the Continue case of ProcessGrabSequenceEndAction unlocks them; an
    // exit leaves them locked.
    uiManager->TogglePowerUpButtonsInteraction(false);
    uiManager->ToggleButtonInteraction(ButtonType::PowerUpAd, false);
    tutorialsManager->ForceCompleteTutorial(Enums::ClawTutorials::GrabButtonTutorial);
}

void GameManager::SpendTurn() {
    const IClawController& claw = claws->Current();
    if (claws->IsInPlay(ClawType::BasicClaw)) {
        uiManager->FindBattery()->RemoveEnergyBar();
    } else if (claws->Mode() == ClawMode::IAPPowerUp) {
        SavedData::SavedDataManager::Instance().StoreData().RemoveClawPowerUp(claw.Type(), 1);
        uiManager->SetPowerUpRemainingTurnsCount(claw.Type(), claw.RemainingTurns());
    }
}

// The colour follows from the claw in play at the time of the call, so showing and hiding need the
// same claw. Claws other than these two have no fade.
void GameManager::ToggleBackgroundFade(bool isShown) {
    if (claws->IsInPlay(ClawType::Magnet)) {
        backgroundController->ToggleFade(isShown, FadeColor::Blue);
    } else if (claws->IsInPlay(ClawType::RainbowVacuum)) {
        backgroundController->ToggleFade(isShown, FadeColor::Purple);
        if (isShown) {
            fxManager->PlayEffect(EffectType::BackgroundStars01, Vec3(0));
        }
    }
}

void GameManager::ProcessDetectedItemAction(ItemBase& item) {
    constexpr float GRAB_SOUND_COOLDOWN = 0.1f;
    constexpr Vec3 ICE_BLOCK_OFFSET{0, -0.5f, 0};
    const Vec3 place = item.GetTransform().Position();
    const bool isBasicClaw = claws->IsInPlay(ClawType::BasicClaw);
    backgroundController->Spectators().Notice(item);
    if (item.Type() == ItemType::IceBomb) {
        // Only the basic claw leaves an obstacle behind; with a power-up claw the bomb just goes
        // off. The same holds for smoke below.
        if (isBasicClaw) {
            obstaclesManager->SpawnIceBlock(place + ICE_BLOCK_OFFSET, 0);
        }
        fxManager->PlayEffect(EffectType::IceBombExplosion, place);
        Sound::PlaySound(ClawGameSound::IceBombExplostion, soundsPack);
    } else if (item.Type() == ItemType::SmokeBomb) {
        if (isBasicClaw) {
            obstaclesManager->SpawnObstacle(ObstacleType::Smoke, place, 0);
        }
        fxManager->PlayEffect(EffectType::SmokeBombExplosion, place);
        Sound::PlaySound(ClawGameSound::SmokeBombExplosion, soundsPack);
    } else if (item.Type() == ItemType::Balloon) {
        BurstBalloon(item);
    }
    // Reached by bombs and balloons too, which are therefore heard with this sound on top of their
    // own effects. The cooldown keeps a heap touched at once from playing it for each item.
    Sound::PlayLimitedSound(GetItemGrabSound(item.Type()), soundsPack, GRAB_SOUND_COOLDOWN);
}

void GameManager::BurstBalloon(const ItemBase& balloon) {
    const Vec3 place = balloon.GetTransform().Position();
    if (claws->IsInPlay(ClawType::BalloonShooter)) {
        obstaclesManager->SetShooterTarget(place);
    }
    // The others hold a heap that must not fly apart.
    if (claws->IsInPlay(ClawType::BalloonShooter) || claws->IsInPlay(ClawType::BasicClaw)) {
        itemsManager->AddExplosionForceAtPosition(Vec2(place), -configData->physicsModeUpdateTime);
    }
    fxManager->PlayEffect(balloon.EffectOnCollision(), place);
}

// ---- What was won

void GameManager::ObtainItems(const std::vector<CollectedItemData>& items) {
    backgroundController->Spectators().SeeWhatWasWon(!items.empty());
    if (!items.empty()) {
        // Saved before any trail or popup starts, so leaving during the show loses no prize.
        SavePrizes(items);
    }
    int trails = 0;
    for (const CollectedItemData& each : items) {
        ProcessObtainedItemAction(each);
        // TryAdd stands first so that every item is counted, even when no trail is left for it.
        // With room for 3 trails and 5 accepted items, trails 0, 1 and 2 fly and all 5 are in the
        // inventory.
        if (inventory.TryAdd(each) && trails < fxManager->MaxTrailsCount()) {
            PlayTrailSequence(trails++, each);
        }
    }
    uiManager->ShowItemsPopup(items, false);
    uiManager->UpdateInventory(inventory.Items());
    // Has to follow the loop above, since won turns and claws change the verdict: a basic claw at
    // 0 turns that brought up big bonus energy goes on instead of leaving.
    ProcessGrabSequenceEndAction();
    if (std::ranges::any_of(items, [](const auto& each) { return IsItemPowerUp(each.type); })) {
        LockClawUntilRewardIsShown();  // the next one may hang there before the prize has flown to it
    }
}

void GameManager::SavePrizes(const std::vector<CollectedItemData>& items) const {
    std::vector<CollectedItemData> prizes;
    int energy = 0;
    for (const CollectedItemData& each : items) {
        if (each.type == ItemType::BonusEnergy) {
            // Energy is summed up and saved once. With an amount of 3, two such items add 6 to the
            // hub's energy.
            energy += configData->bonusEnergyAmount;
        } else if (each.type != ItemType::PowerUp) {
            // Power-ups are not handed over as prizes, because ProcessObtainedItemAction puts them
            // into play right away.
            prizes.push_back(each);
        }
    }
    levelHandler->SaveLevel([&] {
        HandOverPrizes(prizes);
        SavedData::AreaEnergy& saved = SavedData::SavedDataManager::Instance().HubData().energy;
        saved.SetEnergy(saved.Energy() + static_cast<float>(energy));
    });
}

void GameManager::ProcessObtainedItemAction(const CollectedItemData& item) {
    if (item.size != ItemSize::Big) {
        return;
    }
    if (item.type == ItemType::BonusEnergy) {
        // Goes to the basic claw even while another one is in play, which then finds the turns
        // when it is its turn again.
        basicClaw->SetRemainingTurnsCount(basicClaw->RemainingTurns() + configData->bonusEnergyAmount);
    } else if (item.type == ItemType::PowerUp) {
        // The item's name must match the name of a ClawType exactly; value() does not accept a
        // missing result.
        IClawController& claw = claws->Find(engine::EnumFromName<ClawType>(item.name).value());
        claw.SetRemainingTurnsCount(configData->GetClawData(claw.Type()).turns);
        // Default mode marks the claw as won, not bought. Its turns are set to the configured
        // number beforehand, replacing what was left.
        claws->TrySet(claw, ClawMode::Default);
    }
    uiManager->PlayPombitHappyAnimation();
}

void GameManager::PlayTrailSequence(int trail, const CollectedItemData& item) {
    constexpr Vec2 HEIGHT_OFFSET{0, 0.5f};
    // What this camera shows at one place lies one behind the other.
    const Vec2 target(uiManager->GetButtonRectTransform(ButtonType::Inventory).WorldCentre());
    fxManager->SpawnTrail(
        {.trail = trail,
         .scale = GetTrailScale(item.size),
         .start = Vec3(item.position, 0),
         .duration = 0.4f,
         .delay = 0.2f,
         .whenArrived = {this, [this](int arrived, Vec3) { OnTrailSequenceComplete(arrived); }}},
        Vec3(target + HEIGHT_OFFSET, 0));
}

void GameManager::OnTrailSequenceComplete(int trail) {
    // All trails of a grab start together with the same timing, so the first one speaks for all
    // and the button pulsates once, not once per item.
    if (trail != 0) {
        return;
    }
    const std::vector<InventoryItemData> grown = inventory.TakeIncreasedItems();
    if (!grown.empty()) {
        uiManager->UpdateInventoryButton(grown);
        uiManager->PlayButtonPulsate(ButtonType::Inventory);
    }
}

}  // namespace ClawMinigame
