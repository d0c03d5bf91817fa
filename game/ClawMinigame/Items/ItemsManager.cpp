/*
 * Fills the machine from a new level or a saved one, gives back what is to be saved, and runs the
 * items and bubbles frame by frame. Init has to come first, as it builds the spawner; then
 * CreateNewLevel or LoadSavedItems fills the contents, and HandleLevelStart sets bubbles, looks
 * and hopes going. Two shared values steer the frame: the fill, which bubbles and looks depend on,
 * and the clock since the last waking, which keeps items from settling until it reaches
 * physicsModeUpdateTime.
 */
#include "game/ClawMinigame/Items/ItemsManager.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/Physics.h"
#include "game/ClawMinigame/Items/Crystal.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CharDataValidator.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

using engine::Ref;
using engine::Vec2;
using engine::Vec3;
using Sound::ClawGameSound;

void ItemsManager::Init(const Services& services, const IClawProperties& newClaw) {
    config = &services.config;
    claw = &newClaw;
    effects = services.effects;
    soundsPack = services.soundsPack;
    const BackgroundManager& background = services.background;
    ground = background.Ground();
    bounds = background.Inside();
    // The spawner keeps references to the config and to the contents, so both must outlive it.
    // What it spawns shows up in the contents at once.
    spawner.emplace(*config, services.area,
                    ItemsSpawner::Room{.items = itemsContainer,
                                       .bubbles = itemBubblesContainer,
                                       .bubblePrefab = itemBubblePrefab,
                                       .width = background.Ground().size.x,
                                       .ceilingY = bounds.Max().y},
                    contents);
    // A start below zero makes the first waking twice as long: with an update time of 2 s the
    // clock runs from -2 to 2, and nothing settles for 4 s.
    secondsSinceWaking = -config->physicsModeUpdateTime;
    isInitialized = true;
    hasLevelStarted = false;
}

void ItemsManager::OnDestroyed() {
    // ClearState resets the flag, so a scene that was cleared before it was left is not cleared a
    // second time here.
    if (isInitialized) {
        ClearState();
    }
}

// ---- The level

void ItemsManager::CreateNewLevel(const LevelData& level, const SpawnablesData& spawnables) {
    constexpr float SETTLING_TIME = 10;  // a high heap takes as long
    spawner->ReserveClothTypes(true);
    spawner->SpawnLevel(level, spawnables);
    for (const Ref<ItemBase>& each : contents.items) {
        each->FallAtOnce();
    }
    engine::Physics::RunAhead(SETTLING_TIME);
    // Items in bubbles are not in this list and don't count. The fill therefore starts at 1 and
    // can rise above it: with 50 items, one burst bubble makes 51 / 50.
    initialItemsCount = static_cast<int>(contents.items.size());
    ChooseFellows(contents.items);
    SubscribeToBubbles();
    UpdateFill();
}

// Restores each saved entry as an item or a bubble. An entry whose key has no prefab, or whose
// position is not valid, is left out and the rest still loads.
void ItemsManager::LoadSavedItems(ClawSaveableItemsData& level, const SpawnablesData& spawnables,
                                  bool areKeysFixed) {
    constexpr float BUBBLE_START_Y = -1;
    spawner->ReserveClothTypes(false);
    for (SaveableItemData& each : level.savedItems) {
        if (areKeysFixed) {
            each.key = Utils::GetFixedType(each.key);
        }
        const ItemPrefab prefab = spawnables.FindPrefab(each.key);
        if (!prefab || !each.position.IsValid()) {
            continue;
        }
        const ItemPrefab present = spawnables.Replace(prefab);
        if (each.SpawnedInBubble()) {
            // A bubble keeps only its x, delay and threshold. Its height is set anew, so one saved
            // halfway up begins its way again.
            spawner->SpawnBubble(*present, {each.position.x, BUBBLE_START_Y}, each.spawnDelay,
                                 each.bubbleSpawnItemsThreshold, spawnables);
        } else {
            spawner->SpawnItem(*present, each.position);
        }
    }
    // The count comes from the save and not from the list, so that the fill goes on where it was:
    // 40 items left of 100 give 0.4, not 1. It must be set before the cloth item is added, which
    // raises it by one.
    initialItemsCount = level.initialItemsCount;
    TrySpawnNewClothItem(spawnables);
    ChooseFellows(contents.items);
    SubscribeToBubbles();
    UpdateFill();
}

