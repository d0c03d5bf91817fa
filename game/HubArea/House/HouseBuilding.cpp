/*
 * Shows the house as a row of stages, each a group of pieces, and lets it react to touches,
 * rewards and waiting capsules. InitBuilding has to come first; after it UpdateHouseStage turns
 * the number of open spots into a stage and either switches pieces at once or hands the new stage
 * to BuildStage. From there the claw takes old pieces away and brings new ones, and each that
 * lands is greeted by Inaugurate. The hints, pops and bounces run beside this on tweens of their
 * own, guarded so that they don't disturb each other.
 */
#include "game/HubArea/House/HouseBuilding.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/tweens/Swings.h"
#include "game/HubArea/Effects/Shadow.h"
#include "game/HubArea/Things/Guest.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/CharSkinsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/EntryOf.h"

namespace HubArea::House {

using engine::Ease;
using engine::Vec3;

namespace {

constexpr Vec3 GRIP_DEPTH{0, 0, 0.1f};  // the claw holds things from behind

void TrySetChildShadowActive(const engine::Object& piece, bool isActive) {
    if (Shadow* shadow = piece.GetInChildren<Shadow>()) {
        shadow->SetShadowActive(isActive);
    }
}

}  // namespace

void HouseBuilding::InitBuilding(Effects::EffectsManager& effects,
                                 engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
    fxManager = effects;
    soundPack = std::move(hubSounds);
    // UpdateHouseStage never works out a stage below 1, so after this 0 its first call always gets
    // past the check for an unchanged stage.
    houseStage = 0;
    for (HouseStageGraphics& each : houseStageGraphics) {
        each.Init();
    }
}

// ---- Growing

void HouseBuilding::UpdateHouseStage(int openSpots, bool isAnimated) {
    const int stage = std::max(openSpots, 1);
    if (stage == houseStage) {
        return;
    }
    houseStage = stage;
    const auto count = static_cast<int>(houseStageGraphics.size());
    // The claw brings the graphics of the new stage alone, so this path counts on spots opening
    // one by one. Going from 2 to 3 brings entry 2 of the list. A stage beyond the list brings
    // nothing, but houseStage has still moved on.
    if (isAnimated && stage > startingCapsuleSpots) {
        if (stage <= count) {
            BuildStage(houseStageGraphics[static_cast<size_t>(stage - 1)]);
        }
        return;
    }
    // Without the claw the whole list is set to match: at stage 2 of 4, entries 0 and 1 become
    // active, 2 and 3 inactive.
    for (int i = 0; i < count; ++i) {
        houseStageGraphics[static_cast<size_t>(i)].SetObjectsActive(i < stage);
    }
}

engine::AssetRef<engine::Texture> HouseBuilding::NextPiece() const {
    // Stages count from 1 and the list from 0, so the current stage is also the index of the next
    // one: at stage 2, entry 2 is the third. When the last stage is reached, the index equals the
    // size and there is no picture to give.
    const auto next = static_cast<size_t>(houseStage);
    if (next >= houseStageGraphics.size() || houseStageGraphics[next].graphics.empty()) {
        return nullptr;
    }
    const auto& piece = houseStageGraphics[next].graphics.front().graphic;
    return piece ? piece->GetInChildren<engine::SpriteRenderer>()->sprite : nullptr;
}

void HouseBuilding::BuildStage(const HouseStageGraphics& stage) {
    constexpr float FADE_TIME = 0.25f;
    // The stage reported is the member, which UpdateHouseStage has to set before it calls this.
    Tracking::TrackingManager::TrackHouseUpgrade(
        SavedData::SavedDataManager::Instance().PlayerData().CurrentArea(), houseStage);
    Sound::PlayCustomizableSound(Sound::HubSound::BuildHouse, soundPack).SetFadeInOut(FADE_TIME);
    // What has to go is handed to the claw before what is new.
    for (const HouseUpgradeObject& each : stage.graphicsToRemove) {
        FetchPiece(each);
    }
    for (const HouseUpgradeObject& each : stage.graphics) {
        BringPiece(each);
    }
}

void HouseBuilding::FetchPiece(const HouseUpgradeObject& piece) {
    if (!piece.graphic) {
        return;
    }
    const ClawController::Notice showShadow{
        this, [](engine::Object& thing) { TrySetChildShadowActive(thing, true); }};
    const ClawController::Notice hideShadow{
        this, [](engine::Object& thing) { TrySetChildShadowActive(thing, false); }};
    clawManager->TryPickUpObject(*piece.graphic, piece.clawOffset + GRIP_DEPTH, showShadow, hideShadow,
                                 showShadow, clawSortingOrder);
}

void HouseBuilding::BringPiece(const HouseUpgradeObject& piece) {
    if (!piece.graphic) {
        return;
    }
    // A guest inside the piece is switched off here and stays so until Inaugurate switches it on
    // and lets it show up.
    const auto start = [](engine::Object& thing) {
        TrySetChildShadowActive(thing, true);
        if (const Guest* tenant = thing.GetInChildren<Guest>()) {
            tenant->Owner().SetActive(false);
        }
    };
    // The roof is worked out now and kept by value, because the landing may come after this method
    // has returned.
    const auto land = [this, roof = piece.startingPos + piece.clawOffset](engine::Object& thing) {
        TrySetChildShadowActive(thing, false);
        engine::PunchScale(thing.GetTransform(), {0.08f, -0.08f, 0}, 0.5f, {.vibrato = 6, .elasticity = 2});
        Inaugurate(thing, roof);
    };
    clawManager->TryPlaceObject(*piece.graphic, piece.startingPos, piece.clawOffset + GRIP_DEPTH,
                                {this, start}, {}, {this, land}, clawSortingOrder);
}

void HouseBuilding::Inaugurate(const engine::Object& piece, Vec3 roof) {
    constexpr Vec3 TOWARDS_VIEWER{0, 0.5f, -0.5f};
    // It is static so that the delayed lambda below can use it without capturing it.
    static constexpr Vec3 BOW{0.08f, -0.12f, 0};
    constexpr float BOW_TIME = 0.7f;
    constexpr float BETWEEN_BOWS = 0.15f;
    fxManager->PlayEffect(Effects::EffectType::StarsConfetti, roof + TOWARDS_VIEWER);
    // The bows run through the house like a wave: the first neighbour starts after 0.15 seconds,
    // the second after 0.3, the third after 0.45. The delay grows only for pieces that really bow,
    // so inactive ones and the new piece itself leave no gap. As a bow takes 0.7 seconds, several
    // overlap.
    float delay = BETWEEN_BOWS;
    for (const HouseStageGraphics& stage : houseStageGraphics) {
        for (const HouseUpgradeObject& each : stage.graphics) {
            if (each.graphic && each.graphic != &piece && each.graphic->IsActive()) {
                // The captured reference is bound to the transform itself, so it doesn't depend on
                // the loop variable when the bow starts later.
                engine::Tween::Call(&*each.graphic, delay, [&neighbour = each.graphic->GetTransform()] {
                    engine::PunchScale(neighbour, BOW, BOW_TIME, {.vibrato = 5});
                });
                delay += BETWEEN_BOWS;
            }
        }
    }
    if (Guest* tenant = piece.GetInChildren<Guest>()) {
        tenant->Owner().SetActive(true);
        tenant->ShowUp();
    }
}

// ---- Under the finger

engine::Transform* HouseBuilding::GetActiveBuildingBase() const {
    // With the default indices, entry 0 pops up to stage 1 and entry 1 from stage 2 on. The result
    // is null when that stage has no pieces or its first one is not set; both callers then leave
    // out the pop.
    const int stage = houseStage > 1 ? buildingBaseUpgradedIndex : buildingBaseIndex;
    const auto& pieces =
        Utils::EntryOf(houseStageGraphics, static_cast<size_t>(stage), "houseStageGraphics").graphics;
    return pieces.empty() || !pieces.front().graphic ? nullptr : &pieces.front().graphic->GetTransform();
}

void HouseBuilding::PlayScaleUpAnimation() {
    Sound::PlaySound(Sound::HubSound::Tap, soundPack, GetCenterPosition(), 1);
    doorLight->Play();
    engine::Transform* base = GetActiveBuildingBase();
    // popTween holds the way up and the way down, so a touch while either still runs starts no new
    // pop. Otherwise the scale is first set back to its base, and a base of 1 grows to 1.1.
    if (base && !popTween.IsRunning()) {
        base->SetScale(buildingBaseScale);
        popTween = base->TweenScale(ScaleOnTouch(), 0.25f).SetEase(Ease::OutBack);
    }
}

void HouseBuilding::PlayScaleDownAnimation() {
    doorLight->Stop();
    if (engine::Transform* base = GetActiveBuildingBase()) {
        // A pop that is still growing has to end first, or two tweens would pull at the same
        // scale. The way back starts from whatever size was reached.
        base->KillTweens();
        popTween = base->TweenScale(buildingBaseScale, 0.25f).SetEase(Ease::OutSine);
    }
}

// ---- What it tells and takes

void DailyRewardsHint::Toggle(bool isActive) const {
    // The collider goes with the object, so that a hidden hint doesn't catch touches meant for the
    // house.
    hintObject->SetActive(isActive);
    collider->SetEnabled(isActive);
}

void HouseBuilding::ToggleDailyRewardsHint(bool isShown) {
    constexpr float APPEAR_TIME = 0.75f;
    constexpr float HIDE_TIME = 0.25f;
    engine::Transform& hint = dailyRewardsHint.hintObject->GetTransform();
    if (isShown == isDailyRewardsHintShown) {
        return;
    }
    // The flag tells what is wanted, not what is seen: it is false as soon as hiding begins,
    // although the hint still shrinks for 0.25 seconds. A call to show it in that time therefore
    // gets through.
    isDailyRewardsHintShown = isShown;
    // This has to come before the new tween. A hiding tween left running would switch the hint off
    // at its end, even if it had been shown again meanwhile.
    hint.KillTweens();
    if (isShown) {
        dailyRewardsHint.Toggle(true);
        hint.SetScale(0);
        hint.TweenScale(1, APPEAR_TIME).SetEase(Ease::OutBack);
        if (const engine::TrackEntryPtr idle = dailyRewardsHint.present->Play("Idle", true)) {
            idle->Reached.Subscribe(this, [this](const std::string&) {
                Sound::PlaySound(Sound::HubSound::PresentCalls, soundPack, GetCenterPosition(), 1);
            });
        }
    } else {
        // The hint is switched off only when it has shrunk to nothing; done earlier, nobody would
        // see it go.
        hint.TweenScale(0, HIDE_TIME).SetEase(Ease::InBack).OnComplete(this, [this] {
            dailyRewardsHint.Toggle(false);
        });
    }
}

void HouseBuilding::TryPlayItemReceiveAnimation() {
    const auto visual =
        std::ranges::find_if(inventoryVisual, [](const auto& each) { return each->Owner().IsActive(); });
    // The target is taken from the current scale, so a second start in mid-bounce would add up:
    // from 1.05 it would go to 1.155 and come back to 1.05 instead of 1. The two Yoyo loops lead
    // up and back again in 0.3 seconds.
    if (!itemReceiveTween.IsRunning() && visual != inventoryVisual.end()) {
        itemReceiveTween = (*visual)
                               ->TweenScale((*visual)->LocalScale() * 1.1f, 0.15f)
                               .SetEase(Ease::OutCubic)
                               .SetLoops(2, engine::Loop::Yoyo);
    }
}

void HouseBuilding::UpdateDoorstep() {
    constexpr float APPEAR_TIME = 0.45f;
    const auto& waiting = SavedData::SavedDataManager::Instance().HubData().inventory.InventoryCharCapsules();
    // This has to be read before the next line switches the capsule on, or it could no longer tell
    // a first arrival from a change.
    const bool wasEmpty = !doorstep->Owner().IsSwitchedOn();
    doorstep->Owner().SetActive(!waiting.empty());
    if (waiting.empty()) {
        return;
    }
    doorstep->GetSkeleton().SetSkin(
        SkinManagement::CharSkinsManager::Capsules().GetDefaultSkin(waiting.back().type));
    // Only a capsule that appears on an empty doorstep grows from nothing. If one was there
    // already, it just changes its skin to that of the last in the list.
    if (wasEmpty) {
        engine::Transform& capsule = doorstep->GetTransform();
        capsule.KillTweens();
        capsule.SetScale(0);
        capsule.TweenScale(1.0f, APPEAR_TIME).SetEase(Ease::OutBack);
    }
}

}  // namespace HubArea::House
