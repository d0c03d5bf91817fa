/*
 * Waits for the particle system to stop and then removes the gift box, or only switches it off.
 * Initialize has to be called before that, as it names the box and the manner of leaving.
 */
#include "game/DynamicGiftbox/GiftBoxOpenParticles.h"

namespace DynamicGiftbox {

void GiftBoxOpenParticles::Initialize(engine::Object& newGiftBox, bool destroyParent, bool onlyDisable) {
    giftBox = newGiftBox;
    destroyParentOnFinish = destroyParent;
    disableOnly = onlyDisable;
}

void GiftBoxOpenParticles::OnCreated() {
    Get<engine::ParticleSystem>()->Stopped.Subscribe(this, &GiftBoxOpenParticles::OnParticlesStopped);
}

void GiftBoxOpenParticles::OnParticlesStopped() {
    if (disableOnly) {
        giftBox->SetActive(false);
        Owner().Destroy();  // the box may be opened again
        return;
    }
    engine::Object* leaving = giftBox.Get();
    // Climbs two levels at most and stops early at an object without a parent, which is then the
    // one destroyed.
    for (int level = 0; destroyParentOnFinish && level < 2 && leaving->Parent(); ++level) {
        leaving = leaving->Parent();
    }
    leaving->Destroy();
}

}  // namespace DynamicGiftbox
