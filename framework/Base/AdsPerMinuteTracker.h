#pragma once

/// Tells the app analytics how many ads a player has watched after 30, 60, 120 and 300 minutes of play. It
/// only follows players who were with it from their first start. The framework's root drives it.
namespace Varnholt::AdsPerMinuteTracker {

void Init();
void Update();
/// Saves the numbers; at the end as well as when the game goes to the background and when it comes back.
void OnApplicationQuit();

}  // namespace Varnholt::AdsPerMinuteTracker
