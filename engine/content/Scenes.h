#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/content/JsonFwd.h"

/// Changes from one scene to the next. A scene is the file of its name in content/scenes.
namespace engine {

/// A scene on its way in. Its files are read while the old scene goes on; the change itself comes at the
/// beginning of a frame: first all of the old scene goes, then the new one begins.
class SceneLoad {
public:
    /// Up to 0.9 while reading, then 0.9 until the change was allowed, and 1 when it has happened.
    float Progress() const;
    /// Also when another load has taken its place and is done.
    bool IsDone() const { return isDone || (successor && successor->IsDone()); }

    /// Lets the scenes change as soon as everything is read.
    void Allow() { isAllowed = true; }
    bool IsAllowed() const { return isAllowed; }

private:
    friend struct SceneChanger;
    std::string name;
    std::shared_ptr<const Json> tree;
    bool isAllowed = false;
    bool isDone = false;
    std::shared_ptr<SceneLoad> successor;
};

namespace Scenes {

/// Loads a scene and changes to it as soon as it is read.
void Load(const std::string& name);

/// Loads a scene and waits with the change until it is allowed. The scene asked for last is the one that
/// comes.
std::shared_ptr<SceneLoad> LoadInBackground(const std::string& name);

/// The scene that is running; empty before the first.
const std::string& Current();

/// Raised when the old scene has gone and nothing of the next one stands: the moment to exchange what scenes
/// read and save.
engine::Event<void()>& Changing();

/// Changes the scene when one is ready. The frame loop calls it first.
void ChangeIfReady();

}  // namespace Scenes

}  // namespace engine
