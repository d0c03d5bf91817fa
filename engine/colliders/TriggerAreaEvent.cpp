/*
 * Compares, once per frame, who touches each area now with who was inside at the last look, and
 * raises the events for the difference. Enabling puts an area on a shared list, which NoticeAll
 * walks.
 */
#include "engine/colliders/TriggerAreaEvent.h"

namespace engine {

namespace {

// Areas stay on the list until they have told who left them.
std::vector<Ref<TriggerAreaEvent>> areas;

}  // namespace

void TriggerAreaEvent::NoticeAll() {
    // Goes by index and copies each reference, because a handler may enable another area and so
    // make the list grow and move. The new area still gets its turn in this pass.
    for (size_t i = 0; i < areas.size(); ++i) {
        if (const Ref<TriggerAreaEvent> area = areas[i]) {
            area->Notice();
        }
    }
    // Only after the pass, so that an area switched off has had one last Notice, in which
    // everybody inside leaves.
    std::erase_if(areas, [](const Ref<TriggerAreaEvent>& each) { return !each || !each->IsRunning(); });
}

void TriggerAreaEvent::OnEnabled() {
    // An area switched off and on again between two passes is still listed and must not be noticed
    // twice.
    if (std::ranges::find(areas, this) == areas.end()) {
        areas.push_back(this);
    }
}

void TriggerAreaEvent::Notice() {
    const auto* own = Get<Collider>();
    const bool isOpen = own && own->IsRunning() && IsRunning();
    const auto isInside = [&](const Collider& other) {
        return isOpen && other.IsRunning() && &other.Owner() != &Owner() && own->Touches(other);
    };
    // Handlers may switch colliders on and off, so the lists are settled before anybody hears of it.
    static std::vector<Ref<Collider>> left;
    static std::vector<Ref<Collider>> come;
    left.clear();
    come.clear();
    std::erase_if(inside, [&](const Ref<Collider>& each) {
        // Destroyed colliders are dropped here too, but do not get onto the list of those to tell
        // about.
        const bool isGone = !each || !isInside(*each);
        if (each && isGone) {
            left.push_back(each);
        }
        return isGone;
    });
    for (Collider* each : Collider::Running()) {
        // Those who were inside before are passed over, so entering is told once per stay.
        if (isInside(*each) && std::ranges::find(inside, each) == inside.end()) {
            come.push_back(each);
            inside.push_back(each);
        }
    }
    for (const Ref<Collider>& each : left) {
        // An earlier handler may have destroyed this collider since the lists were made.
        if (each) {
            TriggerExit.Raise(*each);
        }
    }
    for (const Ref<Collider>& each : come) {
        if (each) {
            TriggerEnter.Raise(*each);
        }
    }
}

}  // namespace engine
