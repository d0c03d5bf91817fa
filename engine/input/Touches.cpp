/*
 * Collects finger reports between frames and turns them into one state per finger and frame. Down,
 * Move, Up and CancelAll only queue reports; BeginFrame applies them through Take and rebuilds the
 * public list. Reports that cannot be applied yet stay queued in their order.
 */
#include "engine/input/Touches.h"

namespace engine {

namespace {

struct Finger {
    int source = 0;
    Touch touch;
};

std::vector<Finger> fingers;
std::vector<Finger> reports;  // what came in, in order; the finger's number is not known yet
std::vector<Touch> touches;

bool HasLeft(TouchPhase phase) {
    return phase == TouchPhase::Ended || phase == TouchPhase::Canceled;
}

int LowestFreeNumber() {
    // With 0 and 2 taken, the result is 1.
    int number = 0;
    const auto isTaken = [&](const Finger& each) { return each.touch.finger == number; };
    while (std::ranges::any_of(fingers, isTaken)) {
        ++number;
    }
    return number;
}

// A finger tells one thing a frame. False when this one has to wait for the next.
bool Take(const Finger& report) {
    const TouchPhase phase = report.touch.phase;
    const auto found = std::ranges::find(fingers, report.source, &Finger::source);
    if (found == fingers.end()) {
        if (phase == TouchPhase::Began) {
            fingers.push_back({report.source, {LowestFreeNumber(), phase, report.touch.position}});
        }
        // Moves and lifts of a finger that is not down are dropped.
        return true;
    }
    Touch& touch = found->touch;
    // Down, Move and Up within one frame show Began first. The other two wait, and the next frame
    // shows Ended at the moved position.
    if (touch.phase == TouchPhase::Began || HasLeft(touch.phase)) {
        return false;
    }
    if (phase == TouchPhase::Moved) {
        touch.position = report.touch.position;
    }
    // A second Down of a finger that is already down is used up without effect.
    if (phase != TouchPhase::Began) {
        touch.phase = phase;
    }
    return true;
}

}  // namespace

const std::vector<Touch>& Touches::All() {
    return touches;
}

void Touches::Down(int source, Vec2 position) {
    reports.push_back({source, {0, TouchPhase::Began, position}});
}

void Touches::Move(int source, Vec2 position) {
    reports.push_back({source, {0, TouchPhase::Moved, position}});
}

void Touches::Up(int source) {
    reports.push_back({source, {0, TouchPhase::Ended, Vec2(0)}});
}

void Touches::CancelAll() {
    // Fingers whose Down is still queued never appear; only those already shown get a Canceled.
    reports.clear();
    for (const Finger& each : fingers) {
        reports.push_back({each.source, {0, TouchPhase::Canceled, Vec2(0)}});
    }
}

void Touches::BeginFrame() {
    // Lifted fingers must go before the phases are reset, or they would come back as Stationary.
    // This also frees their numbers for new ones.
    std::erase_if(fingers, [](const Finger& each) { return HasLeft(each.touch.phase); });
    for (Finger& each : fingers) {
        each.touch.phase = TouchPhase::Stationary;
    }
    std::erase_if(reports, Take);
    touches.clear();
    for (const Finger& each : fingers) {
        touches.push_back(each.touch);
    }
}

Event<void()>& BackPressed() {
    static Event<void()> event;
    return event;
}

}  // namespace engine
