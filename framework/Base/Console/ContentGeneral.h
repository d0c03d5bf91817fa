#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Text.h"
#include "engine/interface/TextField.h"

namespace Varnholt {

/// The console's tab "General": the switch of the performance pop-up, where this build comes from, the speed
/// of the game, and marks on everything that can be pressed.
class ContentGeneral : public engine::Component {
public:
    FIELDS(ContentGeneral, engine::Component, performanceMonitorEnableButton,
           performanceMonitorEnableButtonText, buildInfoText, copyInfoButton, copyInfoText, gameSpeedInput,
           slowerButton, slowerStep, fasterButton, fasterStep, showHitboxesButton, removeHitboxesButton,
           hitboxTemplate)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnClick();
    void ShowSwitch();
    engine::Routine CopyInfo();

    void ChangeGameSpeed(const std::string& text);
    void IncreaseGameSpeed(float step);

    void TryShowAllButtonsClickArea();
    void RemoveAllHitboxes();

    engine::Ref<engine::Button> performanceMonitorEnableButton;
    engine::Ref<engine::Text> performanceMonitorEnableButtonText;
    engine::Ref<engine::Text> buildInfoText;
    engine::Ref<engine::Button> copyInfoButton;
    engine::Ref<engine::Text> copyInfoText;
    engine::Ref<engine::TextField> gameSpeedInput;
    engine::Ref<engine::Button> slowerButton;
    float slowerStep = -0.25f;
    engine::Ref<engine::Button> fasterButton;
    float fasterStep = 0.25f;
    engine::Ref<engine::Button> showHitboxesButton;
    engine::Ref<engine::Button> removeHitboxesButton;
    engine::AssetRef<engine::Template> hitboxTemplate;  // lies on a button and covers it

    std::vector<engine::Ref<engine::Object>> hitboxes;
};

}  // namespace Varnholt
