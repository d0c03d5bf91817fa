/*
 * Plays the shopkeeper's animations and the feast around them. Greet lifts the shutter, then lets
 * the welcome animation itself set off confetti, cheering and lights.
 */
#include "game/HubArea/UI/Shop/Shopkeeper.h"

#include "game/Sound/PlayClip.h"

namespace HubArea {

void Shopkeeper::Greet() {
    shutter->Owner().SetActive(true);
    shutter->Play("Opens")->Completed.Subscribe(this, [this] { shutter->Owner().SetActive(false); });
    figure->Play("Hat", false, 1);
    figure->PlayAnew(isFirstVisit ? "FirstWelcome" : "Welcome", "Idle");
    // The handler belongs to the animation that is current now, so the welcome must be started
    // first.
    figure->Animations().Current(0)->Reached.Subscribe(this, [this](const std::string&) {
        confetti->Play();
        Sound::PlayClip(cheering, Sound::MixerGroup::UI);
        lights->PlayAnew("Feast", "Idle");
    });
}

void Shopkeeper::Sell() {
    figure->PlayAnew("Sold", "Idle");
}

void Shopkeeper::ShowHowToSwap(const engine::AssetRef<engine::Texture>& food) {
    figure->GetSkeleton().HangPicture("apple", food);
    figure->PlayOnce("Swap", "Idle");
}

engine::Vec3 Shopkeeper::Mouth() const {
    // In the figure's own space, so the mouth moves along with the figure.
    constexpr engine::Vec3 PLACE{0, 78, 0};
    return figure->GetTransform().ToWorld(PLACE);
}

}  // namespace HubArea
