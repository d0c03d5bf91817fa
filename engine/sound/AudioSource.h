#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Sound.h"
#include "engine/tweens/Tween.h"

namespace engine {

/// Plays a clip. Its settings may be changed at any time and are heard from the end of the frame on. It falls
/// silent when it or its object is switched off.
class AudioSource : public Component {
public:
    AssetRef<AudioClip> clip;
    float volume = 1;  // from 0 to 1
    float pitch = 1;   // 2 plays twice as fast and an octave higher
    bool isLooping = false;
    bool isSpatial = false;     // heard from where the object stands, instead of everywhere alike
    float fullDistance = 15;    // up to here from the camera a spatial sound is as loud as a flat one
    float silentDistance = 40;  // and from here on it is not heard at all
    MixerGroup group = MixerGroup::Master;
    bool isPlayingAtOnce = false;  // begins as soon as its object is active

    /// From the position that was set, or from the beginning. Nothing happens without a clip or while it
    /// or its object is switched off.
    void Play();
    void Stop();
    /// Until the clip has come to its end; also while the game is paused.
    bool IsPlaying() const { return playing != nullptr; }

    /// Where it stands in the clip. A position beyond the clip counts as its end.
    int SamplePosition() const;
    void SetSamplePosition(int position);
    /// The same in seconds.
    float Time() const;
    void SetTime(float seconds);

    Tween TweenVolume(float to, float duration);

    /// Makes the changed settings heard, and after the sound has moved on, lets go of what has ended.
    /// Sound::Update calls both.
    static void SendSettings();
    static void ReleaseEnded();

    FIELDS(AudioSource, Component, clip, volume, pitch, isLooping, isSpatial, fullDistance, silentDistance,
           group, isPlayingAtOnce)

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void Begin();
    void Send() const;

    AssetRef<AudioClip> playing;  // the one that is heard, whatever the field says meanwhile
    unsigned voice = 0;
    int startPosition = 0;  // for as long as it is not heard
};

}  // namespace engine
