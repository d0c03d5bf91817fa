/*
 * Picks what a claw aims at, wakes and throws items, puts back those that got out, and moves them
 * out of bubbles and in and out of ice. Waking makes bodies dynamic and sets the clock
 * secondsSinceWaking; UpdateItems returns them to the default state once it has run up to
 * physicsModeUpdateTime. There is one clock for all items, so each waking replaces the time of the
 * one before. Everything here relies on the claw, config, ground and bounds from Init.
 */
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace ClawMinigame {

using engine::BodyType;
using engine::Ref;
using engine::Transform;
using engine::Vec2;
using engine::Vec3;
using Sound::ClawGameSound;

// ---- Targets

GrabTarget ItemsManager::Floor() const {
    // Half the shorter side stands in for a radius, so that position plus radius is the surface: a
    // floor 10 wide and 1 high gives 0.5.
    return {ground->GetTransform(), std::min(ground->size.x, ground->size.y) / 2};
}

// Items in ice are not ruled out here, so a claw may aim at them, while ForFreeItems passes them
// over.
bool ItemsManager::IsTarget(const ItemBase& item) const {
    return !item.IsDeactivated() && !claw->IsCollisionIgnored(item) && bounds.Contains(item.Position());
}

// Centres are compared, not upper edges: a small item at y 2.1 wins over a big one at 2.0. The
// search starts from the floor, which remains the answer if nothing lies higher.
GrabTarget ItemsManager::GetTargetAtPosition(float x) const {
    constexpr float REACH = 1;
    GrabTarget target = Floor();
    for (const Ref<ItemBase>& each : contents.items) {
        const Vec2 place = each->Position();
        if (std::abs(place.x - x) < REACH && place.y > target.transform->Position().y && IsTarget(*each)) {
            target = {each->GetTransform(), each->Radius()};
        }
    }
    return target;
}

GrabTarget ItemsManager::GetRandomTargetInRange(float range) const {
    std::vector<const ItemBase*> near;
    for (const Ref<ItemBase>& each : contents.items) {
        if (IsTarget(*each) && glm::distance(each->Position(), Vec2(claw->Position())) <= range) {
            near.push_back(each.Get());
        }
    }
    const ItemBase* chosen = Utils::GetRandomItem(near);
    return chosen ? GrabTarget{chosen->GetTransform(), chosen->Radius()} : Floor();
}

bool ItemsManager::IsAnyItemOfTypeExists(ItemType type) const {
    return std::ranges::any_of(contents.items, [&](const Ref<ItemBase>& each) {
        return each->Type() == type && !each->IsDeactivated();
    });
}

bool ItemsManager::IsHeld(const ItemBase& item) const {
    return std::ranges::any_of(claw->CollectedItems(), [&](const auto& each) { return each == &item; });
}

void ItemsManager::HideFromClaw() {
    ForFreeItems([](ItemBase& item) { item.Duck(); });
}

// ---- Waking

// What has left the machine comes back on top of what lies there.
void ItemsManager::TryFixItemPosition(ItemBase& item) {
    constexpr float CLAMPED_ITEMS_PHYSICS_RADIUS = 2;
    constexpr float PHYSICS_TIME_DIVISOR = 1.5f;
    const Vec2 place = item.Position();
    if (bounds.Contains(place)) {
        return;
    }
    const float x = std::clamp(place.x, bounds.position.x + item.Radius(), bounds.Max().x - item.Radius());
    // The item can't be found as its own support, since a target has to be within the bounds.
    const GrabTarget target = GetTargetAtPosition(x);
    // With bounds from -4 to 4, an item of radius 0.5 at x 5 goes to 3.5; above a target at y 1
    // with radius 0.4 it lands at 1.9.
    const Vec2 top(x, target.transform->Position().y + target.radius + item.Radius());
    TogglePhysicsAtPosition(top, CLAMPED_ITEMS_PHYSICS_RADIUS,
                            config->physicsModeUpdateTime / PHYSICS_TIME_DIVISOR);
    item.SetPosition(top);
    item.SetVelocity(Vec2(0));
    // The waking above ran while the item was still at its old place and may have missed it, so it
    // is woken by itself.
    item.SetPhysicsType(BodyType::Dynamic);
    item.SetGravityScale(config->maxGravityScale);
}

// Frozen things stand as fast as walls and floor. What is squeezed in between pushes them away, bit by bit.
void ItemsManager::FreeFromWall(ItemBase& item) {
    constexpr float NOTICEABLE = 0.02f;
    constexpr float STEP = 0.005f;
    const Vec2 place = item.Position();
    // The shortest way back to where the whole item is inside, zero if it is there already. With a
    // wall at x 4 and radius 0.5, an item at 3.6 gets -0.1.
    const Vec2 way = glm::clamp(place, bounds.position + item.Radius(), bounds.Max() - item.Radius()) - place;
    // Also keeps a zero vector from normalize below.
    if (glm::length(way) < NOTICEABLE) {
        return;
    }
    const Vec2 step = STEP * glm::normalize(way);
    for (const Ref<ItemBase>& each : contents.items) {
        if (each->IsAffectedByObstacle(ObstacleType::IceBlock) &&
            glm::distance(each->Position(), place) < each->Radius() + item.Radius()) {
            each->SetPosition(each->Position() + step);
            item.SetVelocity(step);  // or it would sleep on in the wall
        }
    }
}

void ItemsManager::TogglePhysics(bool isEnabled, float time) {
    // A start value again: 0 gives the full update time, and a higher one gives less. At or above
    // the update time nothing counts as awake any more.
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
    // The newest call wins, also when it has no delay: a waking that still waits is dropped.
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
        if (glm::distance(item.Position(), point) < radius) {
            item.SetPhysicsType(BodyType::Dynamic);
        }
    });
}

