#pragma once

#include "engine/content/Template.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// A prize that may come to life. From then on a figure is seen in place of its picture.
class LivingItem : public ItemBase {
public:
    bool IsAlive() const { return figure != nullptr; }
    void OnTaken() override {
        ItemBase::OnTaken();
        WakeUp();
    }
    bool LookOut() override;
    void SetSortingOrder(engine::SortingLayer layer) override;

    FIELDS(LivingItem, ItemBase, figurePrefab)

protected:
    void ComeToLife(const std::string& skin);
    void OnTossed() override { WakeUp(); }

private:
    void WakeUp();

    engine::AssetRef<engine::Template> figurePrefab;
    engine::Ref<engine::SkeletonRenderer> figure;
};

}  // namespace ClawMinigame