// Who was told in the dress-up room that clothes are found here must find some.
void ItemsManager::TrySpawnNewClothItem(const SpawnablesData& spawnables) {
    const std::vector<std::string> names = spawnables.GetSpawnableItemNames(ItemType::Cloth);
    if (!Utils::TempDataManager::Instance().hasActivatedClothesHintPopup || !spawner->HasClothTypes() ||
        names.empty() || IsAnyItemOfTypeExists(ItemType::Cloth)) {
        return;
    }
    // Needs the loaded items in place, since the capsule goes on top of the highest one around the
    // middle.
    const GrabTarget target = GetTargetAtPosition(0);
    const Vec2 top = Vec2(target.transform->Position()) + Vec2(0, target.radius);
    ItemBase& capsule = spawner->SpawnItem(*spawnables.FindPrefab(Utils::GetRandomItem(names)), top);
    // Its radius is known only once it exists, so it is lifted afterwards. On an item at y 2 with
    // radius 0.5, a capsule with radius 0.6 is spawned at 2.5 and moved to 3.1.
    capsule.SetPosition(top + Vec2(0, capsule.Radius()));
    ++initialItemsCount;
}

// Deactivated items can still be in the list until the next UpdateItems, and a bubble may have
// given its item away already; neither is saved.
std::vector<SaveableItemData> ItemsManager::GetSaveableItemsData() const {
    std::vector<SaveableItemData> saved;
    for (const Ref<ItemBase>& each : contents.items) {
        if (!each->IsDeactivated()) {
            saved.push_back({.key = each->Key(), .position = each->GetTransform().Position()});
        }
    }
    for (const Ref<ItemBubble>& each : contents.bubbles) {
        if (each->Item()) {
            saved.push_back({.key = each->Item()->Key(),
                             .spawnDelay = each->Delay(),
                             .position = each->GetTransform().Position(),
                             .bubbleSpawnItemsThreshold = each->Threshold()});
        }
    }
    return saved;
}

void ItemsManager::HandleLevelStart(bool isFillingNew, engine::Callback<void(bool, FadeColor)> fade) {
    constexpr float SOUND_FADE_TIME = 0.4f;
    hasLevelStarted = true;
    if (!isFillingNew) {
        return;
    }
    const auto onStart = [this, fade] {
        fade(true, FadeColor::Purple);
        Sound::PlayCustomizableSound(ClawGameSound::ItemsRefill, soundsPack).SetFadeInOut(SOUND_FADE_TIME);
        effects->PlayEffect(Effects::EffectType::BackgroundStars02, Vec3(0));
    };
    refillAnimation.TryPlay(contents.items, {this, onStart}, {this, [this, fade] {
                                                                  fade(false, FadeColor::Purple);
                                                                  MakeWave();
                                                              }});
}

void ItemsManager::ClearState() {
    // What is still falling in is saved where it will lie.
    if (refillAnimation.IsPlaying()) {
        refillAnimation.Finish();
    }
    // A waking that is still waiting would otherwise go off after the clearing.
    delayedWaking.Kill();
    // Not enabled, this wakes nobody and only sets the clock back to 0.
    TogglePhysics(false, 0);
    for (const Ref<ItemBubble>& each : contents.bubbles) {
        if (each) {
            each->BubbleClicked.Unsubscribe(this);
        }
    }
    isInitialized = false;
}

// Counterpart of ClearState. Contents, fill and hasLevelStarted were left alone there, so only the
// subscriptions and the flag have to come back.
void ItemsManager::Reinitialize() {
    SubscribeToBubbles();
    isInitialized = true;
}

void ItemsManager::SubscribeToBubbles() {
    for (const Ref<ItemBubble>& each : contents.bubbles) {
        each->BubbleClicked.Subscribe(this, &ItemsManager::ReleaseItemFromBubble);
    }
}