void ItemsManager::AddExplosionForceAtPosition(Vec2 point, float time) {
    constexpr float HIGHEST = 3.8f;
    constexpr float LOWEST = 2;
    constexpr float ASIDE = 1.3f;
    secondsSinceWaking = time;
    ForFreeItems([&](ItemBase& item) {
        const Vec2 way = item.Position() - point;
        const float distance = glm::length(way);
        if (IsHeld(item) || distance > config->explosionRadius) {
            return;
        }
        const float x = item.Position().x;
        // The leap ends at the wall at the latest. From point 1, an item at x 3 would go to 3 +
        // 2.6 = 5.6; with the wall at 4, only 1 is left of the way.
        const float aside = std::clamp(x + ASIDE * way.x, bounds.position.x, bounds.Max().x) - x;
        // Height falls with distance, from 3.8 at the centre to 2 at the edge; halfway it is 2.9.
        item.Toss({aside, engine::Lerp(HIGHEST, LOWEST, distance / config->explosionRadius)});
        item.SetPhysicsType(BodyType::Dynamic);
        item.AddExplosionForce(config->explosionForce, config->explosionRadius, point);
        if (item.Type() != ItemType::Balloon) {
            ItemCollisionDisabled.Raise(item, 0);
        }
    });
}

void ItemsManager::MakeWave() {
    static constexpr Vec2 LEAP{0, 1.1f};
    constexpr float SPEED = 20;
    ForFreeItems([&](ItemBase& item) {
        // The further from the left wall, the later: an item 4 units away leaps after 0.2 s.
        const float delay = (item.Position().x - bounds.position.x) / SPEED;
        engine::Tween::Call(&item, delay, [&item] { item.Toss(LEAP); });
    });
}

// ---- Bubbles and ice

void ItemsManager::MoveToContainer(ItemBase& item) {
    item.Owner().SetParent(&itemsContainer->Owner());
    Transform& transform = item.GetTransform();
    // Read after the change of parent, so it is a place in the container. A bubble carries its
    // item at another depth, and free items are spawned at z 0.
    transform.SetLocalPosition({Vec2(transform.LocalPosition()), 0});
    // Undoes whatever scale the bubble or block passed on.
    transform.SetScale(1);
    item.SetPhysicsType(BodyType::Dynamic);
}

bool ItemsManager::ReleaseItemFromBubble(ItemBase& item) {
    constexpr float FORCE_DIVISOR = 2;
    constexpr float RADIUS_DIVISOR = 3;
    secondsSinceWaking = 0;
    MoveToContainer(item);
    item.Collider().SetEnabled(true);
    // The centre lies up and to the right of the item, so the push goes down and to the left.
    item.AddExplosionForce(config->explosionForce / FORCE_DIVISOR, config->explosionRadius / RADIUS_DIVISOR,
                           item.Position() + Vec2(1));
    ItemCollisionDisabled.Raise(item, config->ignoredColliderDelay);
    effects->PlayEffect(Effects::EffectType::BubbleExplode, item.GetTransform().Position());
    Sound::PlaySound(ClawGameSound::PopBubble, soundsPack, item.GetTransform().Position(), 1);
    // Only now does it count as a free item: UpdateItems takes care of it and the fill rises.
    contents.items.emplace_back(item);
    UpdateFill();
    return true;
}

std::vector<Ref<ItemBase>> ItemsManager::GetFilteredItemsForIceBlock(Transform& block) {
    // Compared with the squared length, so the reach is about 1.41.
    constexpr float MAX_SQUARED_DISTANCE = 2;
    std::vector<Ref<ItemBase>> frozen;
    ForFreeItems([&](ItemBase& item) {
        const Vec3 way = item.GetTransform().Position() - block.Position();
        if (IsHeld(item) || glm::dot(way, way) >= MAX_SQUARED_DISTANCE) {
            return;
        }
        item.SetPhysicsType(BodyType::Kinematic);
        // Whatever is pressed into a wall would stay there until the ice breaks.
        item.SetPosition(
            glm::clamp(item.Position(), bounds.position + item.Radius(), bounds.Max() - item.Radius()));
        item.Owner().SetParent(&block.Owner());
        // From here on ForFreeItems and the settling pass the item over, which keeps it kinematic.
        item.ToggleObstacleDebuff(ObstacleType::IceBlock, true);
        if (hasLevelStarted) {
            ItemCollisionDisabled.Raise(item, 0);
        }
        frozen.emplace_back(item);
    });
    return frozen;
}

// Takes the list that GetFilteredItemsForIceBlock returned; each item in it must still exist.
void ItemsManager::ReleaseItemsFromIceBlock(const std::vector<Ref<ItemBase>>& frozen) {
    secondsSinceWaking = 0;
    for (const Ref<ItemBase>& each : frozen) {
        MoveToContainer(*each);
        each->SetGravityScale(config->maxGravityScale);
        // Until this flag is off, no waking reaches the item and it is never settled.
        each->ToggleObstacleDebuff(ObstacleType::IceBlock, false);
    }
}

}  // namespace ClawMinigame
