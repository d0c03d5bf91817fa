/*
 * Swaps one scene for the next in two steps. Start reads the JSON of the new scene at once and
 * sets Preload to work on the files it names, while the load waits as the changer's next.
 * ChangeIfReady looks at that load and, once it is allowed and Preload is done, lets Change drop
 * the old scene, build the new tree and activate it.
 */
#include "engine/content/Scenes.h"

#include "engine/content/ContentFile.h"
#include "engine/content/Preload.h"
#include "engine/content/TreeBuilder.h"
#include "engine/objects/World.h"

namespace engine {

struct SceneChanger {
    std::string current;
    std::shared_ptr<SceneLoad> next;

    static SceneChanger& Instance() {
        static auto* changer = new SceneChanger;
        return *changer;
    }

    static std::string File(const std::string& name) { return "scenes/" + name + ".json"; }

    std::shared_ptr<SceneLoad> Start(const std::string& name) {
        Preload::Clear();
        auto load = std::make_shared<SceneLoad>();
        load->name = name;
        load->tree = std::make_shared<const Json>(ReadContentFile(File(name)));
        Preload::Start(*load->tree);
        if (next) {
            LogWarning("The scene {} takes the place of {}, which never came", name, next->name);
            // Whoever still holds the replaced load goes on asking it; through its successor it
            // answers for the scene that comes instead, so nobody waits for ever.
            next->successor = load;
        }
        return next = load;
    }

    void Change() {
        // Taken out first: the new scene may ask for another one at once.
        const std::shared_ptr<SceneLoad> load = std::exchange(next, nullptr);
        World& world = World::Instance();
        world.ReplaceScene();
        Scenes::Changing().Raise();
        current = load->name;
        Guard([&] { TreeBuilder::BuildScene(File(load->name), *load->tree, world.SceneRoot()); });
        Preload::Clear();
        // Set before the activation, so that whatever runs in it already finds the load done.
        load->isDone = true;
        world.ActivateScene();
    }
};

float SceneLoad::Progress() const {
    constexpr float READ = 0.9f;
    return IsDone() ? 1 : Preload::Progress() * READ;
}

void Scenes::Load(const std::string& name) {
    LoadInBackground(name)->Allow();
}

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(const std::string& name) {
    return SceneChanger::Instance().Start(name);
}

const std::string& Scenes::Current() {
    return SceneChanger::Instance().current;
}

Event<void()>& Scenes::Changing() {
    static Event<void()> event;
    return event;
}

void Scenes::ChangeIfReady() {
    SceneChanger& changer = SceneChanger::Instance();
    if (changer.next && changer.next->IsAllowed() && Preload::Progress() >= 1) {
        changer.Change();
    }
}

}  // namespace engine
