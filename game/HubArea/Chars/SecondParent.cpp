#include "game/HubArea/Chars/SecondParent.h"

#include "engine/base/Random.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

void SecondParent::BringBaby(CharControllerBase& parent, CharControllerBase& baby) {
    constexpr engine::Vec3 BEHIND_BABY{0, 0, 0.05f};
    constexpr float MOMENT = 0.1f;  // until the others stand
    constexpr float TIME = 2.9f;
    GetTransform().SetPosition(baby.GetTransform().Position() + BEHIND_BABY);
    GetTransform().SetRotation(parent.GetTransform().Rotation());
    drawing->GetSkeleton().SetSkin(
        SkinManagement::DressUpSkinsManager::Of(CharType::Adult).GetDefaultSkin(parent.pombitType));
    engine::Tween::Value(this, 1, 0, 2 * MOMENT, {this, [this](float white) {
                                                      drawing->fill = {1, 1, 1, white};
                                                  }});
    for (CharControllerBase* pet : {&parent, &baby}) {
        if (!pet->IsPlacedInOccupiableObject()) {
            pet->StopAndPauseMove(false);
        }
    }
    engine::Tween::Call(this, MOMENT, [this, &parent, &baby] { Begin(parent, baby); });
    engine::Tween::Call(this, TIME_OF_BIRTH, [&baby] {
        baby.Services().effects.PlayEffect(Effects::EffectType::StarExplosion01, baby.GetCenterPosition());
    });
    engine::Tween::Call(this, TIME, [this, &parent, &baby] {
        PombitsManager::LetPlay(parent, baby);
        Owner().Destroy();
    });
}

void SecondParent::Begin(CharControllerBase& parent, CharControllerBase& baby) {
    const std::string& way = ChooseWay();
    if (const engine::TrackEntryPtr show = drawing->Play(way + "Second")) {
        show->Reached.Subscribe(this, [&baby](const std::string& event) {
            baby.TryPlaySound(engine::EnumFromName<Sound::CharacterSounds>(event));
        });
    }
    for (CharControllerBase* pet : {&parent, &baby}) {
        if (pet->IsCharacterFree() && !pet->IsMoving()) {
            pet->Animator().SpineRenderer().Play(way);
            pet->Animator().QueueAnimation(Animation::CharAnimations::Idle, true);
        }
    }
}

const std::string& SecondParent::ChooseWay() const {
    std::optional<size_t>& latest = Utils::TempDataManager::Instance().latestBirth;
    latest = latest ? *latest + 1 : static_cast<size_t>(engine::Random::Below(static_cast<int>(ways.size())));
    return ways[*latest % ways.size()];
}

}  // namespace HubArea
