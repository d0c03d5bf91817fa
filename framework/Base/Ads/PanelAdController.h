#pragma once

#include "engine/objects/Component.h"

namespace Varnholt {

/// Shows the small panel ad at the place "start_panel" for as long as its scene is there, as soon as there is
/// one.
class PanelAdController : public engine::Component {
public:
    enum class State { Disabled, Waiting, Showing };

    void Show();
    void Hide();

    State GetState() const { return state; }

    FIELDS(PanelAdController, engine::Component, animationOnClose, autoShow, autoClose)

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    void Update() override;
    void Print(const char* text) const;

    bool animationOnClose = false;
    bool autoShow = true;   // when the scene starts
    bool autoClose = true;  // when it ends

    State state = State::Disabled;
    bool printLogs = false;
};

}  // namespace Varnholt
