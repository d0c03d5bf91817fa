#pragma once

#include "engine/interface/Text.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Sound/Data/HubUISound.h"

namespace HubArea {

/// Leaps there in a movement that it plays. Whoever lets the pet play something else ends that, too.
void LeapDuring(const std::string& movement, CharControllerBase& pet, engine::Vec3 place, float time);

/// Of two grown pets that have a baby only one stays. This is the picture of the other one, so that the
/// player sees both with their baby, and then how two become one again. It also brings what the baby comes
/// out of, in another way each time, and its name. The pet manager makes one when all is saved; it leads the
/// family through the show, leaves them playing with each other and goes.
class SecondParent : public engine::Component {
public:
    /// From its beginning. Until then nothing of the baby is seen.
    static constexpr float TIME_OF_BIRTH = 1.6f;
    /// Then the parent that stays has it in its arms.
    static constexpr float TIME_IN_ARMS = 3.9f;

    /// The parent has already put on the other one's clothes, so the picture wears what it has taken off.
    /// Without a name when a celebration is going to tell it.
    void BringBaby(CharControllerBase& parent, const std::shared_ptr<engine::Skin>& secondLook,
                   CharControllerBase& baby, const std::string& name);

    FIELDS(SecondParent, engine::Component, drawing, cradle, title, titleText, ways, soundsPack)

private:
    engine::Routine Play(CharControllerBase& parent, CharControllerBase& baby, std::string way);
    void Begin(CharControllerBase& parent, CharControllerBase& baby, const std::string& way);
    void ShowName();
    /// Two become one.
    void Join(CharControllerBase& parent);
    const std::string& ChooseWay() const;

    engine::Ref<engine::SkeletonRenderer> drawing;
    engine::Ref<engine::SkeletonRenderer> cradle;
    engine::Ref<engine::Transform> title;
    engine::Ref<engine::Text> titleText;
    /// Movements of the one who stays and of the baby. With "Second" behind the name it is that of this one,
    /// with "Cradle" that of what the baby comes out of.
    std::vector<std::string> ways;
    engine::AssetRef<Sound::HubUISoundsPackData> soundsPack;

    bool isAlone = false;  // the other one plays in a toy
};

}  // namespace HubArea
