#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Sound/Clip.h"

namespace HubArea {

/// Who stands behind the counter of the shop, and eats whatever is paid. The shop's popup tells what happens
/// before it.
class Shopkeeper : public engine::Component {
public:
    /// For whoever comes next it has waited long, and there is a feast.
    void ExpectFirstVisit(bool isFirst) { isFirstVisit = isFirst; }

    /// The shutter goes up, and it comes.
    void Greet();
    void Sell();
    void TakeFood() { figure->PlayAnew("Fed", "Idle"); }
    void SayTooDear() { figure->PlayOnce("TooDear", "Idle"); }
    /// With the food that is wanted.
    void ShowHowToSwap(const engine::AssetRef<engine::Texture>& food);
    void SayGoodbye() { figure->PlayOnce("Goodbye", "Idle"); }

    /// Into which all goes that is paid.
    engine::Vec3 Mouth() const;

    FIELDS(Shopkeeper, engine::Component, figure, shutter, lights, confetti, cheering)

private:
    engine::Ref<engine::SkeletonGraphic> figure;
    engine::Ref<engine::SkeletonGraphic> shutter;  // hides the stall until it is up
    engine::Ref<engine::SkeletonGraphic> lights;   // of the awning
    engine::Ref<engine::ParticleSystem> confetti;  // for a first visit
    Sound::Clip cheering;                          // with the confetti

    bool isFirstVisit = false;
};

}  // namespace HubArea
