#pragma once

#include "engine/base/Event.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

/// The screen that asks for the player's age and consent, for builds that have one: it derives from this and
/// registers itself. Without one there is nothing to show.
class ConsentPackage : public Replaceable<ConsentPackage> {
public:
    engine::Event<void(bool canShow)> CanShowSettingsChanged;

    virtual ~ConsentPackage() = default;
    virtual bool CanShowSettingsPopup() const { return false; }
    virtual void ShowConsentPopup() {}
    virtual void ShowSettingsPopup() {}
};

}  // namespace Varnholt
