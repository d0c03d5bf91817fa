#include <cmath>
#include <iostream>

#include "engine/app/Frame.h"
#include "engine/app/Window.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/colliders/Colliders.h"
#include "engine/content/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/Skeletons.h"
#include "game/DynamicGiftbox/GiftBoxVisual.h"
#include "game/Effects/Trail.h"
#include "game/Types.h"

namespace {

constexpr const char* USAGE = R"(Draws moments of particle effects side by side, one row for each effect.

effectstrip FILE.png EFFECT... [--frames 8] [--seconds 1.2] [--width 4] [--size 200] [--back ffc9a8]

EFFECT is a template in the built content, such as data/effects/Touch; trails fly, gift boxes open. The width
is that of one picture in world units, the size is its width in pixels, the back is the colour behind.
)";

struct Arguments {
    std::string file;
    std::vector<std::string> effects;
    float frames = 8;
    float seconds = 1.2f;
    float width = 4;
    float size = 200;
    unsigned back = 0xffc9a8;
};

Arguments Read(int count, char** words) {
    Arguments arguments;
    const std::pair<std::string, float*> numbers[] = {{"--frames", &arguments.frames},
                                                      {"--seconds", &arguments.seconds},
                                                      {"--width", &arguments.width},
                                                      {"--size", &arguments.size}};
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const auto number = std::ranges::find(numbers, word, &std::pair<std::string, float*>::first);
        if (word.starts_with("--") && i + 1 >= count) {
            throw std::runtime_error(word + " wants a value");
        }
        if (number != std::end(numbers)) {
            *number->second = std::stof(words[++i]);
        } else if (word == "--back") {
            arguments.back = static_cast<unsigned>(std::stoul(words[++i], nullptr, 16));
        } else if (arguments.file.empty()) {
            arguments.file = word;
        } else {
            arguments.effects.push_back(word);
        }
    }
    if (arguments.effects.empty()) {
        throw std::runtime_error("a file and an effect are wanted; see --help");
    }
    return arguments;
}

engine::Color ToColor(unsigned rgb) {
    const auto part = [rgb](int shift) { return static_cast<float>((rgb >> shift) & 0xff) / 255; };
    return {part(16), part(8), part(0), 1};
}

void Play(const std::string& effect, engine::Vec3 place, float width) {
    engine::Object& copy = engine::Assets::Open<engine::Template>(effect)->CopyTo(place);
    if (auto* trail = copy.Get<Effects::Trail>()) {
        const engine::Vec3 way(width * 0.4f, 0, 0);
        trail->Spawn({.start = place - way, .delay = 0}, place + way);
    } else if (auto* box = copy.Get<DynamicGiftbox::GiftBoxVisual>()) {
        engine::Frame::Run(0);  // it wraps itself when it starts
        box->PlayUnboxAnimation(false);
    } else if (auto* system = copy.Get<engine::ParticleSystem>()) {
        system->Play();
    }
}

// All pictures of an effect are copies of it that began at different times, so one moment shows them all.
void Draw(const Arguments& arguments) {
    const engine::Vec2 cells(arguments.frames, arguments.effects.size());
    engine::Window::Open("effectstrip", cells * arguments.size, engine::Window::Kind::OffScreen);
    auto& camera = engine::Object::Create("camera").Add<engine::Camera>();
    camera.isOrthographic = true;
    camera.orthographicSize = cells.y * arguments.width / 2;
    camera.background = ToColor(arguments.back);
    camera.GetTransform().SetPosition(engine::Vec3(cells * arguments.width / 2.0f, -10));

    const float lastColumn = cells.x - 1;
    const int steps = static_cast<int>(std::lround(arguments.seconds / engine::Time::STEP));
    float column = lastColumn;
    for (int step = 0; step <= steps; ++step) {
        for (; column >= 0 &&
               lastColumn - column <= lastColumn * static_cast<float>(step) / static_cast<float>(steps);
             --column) {
            for (size_t row = 0; row < arguments.effects.size(); ++row) {
                const engine::Vec2 cell(column + 0.5f, cells.y - static_cast<float>(row) - 0.5f);
                Play(arguments.effects[row], engine::Vec3(cell * arguments.width, 0), arguments.width);
            }
        }
        engine::Frame::Run(engine::Time::STEP);
    }
    engine::Window::SavePicture(arguments.file);
}

}  // namespace

int main(int count, char** words) {
    if (count < 2 || std::string(words[1]) == "--help") {
        std::cout << USAGE;
        return count < 2;
    }
    try {
        engine::Drawing::Register();
        engine::Effects::Register();
        engine::Skeletons::Register();
        engine::Colliders::Register();
        Game::RegisterTypes();
        engine::Random::Seed(5);
        Draw(Read(count, words));
        return engine::LoggedErrors() > 0;
    } catch (const std::exception& error) {
        std::cerr << "effectstrip: " << error.what() << "\n";
        return 1;
    }
}
