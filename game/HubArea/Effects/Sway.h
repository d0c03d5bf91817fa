#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace HubArea {

/// Lets a part of the scenery move to and fro as in a light wind, around what it is in the content. Several
/// on one object with different times look less regular, as long as each moves something else.
class Sway : public engine::Component {
public:
    FIELDS(Sway, engine::Component, turn, shift, stretch, fade, seconds, start)

private:
    void OnCreated() override;
    void Update() override;

    engine::Vec3 turn{0};     // degrees to either side
    engine::Vec3 shift{0};    // world units to either side
    engine::Vec3 stretch{0};  // share of its size that it gains and loses
    float fade = 0;           // share of its picture's opacity that it loses and gains again
    float seconds = 4;        // there and back
    float start = 0;          // how much of that it has behind it at first, from 0 to 1

    engine::Vec3 restPosition{0};
    engine::Vec3 restEuler{0};
    engine::Vec3 restScale{1};
    float restAlpha = 1;
};

}  // namespace HubArea
