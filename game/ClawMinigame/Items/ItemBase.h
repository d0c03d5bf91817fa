#pragma once

#include <optional>

#include "engine/draw/SpriteRenderer.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/RigidBody.h"
#include "game/ClawMinigame/Data/CollectedItemData.h"
#include "game/ClawMinigame/Obstacles/ObstacleType.h"
#include "game/Effects/EffectType.h"
#include "game/Enums/HubAreaType.h"

namespace ClawMinigame {

class GameConfig;

/// A thing in the claw machine that a claw can touch: round, and falling more and more quickly once it is
/// woken. Coins, bonus energy and bombs are just this; what can be told apart further has a class
/// of its own. A static body means that it is gone. The items manager makes and drives it.
class ItemBase : public engine::Component {
public:
    /// It has bumped into something.
    engine::Event<bool(ItemBase& item)> CollisionEntered;

    /// The area is the one whose look it takes.
    void Init(const GameConfig& config, std::optional<HubAreaType> area = {});
    void UpdateManually();

    // ---- What it is

    /// Under this name it is saved and counted.
    virtual std::string Key() const { return engine::NameOf(type); }
    ItemType Type() const { return type; }
    ItemSize Size() const { return size; }
    /// Whether a claw holds it; the others burst at its touch.
    bool IsObtainable() const {
        return type != ItemType::Balloon && type != ItemType::SmokeBomb && type != ItemType::IceBomb;
    }
    virtual Effects::EffectType EffectOnCollision() const { return Effects::EffectType::Impact; }
    virtual CustomDataBlock CustomData() const { return {}; }
    virtual Shared::ItemGraphicData GraphicData() const { return {.sprite = spriteRenderer->sprite}; }
    /// A claw has just taken it.
    virtual void OnTaken() { spriteRenderer->fill = engine::CLEAR; }
    /// It as a prize, from where it is now.
    CollectedItemData MakePrize() const;

    // ---- How it moves

    float Radius() const { return circleCollider->radius; }
    engine::CircleShape& Collider() const { return *circleCollider; }
    bool IsStatic() const { return rigidBody->Type() == engine::BodyType::Static; }
    float Tilt() const { return std::remainder(GetTransform().Euler().z, 360.0f); }
    engine::Vec2 Position() const { return engine::Vec2(GetTransform().Position()); }
    /// Brings it to rest, when that is another one.
    void SetPhysicsType(engine::BodyType newType);
    void SetPosition(engine::Vec2 position);
    void SetVelocity(engine::Vec2 velocity) { rigidBody->SetVelocity(velocity); }
    void SetSpin(float spin) { rigidBody->SetSpin(spin); }
    /// The heavier the item, the less of it counts.
    void SetGravityScale(float scale);
    /// Falls as fast as it ever does, without a slow beginning.
    void FallAtOnce() { rigidBody->SetGravityScale(maxGravityScale); }
    /// Away from the point, the nearer the harder.
    void AddExplosionForce(float force, float radius, engine::Vec2 point);
    /// Its picture leaps up out of the heap and to the side, turns over and falls back to where the item
    /// itself lies or rolls by then. So a bang is seen that the heap has no room for.
    void Toss(engine::Vec2 leap);
    /// In a heap that has become low, it looks out for the claw. False when it is just a thing.
    virtual bool LookOut() { return false; }
    /// The claw hangs right above it, and may take it.
    virtual void Hope() {}
    /// The claw comes, and who stands up lies down again.
    virtual void Duck() {}
    /// Shows it elsewhere than it is, turned and taller by this factor, until its picture rests again.
    void MovePicture(engine::Vec2 offset, float turn, float stretch = 1);
    void RestPicture();
    /// Nobody knows who it is while it hangs head down.
    void ShowUpright() { MovePicture(engine::Vec2(0), -Tilt()); }

    // ---- What becomes of it

    /// Takes it out of the game. Animated, it shrinks and hides in the end; else somebody hides it.
    void Deactivate(bool isAnimated);
    void Hide() { Owner().SetActive(false); }
    /// Won, burst or hidden.
    bool IsDeactivated() const { return IsStatic() || !Owner().IsSwitchedOn(); }
    float HideTime() const { return hideTime; }
    engine::Ease HideEase() const { return hideEase; }
    virtual void SetSortingOrder(engine::SortingLayer layer) { spriteRenderer->sortingLayer = layer; }

    bool IsAffectedByObstacle(ObstacleType obstacle) const { return debuffType == obstacle; }
    void ToggleObstacleDebuff(ObstacleType obstacle, bool isOn);

    FIELDS(ItemBase, engine::Component, type, size, rigidBody, circleCollider, spriteRenderer, freezeOverlay,
           hideTime, hideEase)

protected:
    void OnCreated() override;
    void OnDestroyed() override { CollisionEntered.Clear(); }

    /// As a prize it may be known by more than its key.
    virtual std::string PrizeName() const { return Key(); }
    virtual void OnTossed() {}

    engine::SpriteRenderer& Picture() const { return *spriteRenderer; }

    std::optional<HubAreaType> area;

private:
    void OnTouched(engine::BodyShape&);

    ItemType type{};
    ItemSize size{};
    engine::Ref<engine::RigidBody> rigidBody;
    engine::Ref<engine::CircleShape> circleCollider;
    engine::Ref<engine::SpriteRenderer> spriteRenderer;
    engine::Ref<engine::SpriteRenderer> freezeOverlay;  // in an ice block
    float hideTime = 0.3f;
    engine::Ease hideEase = engine::Ease::InBack;

    engine::Vec2 maxVelocity{0};
    float maxGravityScale = 1;
    float gravityUpdateSpeed = 0;
    float gravityUpdateDelay = 0;
    float secondsInPhysicsType = 0;
    struct RestingPicture {
        engine::Vec3 position{0};
        engine::Vec3 scale{1};
    };
    std::vector<RestingPicture> restingPictures;  // while they are elsewhere
    std::optional<ObstacleType> debuffType;
};

}  // namespace ClawMinigame
