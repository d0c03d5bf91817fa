#pragma once

#include "engine/base/Ref.h"
#include "engine/tweens/Tween.h"
#include "game/Enums/Directions.h"
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

namespace HubArea {

namespace Toys {
class GiftBox;
}

/// A grown pet can't wait: it tugs at the box in which a toy is still wrapped.
class TryOpenGiftIdleIntention : public IntentionBase {
public:
    using IntentionBase::IntentionBase;

    /// Before it starts. At an instant one the pet is put beside the box.
    void SetUp(Toys::GiftBox& newGiftBox, bool newIsInstant);

    void Start() override;
    void End() override;

private:
    void OnStateChange(CharState state) override;
    void Approach();
    void Tug();

    engine::Ref<Toys::GiftBox> giftBox;
    bool isInstant = false;

    Enums::Directions selectedDirection{};  // the side of the box at which it stands
    engine::Vec3 posAtGift{0};
    bool justStarted = false;  // the drag that it began with does not end it
    engine::Tween tugEnd;
};

}  // namespace HubArea
