#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace HubArea {

/// Lets a part of the scenery travel the same way again and again, such as a cloud or a snail. Both ends of
/// the way lie out of sight, unless it comes back.
class Drift : public engine::Component {
public:
    FIELDS(Drift, engine::Component, way, seconds, start, isReturning)

private:
    void OnCreated() override;
    void Update() override;

    engine::Vec3 way{0};       // from its place in the content
    float seconds = 60;        // for the whole way
    float start = 0;           // how much of the way lies behind it at first, from 0 to 1
    bool isReturning = false;  // turns round at the end and goes back

    engine::Vec3 home{0};
    engine::Vec3 restScale{1};
};

}  // namespace HubArea
