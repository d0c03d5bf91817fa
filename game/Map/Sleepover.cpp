/*
 * Plays the pets of one island by the camera's distance to it. At the start the caller stands half
 * way and invites; Update then watches for the moment a visit begins or ends. A visit sends the
 * caller home and sets off a movement of the whole group, and its end brings the caller out again.
 */
#include "game/Map/Sleepover.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace Map {

using engine::Ease;

void Sleepover::OnStarted() {
    for (size_t i = 0; i < pets.size(); ++i) {
        pets[i]->GetTransform().SetLocalPosition({places[i], 0, 0});
        pets[i]->GetSkeleton().SetSkin(Shared::GetSkinName(characters->CharacterTypes()[i], area));
        pets[i]->GetSkeleton().ResetSlots();
        pets[i]->Play(meanwhile, true)->BeginAnywhere();
    }
    ComeHalfWay();
    GreetPlayer();
}

float Sleepover::WayToPlayer() const {
    return std::abs(engine::Camera::Main()->GetTransform().Position().x - GetTransform().Position().x);
}

void Sleepover::Update() {
    constexpr float NEAR = 2;
    constexpr float NEXT_DOOR = 7;
    // A visit begins below 2 but ends only at 7. At a distance of 5, a player on the way in isn't
    // visiting yet, and one on the way out still is, so small moves of the camera don't set off
    // joke after joke.
    const bool isVisitedNow = WayToPlayer() < (isVisited ? NEXT_DOOR : NEAR);
    if (isVisitedNow && !isVisited) {
        Sound::PlaySound(sound, soundsPack);
        GoHome();
        if (SavedData::SavedDataManager::Instance().PlayerData().IsAreaUnlocked(area)) {
            PlayTogether(farewell);  // the lock is about to open
        } else {
            TellNextJoke();
        }
    } else if (isVisited && !isVisitedNow) {
        ComeHalfWay();
    }
    isVisited = isVisitedNow;
}

void Sleepover::ComeHalfWay() {
    KillTweens();  // of a joke that is about to begin
    engine::Transform& place = pets[caller]->GetTransform();
    place.KillTweens();
    place.SetLocalPosition({halfWay, 0});
    pets[caller]->Play(invitation, true);
}

void Sleepover::GreetPlayer() {
    constexpr float FURTHEST_NEIGHBOUR = 12;
    // It waits when there is something greater to see: an area that wakes up.
    if (!isVisited && WayToPlayer() < FURTHEST_NEIGHBOUR &&
        !Utils::TempDataManager::Instance().latestUnlockedArea) {
        pets[caller]->PlayAnew(greeting, invitation);
    }
}

void Sleepover::GoHome() {
    constexpr float TIME = 0.3f;
    constexpr int ROOT_BONE = 0;
    // It may be on its flight to the player.
    engine::SkeletonRenderer& pet = *pets[caller];
    // The flight moves the root bone and not the transform, so the transform takes over the bone's
    // place before the movement changes. With a mix the bone would still add its old offset for a
    // moment.
    pet.GetTransform().SetPosition(pet.WorldPlaceOf(ROOT_BONE));
    pet.Play(meanwhile, true)->mixDuration = 0;
    pet.GetTransform().TweenLocalPosition({places[caller], 0, 0}, TIME).SetEase(Ease::InOutSine);
}

void Sleepover::TellNextJoke() {
    // One counter serves all sleepovers. With 3 jokes it picks 0, 1, 2 and then 0 again; the list
    // must not be empty, as the remainder divides by its size.
    static size_t next = 0;
    PlayTogether(jokes[next++ % jokes.size()]);
}

void Sleepover::PlayTogether(const std::string& movement) {
    constexpr float UNTIL_NEIGHBOUR = 0.07f;
    for (size_t i = 0; i < pets.size(); ++i) {
        // The text is held by reference and read later, for the fourth pet after 0.21, so it must
        // outlive the call, as the fields do.
        engine::Tween::Call(this, UNTIL_NEIGHBOUR * static_cast<float>(i),
                            [this, i, &movement] { pets[i]->PlayAnew(movement, meanwhile); });
    }
}

}  // namespace Map
