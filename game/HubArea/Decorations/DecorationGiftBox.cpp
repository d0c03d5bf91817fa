/*
 * Runs the gift box from its arrival on the floor to the landing of its decorations. Show makes it
 * visible and takes its grid cell, and a touch only raises BoxClicked; nothing here starts the
 * unpacking. Whoever runs the spawn routine gets the opening, the throw and the hiding in turn,
 * spread over its waits. Each decoration then flies on tweens of its own, with a trail as its
 * child until just after it lands.
 */
#include "game/HubArea/Decorations/DecorationGiftBox.h"

#include "engine/tweens/Path.h"
#include "engine/tweens/Swings.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Decorations {

using Effects::EffectType;
using engine::Ease;
using engine::Vec3;
using Sound::GiftBoxSound;

namespace {

constexpr float DECORATION_APPEAR_DURATION = 0.8f;

}  // namespace

void DecorationGiftBox::Init(Effects::EffectsManager& effects, HubDecorationsManager& decorations,
                             CameraMove& camera, GridCells& cells) {
    fxManager = effects;
    decorationsManager = decorations;
    cameraMove = camera;
    gridCells = &cells;
    // A new grid needs the box entered again, with whatever state it has at that moment.
    cells.NewGridGenerated.Subscribe(this, [this] { OccupyCell(IsVisualActive()); });
    // Has to follow the assignment of gridCells, which OccupyCell dereferences.
    SetGiftBoxActive(false);
}

void DecorationGiftBox::SetGiftBoxActive(bool isActive) {
    Owner().SetActive(isActive);
    SetVisualActive(isActive);
    OccupyCell(isActive);
}

// Pets walk around a box.
void DecorationGiftBox::OccupyCell(bool isOccupied) {
    gridCells->TrySetCellState(gridCells->GetCellPosition(GetTransform().Position()), isOccupied);
}

void DecorationGiftBox::Show() {
    SetGiftBoxActive(true);
    animator->Dress("Party");
    animator->PlayAnimation(ClawRewardBoxAnimation::GetBox);
    animator->QueueAnimation(ClawRewardBoxAnimation::Idle, true);
    PlayShowAnimation();
    fxManager->PlayEffect(EffectType::StarExplosion01, GetTransform().Position());
}

void DecorationGiftBox::Disappear() {
    // This also frees the cell; the spawn routine does not call it after hiding the box.
    SetGiftBoxActive(false);
}

void DecorationGiftBox::OnTouchStart() {
    constexpr Vec3 FX_POSITION_OFFSET{0, 1, -0.05f};
    BoxClicked.Raise();
    fxManager->PlayEffect(EffectType::Touch, GetTransform().Position() + FX_POSITION_OFFSET);
}

// ---- Unpacking

engine::Routine DecorationGiftBox::GetDecorationsSpawnSubroutine(int typeBefore, DecorationType lastType) {
    constexpr Vec3 PUNCH{-0.1f, 0.1f, 0};
    constexpr float PUNCH_TIME = 2;
    const Vec3 effects = decorationAppearPivot->Position();
    fxManager->PlayEffect(EffectType::Confetti, effects);
    const float openTime = animator->PlayOpenAnimation();
    Sound::PlaySound(GiftBoxSound::Rattle, soundsPack);
    co_yield engine::Seconds(openTime);

    Sound::PlaySound(GiftBoxSound::Open, soundsPack);
    // They start at the pivot where the effects play, and the next wait is as long as their
    // flight, so the drop sound falls together with the landing.
    ThrowDecorations(decorationsManager->SpawnDecorationsForBox(typeBefore, lastType, effects));
    Sound::PlaySound(GiftBoxSound::SpawnCapsule, soundsPack);
    fxManager->PlayEffect(EffectType::StarsConfetti, effects);
    PlayPunchScaleAnimation(PUNCH, PUNCH_TIME, {.vibrato = 5, .elasticity = 0.55f});
    co_yield engine::Seconds(DECORATION_APPEAR_DURATION);

    Sound::PlaySound(GiftBoxSound::Drop, soundsPack);
    PlayHideAnimation();
    fxManager->PlayEffect(EffectType::StarExplosion01, effects);
    Sound::PlaySound(GiftBoxSound::BoxHide, soundsPack);
}

