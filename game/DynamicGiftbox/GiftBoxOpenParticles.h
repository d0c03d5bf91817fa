#pragma once

#include "engine/effects/ParticleSystem.h"

namespace DynamicGiftbox {

/// The burst in which a gift box opens. When its last particle is gone, the box goes too.
class GiftBoxOpenParticles : public engine::Component {
public:
    void Initialize(engine::Object& newGiftBox, bool destroyParent, bool onlyDisable);

    FIELDS(GiftBoxOpenParticles, engine::Component)

private:
    void OnCreated() override;
    void OnParticlesStopped();

    engine::Ref<engine::Object> giftBox;
    bool destroyParentOnFinish = false;  // the box with what it stands in, two levels above it
    bool disableOnly = false;
};

}  // namespace DynamicGiftbox
