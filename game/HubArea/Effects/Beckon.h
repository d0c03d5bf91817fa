#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace HubArea {

/// Calls a child that looks for something to do: once in a while a thing hops or rolls a little, and lies
/// still again. Its owner switches it off while a touch would do nothing. Neighbours take turns.
class Beckon : public engine::Component {
public:
    FIELDS(Beckon, engine::Component, way, shift, turn, seconds, start)

private:
    void OnCreated() override;
    void OnDisabled() override { Show(0); }
    void Update() override;
    void Show(float share);

    engine::Curve way;      // how far it has gone at which second of its call; 0 at both ends
    engine::Vec3 shift{0};  // the whole way, from its place in the content
    float turn = 0;         // degrees that it turns on the way
    float seconds = 13;     // from one call to the next
    float start = 0;        // seconds that it calls later than others at its place

    engine::Vec3 restPosition{0};
    engine::Vec3 restEuler{0};
    bool isCalling = false;
};

}  // namespace HubArea
