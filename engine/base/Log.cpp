/*
 * Prints log lines at once and hands them to subscribers later. WriteLog, on whichever thread
 * calls it, counts errors, prints and queues the line; DeliverLog takes the whole queue and raises
 * LogWritten for each line. Exceptions go the same way once DescribeCurrentException has put them
 * into words.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <exception>
#include <mutex>

namespace engine {

namespace {

// Guards waiting, and keeps printed lines in the same order as queued ones.
std::mutex mutex;
std::vector<LogLine> waiting;
std::atomic<int> errors = 0;
std::atomic<bool> areMessagesPrinted = true;

const char* Prefix(LogType type) {
    switch (type) {
        case LogType::Warning:
            return "warning: ";
        case LogType::Message:
            return "";
        default:
            return "error: ";
    }
}

}  // namespace

std::string RunningCode::FindName() {
    std::string name;
    for (const RunningCode* code = innermost; code && name.empty(); code = code->caller) {
        name = code->nameOf(code->whose);
    }
    return name;
}

void WriteLog(LogType type, std::string text) {
    // Guard's RunningCode is already gone when an exception is caught, so LogCurrentException puts
    // the name into the text instead.
    const bool hasSource = type == LogType::Warning || type == LogType::Error;
    std::string source = hasSource ? RunningCode::FindName() : "";
    if (type != LogType::Message && type != LogType::Warning) {
        ++errors;
    }
    std::lock_guard lock(mutex);
    // A message that is not printed is still queued for subscribers.
    if (type != LogType::Message || areMessagesPrinted) {
        std::fprintf(stderr, "%s%s\n", Prefix(type), text.c_str());
    }
    waiting.push_back({type, std::move(text), std::move(source)});
}

void SetMessagesPrinted(bool arePrinted) {
    areMessagesPrinted = arePrinted;
}

Event<void(const LogLine&)>& LogWritten() {
    // Never deleted, so it stays usable while other statics are destroyed at exit.
    static auto* event = new Event<void(const LogLine&)>;
    return *event;
}

void DeliverLog() {
    static std::vector<LogLine> lines;
    {
        // Handlers run after the lock is released, so one that logs does not deadlock; its line
        // waits for the next call.
        std::lock_guard lock(mutex);
        lines.swap(waiting);
    }
    for (const LogLine& line : lines) {
        LogWritten().Raise(line);
    }
    lines.clear();
}

int LoggedErrors() {
    return errors;
}

std::string DescribeCurrentException() {
    try {
        throw;
    } catch (const std::exception& error) {
        try {
            std::rethrow_if_nested(error);
        } catch (...) {
            // Here the inner exception is the one being handled, so the recursive call describes
            // that one, and so on down the chain.
            return error.what() + ("\nInner Exception: " + DescribeCurrentException());
        }
        return error.what();
    } catch (...) {
        return "An unknown error was thrown";
    }
}

void LogCurrentException(const std::string& whose) noexcept {
    WriteLog(LogType::Exception, (whose.empty() ? "" : whose + ": ") + DescribeCurrentException());
}

}  // namespace engine
