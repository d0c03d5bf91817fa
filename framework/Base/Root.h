#pragma once

#include "engine/objects/Component.h"

namespace Varnholt {

/// Starts the framework's services when the boot scene begins, and drives them from then on until the program
/// ends. It must be the first component of the scene that is created, since others read the saved data while
/// they are. Its child "AdOverlay" covers the game while an ad is shown. A second root destroys itself.
class Root : public engine::Component {
public:
    FIELDS(Root, engine::Component)

protected:
    void OnCreated() override;

private:
    void Update() override;
    void OnPaused(bool isPaused);
    void OnSuspended();
    void OnQuitting();
    void ShowOverlay(bool isShown);

    engine::Ref<engine::Object> adOverlay;
};

}  // namespace Varnholt