void ItemsManager::UpdateFill() {
    // The lower limit of 1 avoids a division by zero in a machine that started empty.
    fill = static_cast<float>(contents.items.size()) / static_cast<float>(std::max(1, initialItemsCount));
}

// ---- Every frame

void ItemsManager::UpdateManually() {
    if (!config) {
        return;  // the content is still on its way
    }
    // While a new filling drops in, the animation has the items to itself: none is settled, moved
    // back or removed.
    if (!refillAnimation.IsPlaying()) {
        UpdateItems();
    }
    secondsSinceWaking += engine::Time::Delta();
    if (hasLevelStarted) {
        UpdateBubbles();
        LetLookOut();
        LetHope();
    }
}

void ItemsManager::UpdateItems() {
    // Takes them off the list only; their objects are not destroyed here, unlike those of the
    // bubbles in UpdateBubbles.
    const size_t gone = std::erase_if(contents.items, [](const auto& each) { return each->IsDeactivated(); });
    if (gone > 0) {
        UpdateFill();
    }
    const bool isSettling = !IsAwake() && !claw->IsCollectingItems();
    for (size_t i = 0; i < contents.items.size(); ++i) {
        ItemBase& item = *contents.items[i];
        // Items in ice must stay kinematic until ReleaseItemsFromIceBlock, so the default state is
        // kept from them.
        if (isSettling && !item.IsAffectedByObstacle(ObstacleType::IceBlock)) {
            item.SetPhysicsType(config->defaultPhysicsState);
            // Comes after the default state, because an item that has to be put back is made
            // dynamic again.
            TryFixItemPosition(item);
            FreeFromWall(item);
        }
        item.UpdateManually();
    }
}

void ItemsManager::UpdateBubbles() {
    for (const Ref<ItemBubble>& each : contents.bubbles) {
        each->UpdateManually(fill);
    }
    std::erase_if(contents.bubbles, [&](const Ref<ItemBubble>& each) {
        if (each->IsDeactivated()) {
            each->Owner().Destroy();
            return true;
        }
        return false;
    });
}

void ItemsManager::LetLookOut() {
    constexpr float LOW = 0.75f;
    constexpr float PAUSE = 1.3f;
    constexpr float MOMENT = 0.15f;  // until somebody else may be found
    untilNextLook -= engine::Time::Delta();
    if (fill > LOW || untilNextLook > 0 || IsAwake() || claw->IsCollectingItems()) {
        return;
    }
    const float x = engine::Random::Between(bounds.position.x, bounds.Max().x);
    auto* onTop = GetTargetAtPosition(x).transform->Get<ItemBase>();
    // Where only the floor is found, or the item doesn't look out, another place is tried after
    // 0.15 s instead of 1.3 s.
    untilNextLook = onTop && onTop->LookOut() ? PAUSE : MOMENT;
}

void ItemsManager::LetHope() {
    constexpr float PAUSE = 4.5f;
    constexpr float REACH = 0.9f;
    constexpr float DEPTH = 1.6f;  // no claw comes further down
    untilNextHope -= engine::Time::Delta();
    if (IsAwake() || claw->IsCollectingItems() || refillAnimation.IsPlaying()) {
        return;
    }
    const float x = claw->Position().x;
    const GrabTarget top = GetTargetAtPosition(x);
    // Starts as the lowest height that counts and then rises with each better find. With the top
    // item at y 3 and radius 0.5 it is 1.9; of eggs at 2.2 and 2.6 the second wins.
    float height = top.transform->Position().y + top.radius - DEPTH;
    ItemBase* friendBelow = nullptr;
    ForFreeItems([&](ItemBase& item) {
        const Vec2 place = item.Position();
        if (item.Type() == ItemType::Egg && std::abs(place.x - x) < REACH && place.y > height) {
            friendBelow = &item;
            height = place.y;
        }
    });
    // Another friend hopes at once, the same one only every 4.5 s.
    if (friendBelow && (friendBelow != hopeful || untilNextHope <= 0)) {
        friendBelow->Hope();
        untilNextHope = PAUSE;
    }
    // Only compared and never followed, so it does no harm if that item is gone by then. Without a
    // friend it becomes null, and the same one counts as new when the claw returns.
    hopeful = friendBelow;
}

}  // namespace ClawMinigame
