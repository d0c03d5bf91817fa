#include "tools/playthrough/Film.h"

#include <filesystem>
#include <optional>

#include <fmt/format.h>

#include "engine/base/Time.h"
#include "tools/playthrough/Driver.h"

namespace Playthrough::Film {

namespace {

std::string folder;
std::optional<engine::DateTime> start;
int nextSecond = 0;

}  // namespace

void Start(const std::string& newFolder) {
    folder = newFolder;
    std::filesystem::create_directories(folder);
}

void AddFrame() {
    constexpr int PAUSE = 2;
    if (folder.empty()) {
        return;
    }
    const engine::DateTime now = engine::Time::UtcNow();
    start = start.value_or(now);
    const int second = static_cast<int>(engine::SecondsBetween(*start, now));
    if (second >= nextSecond) {
        Driver::SavePicture(fmt::format("{}/{:05}.png", folder, second));
        nextSecond = second + PAUSE;
    }
}

}  // namespace Playthrough::Film
