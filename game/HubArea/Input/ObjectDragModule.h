#pragma once

#include <functional>
#include <span>

#include "engine/app/Screen.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Input/TouchableDetector.h"

namespace HubArea {

/// A thing on its way through the hub under a finger, as the input manager sees it.
class ObjectDragModuleBase : public engine::Tracked {
public:
    /// False also when the thing was taken out of the world meanwhile.
    virtual bool IsDragging() const = 0;
    virtual void UpdateDrag(engine::Vec2 touchPosition) = 0;
    /// Looks anew what the thing is over. For frames in which the finger has moved; for food, for all.
    virtual void UpdateOverlappedCollisions(engine::Vec2 touchPosition) = 0;
    virtual void EndDrag() = 0;
};

/// Follows a thing of one class from the moment when it is picked up until it is dropped, and tells the rest
/// of the hub; the thing is moved by those who listen. Derived modules name the kinds of things that it can
/// be dropped on, and have an event for each.
template <class TObject>
class ObjectDragModule : public ObjectDragModuleBase {
public:
    engine::Event<void(TObject&)> DragStarted;
    engine::Event<void(TObject&, engine::Vec2 touchPosition)> DragUpdated;
    engine::Event<void(TObject&)> DragEnded;  // the event of the drop follows, if it is over something
    engine::Event<void(TObject&)> Dropped;    // last of all, when whatever it was dropped on has answered
    /// It comes over a pet that it can be dropped on, and leaves it. The end of the drag ends no overlap.
    engine::Event<void(TObject&, CharControllerBase&)> DragOverlapStarted;
    engine::Event<void(TObject&, CharControllerBase&)> DragOverlapEnded;

    void BeginDrag(TObject& object, engine::Vec2 touchPosition) {
        draggedObject = object;
        object.HandleTouchStart();
        DragStarted.Raise(object);
        if (IsDragging()) {
            UpdateDrag(touchPosition);
        }
    }

    bool IsDragging() const override { return draggedObject && draggedObject->Owner().IsActive(); }

    void UpdateDrag(engine::Vec2 touchPosition) override { DragUpdated.Raise(*draggedObject, touchPosition); }

    void UpdateOverlappedCollisions(engine::Vec2 touchPosition) override {
        if (!IsDragging()) {
            return;
        }
        const SearchPlace place = PlaceToSearch(*draggedObject, touchPosition);
        if (TrySetTarget(place)) {
            return;
        }
        for (const engine::Vec2 way : Reach()) {
            if (TrySetTarget({touchPosition + way * engine::Screen::Size().y, place.worldPosition})) {
                return;
            }
        }
        SetTarget(nullptr, nullptr);
    }

    void EndDrag() override {
        // Whoever listens may end the drag once more, or begin another one.
        const engine::Ref<TObject> object = std::exchange(draggedObject, nullptr);
        const engine::Ref<TouchableObjectBase> droppedOn = std::exchange(target, nullptr);
        const TargetKind* kind = std::exchange(targetKind, nullptr);
        if (!object) {
            return;
        }
        object->HandleTouchEnd();
        DragEnded.Raise(*object);
        if (object && object->Owner().IsActive() && droppedOn && droppedOn->Owner().IsActive()) {
            droppedOn->HandleTouchEnd();
            kind->drop(*object, *droppedOn);
        }
        if (object && object->Owner().IsActive()) {
            Dropped.Raise(*object);
        }
    }

protected:
    /// Targets lie under a point of the screen, or else within reach of a point in the world.
    struct SearchPlace {
        engine::Vec2 screenPosition;
        engine::Vec3 worldPosition;
    };

    explicit ObjectDragModule(const TouchableDetector& detector) : detector(detector) {}

    const TouchableDetector& Detector() const { return detector; }

    /// Things can be dropped on this kind, when the condition allows it. Kinds added earlier are preferred.
    template <class T>
    void AddTargetKind(const engine::ColliderFilter& filter, std::function<bool(TObject&, T&)> canTake,
                       std::function<void(TObject&, T&)> drop) {
        const auto find = [this, filter, canTake](TObject& object,
                                                  const SearchPlace& place) -> TouchableObjectBase* {
            const auto isWanted = [&](T& candidate) { return canTake(object, candidate); };
            if (T* under = detector.TryGetTouchable<T>(place.screenPosition, filter, isWanted)) {
                return under;
            }
            return detector.TryGetOverlappingTouchable<T>(place.worldPosition, object.GetColliderRadius(),
                                                          filter, isWanted);
        };
        targetKinds.push_back({find, [drop](TObject& object, TouchableObjectBase& droppedOn) {
                                   drop(object, static_cast<T&>(droppedOn));
                               }});
    }

    virtual SearchPlace PlaceToSearch(const TObject& object, engine::Vec2 touchPosition) const = 0;
    /// Where else targets may lie, seen from the finger, as shares of the screen's height. The first are
    /// preferred.
    virtual std::span<const engine::Vec2> Reach() const { return {}; }

private:
    struct TargetKind {
        std::function<TouchableObjectBase*(TObject&, const SearchPlace&)> find;
        std::function<void(TObject&, TouchableObjectBase&)> drop;
    };

    bool TrySetTarget(const SearchPlace& place) {
        for (const TargetKind& kind : targetKinds) {
            if (TouchableObjectBase* found = kind.find(*draggedObject, place)) {
                SetTarget(found, &kind);
                return true;
            }
        }
        return false;
    }

    void SetTarget(TouchableObjectBase* newTarget, const TargetKind* newKind) {
        if (target == newTarget) {
            return;
        }
        TObject& object = *draggedObject;
        const engine::Ref<TouchableObjectBase> old = std::exchange(target, newTarget);
        targetKind = newKind;
        if (old) {
            old->HandleTouchEnd();
            if (auto* pet = dynamic_cast<CharControllerBase*>(old.Get())) {
                DragOverlapEnded.Raise(object, *pet);
            }
        }
        if (newTarget) {
            newTarget->HandleTouchStart();
            if (auto* pet = dynamic_cast<CharControllerBase*>(newTarget)) {
                DragOverlapStarted.Raise(object, *pet);
            }
        }
    }

    const TouchableDetector& detector;
    std::vector<TargetKind> targetKinds;

    engine::Ref<TObject> draggedObject;
    engine::Ref<TouchableObjectBase> target;  // what it is over
    const TargetKind* targetKind = nullptr;
};

}  // namespace HubArea
