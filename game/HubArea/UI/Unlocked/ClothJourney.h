#pragma once

#include <functional>

#include "engine/base/OrderedMap.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/Sound/Data/ClothSound.h"

namespace HubArea {

/// A cloth that was just won goes to where it is kept, each kind in its own manner. Its animations tell all
/// of it: their bone "way" has come so many hundredths of the straight way, and is so high above it. The
/// interface makes one for each cloth; it is gone when it has arrived.
class ClothJourney : public engine::Component {
public:
    /// From one place in the world to another, at first as large as that. A place out of view lies just
    /// beyond the edge of the screen, and the goal may move. Gives the seconds until it is there.
    float Begin(const SkinManagement::ClothData& cloth, engine::Vec3 start, engine::Vec2 size,
                std::function<engine::Vec3()> goal);
    /// The light of the celebration comes along, but would hide whoever has just taken the cloth off.
    void PutOutLight() { skeleton->GetSkeleton().Show("light", ""); }

    FIELDS(ClothJourney, engine::Component, skeleton, manners, mannerOfSecond, soundsPack)

private:
    void Update() override;
    engine::Vec3 OnCanvas(engine::Vec3 place) const;

    engine::Ref<engine::SkeletonGraphic> skeleton;
    engine::OrderedMap<Enums::ClothType, std::string> manners;  // names of animations
    std::string mannerOfSecond;                                 // of one that the player had before
    engine::AssetRef<Sound::ClothSoundsPackData> soundsPack;

    engine::Vec3 start{0};               // on the canvas
    std::function<engine::Vec3()> goal;  // in the world
};

}  // namespace HubArea
