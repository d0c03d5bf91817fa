#include <gmock/gmock.h>

#include <set>
#include <sstream>

#include "app/Game.h"
#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/content/ContentFile.h"
#include "engine/content/DataAsset.h"
#include "engine/content/FieldReader.h"
#include "engine/content/TreeBuilder.h"
#include "engine/files/ContentFiles.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/sound/AudioClip.h"
#include "engine/text/Font.h"
#include "game/AssetBundles/AssetBundleType.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"

using engine::Object;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace ContentFiles = engine::ContentFiles;

namespace {

template <class Asset>
std::shared_ptr<Asset> Open(const std::string& file) {
    return engine::Assets::Open<Asset>(file.substr(0, file.size() - Asset::ENDING.size()));
}

void OpenScene(const std::string& file) {
    Object& scene = Object::Create("scene", &engine::World::Instance().Workshop());
    engine::TreeBuilder::BuildScene(file, engine::ReadContentFile(file), scene);
    scene.DestroyNow();
}

void OpenTemplate(const std::string& file) {
    engine::TreeBuilder::Build(*Open<engine::Template>(file)).DestroyNow();
}

std::vector<std::string> AllFiles() {
    std::istringstream list(ContentFiles::Read("files.txt").value_or(""));
    std::vector<std::string> files;
    for (std::string file; std::getline(list, file);) {
        files.push_back(file);
    }
    return files;
}

void OpenSkeleton(const std::string& file) {
    const auto skeleton = Open<engine::SkeletonData>(file);
    const std::vector<std::string> files = AllFiles();
    for (const engine::SkeletonData::Page& page : skeleton->pages) {
        const std::string picture = page.picture + std::string(engine::Texture::ENDING);
        if (std::ranges::count(files, picture) == 0) {
            engine::LogError("{}: there is no picture {}", file, page.picture);
        }
    }
}

// Data for the game has a class. What else is written in JSON only has to be readable.
void OpenData(const std::string& file) {
    if (engine::ReadContentFile(file).contains("class")) {
        Open<engine::DataAsset>(file);
    }
}

/// How the files in a folder, or with an ending, are opened.
struct Kind {
    std::string_view folder;
    std::string_view ending;
    void (*open)(const std::string& file);
};

const Kind KINDS[] = {
    {"packaged/", "", [](const std::string&) {}},  // pages that others show as they are
    {"scenes/", ".json", OpenScene},
    {"", engine::Template::ENDING, OpenTemplate},
    {"", engine::SkeletonData::ENDING, OpenSkeleton},
    {"", ".json", OpenData},
    {"", engine::Texture::ENDING, [](const std::string& file) { Open<engine::Texture>(file); }},
    {"", engine::AudioClip::ENDING, [](const std::string& file) { Open<engine::AudioClip>(file); }},
    {"", engine::Font::ENDING, [](const std::string& file) { Open<engine::Font>(file); }},
};

void OpenFile(const std::string& file) {
    for (const Kind& kind : KINDS) {
        if (file.starts_with(kind.folder) && file.ends_with(kind.ending)) {
            engine::Guard([&] { kind.open(file); });
            return;
        }
    }
    engine::LogError("{}: nothing in the game opens such a file", file);
}

// Saves and skins put names together with "_", the materials of clothes put paths together with "-".
template <engine::NamedEnum Enum>
void ExpectNamesWithoutLines() {
    for (const auto& member : engine::EnumMembers<Enum>()) {
        EXPECT_THAT(std::string(member.name), Not(HasSubstr("_")));
    }
}

}  // namespace

TEST(Content, EveryFileOpensWithoutAComplaint) {
    engine::Window::Open("Content", {64, 64}, engine::Window::Kind::OffScreen);
    App::Start();
    std::string complaints;
    engine::LogWritten().Subscribe(engine::FOREVER,
                                   [&](const engine::LogLine& line) { complaints += line.text + "\n"; });
    EXPECT_THAT(AllFiles(), Not(IsEmpty()));
    for (const std::string& file : AllFiles()) {
        OpenFile(file);
        engine::DeliverLog();
    }
    EXPECT_TRUE(complaints.empty()) << complaints;
}

TEST(Content, EveryBundleIsKnownAndHasEachFileNameOnce) {
    std::set<std::string> found;
    for (const std::string& file : AllFiles()) {
        const size_t name = std::string_view("bundles/").size();
        if (file.starts_with("bundles/")) {
            const std::string bundle = file.substr(name, file.find('/', name) - name);
            EXPECT_TRUE(engine::EnumFromName<AssetBundles::AssetBundleType>(bundle)) << file;
            EXPECT_TRUE(found.insert(bundle + file.substr(file.rfind('/'))).second) << file;
        }
    }
}

TEST(Content, NamesCanBePutTogetherAndTakenApart) {
    ExpectNamesWithoutLines<Enums::PombitType>();
    ExpectNamesWithoutLines<Enums::ClothType>();
    for (const std::string& file : AllFiles()) {
        if (file.starts_with("bundles/dress_up_items_sprites/")) {
            EXPECT_THAT(file, Not(HasSubstr("-")));
        }
        if (file.starts_with("bundles/dress_up_items_data/")) {
            const engine::Json texts = engine::ReadContentFile(file).flatten();
            for (const auto& [place, value] : texts.items()) {
                EXPECT_TRUE(!value.is_string() || value.get<std::string>().find('-') == std::string::npos)
                    << file << ": " << place;
            }
        }
    }
}
