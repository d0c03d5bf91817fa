/*
 * Runs one OpenAL device for the whole program, either on the speakers or as a loopback device
 * that renders only when asked. Open picks the kind once, and later calls find the device already
 * there. Each Update places the listener, sends the settings of the sources, renders the frame's
 * samples if nobody hears them, and then releases what has ended. Levels, device and the last
 * rendered frame live in one shared state; its mutex guards the closing at exit against workers
 * that handle samples.
 */
#include "engine/sound/Sound.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <array>
#include <mutex>

#include "engine/app/Application.h"
#include "engine/content/Preload.h"
#include "engine/content/Types.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/sound/AudioSource.h"

namespace engine::Sound {

namespace {

struct State {
    ALCdevice* device = nullptr;
    bool areSpeakersWanted = false;
    bool isHeard = false;  // goes to the speakers, which take the sound at their own pace
    std::array<float, 5> levels{};
    double owedSamples = 0;
    std::vector<float> lastFrame;
    std::mutex access;
    bool isClosed = false;
};

State& Shared() {
    // Never freed, because a worker may still lock the mutex while the process is ending.
    static auto* state = new State;
    return *state;
}

void OpenSpeakers() {
    State& state = Shared();
    state.device = alcOpenDevice(nullptr);
    state.isHeard = state.device != nullptr;
    if (state.isHeard) {
        alcMakeContextCurrent(alcCreateContext(state.device, nullptr));
        Application::Paused().Subscribe(FOREVER, [](bool isPaused) {
            isPaused ? alcDevicePauseSOFT(Shared().device) : alcDeviceResumeSOFT(Shared().device);
        });
    }
}

void OpenLoopback() {
    State& state = Shared();
    // Has to match lastFrame: floats, two per sample, at RATE.
    constexpr ALCint FORMAT[] = {ALC_FORMAT_CHANNELS_SOFT,
                                 ALC_STEREO_SOFT,
                                 ALC_FORMAT_TYPE_SOFT,
                                 ALC_FLOAT_SOFT,
                                 ALC_FREQUENCY,
                                 RATE,
                                 0};
    state.device = alcLoopbackOpenDeviceSOFT(nullptr);
    alcMakeContextCurrent(alcCreateContext(state.device, FORMAT));
}

// The library complains about a device that is still open when the process ends.
void Close() {
    // Waits for a call that WhileOpen is running; later ones see isClosed and are skipped.
    const std::lock_guard lock(Shared().access);
    Shared().isClosed = true;
    ALCcontext* context = alcGetCurrentContext();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(Shared().device);
}

// The sound system counts the depth the other way round.
void PlaceListener() {
    // Without a main camera the listener stays where it was last.
    if (const Camera* camera = Camera::Main()) {
        const Vec3 position = camera->GetTransform().Position();
        const Quaternion rotation = camera->GetTransform().Rotation();
        const Vec3 forward = rotation * Vec3(0, 0, 1);
        const Vec3 up = rotation * Vec3(0, 1, 0);
        const float orientation[] = {forward.x, forward.y, -forward.z, up.x, up.y, -up.z};
        alListener3f(AL_POSITION, position.x, position.y, -position.z);
        alListenerfv(AL_ORIENTATION, orientation);
    }
}

std::shared_ptr<void> Decode(const std::string& file) {
    try {
        // The cast is needed because a pointer to const does not convert to shared_ptr<void>.
        return std::const_pointer_cast<SoundBuffer>(SoundBuffer::Read(file));
    } catch (const std::exception&) {
        return nullptr;  // whoever wants it will try again and tell what is wrong
    }
}

}  // namespace

void Register() {
    Open();  // before workers decode
    Preload::AddKind(std::string(AudioClip::ENDING), Decode);
    Types::Register<AudioSource>("");
}

void WhileOpen(const std::function<void()>& call) {
    // Held during the whole call, so calls from several threads run one after the other, and a
    // call must not use WhileOpen itself.
    const std::lock_guard lock(Shared().access);
    if (!Shared().isClosed) {
        call();
    }
}

void UseSpeakers() {
    Shared().areSpeakersWanted = true;
}

void Open() {
    // Also ends the circle with SetVolume, which calls Open and is called by it.
    if (Shared().device) {
        return;
    }
    if (Shared().areSpeakersWanted) {
        OpenSpeakers();
    }
    if (!Shared().device) {
        OpenLoopback();
    }
    std::atexit(Close);
    alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    SetVolume(1);
}

float Level(MixerGroup group) {
    return Shared().levels.at(static_cast<size_t>(group));
}

void SetLevel(MixerGroup group, float decibels) {
    Shared().levels.at(static_cast<size_t>(group)) = std::clamp(decibels, SILENT, 0.0f);
}

float Gain(MixerGroup group) {
    // Decibels add up where gains multiply: a group at -20 under a master at -20 gives -40, a gain
    // of 0.01. The master's own level must not count twice. At SILENT or below the gain is exactly
    // 0 instead of a faint rest.
    const float level = Level(group) + (group == MixerGroup::Master ? 0 : Level(MixerGroup::Master));
    return level <= SILENT ? 0 : std::pow(10.0f, level / 20);
}

void SetVolume(float volume) {
    Open();
    // Full volume becomes a listener gain of about 1.68, which makes up for MONO_SHARE.
    alListenerf(AL_GAIN, Clamp01(volume) / MONO_SHARE);
}

void Update(float seconds) {
    State& state = Shared();
    if (!state.device) {
        return;
    }
    PlaceListener();
    AudioSource::SendSettings();
    if (!state.isHeard) {
        // Rounding errors are carried on, so that sound and game time do not drift apart. Frames
        // of 1/64 second owe 689.0625 samples: 689 are rendered and 0.0625 stays owed. The eighth
        // frame reaches 689.5, renders 690 and carries -0.5.
        state.owedSamples += seconds * RATE;
        const int count = static_cast<int>(std::lround(state.owedSamples));
        state.owedSamples -= count;
        state.lastFrame.resize(static_cast<size_t>(count) * 2);
        alcRenderSamplesSOFT(state.device, state.lastFrame.data(), count);
    }
    AudioSource::ReleaseEnded();
}

std::span<const float> LastFrame() {
    return Shared().lastFrame;
}

}  // namespace engine::Sound
