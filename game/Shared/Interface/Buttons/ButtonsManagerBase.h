#pragma once

#include <vector>

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/UIElement.h"

namespace Shared {

/// The main buttons of a scene. Scenes derive their own to tell which of them are seen when.
class ButtonsManagerBase : public engine::Component {
public:
    UIState uiState{};                // written by the scene's UI manager
    bool isAnySequenceShown = false;  // whether the scene plays something that must not be interrupted

    virtual void ShowButtons() {}
    virtual void HideButtons() {}

    /// While a finger is on one of the main buttons, the scene answers to nothing else.
    bool IsPressingAnyButton() const {
        return std::ranges::any_of(mainButtons, [](const auto& button) { return button->IsPressed(); });
    }

    FIELDS(ButtonsManagerBase, engine::Component, mainButtons)

protected:
    const std::vector<engine::Ref<BaseUIButton>>& MainButtons() const { return mainButtons; }

private:
    std::vector<engine::Ref<BaseUIButton>> mainButtons;
};

}  // namespace Shared
