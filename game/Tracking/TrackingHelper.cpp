#include "game/Tracking/TrackingHelper.h"

#include <fmt/format.h>

#include "framework/Base/SavedData.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/EnumConverter.h"

namespace Tracking {

namespace {

struct Span {
    int start;
    int step;
};

constexpr Span PLAYTIME_SPANS[] = {{600, 60}, {0, 30}};
constexpr int LONGEST_PLAYTIME = 18000;
constexpr const char* LONGEST_PLAYTIME_NAME = ">05:00:00";

}  // namespace

std::string GetPlaytimeGroup() {
    const int seconds = static_cast<int>(Varnholt::SavedData::Launch().totalPlayTime);
    if (seconds >= LONGEST_PLAYTIME) {
        return LONGEST_PLAYTIME_NAME;
    }
    for (const Span& span : PLAYTIME_SPANS) {
        if (seconds >= span.start) {
            const int begin = seconds - (seconds - span.start) % span.step;
            return fmt::format("{:02}:{:02}:{:02}", begin / 3600, begin / 60 % 60, begin % 60);
        }
    }
    return "";
}

std::string GetSceneTrackingLabel(Enums::Scene scene) {
    if (scene != Enums::Scene::ClawMinigame) {
        return engine::NameOf(scene);
    }
    const Enums::HubAreaType area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    return engine::NameOf(scene) + " " + engine::NameOf(Utils::SceneFromHub(area));
}

}  // namespace Tracking
