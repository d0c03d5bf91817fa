/*
 * Stages the arrival of a new piece of the house. Begin hides what is in the way and, for a player
 * who watches, brings the camera close and calls guests; MoveIn then times confetti, laughter,
 * greeting and dance. Both set the tween end, so the stage is cleared by End even if MoveIn never
 * follows. End can be called at any time, also twice.
 */
#include "game/HubArea/Manager/HouseWarming.h"

#include "game/HubArea/Chars/ClothModels.h"
#include "game/HubArea/Chars/PombitsDetector.h"

namespace HubArea {

using engine::Vec3;

void HouseWarming::Begin(Vec3 piece, bool isNowWatched) {
    constexpr float SIZE = 1.35f;  // the neighbours are seen, too
    constexpr Vec3 TOWARDS_GUESTS{0, -0.4f, 0};
    constexpr float LONGEST = 12;
    // Clears what is left of an earlier warming, or its guests would be mixed with the new ones.
    End();
    hub.uiManager.HideMergeProgressBar();  // the claw comes down there
    hub.feedingStation.KeepGuestsInside(LONGEST);
    isWatched = isNowWatched;
    if (isWatched) {
        hub.uiManager.HideUI({Shared::UIElement::MaterialsBar});  // it still counts what was paid
        hub.camera.GlanceAt(piece + TOWARDS_GUESTS, SIZE);
        CallGuests(piece);
    }
    end = engine::Tween::Call(&hub.host, LONGEST, [this] { End(); });
}

void HouseWarming::CallGuests(Vec3 piece) {
    constexpr float NEAR = 13;
    constexpr std::array SIDES{-2.1f, 1.3f};
    constexpr float BEFORE = -2.2f;
    for (const float side : SIDES) {
        const Vec3 place{piece.x + side, 0, piece.z + BEFORE};
        // Gathered anew for each side, so that the second search sees what the first guest is
        // doing by now.
        std::vector<CharControllerBase*> pets = hub.pombitsManager.Pombits();
        std::erase_if(pets, [](const CharControllerBase* pet) {
            return !pet->IsCharacterFree() || !ClothModels::CanBeCalled(*pet);
        });
        CharControllerBase* pet = PombitsDetector::FindClosestPombit(pets, place, NEAR);
        if (pet && pet->RunToWait(place)) {
            guests.emplace_back(*pet);
        }
    }
}

void HouseWarming::LetGuests(std::string_view act) const {
    for (const auto& pet : guests) {
        // A guest may be gone since it was called.
        if (pet) {
            pet->Pose(act);
        }
    }
}

void HouseWarming::MoveIn(Vec3 roof) {
    constexpr Vec3 TOWARDS_VIEWER{0, 0.5f, -0.5f};
    constexpr float TIME_TO_LAUGH = 1.6f;
    constexpr float TIME_TO_GREET = 3.7f;
    constexpr float TIME_TO_GO_IN = 5.4f;
    // At 6.2 seconds, after End has released camera and guests at 5.4.
    constexpr float TIME_TO_DANCE = TIME_TO_GO_IN + 0.8f;  // all are in view again
    constexpr Vec3 ABOVE_HOUSE{0, 6, 13.3f};
    hub.effects.PlayEffect(Effects::EffectType::StarsConfetti, roof + TOWARDS_VIEWER);
    engine::Tween::Call(&hub.host, TIME_TO_LAUGH, [this] { LetGuests("LaughsAtTower"); });
    engine::Tween::Call(&hub.host, TIME_TO_GREET, [this] { LetGuests("Cheer"); });
    // Replaces the limit of 12 seconds set in Begin, which could otherwise fall into the scene.
    end.Kill();
    end = engine::Tween::Call(&hub.host, TIME_TO_GO_IN, [this] { End(); });
    engine::Tween::Call(&hub.host, TIME_TO_DANCE, [this] {
        hub.effects.PlayEffect(Effects::EffectType::PartyConfetti, ABOVE_HOUSE);
        hub.pombitsManager.DanceTogether();
    });
}

void HouseWarming::End() {
    end.Kill();
    if (std::exchange(isWatched, false)) {
        hub.camera.EndGlance();
        hub.uiManager.ShowUI();
    }
    for (const auto& pet : std::exchange(guests, {})) {
        if (pet && pet->IsWaiting()) {
            pet->TryClearIntentions();
        }
    }
}

}  // namespace HubArea
