#include "engine/content/Json.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/IntegrationTests/ClassesInBuild.h"
#include "framework/Base/IntegrationTests/IntegrationTestController.h"
#include "framework/Packages.h"
#include "tests/framework/AdNetwork.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using Result = IntegrationTestResult::Result;
using enum Result;

namespace {

struct IntegrationTestsTest : tests::Device {
    /// Begins the game with the console's panel open.
    static void PlayWithPanel(const std::function<void(IntegrationTestController&)>& run,
                              AdService* network = nullptr) {
        Play([&] {
            if (network) {
                AdServices::AddService(*network);
            }
            RegisterPackages();
            run(engine::Object::Create("panel").Add<IntegrationTestController>());
        });
    }

    /// Puts these tests on the build's list.
    void SetTests(const std::vector<std::string>& classes) {
        engine::Json list{{"data", engine::Json::array()}};
        for (const std::string& each : classes) {
            list["data"].push_back({{"argument", each}, {"test_class", each}, {"enabled", true}});
        }
        Write(content / "resources/Varnholt/integration_tests.json", list.dump());
    }

    static std::vector<std::string> LinesOf(const IntegrationTestReport& report) {
        constexpr const char* SIGNS[] = {"", "? ", "! "};
        std::vector<std::string> lines;
        for (const IntegrationTestResult& each : report) {
            lines.push_back(SIGNS[static_cast<int>(each.result)] + each.text);
        }
        return lines;
    }
};

/// Answers as the table below says.
struct Checks : IntegrationTest {
    Result packages, symbols, configs, initialised;

    Checks(Result packages, Result symbols, Result configs, Result initialised)
        : IntegrationTest("Test"),
          packages(packages),
          symbols(symbols),
          configs(configs),
          initialised(initialised) {}

    Result CheckIfPackagesWereAdded() override { return packages; }
    Result CheckIfScriptingSymbolsWereAdded() override { return symbols; }
    Result CheckIfConfigsWereLoaded() override {
        networkIds.insert(networkIds.end(), {"a key", "another"});
        return configs;
    }
    Result CheckIfPackagesInitialised() override { return initialised; }
};

}  // namespace

TEST_F(IntegrationTestsTest, AReportTellsWhatEachCheckFound) {
    const std::string info = "\nInfo:\na key\nanother";
    const struct {
        Checks checks;
        std::vector<std::string> report;
    } cases[] = {
        {{Succeeded, Succeeded, Succeeded, Succeeded},
         {"Test", "Packages were added", "Scripting symbols were added", "Configs were loaded" + info,
          "Packages were initialised"}},
        {{Failed, Failed, Failed, Failed},
         {"! Test", "! Packages were not added", "! Scripting symbols were not added",
          "! Configs were not loaded" + info, "! Packages were not initialised"}},
        {{Warning, Warning, Succeeded, Succeeded},
         {"Test", "Configs were loaded" + info, "Packages were initialised"}},
        {{Failed, Succeeded, Warning, Succeeded},
         {"? Test", "! Packages were not added", "Scripting symbols were added",
          "? Configs were loaded" + info, "Packages were initialised"}},
        {{Succeeded, Succeeded, Succeeded, Warning},
         {"? Test", "Packages were added", "Scripting symbols were added", "Configs were loaded" + info,
          "? Ad services disabled"}},
    };
    for (const auto& each : cases) {
        Checks checks = each.checks;
        checks.TestIntegration();
        EXPECT_EQ(LinesOf(checks.TestIntegration()), each.report);
    }
}

TEST_F(IntegrationTestsTest, WhatFailsIsTriedAgainLessAndLess) {
    SetTests({"Varnholt.DummyTest"});
    PlayWithPanel([](IntegrationTestController& controller) {
        std::vector<std::pair<int, Result>> runs;
        float timer = 0;
        controller.Reported.Subscribe(engine::FOREVER, [&](const IntegrationTestReport& report) {
            if (report.front().text == "Dummy Test") {
                runs.emplace_back(std::lround(engine::Time::Now()), report.front().result);
            }
        });
        controller.TimerChanged.Subscribe(engine::FOREVER, [&](float seconds) { timer = seconds; });
        PlaySeconds(6);
        controller.isPaused = true;
        PlaySeconds(3);
        controller.isPaused = false;
        PlaySeconds(70);
        EXPECT_THAT(runs, ElementsAre(std::pair(5, Failed), std::pair(18, Failed), std::pair(38, Succeeded)));
        EXPECT_EQ(timer, IntegrationTestController::ALL_PASSED);
    });
}

