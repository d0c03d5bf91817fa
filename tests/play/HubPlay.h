#pragma once

#include <unistd.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/content/Scenes.h"
#include "engine/objects/World.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "tools/playthrough/Driver.h"

namespace tests {

/// The real game, played in Home by somebody who knows where the pets are.
class HubPlay {
public:
    explicit HubPlay(const std::filesystem::path& dataFolder, uint64_t seed = 1)
        : driver{{.dataFolder = dataFolder, .seed = seed}} {}

    static std::filesystem::path MakeFolder() {
        return std::filesystem::temp_directory_path() / ("hub" + std::to_string(getpid()));
    }

    /// The pets that the player has. Give them before entering.
    static SavedData::CharsSavedDataManagerBase& SavedPets() {
        return SavedData::SavedDataManager::Instance().CharsData(Enums::HubAreaType::Home);
    }

    void Enter() {
        WaitFor("Intro");
        driver.Tap("PlayButton");
        WaitFor("Home");
    }

    static const std::vector<HubArea::CharControllerBase*>& Pets() {
        return engine::World::Instance().SceneRoot().GetInChildren<HubArea::PombitsManager>()->Pombits();
    }

    static engine::Vec2 PlaceOf(const HubArea::CharControllerBase& pet) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(pet.GetCenterPosition()));
    }

    Playthrough::Driver driver;

private:
    void WaitFor(const std::string& scene) {
        const auto isOpen = [&] {
            return engine::Scenes::Current() == scene &&
                   !Shared::TransitionController::Instance().IsOverlayVisible();
        };
        driver.WaitFor(scene, isOpen, 20);
    }
};

}  // namespace tests
