#pragma once

#include "engine/objects/Component.h"
#include "framework/DezovovoDiro/SingularSdk.h"

namespace Varnholt {

/// Starts the attribution service when the configuration brings its key, set up for a game for children, and
/// sends events to it. Sits in the boot scene and stays for the whole run. What comes before the start is
/// lost.
class SingularWrapper : public engine::Component {
public:
    static bool IsInitialized();
    /// Without a key or a secret all tracking stops.
    static void Init(const std::string& key, const std::string& secret);

    static void TrackEvent(const std::string& name, const SingularSdk::Attributes& attributes = {});
    /// The count is the player's number of ads over all runs.
    static void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                       const std::string& count);
    static void TrackAdFirst24hImpressions(int daysSinceInstall, const std::string& count);

    /// The library calls it, from any thread.
    static void OnConversionValueUpdated(int value);

    FIELDS(SingularWrapper, engine::Component)

protected:
    void OnCreated() override;

private:
    void Update() override;

    double firstOpenTimeout = 5;  // seconds that a first run must last to be reported
};

/// Has the service started by the configuration, and told of the ads that players see.
void RegisterSingular();

}  // namespace Varnholt