TEST_F(IntegrationTestsTest, TheGameAsItIsDeliveredPasses) {
    PlayWithPanel([](IntegrationTestController& controller) {
        std::vector<std::string> reported;
        std::vector<std::string> failures;
        controller.Reported.Subscribe(engine::FOREVER, [&](const IntegrationTestReport& report) {
            reported.push_back(report.front().text);
            for (const IntegrationTestResult& each : report) {
                if (each.result == Failed) {
                    failures.push_back(each.text);
                }
            }
        });
        PlaySeconds(20);
        EXPECT_THAT(reported, IsSupersetOf({"Compliant test passed", "AssetDelivery"}))
            << "those of every build, and those that its list names";
        EXPECT_THAT(failures, IsEmpty());
        EXPECT_EQ(engine::LoggedErrors(), 0);
    });
}

TEST_F(IntegrationTestsTest, AFileThatIsGoneFromItsBundleFails) {
    Write(content / "files.txt", "bundles/toys/ball.json\n");
    PlayWithPanel([](IntegrationTestController& controller) {
        std::vector<std::string> failures;
        controller.Reported.Subscribe(engine::FOREVER, [&](const IntegrationTestReport& report) {
            if (report.front().result == Failed) {
                failures.push_back(report.front().text);
            }
        });
        PlaySeconds(6);
        EXPECT_THAT(failures, ElementsAre("assetvalidation"));
    });
}

TEST_F(IntegrationTestsTest, APartnerIsJudgedByItsLibraryItsKeysAndItsAds) {
    engine::Json config = engine::ParseJson(tests::AdNetwork::CONFIG);
    config["ad_networks"][0]["settings"]["key1"] = "one";
    config["ad_networks"].push_back({{"ad_network_id", 4}, {"settings", {{"key1_no_comp", "four"}}}});
    Write(data / "app_config.json", config.dump());
    SetTests({"Varnholt.IronSourceTest", "Varnholt.KidozTest", "Varnholt.SuperAwesomeTest", "No.Such"});
    tests::AdNetwork network;
    PlayWithPanel(
        [](IntegrationTestController& controller) {
            ClassesInBuild::Add("Varnholt.IronSourceWrapper");
            ClassesInBuild::Add("Varnholt.KidozWrapper");
            ClassesInBuild::Add("KidozSDK.Kidoz", [] { return false; });
            std::map<std::string, std::vector<std::string>> reports;
            controller.Reported.Subscribe(engine::FOREVER, [&](const IntegrationTestReport& report) {
                reports[report.front().text] = LinesOf(report);
            });
            PlaySeconds(6);
            EXPECT_THAT(
                reports["Iron Source"],
                ElementsAre("! Iron Source", "Packages were added", "Scripting symbols were added",
                            "! Configs were not loaded\nInfo:\nKeys are missing from app config!\n"
                            "Kids App key: one\nKids Interstitial Placement ID: \nKids Rewarded Placement "
                            "ID: \nNon kids App key: \nNon kids Interstitial Placement ID: \n"
                            "Non kids Rewarded Placement ID: ",
                            "Packages were initialised"));
            EXPECT_THAT(reports["Kidoz"],
                        ElementsAre("! Kidoz", "! Packages were not added", "Scripting symbols were added",
                                    "Configs were loaded\nInfo:\nfour", "! Packages were not initialised"));
            EXPECT_THAT(
                reports["Super Awesome"],
                ElementsAre("! Super Awesome", "! Packages were not added", "Scripting symbols were added",
                            "! Configs were not loaded", "! Packages were not initialised"));
            EXPECT_THAT(reports["No.Such"], ElementsAre("! No.Such", "! Could not find test class"));
            EXPECT_THAT(reports["Ad Services Test"],
                        IsSupersetOf({"! Ad Services Test", "Total: 1 Enabled: 1, Keyword: watch_ad_button",
                                      "! Total: 0 Enabled: 0, Keyword: start",
                                      "? Total: 0 Enabled: 0, Keyword: in_game"}));
        },
        &network);
}
