#pragma once

#include <string>
#include <string_view>

#include "engine/net/Http.h"

/// Requests to the studio's snapshot service. They carry passwords and saves, so they go only where nobody on
/// the way can read them; whatever else is asked for counts as a failed connection, as does a long silence.
namespace Varnholt::SnapshotRequests {

using WhenDone = engine::Callback<void(const engine::Http::Response&)>;

void Send(engine::Http::Message message, WhenDone whenDone);
/// The same for a file, which the server may keep at another address.
void Download(const std::string& address, WhenDone whenDone);
/// Once a frame.
void Update();

/// A header of the answer; its name in small letters.
std::string FindHeader(const engine::Http::Response& response, std::string_view name);

}  // namespace Varnholt::SnapshotRequests
