/*
 * Gives the sounds of the pets their ids and the pack type for their clips. Some ids exist once
 * for each form: HappyVoice picks AdultHappy for an adult and BlobHappy for any other form.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

// Each value is written out, so an id put in the middle does not shift the ones after it.
enum class CharacterSounds {
    AdultTap = 0,
    Drop = 1,
    AdultHappy = 2,
    AdultEat = 3,
    BasketballThrow = 4,
    BlobTap = 5,
    AdultTalk = 6,
    BlobTalk = 7,
    BlobHappy = 8,
    AdultSleep = 9,
    BlobSleep = 10,
    BlobSleepInterrupt = 11,
    BlobEat = 12,
    Jump = 13,
    BallHit = 14,
    BumpInto = 15,
    JumpHappy = 16,
    Nod = 17,
    AdultGiftboxTryOpen = 18,
    AdultDrinkCoconut = 19,
    Panting = 20,
    PantingDetermined = 21,
    AdultDusterIdle = 22,
    AdultDusterInterrupt = 23,
    AdultSweepIdle = 24,
    AdultSweepInterrupt = 25,
    ShakeHead = 26,
    AdultShout = 27,
    AdultLaugh = 28,
    WaterJumpIn = 29,
    WaterJumpOut = 30,
    // Of what they wear and find
    PanHit = 31,
    Quack = 32,
    LampClick = 33,
    Plop = 34,
    Wobble = 35,
    Cheep = 36,
    Slurp = 37,
    Burp = 38,
    Drip = 39,
    Crunch = 40,
    Clack = 41
};
// The names matter at run time: HearMovement, used with this family, turns a moment called "Quack"
// into CharacterSounds::Quack and plays nothing for text without a match. Renaming an id silences
// movements that still use the old name.
ENUM_NAMES(CharacterSounds, AdultTap, Drop, AdultHappy, AdultEat, BasketballThrow, BlobTap, AdultTalk,
           BlobTalk, BlobHappy, AdultSleep, BlobSleep, BlobSleepInterrupt, BlobEat, Jump, BallHit, BumpInto,
           JumpHappy, Nod, AdultGiftboxTryOpen, AdultDrinkCoconut, Panting, PantingDetermined,
           AdultDusterIdle, AdultDusterInterrupt, AdultSweepIdle, AdultSweepInterrupt, ShakeHead, AdultShout,
           AdultLaugh, WaterJumpIn, WaterJumpOut, PanHit, Quack, LampClick, Plop, Wobble, Cheep, Slurp, Burp,
           Drip, Crunch, Clack)

/// What the pets say and do.
class CharacterSoundsPackData : public SoundsPackDataBase<CharacterSounds> {
public:
    CharacterSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.CharacterSounds") {}

    FIELDS(CharacterSoundsPackData, SoundsPackDataBase<CharacterSounds>)
};

}  // namespace Sound
