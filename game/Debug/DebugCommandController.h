#pragma once

#include <memory>
#include <vector>

#include "game/Debug/CheatsPanel.h"
#include "game/Shared/Scenes/SceneLoader.h"

namespace Debug {

/// Brings testers anywhere in a minute: gives the console the game's cheats, as words to type and as buttons
/// of the tab "Cheats", and carries them out. Sits in the boot scene and stays for the whole run.
class DebugCommandController : public engine::Component {
public:
    FIELDS(DebugCommandController, engine::Component, debugCommandHolder, cheatPanel)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    using Command = void (DebugCommandController::*)(const std::string& line);
    void AddCommand(const DebugCommand& command, Command callback);

    void ToggleAbTest(const std::string& line);
    void AddCoins(const std::string& line);
    void AddMaterials(const std::string& line);
    void AddAllClothes(const std::string& line);
    void TurnOffCapsuleTimers(const std::string& line);
    void SkipDailyRewardDay(const std::string& line);

    /// Only a new scene shows what a cheat has changed.
    void ReloadCurrentArea();

    engine::AssetRef<DebugCommandHolder> debugCommandHolder;
    std::string cheatPanel;  // the tab's template, which the console opens when it is wanted

    std::vector<DebugCommandData> commands;            // in the order of registration
    std::unique_ptr<Shared::SceneLoader> sceneLoader;  // the last one: the loading screen calls it back
};

}  // namespace Debug
