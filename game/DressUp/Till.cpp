/*
 * Plays the little show of a purchase and holds back the putting on of the cloth until the
 * animation reports that it has landed. Sell and ShowNothing both call Hurry first, so a cloth
 * still waiting is put on before its callback could be replaced.
 */
#include "game/DressUp/Till.h"

#include "engine/objects/Transform.h"
#include "game/Sound/Sounds.h"

namespace DressUp {

void Till::Sell(const SkinManagement::ClothData& cloth, engine::Vec3 head,
                engine::Callback<void()> newPutOn) {
    Hurry();
    putOn = std::move(newPutOn);
    skeleton->GetSkeleton().HangPicture("cloth", engine::Assets::Load<engine::Texture>(cloth.iconPath));
    Come(head, "Sells");
}

void Till::ShowNothing(engine::Vec3 head) {
    Hurry();
    Come(head, "HasNothing");
}

void Till::Hurry() {
    if (putOn) {
        Owner().SetActive(false);
        // The callback is cleared before it runs, so it cannot run twice even if it leads back
        // here.
        std::exchange(putOn, nullptr)();
    }
}

void Till::Come(engine::Vec3 head, std::string_view movement) {
    GetTransform().SetPosition(head);
    Owner().SetActive(true);
    const engine::TrackEntryPtr show = skeleton->Play(movement);
    show->Reached.Subscribe(this, [this](const std::string& event) {
        if (event == "landed") {
            std::exchange(putOn, nullptr)();
        } else if (const auto sound = engine::EnumFromName<Sound::UISounds>(event)) {
            Sound::PlaySound(*sound, soundsPack);
        }
    });
    show->Completed.Subscribe(this, [this] { Owner().SetActive(false); });
}

}  // namespace DressUp
