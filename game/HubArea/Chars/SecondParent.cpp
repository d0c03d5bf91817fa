#include "game/HubArea/Chars/SecondParent.h"

#include "engine/base/Random.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using engine::Vec3;

namespace {

constexpr float MOMENT = 0.1f;  // until the others stand

/// Where a baby is seen as well as its parent: on the side that has more room. None when there is no floor,
/// or something hides it.
std::optional<Vec3> FindPlaceBeside(const CharControllerBase& parent, const CharControllerBase& baby) {
    constexpr Vec3 BESIDE{1.5f, 0, -0.3f};
    PombitsManager& manager = parent.Services().pombitsManager;
    const GridCells& cells = parent.Services().gridSystem.GetGridCells();
    std::optional<Vec3> best;
    float mostRoom = 0;
    for (const float side : {1.0f, -1.0f}) {
        const Vec3 place = parent.GetTransform().Position() + BESIDE * Vec3(side, 1, 1);
        const Cell* cell = cells.TryGetCell(cells.GetCellPosition(place));
        const float room = PombitsDetector::RoomAt(manager.Pombits(), place, &parent, &baby);
        if (cell && cell->type != CellType::NonWalkable && room > mostRoom &&
            manager.DragReactions().IsInSight(place)) {
            best = place;
            mostRoom = room;
        }
    }
    return best;
}

}  // namespace

void LeapDuring(const std::string& movement, CharControllerBase& pet, Vec3 place, float time) {
    const auto leap = [&pet, movement, start = pet.GetTransform().Position(), place](float part) {
        if (pet.Animator().SpineRenderer().IsPlaying(movement)) {
            pet.GetTransform().SetPosition(engine::Lerp(start, place, part));
        }
    };
    engine::Tween::Value(&pet, 0, 1, time, {&pet, leap});
}

void SecondParent::BringBaby(CharControllerBase& parent, CharControllerBase& baby) {
    constexpr Vec3 BEHIND_BABY{0, 0, 0.05f};
    constexpr float DRUM_ROLL = 1;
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
    engine::Tween::Call(this, TIME_OF_BIRTH - DRUM_ROLL,
                        [this] { Sound::PlaySound(Sound::HubUISound::DrumRoll, soundsPack); });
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
    engine::Tween::Call(this, TIME_OF_BIRTH - MOMENT,
                        [&parent, &baby, way] { LeapAside(parent, baby, way); });
}

void SecondParent::LeapAside(CharControllerBase& parent, CharControllerBase& baby, const std::string& way) {
    constexpr float TIME = 0.4f;
    constexpr float MIX_DURATION = 0.2f;
    if (!parent.Animator().SpineRenderer().IsPlaying(way)) {  // it plays in a toy, or was carried off
        return;
    }
    if (const std::optional<Vec3> place = FindPlaceBeside(parent, baby)) {
        const bool isLeft = place->x < parent.GetTransform().Position().x;
        LeapDuring(way, baby, *place, TIME);
        parent.Animator().TryPlayEmotion(isLeft ? "SeesBabyLeft" : "SeesBabyRight", MIX_DURATION);
    }
}

const std::string& SecondParent::ChooseWay() const {
    std::optional<size_t>& latest = Utils::TempDataManager::Instance().latestBirth;
    latest = latest ? *latest + 1 : static_cast<size_t>(engine::Random::Below(static_cast<int>(ways.size())));
    return ways[*latest % ways.size()];
}

}  // namespace HubArea
