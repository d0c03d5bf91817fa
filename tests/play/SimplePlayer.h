#pragma once

#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/UI/UIManager.h"
#include "tests/play/Child.h"
#include "tests/play/Finger.h"
#include "tests/play/PlayDiary.h"

namespace tests {

/// Plays an area with a finger, at the pace of a child: does what a hand points at, hatches, merges, takes
/// presents, buys the cheapest, feeds, dresses a pet now and then, taps toys until there are turns enough for
/// the claw, and plays about in between. At the claw it goes for capsules and power-ups, and aims badly. It
/// comes back twice a day.
class SimplePlayer {
public:
    SimplePlayer(HubPlay& play, Enums::HubAreaType area, double sessionMinutes);

    /// Until so many minutes of play have passed or all pets are there.
    void PlayFor(double minutes);
    double Minute() const;
    const PlayDiary& Diary() const { return diary; }
    /// Minutes in which there was nothing that the player could have done.
    double IdleMinutes() const { return idleSeconds / 60; }

private:
    void DoSomething();
    void PlayInHub();
    void ComeBackLater();
    void PlayClaw();
    void TryPopBubble();
    void TryUsePowerUp();
    void AimAtPrize();

    // Each answers whether there was anything to do.
    bool TryUsePopup();
    bool TryHatch();
    bool TryMerge();
    bool TryTakePresent();
    bool TryUnpackDecorations();
    bool TryBuyWithMaterials();
    bool TryShop();
    bool TryFeed();
    bool TryDressUp();
    bool TryPlayWithToys();

    void BuyInShop();
    void ChooseClothes();
    /// Whatever comes to a child's mind: a poke, a pet on another one's head, on a toy or into the house.
    void PlayAbout();
    void LookAt(float x);
    /// On the clock, but not before the screen.
    void Pass(double seconds);

    HubPlay& play;
    const Enums::HubAreaType area;
    const double sessionMinutes;
    Child child{play.driver};
    Finger finger{play.driver};
    PlayDiary diary{area};

    double start = engine::Time::Now();
    double passedSeconds = 0;  // only on the clock
    double sessionEnd;
    double idleSeconds = 0;
    double nextShopping = 0;  // minutes
    double nextMeal = 0;
    double nextDressing = 0;
    float playAboutSeconds = 0;  // after a visit to the claw
    int wantedTurns = 1;
};

}  // namespace tests
