#include "game/ClawMinigame/Items/ItemsManager.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CharDataValidator.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

using engine::BodyType;
using engine::Ref;
using engine::Transform;
using engine::Vec2;
using engine::Vec3;
using Sound::ClawGameSound;

namespace {

bool IsItemDeactivated(const ItemBase& item) {
    return item.IsStatic() || !item.Owner().IsSwitchedOn();
}

Vec2 PlaceOf(const engine::Component& thing) {
    return Vec2(thing.GetTransform().Position());
}

}  // namespace

/// Those that lie in the machine and in no ice block, also while a claw holds them.
template <class Visitor>
void ItemsManager::ForFreeItems(Visitor&& visit) const {
    for (const Ref<ItemBase>& each : contents.items) {
        if (!IsItemDeactivated(*each) && !each->IsAffectedByObstacle(ObstacleType::IceBlock)) {
            visit(*each);
        }
    }
}

void ItemsManager::Init(const Services& services, const IClawProperties& newClaw) {
    config = &services.config;
    claw = &newClaw;
    effects = services.effects;
    soundsPack = services.soundsPack;
    const BackgroundManager& background = services.background;
    ground = background.Ground();
    bounds = background.Inside();
    spawner.emplace(*config, services.area,
                    ItemsSpawner::Room{.items = itemsContainer,
                                       .bubbles = itemBubblesContainer,
                                       .bubblePrefab = itemBubblePrefab,
                                       .width = background.Ground().size.x,
                                       .ceilingY = bounds.Max().y},
                    contents);
    secondsSinceWaking = -config->physicsModeUpdateTime;
    inventory = InventoryItemsTracker::Items();
    isInitialized = true;
    hasLevelStarted = false;
}

void ItemsManager::OnDestroyed() {
    if (isInitialized) {
        ClearState();
    }
}

// ---- The level

void ItemsManager::CreateNewLevel(const LevelData& level, const SpawnablesData& spawnables) {
    spawner->ReserveClothTypes(true);
    spawner->SpawnLevel(level, spawnables);
    initialItemsCount = static_cast<int>(contents.items.size());
    SubscribeToBubbles();
    UpdateFill();
}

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
            spawner->SpawnBubble(*present, {each.position.x, BUBBLE_START_Y}, each.spawnDelay,
                                 each.bubbleSpawnItemsThreshold, spawnables);
        } else {
            spawner->SpawnItem(*present, each.position);
        }
    }
    initialItemsCount = level.initialItemsCount;
    TrySpawnNewClothItem(spawnables);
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
    const GrabTarget target = GetTargetAtPosition(0);
    const Vec2 top = Vec2(target.transform->Position()) + Vec2(0, target.radius);
    ItemBase& capsule = spawner->SpawnItem(*spawnables.FindPrefab(Utils::GetRandomItem(names)), top);
    capsule.SetPosition(top + Vec2(0, capsule.Radius()));
    ++initialItemsCount;
}

