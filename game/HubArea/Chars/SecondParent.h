#pragma once

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Sound/Data/HubUISound.h"

namespace HubArea {

/// Leaps there in a movement that it plays. Whoever lets the pet play something else ends that, too.
void LeapDuring(const std::string& movement, CharControllerBase& pet, engine::Vec3 place, float time);

/// Of two grown pets that bring a baby only one stays. This is the picture of the other one, which becomes
/// the baby before the eyes of the player, in another way each time. The pet manager makes one when all is
/// saved; it leads the family through the show, in which the baby leaps to where it stands alone, leaves them
/// playing with each other and goes.
class SecondParent : public engine::Component {
public:
    /// From its beginning. Until then nothing of the baby is seen.
    static constexpr float TIME_OF_BIRTH = 1.6f;

    void BringBaby(CharControllerBase& parent, CharControllerBase& baby);

    FIELDS(SecondParent, engine::Component, drawing, ways, soundsPack)

private:
    void Begin(CharControllerBase& parent, CharControllerBase& baby);
    /// The baby is there, and shows itself.
    static void LeapAside(CharControllerBase& parent, CharControllerBase& baby, const std::string& way);
    const std::string& ChooseWay() const;

    engine::Ref<engine::SkeletonRenderer> drawing;
    /// Movements of the one who stays and of the baby. With "Second" behind the name it is that of this one.
    std::vector<std::string> ways;
    engine::AssetRef<Sound::HubUISoundsPackData> soundsPack;
};

}  // namespace HubArea
