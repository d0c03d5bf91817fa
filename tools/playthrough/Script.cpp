#include "tools/playthrough/Script.h"

#include <fmt/format.h>

#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <sstream>

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "engine/content/Types.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Touches.h"
#include "engine/interface/PointerEvents.h"
#include "engine/interface/Text.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "engine/sound/AudioClip.h"
#include "framework/Base/SavedData.h"
#include "game/Shared/Interface/TransparentFade.h"
#include "game/Utils/TempDataManager.h"
#include "tools/playthrough/ClawTurn.h"
#include "tools/playthrough/Pets.h"

namespace Playthrough {

namespace {

using engine::Object;
using engine::Vec2;
using engine::World;
using Values = std::vector<std::string>;

struct Command {
    const char* form;  // words in capitals stand for values
    const char* meaning;
    void (*run)(Driver& driver, const Values& values);
};

float Number(const std::string& text) {
    char* end = nullptr;
    const float number = std::strtof(text.c_str(), &end);
    if (text.empty() || *end != '\0') {
        throw std::runtime_error(text + " is not a number");
    }
    return number;
}

Vec2 Point(const std::string& x, const std::string& y) {
    return {Number(x), Number(y)};
}

std::string StateOf(const std::string& name) {
    const Object* object = Driver::Find(name);
    return !object ? "none" : object->IsActive() ? "active" : "inactive";
}

// A key, or "KEY/foodData/0/amount" for a part of what it holds.
std::string SavedValue(const std::string& place) {
    const size_t slash = place.find('/');
    const std::string value = Varnholt::SavedData::GetJSON(place.substr(0, slash));
    if (slash == std::string::npos) {
        return value;
    }
    const engine::Json record = engine::ParseJson(value);
    const engine::Json::json_pointer way(place.substr(slash));
    const engine::Json part = record.contains(way) ? record.at(way) : "none";
    return part.is_string() ? part.get<std::string>() : engine::ToText(part);
}

void ExpectSavedNumber(const std::string& place, const char* condition, bool isSo, const std::string& limit) {
    if (!isSo) {
        throw std::runtime_error(
            fmt::format("{} is \"{}\", not {} {}", place, SavedValue(place), condition, limit));
    }
}

bool IsPartOf(const Object* part, const Object& whole) {
    return part && (part == &whole || IsPartOf(part->Parent(), whole));
}

// The dark sheet behind a popup stands just before it.
std::string NameOfCover(const Object& cover) {
    if (cover.Get<Shared::TransparentFade>()) {
        const auto& siblings = cover.Parent()->Children();
        const size_t next = static_cast<size_t>(cover.SiblingIndex()) + 1;
        return siblings[std::min(next, siblings.size() - 1)]->Path();
    }
    return cover.Path();
}

/// Where a finger reaches the object. Fails when something of the interface lies over it.
Vec2 Reach(const std::string& name) {
    const Vec2 point = Driver::PointOf(name);
    const Object& wanted = *Driver::Find(name);
    const engine::PointerHit hit = engine::PointerEvents::HitAt(point);
    if (hit.isInterface && !IsPartOf(&*hit.object, wanted) && !IsPartOf(&wanted, *hit.object)) {
        throw std::runtime_error(fmt::format("{} is covered by {}", name, NameOfCover(*hit.object)));
    }
    return point;
}

void Expect(const std::string& what, const std::string& found, const std::string& wanted) {
    if (found != wanted) {
        throw std::runtime_error(fmt::format("{} is \"{}\", not \"{}\"", what, found, wanted));
    }
}

void ShowObject(const Object& object) {
    const engine::Vec3 place = object.GetTransform().Position();
    fmt::print("{} {} at {:.2f} {:.2f} {:.2f}\n", object.Path(), object.IsActive() ? "active" : "inactive",
               place.x, place.y, place.z);
}

void ShowObjects(const std::string& component) {
    const engine::Types::ComponentType* type = engine::Types::FindComponent(component);
    if (!type) {
        throw std::runtime_error("there is no component " + component +
                                 "; content names them in full, such as Toys.GiftBox");
    }
    for (const Object* root : {&World::Instance().SceneRoot(), &World::Instance().KeptRoot()}) {
        for (const engine::Transform* each : root->GetAllInChildren<engine::Transform>()) {
            if (type->find(each->Owner())) {
                ShowObject(each->Owner());
            }
        }
    }
}

template <class Component>
Component& FindIn(const std::string& name) {
    const Object* object = Driver::Find(name);
    Component* found = object ? object->GetInChildren<Component>() : nullptr;
    return found ? *found : throw std::runtime_error("there is no such thing in " + name);
}

// What its tracks play, the lowest first: "Walk+Talk2".
std::string AnimationsOf(const std::string& name) {
    constexpr int TRACKS = 8;
    std::string playing;
    for (int track = 0; track < TRACKS; ++track) {
        const auto entry = FindIn<engine::SkeletonPlayer>(name).Animations().Current(track);
        if (entry && entry->animation) {
            playing += (playing.empty() ? "" : "+") + entry->animation->Name();
        }
    }
    return playing;
}

void ExpectPlaying(const std::string& name, const std::string& animation) {
    const std::string playing = AnimationsOf(name);
    if (("+" + playing + "+").find("+" + animation + "+") == std::string::npos) {
        Expect("the animation of " + name, playing, animation);
    }
}

void LoadScene(Driver& driver, const std::string& name) {
    if (const auto scene = engine::EnumFromName<Enums::Scene>(name)) {
        Utils::TempDataManager::Instance().currentScene = *scene;  // tells which bundles it needs
    }
    const std::shared_ptr<engine::SceneLoad> load = engine::Scenes::LoadInBackground(name);
    load->Allow();
    driver.WaitFor(
        "scene " + name, [&] { return load->IsDone(); }, 10);
}

// What the system tells about the memory of this process, in MB: "Rss", "Pss" or "Anonymous".
double MemoryOfProcess(const std::string& kind) {
    std::ifstream report("/proc/self/smaps_rollup");
    for (std::string line; std::getline(report, line);) {
        if (line.starts_with(kind + ":")) {
            return std::stod(line.substr(kind.size() + 1)) / 1024;
        }
    }
    return 0;
}

void ShowMemory() {
    constexpr double MEGABYTE = 1024 * 1024;
    constexpr size_t SHOWN = 40;
    std::vector<std::pair<double, std::string>> largest;
    double pictures = 0;
    double sounds = 0;
    for (const std::shared_ptr<engine::Asset>& each : engine::Assets::AllHeld()) {
        const double size = static_cast<double>(each->MemoryUse()) / MEGABYTE;
        (dynamic_cast<const engine::AudioClip*>(each.get()) ? sounds : pictures) += size;
        largest.emplace_back(size, each->Path());
    }
    std::ranges::sort(largest, std::greater());
    fmt::print("memory in MB: {:.0f} of its own, {:.0f} with what it shares with other programs\n",
               MemoryOfProcess("Anonymous"), MemoryOfProcess("Rss"));
    fmt::print("{:7.1f} all pictures\n{:7.1f} all sounds\n", pictures, sounds);
    for (size_t i = 0; i < std::min(SHOWN, largest.size()); ++i) {
        fmt::print("{:7.1f} {}\n", largest[i].first, largest[i].second);
    }
}

void PressKey(Driver& driver, engine::Key key) {
    engine::Keyboard::Press(key);
    driver.Run(0);
}

void Type(Driver& driver, const std::string& text) {
    if (!engine::Keyboard::IsWanted()) {
        throw std::runtime_error("no field has the focus");
    }
    engine::Keyboard::Type(text);
    driver.Run(0);
}

constexpr float DRAG_TIME = 0.4f;

const Command COMMANDS[] = {
    {"wait SECONDS", "lets the game run", [](Driver& driver, const Values& v) { driver.Run(Number(v[0])); }},
    {"wait-for object NAME SECONDS", "until it is active; fails after so many seconds",
     [](Driver& driver, const Values& v) {
         driver.WaitFor(
             "object " + v[0], [&] { return StateOf(v[0]) == "active"; }, Number(v[1]));
     }},
    {"wait-for no-object NAME SECONDS", "until it is gone or switched off",
     [](Driver& driver, const Values& v) {
         driver.WaitFor(
             "no object " + v[0], [&] { return StateOf(v[0]) != "active"; }, Number(v[1]));
     }},
    {"wait-for scene NAME SECONDS", "until this scene runs",
     [](Driver& driver, const Values& v) {
         driver.WaitFor(
             "scene " + v[0], [&] { return engine::Scenes::Current() == v[0]; }, Number(v[1]));
     }},
    {"tap NAME", "presses and releases an object",
     [](Driver& driver, const Values& v) {
         Reach(v[0]);
         driver.Tap(v[0]);
     }},
    {"tap NAME anyway", "also when something lies over it, as impatient fingers do",
     [](Driver& driver, const Values& v) { driver.Tap(v[0]); }},
    {"press NAME", "puts the finger down",
     [](Driver& driver, const Values& v) { driver.Press(Reach(v[0])); }},
    {"press X Y", "at a point in pixels from the lower left",
     [](Driver& driver, const Values& v) { driver.Press(Point(v[0], v[1])); }},
    {"move X Y SECONDS", "moves the finger that is down",
     [](Driver& driver, const Values& v) { driver.MoveTo(Point(v[0], v[1]), Number(v[2])); }},
    {"release", "lifts the finger", [](Driver& driver, const Values&) { driver.Release(); }},
    {"drag NAME to TARGET", "onto another object, also one that walks",
     [](Driver& driver, const Values& v) {
         Reach(v[0]);
         Reach(v[1]);
         driver.Drag(v[0], v[1]);
     }},
    {"drag NAME by DX DY", "so many pixels right and up",
     [](Driver& driver, const Values& v) {
         const Vec2 start = Reach(v[0]);
         driver.Press(start);
         driver.MoveTo(start + Point(v[1], v[2]), DRAG_TIME);
         driver.Release();
     }},
    {"swipe X Y to X2 Y2 SECONDS", "between points in pixels from the lower left",
     [](Driver& driver, const Values& v) {
         driver.Press(Point(v[0], v[1]));
         driver.MoveTo(Point(v[2], v[3]), Number(v[4]));
         driver.Release();
     }},
    {"type TEXT", "into the field that has the focus",
     [](Driver& driver, const Values& v) { Type(driver, v[0]); }},
    {"key return", "ends what is typed",
     [](Driver& driver, const Values&) { PressKey(driver, engine::Key::Return); }},
    {"back", "the device's back key",
     [](Driver& driver, const Values&) { PressKey(driver, engine::Key::Back); }},
    {"focus lost", "something covers the game",
     [](Driver&, const Values&) {
         engine::Touches::CancelAll();
         engine::Application::FocusLost().Raise();
     }},
    {"pause", "the game goes to the background",
     [](Driver&, const Values&) { engine::Application::SetPaused(true); }},
    {"resume", "and comes back", [](Driver&, const Values&) { engine::Application::SetPaused(false); }},
    {"show saved KEY", "prints a saved value, or a part of it: Area_Home_Foods/foodData/0/amount",
     [](Driver&, const Values& v) { fmt::print("{} = {}\n", v[0], SavedValue(v[0])); }},
    {"show scene", "prints the scene that runs",
     [](Driver&, const Values&) { fmt::print("scene {}\n", engine::Scenes::Current()); }},
    {"show pets", "prints each pet that is out: its name, kind, form, state, intention, x and z",
     [](Driver&, const Values&) {
         for (const Pet& each : FindPets()) {
             fmt::print("{}\n", Describe(each));
         }
     }},
    {"show playing NAME", "prints the animations of an object",
     [](Driver&, const Values& v) { fmt::print("{} {}\n", v[0], AnimationsOf(v[0])); }},
    {"show objects COMPONENT", "prints all objects with this component",
     [](Driver&, const Values& v) { ShowObjects(v[0]); }},
    {"show object NAME", "prints where it is",
     [](Driver&, const Values& v) {
         const Object* object = Driver::Find(v[0]);
         object ? ShowObject(*object) : fmt::print("{} none\n", v[0]);
     }},
    {"show memory",
     "prints how much the game takes, and its largest sounds and pictures (drawn ones: after a screenshot)",
     [](Driver&, const Values&) { ShowMemory(); }},
    {"set saved KEY VALUE", "prepares what the player has; restart afterwards",
     [](Driver&, const Values& v) { Varnholt::SavedData::SetString(v[0], v[1]); }},
    {"expect saved KEY VALUE", "fails when it is another",
     [](Driver&, const Values& v) { Expect(v[0], SavedValue(v[0]), v[1]); }},
    {"expect saved KEY at-least NUMBER", "fails when it is less",
     [](Driver&, const Values& v) {
         ExpectSavedNumber(v[0], "at least", Number(SavedValue(v[0])) >= Number(v[1]), v[1]);
     }},
    {"expect saved KEY at-most NUMBER", "fails when it is more",
     [](Driver&, const Values& v) {
         ExpectSavedNumber(v[0], "at most", Number(SavedValue(v[0])) <= Number(v[1]), v[1]);
     }},
    {"expect scene NAME", "fails in any other",
     [](Driver&, const Values& v) { Expect("the scene", engine::Scenes::Current(), v[0]); }},
    {"expect object NAME STATE", "active, inactive or none",
     [](Driver&, const Values& v) { Expect(v[0], StateOf(v[0]), v[1]); }},
    {"expect playing NAME ANIMATION", "fails when none of its tracks plays it",
     [](Driver&, const Values& v) { ExpectPlaying(v[0], v[1]); }},
    {"expect text NAME TEXT", "of the first text in an object",
     [](Driver&, const Values& v) { Expect(v[0], FindIn<engine::Text>(v[0]).Content(), v[1]); }},
    {"ad finish", "the ad was watched to its end; wants the option --ads",
     [](Driver& driver, const Values&) { driver.EndAd(true); }},
    {"ad break-off", "it was closed too early", [](Driver& driver, const Values&) { driver.EndAd(false); }},
    {"claw-turn PRIZES", "spends energy and brings Momo,Apple*2,Coins*5,Premium/HatCap to the area",
     [](Driver& driver, const Values& v) {
         PlayClawTurn(v[0]);
         LoadScene(driver, engine::Scenes::Current());
     }},
    {"load SCENE", "changes to a scene at once, past the game's own ways",
     [](Driver& driver, const Values& v) { LoadScene(driver, v[0]); }},
    {"size WIDTH HEIGHT", "changes the size of the screen",
     [](Driver& driver, const Values& v) {
         engine::Screen::SetSize(Point(v[0], v[1]));
         driver.Run(0);
     }},
    {"screenshot FILE", "saves what is seen as a PNG, below the folder in which you have started",
     [](Driver&, const Values& v) { Driver::SavePicture(v[0]); }},
    {"restart", "ends the game properly and starts it again",
     [](Driver&, const Values&) { throw StartAgain{true}; }},
    {"restart SECONDS", "so much later, or earlier with a minus",
     [](Driver&, const Values& v) {
         throw StartAgain{true, Number(v[0])};
     }},
    {"kill", "the same, but as if the process had died",
     [](Driver&, const Values&) { throw StartAgain{false}; }},
};

Values SplitWords(const std::string& line) {
    Values words;
    std::istringstream stream(line);
    for (std::string word; stream >> std::quoted(word) && word[0] != '#';) {
        words.push_back(word);
    }
    return words;
}

bool IsValue(const std::string& word) {
    return word[0] >= 'A' && word[0] <= 'Z';
}

// Whether the words have this form; the values are those that stand for words in capitals.
bool Matches(const char* form, const Values& words, Values& values) {
    const Values wanted = SplitWords(form);
    values.clear();
    for (size_t i = 0; i < wanted.size() && i < words.size(); ++i) {
        if (IsValue(wanted[i])) {
            values.push_back(words[i]);
        } else if (wanted[i] != words[i]) {
            return false;
        }
    }
    return wanted.size() == words.size();
}

void RunLine(Driver& driver, const Values& words) {
    Values values;
    std::string forms;
    for (const Command& command : COMMANDS) {
        if (Matches(command.form, words, values)) {
            return command.run(driver, values);
        }
        if (SplitWords(command.form).front() == words.front()) {
            forms += fmt::format("\n  {}", command.form);
        }
    }
    throw std::runtime_error(forms.empty() ? "there is no such command; --help lists all"
                                           : "it is written like this:" + forms);
}

}  // namespace

std::string FindBeside(const std::string& script, const std::string& file) {
    const std::filesystem::path beside = std::filesystem::path(script).parent_path() / file;
    return std::filesystem::exists(beside) ? beside.string() : file;
}

Script::Script(const std::string& file) {
    std::ifstream stream(file);
    if (!stream) {
        throw std::runtime_error("there is no script " + file);
    }
    int number = 0;
    for (std::string text; std::getline(stream, text);) {
        const Values words = SplitWords(text);
        const std::string place =
            fmt::format("{}:{}", std::filesystem::path(file).filename().string(), ++number);
        if (!words.empty() && words[0] == "options" && lines.empty()) {
            options.assign(words.begin() + 1, words.end());
        } else if (words.size() == 2 && words[0] == "call") {
            const Script called(FindBeside(file, words[1]));
            lines.insert(lines.end(), called.lines.begin(), called.lines.end());
        } else if (!words.empty()) {
            lines.push_back({place, text});
        }
    }
}

void Script::Run(Driver& driver, size_t firstLine) {
    for (current = firstLine; current < lines.size(); ++current) {
        try {
            RunLine(driver, SplitWords(lines[current].text));
        } catch (const std::exception& error) {
            throw std::runtime_error(
                fmt::format("{}: {}: {}", lines[current].place, lines[current].text, error.what()));
        }
    }
}

std::string Script::Help() {
    std::string help = fmt::format("  {:34} {}\n", "call FILE", "runs the lines of another script");
    for (const Command& command : COMMANDS) {
        help += fmt::format("  {:34} {}\n", command.form, command.meaning);
    }
    return help;
}

}  // namespace Playthrough
