#pragma once

#include <string>

#include "engine/interface/RectTransform.h"

namespace HubArea {

/// Shows one sort of new things in the middle of the popup that celebrates them. Sits on the object with its
/// pictures, which is switched off while it shows nothing.
class UnlockedObjectHandlerBase : public engine::Component {
public:
    /// Whether there is something new. Ask once for each request: some forget it when they are asked.
    virtual bool IsEnabled() { return true; }
    virtual std::string TitleText() const = 0;
    virtual void ShowGraphic() { Owner().SetActive(true); }
    virtual void HideGraphic() { Owner().SetActive(false); }

    FIELDS(UnlockedObjectHandlerBase, engine::Component)

protected:
    /// Swings like jelly for as long as the popup is there.
    static void Wobble(engine::RectTransform& rect);
};

}  // namespace HubArea
