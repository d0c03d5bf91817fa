#pragma once

#include "game/HubArea/ClawRewards/ClawRewardBox.h"
#include "game/HubArea/Decorations/HubDecorationsManager.h"
#include "game/HubArea/Grid/GridCells.h"
#include "game/HubArea/View/CameraMove.h"

namespace HubArea::Decorations {

/// The present with new decorations. It waits on the floor for a tap, then throws them to their places.
class DecorationGiftBox : public ClawRewards::RewardBoxBase {
public:
    engine::Event<void()> BoxClicked;

    /// Once. The box is not there yet.
    void Init(Effects::EffectsManager& effects, HubDecorationsManager& decorations, CameraMove& camera,
              GridCells& cells);
    void Show();
    void Disappear();

    /// Opens the box and throws out every decoration after one type, up to another.
    engine::Routine GetDecorationsSpawnSubroutine(int typeBefore, DecorationType lastType);

    void OnTouchStart() override;
    void OnTouchEnd() override {}

    FIELDS(DecorationGiftBox, ClawRewards::RewardBoxBase, animator, decorationAppearPivot, trailObject,
           soundsPack)

private:
    void SetGiftBoxActive(bool isActive);
    void OccupyCell(bool isOccupied);
    void ThrowDecorations(std::vector<HubDecorationsManager::PlacedDecoration> decorations);
    void ThrowDecoration(Decoration& decoration, const DecorationTransformData& place);
    engine::Object& AddTrail(Decoration& decoration);

    engine::Ref<ClawRewards::ClawRewardBoxAnimator> animator;
    engine::Ref<engine::Transform> decorationAppearPivot;
    engine::AssetRef<engine::Template> trailObject;  // flies along with each decoration
    engine::AssetRef<Sound::GiftBoxSoundsPackData> soundsPack;

    engine::Ref<Effects::EffectsManager> fxManager;
    engine::Ref<HubDecorationsManager> decorationsManager;
    engine::Ref<CameraMove> cameraMove;
    GridCells* gridCells = nullptr;  // from Init on
};

}  // namespace HubArea::Decorations
