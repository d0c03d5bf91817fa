/*
 * Gathers the engine's log lines, stamped with scene and local time, in one queue that Waiting
 * shares with its reader.
 */
#include "framework/Base/Console/DebugLogs.h"

#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "framework/Base/Console/ConsoleLock.h"

namespace Varnholt {

std::string DebugLog::ToText() const {
    // Without a source its line is dropped, so the scene follows the text directly.
    return fmt::format("{}\n{}{}{}\n{}\n", text, source, source.empty() ? "" : "\n", sceneName,
                       time.ToTextWithMilliseconds());
}

namespace DebugLogs {

namespace {

constexpr size_t MOST_LOGS = 1000;

void Keep(const engine::LogLine& line) {
    Waiting().push_back(
        {line.type, line.text, line.source, engine::Scenes::Current(), engine::Time::LocalNow()});
    // The 1001st waiting line pushes out the oldest.
    if (Waiting().size() > MOST_LOGS) {
        Waiting().pop_front();
    }
}

}  // namespace

void Init() {
    if (ConsoleLock::CanBeOpened()) {
        engine::LogWritten().Subscribe(engine::FOREVER, Keep);
    }
}

std::deque<DebugLog>& Waiting() {
    static std::deque<DebugLog> logs;
    return logs;
}

}  // namespace DebugLogs

}  // namespace Varnholt