void DecorationGiftBox::ThrowDecorations(std::vector<HubDecorationsManager::PlacedDecoration> decorations) {
    constexpr float CAMERA_DISTANCE_TO_FOLLOW = 3.2f;
    // front() below needs at least one element.
    if (decorations.empty()) {
        return;
    }
    const auto distanceToMiddle = [](const auto& each) { return std::abs(each.place.position.x); };
    // The one nearest to x = 0 comes first and decides about the camera. With places at -5, 2 and
    // 7 that is 2: a camera at 0 stays, as 2 is within 3.2, but one at -2 is 4 away and moves to
    // 2.
    std::ranges::sort(decorations, {}, distanceToMiddle);
    const float nearest = decorations.front().place.position.x;
    if (std::abs(nearest - cameraMove->GetCameraPos().x) > CAMERA_DISTANCE_TO_FOLLOW) {
        cameraMove->MoveCameraToX(nearest);
    }
    for (const auto& [decoration, place] : decorations) {
        ThrowDecoration(*decoration, place);
    }
}

void DecorationGiftBox::ThrowDecoration(Decoration& decoration, const DecorationTransformData& place) {
    constexpr float ARC_HEIGHT = 3;
    constexpr float ARC_POINT = 0.4f;
    constexpr float TRAIL_HIDE_TIME = 0.2f;
    engine::Object& trail = AddTrail(decoration);
    decoration.GetTransform().SetScale(place.scale);
    // Must be set before the appear animation, which reads it, so that growing takes as long as
    // the flight.
    decoration.Animator().appearTime = DECORATION_APPEAR_DURATION;
    decoration.Animator().PlayAppearAnimation();

    const Vec3 arcPoint = Utils::Parabola(decoration.GetTransform().Position(), place.position, ARC_HEIGHT,
                                          ARC_POINT, Utils::HUB_CAMERA_ROTATION);
    // The position is copied because place belongs to the vector in ThrowDecorations, which is
    // gone before the landing. The decoration and the trail are held by reference, so both objects
    // must last until then.
    const auto arrive = [manager = decorationsManager, &decoration, &trail, target = place.position] {
        constexpr Vec3 TOWARDS_VIEWER{0, 0, -0.1f};
        constexpr Vec3 SQUASH{0.3f, -0.3f, 0};
        constexpr float SQUASH_TIME = 0.7f;
        manager->PlaySpawnEffect(decoration, target + TOWARDS_VIEWER);
        PunchScale(decoration.GetTransform(), SQUASH, SQUASH_TIME, {.vibrato = 4, .elasticity = 0.6f});
        trail.GetTransform()
            .TweenScale(0.0f, TRAIL_HIDE_TIME)
            .SetEase(Ease::InQuad)
            .OnComplete(&trail, [&trail] { trail.Destroy(); });
    };
    TweenPath(decoration.GetTransform(), {arcPoint, place.position}, DECORATION_APPEAR_DURATION)
        .OnComplete(&decoration, arrive);
}

engine::Object& DecorationGiftBox::AddTrail(Decoration& decoration) {
    constexpr float TRAIL_SHOW_TIME = 0.4f;
    constexpr Vec3 BEHIND{0, 0, 0.1f};
    // As a child of the decoration the trail follows it without a tween for its position.
    engine::Transform& trail = trailObject->Copy<engine::Transform>(&decoration.Owner());
    trail.SetLocalPosition(BEHIND);
    trail.SetScale(0);
    trail.TweenScale(1.0f, TRAIL_SHOW_TIME).SetEase(Ease::OutQuad);
    return trail.Owner();
}

}  // namespace HubArea::Decorations
