/*
 * Plays the visit of a pet to the house: it shrinks into the door, leaps out again growing, and
 * may then hold up the chest with the player's things. Begin starts one routine, Play, which runs
 * these parts strictly in order. The pet is kept waiting meanwhile, and once it no longer waits,
 * the chest and the final release are skipped. visitor is the newest pet, so an older one doesn't
 * get to hold the chest.
 */
#include "game/HubArea/Manager/HouseVisit.h"

#include "engine/base/Time.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/Sound/HappyVoice.h"

namespace HubArea {

using engine::Vec3;

namespace {

constexpr int TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);
constexpr float MIX = 0.2f;
constexpr float MOMENT = 0.35f;
constexpr Vec3 DOORSTEP{0, 0, -0.1f};

void Grow(const CharControllerBase& pet, float share) {
    constexpr float NEARLY_NOTHING = 0.01f;
    // The scale stops at 0.01, so even a share of 0 never makes it zero.
    pet.Drawing().SetScale(std::max(share, NEARLY_NOTHING));
}

/// Above all else that it plays. The events of the movement are sounds.
void Act(CharControllerBase& pet, std::string_view movement) {
    constexpr float VOLUME = 0.6f;
    if (const engine::TrackEntryPtr act = pet.Animator().SpineRenderer().Play(movement, false, TRACK)) {
        act->Reached.Subscribe(&pet, [&pet](const std::string& event) {
            pet.TryPlaySound(engine::EnumFromName<Sound::CharacterSounds>(event), VOLUME);
        });
    }
    // Queued behind the movement, so that the track fades out within 0.2 seconds and the tracks
    // below it show again.
    pet.Animator().SpineRenderer().Animations().QueueEmpty(TRACK, MIX);
}

}  // namespace

void HouseVisit::Begin(CharControllerBase& pet) {
    if (std::exchange(visitor, pet) == &pet) {
        visit.Stop();  // it was carried back with the chest
    }
    visit = hub.host.StartRoutine(Play(pet));
}

engine::Routine HouseVisit::Play(CharControllerBase& pet) {
    // Each wait of the inner routine is handed on, so the parts run within this one, and stopping
    // visit ends whichever is under way.
    for (const engine::Wait wait : GoIn(pet)) {
        co_yield wait;
    }
    for (const engine::Wait wait : TellJoke(pet)) {
        co_yield wait;
    }
    if (CanHoldThings(pet)) {
        for (const engine::Wait wait : HoldThings(pet)) {
            co_yield wait;
        }
    }
    while (hub.uiManager.IsAnyPopupOpen()) {
        co_yield engine::NextFrame;
    }
    if (pet.IsWaiting()) {
        pet.TryClearIntentions();
    }
}

engine::Routine HouseVisit::GoIn(CharControllerBase& pet) const {
    pet.GetTransform().SetPosition(pet.Drawing().Position());  // from where the finger held it
    pet.SetPos(hub.house.GetTransform().Position() + DOORSTEP, MOMENT);
    pet.Wait();
    for (float time = 0; time < MOMENT; time += engine::Time::Delta()) {
        // Renewed in each frame, so the pet can't be touched during the whole loop and for up to
        // 0.35 seconds after it.
        pet.DisableInteractableCollider(MOMENT);
        // InCubic starts slowly: at half time it gives 0.125, so the pet still has 0.875 of its
        // size and vanishes mostly at the end.
        Grow(pet, 1 - Evaluate(engine::Ease::InCubic, time / MOMENT));
        co_yield engine::NextFrame;
    }
    while (pet.wishes.placeTarget) {  // it would still be put there
        co_yield engine::NextFrame;
    }
}

