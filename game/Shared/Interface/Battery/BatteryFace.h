#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Shared {

/// Who lives in the battery's gauge and eats the energy: the more there is, the fatter it gets, until a whole
/// unit makes it burp. So a child sees from afar how near the next turn is. The battery drives it.
class BatteryFace : public engine::Component {
public:
    /// From 0 to 1, as it was when nobody looked.
    void Begin(float fill);
    void SetFill(float fill);
    /// A bolt flies into its mouth.
    void Swallow();
    /// The next bolt, even while it still chews the last.
    void Gobble();
    static constexpr float TIME_TO_BITE = 0.32f;
    /// The claw tosses it a piece of what a pet is eating. That becomes energy, which its bolt shows.
    void EatDessert(Enums::FoodType food);
    void FeelCharge();
    /// There is a whole unit more.
    void Burp();

    FIELDS(BatteryFace, engine::Component, face, bolt, fattest, soundsPack)

private:
    /// Once, and then as it feels at present. Events of the movement are sounds.
    void Play(std::string_view movement);
    /// Above what else it does.
    void PlayAbove(std::string_view movement, int track);
    void Swell(float fill);

    engine::Ref<engine::SkeletonGraphic> face;
    engine::Ref<engine::SkeletonGraphic> bolt;
    float fattest = 1;  // its size before the next unit
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    size_t mood = 0;
};

}  // namespace Shared
