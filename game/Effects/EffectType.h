/*
 * Names the particle effects and gives each a fixed number. The effects manager uses these values
 * as keys to an effect's template, its pool of idle copies and its designed bursts, so a new value
 * also needs an entry with a template there before it can be played.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Effects {

/// The particle effects that are played from pools.
enum class EffectType {
    // The numbers are written out, so inserting or moving a line does not shift the others.
    StarExplosion01 = 0,
    StarsConfetti = 1,
    Touch = 2,
    BalloonExplode = 3,
    BubbleExplode = 4,
    Confetti = 5,
    SparklesExplode = 6,
    ImpactSmoke = 7,
    Impact = 8,
    Dust = 9,
    StarExplosion02 = 10,
    WaterSplash = 11,
    DecorationSpawn = 12,
    PartyStars = 13,
    PartyConfetti = 14,
    CloudTransition = 15,
    WaterImpact = 16,
    PoolSplash = 17,
    MusicNotes = 18,
    SmokeBombExplosion = 19,
    IceBombExplosion = 20,
    IceBlockExplosion01 = 21,
    IceBlockExplosion02 = 22,
    RedSlimeExplosion = 23,
    GreenSlimeExplosion = 24,
    BlueSlimeExplosion = 25,
    BackgroundStars01 = 26,
    BackgroundStars02 = 27,
    MergeStartEnd = 28,
    BubblesOnCamera = 29,
    DecorationBalloonExplode = 30,
    CloudExplosion = 31,
    CloudExplosionScreen = 32,
};
// Repeats the values in the same order as above; a value added to the enum has to be added here
// too, so that it has a name, for instance in error messages.
ENUM_NAMES(EffectType, StarExplosion01, StarsConfetti, Touch, BalloonExplode, BubbleExplode, Confetti,
           SparklesExplode, ImpactSmoke, Impact, Dust, StarExplosion02, WaterSplash, DecorationSpawn,
           PartyStars, PartyConfetti, CloudTransition, WaterImpact, PoolSplash, MusicNotes,
           SmokeBombExplosion, IceBombExplosion, IceBlockExplosion01, IceBlockExplosion02, RedSlimeExplosion,
           GreenSlimeExplosion, BlueSlimeExplosion, BackgroundStars01, BackgroundStars02, MergeStartEnd,
           BubblesOnCamera, DecorationBalloonExplode, CloudExplosion, CloudExplosionScreen)

}  // namespace Effects
