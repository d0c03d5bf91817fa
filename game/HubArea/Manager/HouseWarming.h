#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"

namespace HubArea {

/// The hub as a new neighbour finds it. The hub's manager fills it in.
struct HouseWarmingHub {
    engine::Component& host;  // it runs on its object
    CameraMove& camera;
    UIManager& uiManager;
    PombitsManager& pombitsManager;
    FeedingStation& feedingStation;
    Effects::HubAreaEffectManager& effects;
};

/// The claw brings a new piece of the house, and somebody moves in. He has this moment for himself: the
/// camera comes close, the buttons leave, nobody else peeps out beside him, and two pets run there, laugh at
/// his joke and wave back when he says hello. Then all dance.
class HouseWarming : public engine::Tracked {
public:
    explicit HouseWarming(HouseWarmingHub hub) : hub(hub) {}

    /// The claw is on its way with a piece whose middle will be there. Only a player whose hands are free is
    /// led to it.
    void Begin(engine::Vec3 piece, bool isWatched);
    /// The piece stands, and he comes out of it.
    void MoveIn(engine::Vec3 roof);
    /// At once, when something greater begins.
    void End();

private:
    void CallGuests(engine::Vec3 piece);
    void LetGuests(std::string_view act) const;

    HouseWarmingHub hub;
    std::vector<engine::Ref<CharControllerBase>> guests;
    bool isWatched = false;
    engine::Tween end;
};

}  // namespace HubArea
