#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonPlayer.h"
#include "framework/AssetDelivery/AssetPacks.h"
#include "framework/Base/AdServices.h"
#include "game/AssetBundles/AssetBundleSceneMapper.h"
#include "game/Enums/CharType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/SoundManager.h"
#include "game/Utils/TempDataManager.h"
#include "tests/Folder.h"
#include "tests/play/PresentScene.h"

using tests::LeaveFor;
using tests::WaitForScene;

namespace {

/// The real game as a new player starts it. What a script can tell stands in the text files beside this one.
struct PlayTest : testing::Test {
    ~PlayTest() override {
        driver.Quit();
        std::filesystem::remove_all(home);
    }

    const std::filesystem::path home = tests::MakeFolder();
    Playthrough::Driver driver{{.dataFolder = home}};
};

void ExpectPetsToBeSeen() {
    int parts = 0;
    for (const auto* pet : engine::World::Instance().SceneRoot().GetAllInChildren<engine::SkeletonPlayer>()) {
        if (!pet->Place().Owner().IsActive()) {
            continue;
        }
        pet->VisitShown([&](int, const engine::Attachment&, const auto& material) {
            EXPECT_TRUE(pet->Data()->FindPicture(*material)) << material->name;
            ++parts;
        });
    }
    EXPECT_GT(parts, 0);
}

/// A store whose packs are not there when they are first asked for.
struct LatePacks : Varnholt::AssetPacks {
    void Retrieve(const std::string& name, engine::Callback<void(bool)> whenDone) override {
        ++requests;
        if (requests == 1) {
            whenDone(false);
        } else {
            AssetPacks::Retrieve(name, whenDone);
        }
    }

    int requests = 0;
};

}  // namespace

TEST_F(PlayTest, PetsAreSeenInEveryScene) {
    WaitForScene(driver, "Intro");
    ExpectPetsToBeSeen();
    SavedData::SavedDataManager::Instance().CharsData().AddBlob(Enums::PombitType::Momo);
    driver.Tap("PlayButton");
    WaitForScene(driver, "Home");
    ExpectPetsToBeSeen();
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(PlayTest, ABundleThatIsMissingIsAskedForUntilItComes) {
    WaitForScene(driver, "Intro");
    const auto map =
        engine::Assets::Open<AssetBundles::AssetBundleSceneMapper>("data/AssetBundleSceneMapper");
    map->usedBundles.Set(Enums::Scene::Home, {AssetBundles::AssetBundleType::claw_game_soundtracks});
    static LatePacks packs;
    Varnholt::AssetPacks::SetImplementation(packs);
    driver.Tap("PlayButton");
    WaitForScene(driver, "Home");
    EXPECT_EQ(packs.requests, 2);
    EXPECT_EQ(engine::LoggedErrors(), 1);
}

TEST_F(PlayTest, TheCurtainIsHeardWhenAllElseHasFadedUnlessSoundsAreOff) {
    constexpr float FADE_TIME = 1.05f;
    constexpr float SILENCE = 0.001f;
    WaitForScene(driver, "Intro");
    for (const bool isOn : {true, false}) {
        Sound::SoundManager::Instance().ToggleSfxVolume(isOn);
        LeaveFor(isOn ? Enums::Scene::Home : Enums::Scene::Intro);
        driver.Run(FADE_TIME);
        EXPECT_EQ(*std::ranges::max_element(engine::Sound::LastFrame()) > SILENCE, isOn);
        WaitForScene(driver, isOn ? "Home" : "Intro");
    }
}

TEST_F(PlayTest, ThePicturesOfAnAreasLoadingScreensTakeTurns) {
    WaitForScene(driver, "Intro");
    std::vector<engine::Vec3> places;
    for (int visit = 0; visit < 2; ++visit) {
        LeaveFor(Enums::Scene::Home);
        const auto* picture =
            Playthrough::Driver::Find("LoadingScreen")->GetInChildren<Shared::LoadingScreenElement>();
        places.push_back(picture->GetTransform().LocalPosition());
        WaitForScene(driver, "Home");
    }
    EXPECT_NE(places[0], places[1]);
}

TEST_F(PlayTest, SomebodyIsOnTheLoadingScreenFromItsFirstFrameToItsLast) {
    constexpr float HALF_A_BEAR = 170;
    WaitForScene(driver, "Intro");
    LeaveFor(Enums::Scene::Home);
    engine::Object& screen = *Playthrough::Driver::Find("LoadingScreen/screen");
    const float edge = engine::RectOf(screen).Size().x / 2 + HALF_A_BEAR;
    for (; screen.IsActive(); driver.Run(engine::Time::STEP)) {
        ASSERT_TRUE(std::ranges::any_of(
            screen.GetAllInChildren<Shared::LoadingScreenRunner>(),
            [&](auto* each) { return each->Owner().IsActive() && std::abs(each->Place().x) < edge; }));
    }
    EXPECT_EQ(engine::Scenes::Current(), "Home");
}

TEST_F(PlayTest, APetRunsAloneToTheDressUpRoomAndHomeAgain) {
    const auto isPetAlone = [] {
        int others = 0;
        int pets = 0;
        for (auto* each : Playthrough::Driver::Find("LoadingScreen/screen")
                              ->GetAllInChildren<Shared::LoadingScreenRunner>()) {
            const bool isPet = dynamic_cast<Shared::LoadingScreenPet*>(each);
            (isPet ? pets : others) += each->Owner().IsActive();
        }
        return pets == 1 && others == 0;
    };
    WaitForScene(driver, "Intro");
    Utils::TempDataManager::Instance().selectedActivityCharacter = {Enums::PombitType::Momo,
                                                                    Enums::CharType::Blob, ""};
    for (const Enums::Scene scene : {Enums::Scene::DressUp, Enums::Scene::Home, Enums::Scene::Home}) {
        const bool isOnItsWay = Utils::TempDataManager::Instance().selectedActivityCharacter.has_value();
        LeaveFor(scene);
        EXPECT_EQ(isPetAlone(), isOnItsWay);
        WaitForScene(driver, engine::NameOf(scene));
    }
}

TEST(TestAds, AForcedOneHoldsTheNextSceneBackUntilItEndsOrNobodyWaitsAnyMore) {
    const auto home = tests::MakeFolder();
    Playthrough::Driver driver{{.dataFolder = home, .hasAdNetwork = true}};
    driver.Run(1);
    Varnholt::AdServices::ShortenTimers();
    driver.Run(6);
    for (const bool isClosed : {true, false}) {
        const std::string before = engine::Scenes::Current();
        const Enums::Scene next = isClosed ? Enums::Scene::Home : Enums::Scene::Map;
        LeaveFor(next, true);
        driver.WaitFor(
            "the ad", [] { return Playthrough::Driver::Find("TestAd") != nullptr; }, 10);
        driver.Run(isClosed ? 5 : 59);
        EXPECT_EQ(engine::Scenes::Current(), before);
        if (isClosed) {
            driver.EndAd(false);
        }
        WaitForScene(driver, engine::NameOf(next));
        EXPECT_FALSE(Playthrough::Driver::Find("TestAd"));
        driver.Run(3);
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
    driver.Quit();
    std::filesystem::remove_all(home);
}
