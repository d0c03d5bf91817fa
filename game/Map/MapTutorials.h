#pragma once

#include "game/Enums/MapTutorials.h"
#include "game/Tutorials/TutorialsManagerBase.h"

namespace Map {

class MapManager;

using MapTutorialBase = Tutorials::TutorialBase<Enums::MapTutorials>;

/// Leads to the Yard and points at it, until the player has gone anywhere but home.
class FirstVisitTutorial : public MapTutorialBase {
public:
    FirstVisitTutorial(int priority, MapManager& map) : MapTutorialBase(priority), map(map) {}

    Enums::MapTutorials Tutorial() const override { return Enums::MapTutorials::FirstVisitTutorial; }
    bool CanExecute() override;
    void TryExecute(bool canActivate) override;

private:
    MapManager& map;
};

/// The lessons of the map that the player has not had yet.
class MapTutorialsManager : public Tutorials::TutorialsManagerBase<Enums::MapTutorials, MapTutorialBase> {
public:
    explicit MapTutorialsManager(MapManager& map);
};

}  // namespace Map
