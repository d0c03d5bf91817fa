#include "tools/playthrough/Recorder.h"

#include <fmt/format.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>

#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "engine/sound/AudioSource.h"

namespace Playthrough::Recorder {

namespace {

using engine::AudioSource;
using engine::Sound::RATE;

constexpr uint16_t EARS = 2;

struct Header {
    // Nobody knows the length before the play is over, and a play may end at any moment.
    static constexpr uint32_t OPEN = 0xFFFFFFFF;

    char riff[4] = {'R', 'I', 'F', 'F'};
    uint32_t fileSize = OPEN;
    char wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    uint32_t formatSize = 16;
    uint16_t kind = 3;  // floating point, which keeps what is beyond full scale
    uint16_t channels = EARS;
    uint32_t rate = RATE;
    uint32_t bytesPerSecond = RATE * EARS * sizeof(float);
    uint16_t bytesPerMoment = EARS * sizeof(float);
    uint16_t bitsPerSample = 8 * sizeof(float);
    char data[4] = {'d', 'a', 't', 'a'};
    uint32_t dataSize = OPEN;
};

struct Playing {
    engine::AssetRef<engine::AudioClip> clip;
    int position = 0;
};

std::ofstream mix;
std::ofstream labels;
double seconds = 0;                           // that are written
std::map<const AudioSource*, Playing> heard;  // in the last frame

double DecibelsOf(const AudioSource& source) {
    float share = source.volume * engine::Sound::Gain(source.group);
    if (const engine::Camera* camera = engine::Camera::Main(); camera && source.isSpatial) {
        const float distance =
            glm::distance(camera->GetTransform().Position(), source.GetTransform().Position());
        const float range = source.silentDistance - source.fullDistance;
        share *= 1 - engine::Clamp01((distance - source.fullDistance) / range);
    }
    return 20 * std::log10(std::max(share, 0.0001f));
}

// A sound that stands before where it stood has begun again, unless it is a loop.
bool HasBegun(const AudioSource& source, int position) {
    const auto before = heard.find(&source);
    return before == heard.end() || before->second.clip != source.clip ||
           (position < before->second.position && !source.isLooping);
}

void WriteLabels() {
    std::map<const AudioSource*, Playing> now;
    // Whatever plays sounds is kept across scenes.
    for (const auto* source : engine::World::Instance().KeptRoot().GetAllInChildren<AudioSource>()) {
        if (!source->IsPlaying() || !source->clip) {
            continue;
        }
        const int position = source->SamplePosition();
        if (HasBegun(*source, position)) {
            labels << fmt::format("{:.3f}\t{:.3f}\t{} {:.1f}\n", seconds,
                                  seconds + source->clip->Length() / source->pitch, source->clip->Path(),
                                  DecibelsOf(*source));
        }
        now[source] = {source->clip, position};
    }
    heard = std::move(now);
}

}  // namespace

void Start(const std::string& file) {
    mix.open(file, std::ios::binary | std::ios::app);
    labels.open(std::filesystem::path(file).replace_extension("labels.txt"), std::ios::app);
    if (!mix || !labels) {
        throw std::runtime_error("there is no place for " + file);
    }
    const Header header;
    const auto size = std::filesystem::file_size(file);
    if (size == 0) {
        mix.write(reinterpret_cast<const char*>(&header), sizeof(header));
    } else {
        seconds = static_cast<double>(size - sizeof(header)) / header.bytesPerSecond;
    }
}

void AddFrame() {
    if (!mix.is_open()) {
        return;
    }
    WriteLabels();
    const std::span<const float> frame = engine::Sound::LastFrame();
    mix.write(reinterpret_cast<const char*>(frame.data()), static_cast<std::streamsize>(frame.size_bytes()));
    seconds += static_cast<double>(frame.size()) / (RATE * EARS);
    mix.flush();
    labels.flush();
}

}  // namespace Playthrough::Recorder
