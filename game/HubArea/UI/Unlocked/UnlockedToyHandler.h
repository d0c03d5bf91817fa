#pragma once

#include "engine/base/OrderedMap.h"
#include "game/HubArea/Toys/DebutSounds.h"
#include "game/HubArea/UI/Unlocked/UnlockedStaticObjectHandlerBase.h"

namespace HubArea {

using ToysData = engine::OrderedMap<Enums::ToyType, engine::AssetRef<Toys::ToyData>>;

/// Shows the toy that came out of its gift box last, and lets it perform.
class UnlockedToyHandler : public UnlockedStaticObjectHandlerBase {
public:
    /// The data of the area's toys, which must outlive the handler.
    void Init(const ToysData& newToysData) { toysData = &newToysData; }

    std::string TitleText() const override { return LatestToy().name; }
    void ShowGraphic() override;

    FIELDS(UnlockedToyHandler, UnlockedStaticObjectHandlerBase)

protected:
    Shared::ItemGraphicData Picture() const override {
        return {.skeleton = LatestToy().skeleton, .skinName = LatestToy().skin};
    }

private:
    void OnDisabled() override;

    const Toys::ToyData& LatestToy() const;
    void BeginDebut(const engine::TrackEntryPtr& act);

    const ToysData* toysData = nullptr;
    Toys::DebutSounds sounds;
};

}  // namespace HubArea
