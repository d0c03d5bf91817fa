#pragma once

#include "engine/interface/Button.h"

namespace Varnholt {

/// Something that testers switch on and off, with a tick while it is on.
class TickBox : public engine::Component {
public:
    /// Raised when a tester has changed it.
    engine::Event<void(bool isTicked)> Changed;

    bool IsTicked() const { return tick->IsSwitchedOn(); }
    /// Tells nobody.
    void SetTicked(bool isTicked) { tick->SetActive(isTicked); }

    FIELDS(TickBox, engine::Component, button, tick)

protected:
    void OnCreated() override;

private:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Object> tick;
};

}  // namespace Varnholt