std::vector<SaveableItemData> ItemsManager::GetSaveableItemsData() const {
    std::vector<SaveableItemData> saved;
    for (const Ref<ItemBase>& each : contents.items) {
        if (!IsItemDeactivated(*each)) {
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
    refillAnimation.TryPlay(contents.items, {this, onStart},
                            {this, [fade] { fade(false, FadeColor::Purple); }});
}

void ItemsManager::ClearState() {
    // What is still falling in is saved where it will lie.
    if (refillAnimation.IsPlaying()) {
        refillAnimation.Finish();
    }
    delayedWaking.Kill();
    TogglePhysics(false, 0);
    for (const Ref<ItemBubble>& each : contents.bubbles) {
        if (each) {
            each->BubbleClicked.Unsubscribe(this);
        }
    }
    isInitialized = false;
}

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
    fill = static_cast<float>(contents.items.size()) / static_cast<float>(std::max(1, initialItemsCount));
}

// ---- Every frame

void ItemsManager::UpdateManually() {
    if (!config) {
        return;  // the content is still on its way
    }
    if (!refillAnimation.IsPlaying()) {
        UpdateItems();
    }
    secondsSinceWaking += engine::Time::Delta();
    if (hasLevelStarted) {
        UpdateBubbles();
    }
}

void ItemsManager::UpdateItems() {
    const size_t gone =
        std::erase_if(contents.items, [](const auto& each) { return IsItemDeactivated(*each); });
    if (gone > 0) {
        UpdateFill();
    }
    const bool isSettling = !IsAwake() && !claw->IsCollectingItems();
    for (size_t i = 0; i < contents.items.size(); ++i) {
        ItemBase& item = *contents.items[i];
        if (isSettling && !item.IsAffectedByObstacle(ObstacleType::IceBlock)) {
            item.SetPhysicsType(config->defaultPhysicsState);
            TryFixItemPosition(item);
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

// What has left the machine comes back on top of what lies there.
void ItemsManager::TryFixItemPosition(ItemBase& item) {
    constexpr float CLAMPED_ITEMS_PHYSICS_RADIUS = 2;
    constexpr float PHYSICS_TIME_DIVISOR = 1.5f;
    const Vec2 place = PlaceOf(item);
    if (bounds.Contains(place)) {
        return;
    }
    const float x = std::clamp(place.x, bounds.position.x + item.Radius(), bounds.Max().x - item.Radius());
    const GrabTarget target = GetTargetAtPosition(x);
    const Vec2 top(x, target.transform->Position().y + target.radius + item.Radius());
    TogglePhysicsAtPosition(top, CLAMPED_ITEMS_PHYSICS_RADIUS,
                            config->physicsModeUpdateTime / PHYSICS_TIME_DIVISOR);
    item.SetPosition(top);
    item.SetVelocity(Vec2(0));
    item.SetPhysicsType(BodyType::Dynamic);
    item.SetGravityScale(config->maxGravityScale);
}

// ---- Targets

GrabTarget ItemsManager::GetTargetAtPosition(float x) const {
    constexpr float REACH = 1;
    GrabTarget target{ground->GetTransform(), std::min(ground->size.x, ground->size.y) / 2};
    for (const Ref<ItemBase>& each : contents.items) {
        const Vec2 place = PlaceOf(*each);
        if (!IsItemDeactivated(*each) && !claw->IsCollisionIgnored(*each) && bounds.Contains(place) &&
            place.y > target.transform->Position().y && std::abs(place.x - x) < REACH) {
            target = {each->GetTransform(), each->Radius()};
        }
    }
    return target;
}

GrabTarget ItemsManager::GetRandomTargetInRange(float range) const {
    std::vector<const ItemBase*> near;
    for (const Ref<ItemBase>& each : contents.items) {
        const Vec2 place = PlaceOf(*each);
        if (!IsItemDeactivated(*each) && !claw->IsCollisionIgnored(*each) && bounds.Contains(place) &&
            glm::distance(place, Vec2(claw->Position())) <= range) {
            near.push_back(each.Get());
        }
    }
    const ItemBase* chosen = Utils::GetRandomItem(near);
    return chosen ? GrabTarget{chosen->GetTransform(), chosen->Radius()}
                  : GrabTarget{ground->GetTransform(), std::min(ground->size.x, ground->size.y) / 2};
}

bool ItemsManager::IsAnyItemOfTypeExists(ItemType type) const {
    return std::ranges::any_of(contents.items, [&](const Ref<ItemBase>& each) {
        return each->Type() == type && !IsItemDeactivated(*each);
    });
}

bool ItemsManager::IsHeld(const ItemBase& item) const {
    return std::ranges::any_of(claw->CollectedItems(), [&](const auto& each) { return each == &item; });
}

// ---- Waking

void ItemsManager::TogglePhysics(bool isEnabled, float time) {
    secondsSinceWaking = time;
    if (!isEnabled) {
        return;
    }
    const bool isLifting = claw->Type() == ClawType::RainbowVacuum || claw->Type() == ClawType::Magnet;
    ForFreeItems([&](ItemBase& item) {
        if (claw->IsInsidePhysicsBounds(item.GetTransform().Position())) {
            item.SetPhysicsType(BodyType::Dynamic);
            if (isLifting) {
                item.SetGravityScale(config->maxGravityScale);
            }
        }
    });
}

void ItemsManager::TogglePhysicsDelayed(bool isEnabled, float time, float delay) {
    delayedWaking.Kill();
    if (delay <= 0) {
        TogglePhysics(isEnabled, time);
    } else {
        delayedWaking =
            engine::Tween::Call(this, delay, [this, isEnabled, time] { TogglePhysics(isEnabled, time); });
    }
}

void ItemsManager::TogglePhysicsAtPosition(Vec2 point, float radius, float time) {
    secondsSinceWaking = time;
    ForFreeItems([&](ItemBase& item) {
        if (glm::distance(PlaceOf(item), point) < radius) {
            item.SetPhysicsType(BodyType::Dynamic);
        }
    });
}

void ItemsManager::AddExplosionForceAtPosition(Vec2 point, float time) {
    secondsSinceWaking = time;
    ForFreeItems([&](ItemBase& item) {
        if (IsHeld(item) || glm::distance(PlaceOf(item), point) > config->explosionRadius) {
            return;
        }
        item.SetPhysicsType(BodyType::Dynamic);
        item.AddExplosionForce(config->explosionForce, config->explosionRadius, point);
        if (item.Type() != ItemType::Balloon) {
            ItemCollisionDisabled.Raise(item, 0);
        }
    });
}

// ---- Bubbles and ice

void ItemsManager::MoveToContainer(ItemBase& item) {
    item.Owner().SetParent(&itemsContainer->Owner());
    Transform& transform = item.GetTransform();
    transform.SetLocalPosition({Vec2(transform.LocalPosition()), 0});
    transform.SetScale(1);
    item.SetPhysicsType(BodyType::Dynamic);
}

void ItemsManager::ReleaseItemFromBubble(ItemBase& item) {
    constexpr float FORCE_DIVISOR = 2;
    constexpr float RADIUS_DIVISOR = 3;
    secondsSinceWaking = 0;
    MoveToContainer(item);
    item.Collider().SetEnabled(true);
    item.AddExplosionForce(config->explosionForce / FORCE_DIVISOR, config->explosionRadius / RADIUS_DIVISOR,
                           PlaceOf(item) + Vec2(1));
    ItemCollisionDisabled.Raise(item, config->ignoredColliderDelay);
    effects->PlayEffect(Effects::EffectType::BubbleExplode, item.GetTransform().Position());
    Sound::PlaySound(ClawGameSound::PopBubble, soundsPack, item.GetTransform().Position(), 1);
    contents.items.emplace_back(item);
    UpdateFill();
}

std::vector<Ref<ItemBase>> ItemsManager::GetFilteredItemsForIceBlock(Transform& block) {
    constexpr float MAX_SQUARED_DISTANCE = 2;
    std::vector<Ref<ItemBase>> frozen;
    ForFreeItems([&](ItemBase& item) {
        const Vec3 way = item.GetTransform().Position() - block.Position();
        if (IsHeld(item) || glm::dot(way, way) >= MAX_SQUARED_DISTANCE) {
            return;
        }
        item.SetPhysicsType(BodyType::Kinematic);
        item.Owner().SetParent(&block.Owner());
        item.ToggleObstacleDebuff(ObstacleType::IceBlock, true);
        if (hasLevelStarted) {
            ItemCollisionDisabled.Raise(item, 0);
        }
        frozen.emplace_back(item);
    });
    return frozen;
}

void ItemsManager::ReleaseItemsFromIceBlock(const std::vector<Ref<ItemBase>>& frozen) {
    secondsSinceWaking = 0;
    for (const Ref<ItemBase>& each : frozen) {
        MoveToContainer(*each);
        each->SetGravityScale(config->maxGravityScale);
        each->ToggleObstacleDebuff(ObstacleType::IceBlock, false);
    }
}

// ---- Prizes

std::vector<InventoryItemData> ItemsManager::InventoryItemsData() const {
    std::vector<InventoryItemData> list;
    for (const auto& [name, item] : inventory) {
        list.push_back(item);
    }
    return list;
}

std::vector<InventoryItemData> ItemsManager::TakeIncreasedItems() {
    std::vector<InventoryItemData> increased;
    for (const auto& [name, item] : inventory) {
        if (inventory.Find(name)->HasTotalAmountIncreased()) {
            increased.push_back(item);
        }
    }
    std::ranges::stable_sort(increased, {}, &InventoryItemData::type);
    return increased;
}

bool ItemsManager::TryUpdateInventoryData(const CollectedItemData& prize) {
    if (IsItemPowerUp(prize.type) || prize.type == ItemType::SmokeBomb || prize.type == ItemType::IceBomb) {
        return false;
    }
    if (InventoryItemData* known = inventory.Find(prize.name)) {
        known->IncreaseTotalAmount();
    } else {
        inventory.Set(prize.name, InventoryItemData(prize));
    }
    return true;
}

}  // namespace ClawMinigame
