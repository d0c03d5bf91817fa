#pragma once

#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Toys/HubObjectsManager.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/Tutorials/HubTutorialsManager.h"
#include "game/HubArea/UI/Hint.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/HubArea/View/WorldFade.h"

namespace HubArea {

/// The hub as its tutorials know it. The hub's manager fills it in.
struct TutorialHub {
    engine::Component& host;  // their waits run on its object
    engine::AssetRef<HubTutorialsData> data;
    CameraMove& camera;
    WorldFade& worldFade;
    Hint& hint;
    UIManager& uiManager;
    InputManager& inputManager;
    PombitsManager& pombitsManager;
    Toys::ToysManager& toysManager;
    HubObjectsManager& hubObjectsManager;
    House::HouseController& house;
    OccupiableObjectsMediator& occupiableObjectsMediator;
    const Shared::CharactersData& charactersData;
    int initialEnergyAccumulation;  // what an empty battery is given, so that there is something to spend
    engine::Callback<bool()> isAnythingShown;  // a sequence, or something new
    engine::Callback<void()> beginOthers;      // when one gives the screen back without having been completed
};

/// The tutorials of an area. The hub must outlive them.
std::vector<std::unique_ptr<HubTutorialBase>> CreateTutorials(HubAreaType area, const TutorialHub& hub);

}  // namespace HubArea
