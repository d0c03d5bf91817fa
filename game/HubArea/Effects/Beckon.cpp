/*
 * Works out from the clock and the parent's x where in its round the object is, and moves it along
 * the curve during the call.
 */
#include "game/HubArea/Effects/Beckon.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace HubArea {

void Beckon::OnCreated() {
    restPosition = GetTransform().LocalPosition();
    restEuler = GetTransform().LocalEuler();
}

void Beckon::Update() {
    constexpr double SECONDS_BETWEEN_PLACES = 2.3;  // for each unit between two neighbours
    const double place = GetTransform().Parent() ? GetTransform().Parent()->Position().x : 0;
    // With the parent at x = 2 and no start, calls begin at 4.6 s, 17.6 s and so on.
    const double rounds = (engine::Time::Now() - start - place * SECONDS_BETWEEN_PLACES) / seconds;
    const auto second = static_cast<float>((rounds - std::floor(rounds)) * seconds);
    const bool wasCalling = std::exchange(isCalling, second < way.Keys().back().place);
    // One more frame after the call puts it exactly at rest.
    if (isCalling || wasCalling) {
        Show(isCalling ? way.At(second) : 0);
    }
}

void Beckon::Show(float share) {
    GetTransform().SetLocalPosition(restPosition + shift * share);
    GetTransform().SetLocalEuler(restEuler + engine::Vec3(0, 0, turn * share));
}

}  // namespace HubArea
