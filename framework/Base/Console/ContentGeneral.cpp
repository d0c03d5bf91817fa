/*
 * Connects the buttons of the general tab with switches that act on the whole game: the
 * performance pop-up, the clipboard, the time scale and markers over the game's buttons. The
 * caption of the pop-up's switch and the speed field are written from the state read back after a
 * change, not from what was asked for. The markers are remembered in a list, so that they can be
 * taken away again.
 */
#include "framework/Base/Console/ContentGeneral.h"

#include <algorithm>
#include <cmath>

#include "engine/app/Clipboard.h"
#include "engine/base/Time.h"
#include "engine/objects/World.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/Performance/PerformanceSwitch.h"
#include "framework/Base/Root.h"

namespace Varnholt {

namespace {

// The captions name what the next press does: while the pop-up is on, the button offers to disable
// it.
constexpr const char* TEXT_ENABLED = "Disable Pop Up";
constexpr const char* TEXT_DISABLED = "Enable Pop Up";
constexpr float SLOWEST = 0.25f;
constexpr float FASTEST = 5;

}  // namespace

void ContentGeneral::OnCreated() {
    performanceMonitorEnableButton->Clicked.Subscribe(this, &ContentGeneral::OnClick);
    copyInfoButton->Clicked.Subscribe(this, [this] { StartRoutine(CopyInfo()); });
    gameSpeedInput->SetText(MathUtils::ToText(engine::Time::Scale(), 2));
    gameSpeedInput->Ended.Subscribe(this, &ContentGeneral::ChangeGameSpeed);
    // Both buttons add their step; this one slows the game because its step is negative by
    // default. From 1 it goes to 0.75, and at 0.25 the clamp holds it there.
    slowerButton->Clicked.Subscribe(this, [this] { IncreaseGameSpeed(slowerStep); });
    fasterButton->Clicked.Subscribe(this, [this] { IncreaseGameSpeed(fasterStep); });
    showHitboxesButton->Clicked.Subscribe(this, &ContentGeneral::TryShowAllButtonsClickArea);
    removeHitboxesButton->Clicked.Subscribe(this, &ContentGeneral::RemoveAllHitboxes);
}

void ContentGeneral::OnEnabled() {
    const BuildSettings& build = GetBuildSettings();
    buildInfoText->SetText(fmt::format("Build Generator: '{}'\nBranch: '{}'\nCommit id: '{}'",
                                       build.generatorName, build.branchName, build.commitId));
    // Starts with the plain caption again, whatever CopyInfo had last written there.
    copyInfoText->SetText("Copy Info");
    ShowSwitch();
}

void ContentGeneral::OnClick() {
    PerformanceSwitch& performance = PerformanceSwitch::Instance();
    performance.SetLeftOn(!performance.IsLeftOn());
    performance.IsLeftOn() ? performance.EnablePopUp() : performance.DisablePopUp();
    ShowSwitch();
}

void ContentGeneral::ShowSwitch() {
    const bool isOn = PerformanceSwitch::Instance().IsLeftOn();
    performanceMonitorEnableButtonText->SetText(isOn ? TEXT_ENABLED : TEXT_DISABLED);
}

engine::Routine ContentGeneral::CopyInfo() {
    copyInfoText->SetText("Copied!");
    engine::Clipboard::SetText(buildInfoText->Content());
    co_yield engine::Seconds(3);
    copyInfoText->SetText("Copy Info");
}

void ContentGeneral::ChangeGameSpeed(const std::string& text) {
    // NAN marks text that is empty or no number, and such text changes nothing. A number is
    // clamped and the field then shows the result: "9" sets the speed to 5, "0" sets it to 0.25.
    const float speed = text.empty() ? NAN : MathUtils::ParseFloat(text, NAN);
    if (!std::isnan(speed)) {
        engine::Time::SetScale(std::clamp(speed, SLOWEST, FASTEST));
        gameSpeedInput->SetText(MathUtils::ToText(engine::Time::Scale(), 2));
    }
}

void ContentGeneral::IncreaseGameSpeed(float step) {
    engine::Time::SetScale(std::clamp(engine::Time::Scale() + step, SLOWEST, FASTEST));
    gameSpeedInput->SetText(fmt::format("{:.2f}", engine::Time::Scale()));
}

void ContentGeneral::TryShowAllButtonsClickArea() {
    // Without this, a second press would lay another marker on each button.
    RemoveAllHitboxes();
    engine::World& world = engine::World::Instance();
    for (const engine::Object* root : {&world.SceneRoot(), &world.KeptRoot()}) {
        for (const engine::Button* button : root->GetAllInChildren<engine::Button>()) {
            if (button->IsRunning() &&
                !button->Owner().GetInParents<Root>()) {  // the console lies below the root
                hitboxes.emplace_back(hitboxTemplate->Copy(&button->Owner()));
            }
        }
    }
}

void ContentGeneral::RemoveAllHitboxes() {
    for (const engine::Ref<engine::Object>& hitbox : hitboxes) {
        // A marker is placed below its button's object and may have gone together with it, so an
        // empty reference is passed over.
        if (hitbox) {
            hitbox->Destroy();
        }
    }
    hitboxes.clear();
}

}  // namespace Varnholt
