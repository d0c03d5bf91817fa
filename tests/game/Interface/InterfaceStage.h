/*
 * Sets the scene for the interface tests: the game's content, a new saved game, a screen of known
 * size, a camera and a canvas. Tests derive from the stage, place templates on the canvas and
 * touch them. The helpers for touches also run a frame, so the interface has handled a touch when
 * they return.
 */
#pragma once

#include "engine/app/Screen.h"
#include "engine/content/Template.h"
#include "engine/content/Types.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Interface.h"
#include "engine/skeleton/Skeletons.h"
#include "game/Effects/Types.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Types.h"
#include "game/Sound/Types.h"
#include "game/Utils/GlobalMessage.h"
#include "game/Utils/Types.h"
#include "tests/engine/Stage.h"
#include "tests/game/SavedGame.h"

namespace tests {

/// Remembers where the game's own content lies, before the first device takes its place.
struct GameContent {
    // Called only for its effect: the first call fixes the path for the whole run, and later
    // stages get the same one. It is made absolute so that a change of the working directory does
    // not matter.
    GameContent() { Folder(); }

    static const std::filesystem::path& Folder() {
        static const std::filesystem::path folder = std::filesystem::absolute(engine::ContentFiles::Folder());
        return folder;
    }
};

/// A new player's game with all its content, a canvas for the templates of the interface, and fingers to
/// touch them.
class InterfaceStage : private GameContent, public SavedGame {
protected:
    // Base classes are built in the order they are listed, so GameContent has noted the folder
    // before SavedGame begins.
    InterfaceStage() {
        for (const auto& entry : std::filesystem::directory_iterator(Folder())) {
            // Whatever the test's own folder already holds wins over the game's entry of the same
            // name.
            if (!std::filesystem::exists(content / entry.path().filename())) {
                // Links spare copying the content. Tests add files under new names beside them;
                // writing through a link would change the game's own content.
                std::filesystem::create_symlink(entry.path(), content / entry.path().filename());
            }
        }
        // The constructor runs for each test, but a static is initialised once, so the types are
        // registered a single time per program.
        [[maybe_unused]] static const bool areTypesKnown = (RegisterTypes(), true);
        engine::Screen::SetSize({2048, 1536});
        auto& camera = engine::Object::Create("Camera").Add<engine::Camera>();
        camera.isOrthographic = true;
        camera.GetTransform().SetPosition({0, 0, -10});
        canvas = &engine::Object::Create("Canvas", nullptr, std::make_unique<engine::RectTransform>());
        canvas->Add<engine::Canvas>();
    }

    /// A copy of one of the interface's templates, such as "GreenButton".
    engine::Object& Place(const std::string& name, engine::Vec2 position = {0, 0},
                          engine::Object* parent = nullptr) {
        engine::Object& placed =
            engine::Assets::Open<engine::Template>("templates/ui/" + name)->Copy(parent ? parent : canvas);
        engine::RectOf(placed).SetAnchoredPosition(position);
        return placed;
    }

    // To bring several fingers down within one frame, call Touches::Down directly, as each Press
    // lets a frame pass.
    static void Press(const engine::Object& object, int finger = 0) {
        engine::Touches::Down(finger, engine::ScreenCentre(object));
        RunFrames(1);
    }
    static void Lift(int finger = 0) {
        engine::Touches::Up(finger);
        RunFrames(1);
    }
    static void Tap(const engine::Object& object) {
        Press(object);
        Lift();
    }

    static SavedData::SavedDataManager& Saved() { return SavedData::SavedDataManager::Instance(); }

    static engine::AssetRef<Shared::CharsProgressionDataHolder> Characters() {
        return engine::Assets::Open<Shared::CharsProgressionDataHolder>(
            "data/progression/CharsProgressionDataHolder");
    }

    // Set in the constructor, so members of derived fixtures can already use it in their
    // initialisers.
    engine::Object* canvas;

private:
    // The engine's sound types are left out; a test whose template has an AudioSource registers
    // them itself.
    static void RegisterTypes() {
        engine::Drawing::Register();
        engine::Interface::Register();
        engine::Skeletons::Register();
        engine::Effects::Register();
        Effects::RegisterTypes();
        Sound::RegisterTypes();
        Shared::RegisterInterfaceTypes();
        engine::Types::Register<Shared::CharactersData, Shared::CharsProgressionDataHolder>("Shared");
        Utils::RegisterTypes();
    }
};

}  // namespace tests