engine::Routine HouseVisit::TellJoke(CharControllerBase& pet) {
    constexpr float WAY_OUT = 0.4f;
    constexpr float TIME_OF_JOKE = 2.3f;
    constexpr float TIME_TO_LAUGH = 1.5f;  // all have seen the best of it
    constexpr Vec3 BEFORE_CAPSULES{0, 0, -5};
    const Vec3 door = hub.house.GetTransform().Position() + DOORSTEP;
    const Vec3 beforeCapsules = door + BEFORE_CAPSULES;
    const Vec3 stage =
        hub.pombitsManager.DragReactions().FindPlaceInSight(pet, beforeCapsules).value_or(beforeCapsules);
    hub.house.TryPlayItemReceiveAnimation();
    pet.GetTransform().SetPosition(door);
    pet.SetPos(stage, WAY_OUT);
    Act(pet, fmt::format("ComesOutOf{}House", engine::NameOf(hub.area)));
    pet.TryPlaySound(Sound::HappyVoice(pet.GetCharType()));
    engine::Tween::Call(this, WAY_OUT, [this, &pet] { hub.pombitsManager.ClearViewOf(pet); });
    engine::Tween::Call(this, TIME_TO_LAUGH, [this, stage] { hub.pombitsManager.CheerAt(stage); });
    for (float time = 0; time < TIME_OF_JOKE; time += engine::Time::Delta()) {
        pet.DisableInteractableCollider(MOMENT);
        // OutBack shoots past 1 before it settles there. The share of time is held at 1 once 0.4
        // seconds are over, while the joke goes on.
        Grow(pet, Evaluate(engine::Ease::OutBack, std::min(1.0f, time / WAY_OUT)));
        co_yield engine::NextFrame;
    }
    Grow(pet, 1);
}

engine::Routine HouseVisit::HoldThings(CharControllerBase& pet) const {
    constexpr float TIME_TO_CATCH = 1.2f;
    constexpr float TIME_TO_SPRING_OPEN = 0.5f;
    constexpr float TIME_TO_TOUCH = 3;  // then it opens the chest by itself
    constexpr float PATIENCE = 8;
    constexpr Vec3 CHEST{0, 1, 0};
    hub.house.TryPlayItemReceiveAnimation();
    Act(pet, "CatchesThings");
    pet.DisableInteractableCollider(TIME_TO_CATCH);
    co_yield engine::Seconds(TIME_TO_CATCH);
    pet.Animator().SpineRenderer().Play("HoldsThings", true, TRACK);
    float rest = 0;  // of the player's hands
    float enough = TIME_TO_TOUCH;
    // An untouched chest opens after 3 seconds. Once the player was busy, 0.35 seconds of rest are
    // enough: busy from 2 to 2.5, it opens at about 2.85. The 8 seconds end the wait for hands
    // that never rest.
    for (float time = 0; rest < enough && time < PATIENCE && CanHoldThings(pet);) {
        co_yield engine::NextFrame;
        time += engine::Time::Delta();
        rest += engine::Time::Delta();
        if (hub.isPlayerBusy()) {
            rest = 0;
            enough = MOMENT;
        }
    }
    if (!pet.IsWaiting()) {
        // HoldsThings is a loop and would go on by itself, so the track has to be emptied when the
        // pet is called away.
        pet.Animator().SetEmptyAnimation(TRACK, MIX);
        co_return;
    }
    // False when patience ran out or a popup came in between; then the pet lets the chest go.
    const bool isWelcome = rest >= enough;
    Act(pet, isWelcome ? "OpensThings" : "LetsThingsGo");
    co_yield engine::Seconds(TIME_TO_SPRING_OPEN);
    // Asked once more, since the player may have become busy while the chest sprang open.
    if (isWelcome && !hub.isPlayerBusy()) {
        hub.openThings(pet.TopOfHead() + CHEST);
    }
}

bool HouseVisit::CanHoldThings(const CharControllerBase& pet) const {
    return visitor.Get() == &pet && pet.IsWaiting() && !hub.uiManager.IsAnyPopupOpen();
}

}  // namespace HubArea
