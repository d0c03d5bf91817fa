#pragma once

#include "engine/content/Template.h"

namespace Varnholt {

/// Shows the performance pop-up for the word "performance", also while the console is locked, and at each
/// start for as long as it was left on. Sits on the console's canvas, where the pop-up stays when the console
/// closes.
class PerformanceSwitch : public engine::Component {
public:
    static PerformanceSwitch& Instance() { return *instance; }

    /// For now; at the next start it comes only when it was left on.
    void EnablePopUp();
    void DisablePopUp();

    bool IsLeftOn() const;
    void SetLeftOn(bool isOn);

    FIELDS(PerformanceSwitch, engine::Component, popUpTemplate)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    std::string popUpTemplate;  // opened when it is wanted: a PerformancePopUp

    engine::Ref<engine::Object> popUp;

    static inline engine::Ref<PerformanceSwitch> instance;
};

}  // namespace Varnholt
