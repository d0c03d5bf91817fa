/*
 * Turns the touches of a frame into events for components. Send keeps one pointer for each finger,
 * finds what lies under it and passes it to Press, Move or Lift, which tell the handlers. Press
 * looks up separate targets for press, click and drag, each by climbing from the object that was
 * hit, so a button may take the press while the list around it takes the drag. Interface elements
 * are searched before the world.
 */
#include "engine/interface/PointerEvents.h"

#include "engine/app/Screen.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/TapSeries.h"

namespace engine {

namespace {

// How far a finger may slip before it drags, as a share of the screen's height.
constexpr float DRAG_THRESHOLD = 0.04f;

// Handlers get references into this vector, so nothing they call may run Send.
std::vector<PointerEvent> pointers;  // one for each finger on the screen
std::vector<PointerEvents::WorldSearch> worldSearches;

template <class Handler>
bool IsRunning(const Ref<Handler>& handler) {
    // The handler types are not components themselves, so the cast goes across to the component
    // that implements them. It throws if an object implements a handler without being a component.
    return handler && dynamic_cast<const Component&>(*handler).IsRunning();
}

template <class Handler>
std::vector<Ref<Handler>> HandlersOn(const Object& object) {
    std::vector<Ref<Handler>> found;
    std::ranges::copy_if(object.GetAll<Handler>(), std::back_inserter(found), IsRunning<Handler>);
    return found;
}

// The first object from here upwards that answers to this kind of event.
template <class Handler>
Ref<Object> FindTarget(Object* object) {
    while (object && HandlersOn<Handler>(*object).empty()) {
        object = object->Parent();
    }
    return object;
}

template <class Handler>
void Tell(const Ref<Object>& target, void (Handler::*step)(PointerEvent&), PointerEvent& event) {
    if (!target) {
        return;
    }
    for (const Ref<Handler>& each : HandlersOn<Handler>(*target)) {
        // The list was made before the first call, and an earlier handler may have switched this
        // one off.
        if (IsRunning(each)) {
            Guard([&] { (each.Get()->*step)(event); }, dynamic_cast<const Component&>(*each));
        }
    }
}

PointerHit InterfaceHitAt(Vec2 point) {
    for (Canvas* canvas : Canvas::FromTop()) {
        if (const Graphic* element = canvas->ElementAt(point)) {
            const RectTransform& rect = element->GetRect();
            const Vec3 position =
                rect.ToWorld(Vec3(PointOn(rect, canvas->RayThrough(point)).value_or(Vec2(0)), 0));
            // Only canvases outside the world count as interface here. The distance stays 0, as
            // HitAt returns this hit without comparing it.
            return {element->Owner(), position, 0, canvas->kind != CanvasKind::World};
        }
    }
    return {};
}

// What a tap on the interface there means: a button, or else the element itself.
Ref<Object> TapTargetAt(Vec2 point) {
    const PointerHit hit = InterfaceHitAt(point);
    const Ref<Object> target = FindTarget<PointerClickHandler>(hit.object.Get());
    return target ? target : hit.object;
}

void Press(PointerEvent& event) {
    Object* object = event.hit.object.Get();
    event.pressPosition = event.position;
    event.clickTarget = FindTarget<PointerClickHandler>(object);
    event.pressTarget = FindTarget<PointerDownHandler>(object);
    event.dragTarget = FindTarget<DragHandler>(object);
    // A button that answers only to clicks still takes the press, so it also gets its end.
    if (!event.pressTarget) {
        event.pressTarget = event.clickTarget;
    }
    TapSeries::Press(event.position);
    if (event.pressTarget && TapSeries::IsEcho()) {
        // An echo loses press and click but keeps its drag target, so the finger can still begin a
        // drag.
        event.clickTarget = event.pressTarget = nullptr;
    } else if (event.hit.isInterface) {
        // Keeps the target of this tap, and accepts another place only if a tap there would mean
        // the same one.
        const auto isAt = [target = TapTargetAt(event.position)](Vec2 place) {
            return target && TapTargetAt(place) == target;
        };
        TapSeries::Answer({FOREVER, isAt});
    }
    Tell(event.pressTarget, &PointerDownHandler::OnPointerDown, event);
    Tell(event.dragTarget, &DragHandler::OnDragPossible, event);
}

void EndPress(PointerEvent& event) {
    // Cleared before the handlers run, so the press ends once: when a drag has ended it already,
    // the call from Lift tells nobody.
    const Ref<Object> target = std::exchange(event.pressTarget, nullptr);
    Tell(target, &PointerUpHandler::OnPointerUp, event);
}

bool HasOnlySlipped(const PointerEvent& event) {
    // On a screen 1080 pixels high the finger may slip 43.2 pixels.
    return glm::distance(event.position, event.pressPosition) < DRAG_THRESHOLD * Screen::Size().y;
}

void Move(PointerEvent& event) {
    if (!event.dragTarget) {
        return;
    }
    if (!event.isDragging) {
        if (HasOnlySlipped(event)) {
            return;
        }
        // From here on the threshold no longer matters, even if the finger returns to where it
        // went down. If one object takes both press and drag, its press and click stay alive.
        event.isDragging = true;
        // Who drags a list does not mean the button under the finger.
        if (event.pressTarget != event.dragTarget) {
            event.clickTarget = nullptr;
            EndPress(event);
        }
        Tell(event.dragTarget, &DragHandler::OnBeginDrag, event);
    }
    // Follows OnBeginDrag in the same frame. The target is read again, so one put in by a handler
    // gets this call, though no OnBeginDrag.
    Tell(event.dragTarget, &DragHandler::OnDrag, event);
}

// Who slips off the edge of a button still means it.
bool IsOverClickTarget(const PointerEvent& event) {
    const auto isTarget = [&](const PointerHit& hit) {
        return FindTarget<PointerClickHandler>(hit.object.Get()) == event.clickTarget;
    };
    return isTarget(event.hit) ||
           (HasOnlySlipped(event) && isTarget(PointerEvents::HitAt(event.pressPosition)));
}

void Lift(PointerEvent& event, bool isCanceled) {
    if (!HasOnlySlipped(event)) {
        TapSeries::End();
    }
    // The order is fixed: end of the press, click, end of the drag. A canceled touch leaves out
    // only the click.
    EndPress(event);
    if (!isCanceled && event.clickTarget && IsOverClickTarget(event)) {
        Tell(event.clickTarget, &PointerClickHandler::OnPointerClick, event);
    }
    if (event.isDragging) {
        Tell(event.dragTarget, &DragHandler::OnEndDrag, event);
    }
}

}  // namespace

void PointerEvents::Send() {
    // The pointers of the last frame's lifted fingers were kept for IsOverInterface.
    std::erase_if(pointers, [](const PointerEvent& each) {
        // A pointer whose touch has ended stays until the next Send finds no touch for it.
        return std::ranges::find(Touches::All(), each.finger, &Touch::finger) == Touches::All().end();
    });
    for (const Touch& touch : Touches::All()) {
        auto found = std::ranges::find(pointers, touch.finger, &PointerEvent::finger);
        if (touch.phase == TouchPhase::Began) {
            // A finger number may come back while its old pointer is still listed; the new touch
            // starts with fresh state.
            if (found != pointers.end()) {
                pointers.erase(found);
            }
            found = pointers.emplace(pointers.end());
            found->finger = touch.finger;
        }
        // A touch whose beginning was not seen has no targets and is ignored.
        if (found == pointers.end()) {
            continue;
        }
        PointerEvent& event = *found;
        event.position = touch.position;
        // Looked up in every phase, even for a finger at rest, since things may move beneath it.
        event.hit = HitAt(touch.position);
        switch (touch.phase) {
            case TouchPhase::Began:
                Press(event);
                break;
            case TouchPhase::Moved:
                Move(event);
                break;
            case TouchPhase::Stationary:
                break;
            case TouchPhase::Ended:
                Lift(event, false);
                break;
            case TouchPhase::Canceled:
                Lift(event, true);
                break;
        }
    }
}

bool PointerEvents::IsOverInterface(int finger) {
    const auto found = std::ranges::find(pointers, finger, &PointerEvent::finger);
    return found != pointers.end() && found->hit.isInterface;
}

PointerHit PointerEvents::HitAt(Vec2 screenPoint) {
    // Any element of a canvas wins over the world, canvases in the world included, however near a
    // thing in the world is.
    if (const PointerHit hit = InterfaceHitAt(screenPoint)) {
        return hit;
    }
    PointerHit nearest;
    for (const WorldSearch& search : worldSearches) {
        if (const PointerHit hit = search(screenPoint);
            hit && (!nearest || hit.distance < nearest.distance)) {
            nearest = hit;
        }
    }
    return nearest;
}

void PointerEvents::AddWorldSearch(WorldSearch search) {
    std::erase_if(worldSearches, [](const WorldSearch& each) { return !each; });
    worldSearches.push_back(std::move(search));
}

}  // namespace engine
