#pragma once

#include <functional>
#include <span>

#include "engine/base/Enums.h"
#include "engine/base/Maths.h"

namespace engine {

/// The groups that sounds are mixed in. All others run through the master.
enum class MixerGroup { Ambient = 0, Master = 1, Music = 2, SFX = 3, UI = 4 };
ENUM_NAMES(MixerGroup, Ambient, Master, Music, SFX, UI)

/// The one place where all sounds come together: a sound is as loud as its source, its group, the master and
/// the listener let it be. It plays through the speakers in real time, or works the sound out frame by frame.
namespace Sound {

/// Makes the module's classes and files known to the content.
void Register();

/// Sound goes to the speakers. Called before the first sound is loaded; when the machine has no speakers, or
/// without this call, every frame works out exactly its own stretch of sound and nobody hears it.
void UseSpeakers();

inline constexpr float SILENT = -80;

/// The level of a group in decibels, from SILENT to 0.
float Level(MixerGroup group);
void SetLevel(MixerGroup group, float decibels);
/// The group's share of the volume, master included.
float Gain(MixerGroup group);

/// How loud everything is, from 0 to 1.
void SetVolume(float volume);

/// Moves all sounds on by one frame. Spatial ones are heard from the main camera. The frame loop calls it.
void Update(float seconds);

/// What the last frame sounded like: pairs of samples for the left and the right ear, RATE pairs a second.
/// Empty while the sound goes to the speakers.
std::span<const float> LastFrame();
inline constexpr int RATE = 44100;

/// What the sound system lets through to each ear of a sound that has one channel and comes from the front.
/// All sounds are brought to the same measure, so that a clip is heard as loud as it was made.
inline constexpr float MONO_SHARE = 0.5957f;

/// Starts the sound system, if nothing has done so yet. Clips call it.
void Open();

/// Runs what makes or frees samples, on any thread. Does nothing once the program has ended, when a worker
/// may still be at it.
void WhileOpen(const std::function<void()>& call);

}  // namespace Sound

}  // namespace engine
