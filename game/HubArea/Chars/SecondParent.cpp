/*
 * Stages a birth for a parent, its baby and a drawn picture of the other parent. BringBaby puts
 * everyone in place, schedules sounds, stars and name by tweens, and starts the routine Play,
 * which runs the rest on one clock: Begin starts the chosen movement, Join melts the picture into
 * the parent, and both pets are then let go. The pets can be interrupted at any frame, so the
 * routine keeps asking whether they still play the movement and winds up early if not. The
 * component destroys itself at the end.
 */
#include "game/HubArea/Chars/SecondParent.h"

#include "engine/base/Random.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/FamilyPlaces.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using engine::Vec3;

namespace {

constexpr float MOMENT = 0.1f;  // until the others stand
constexpr float TIME = SecondParent::TIME_IN_ARMS + 0.5f;

bool IsPlaying(const CharControllerBase& pet, const std::string& way) {
    return pet.Owner().IsActive() && pet.Animator().SpineRenderer().IsPlaying(way);
}

bool CanPlay(const CharControllerBase& pet) {
    return pet.IsCharacterFree() && !pet.IsMoving();
}

void LetGo(CharControllerBase& pet) {
    pet.ResumeMove(false);
    if (pet.IsWaiting()) {
        pet.TryClearIntentions();
    }
}

// Drops intentions, movement and path before the new grid position is set, so that nothing left
// over leads the pet away from the stage.
void PutOnStage(CharControllerBase& pet, Vec3 stage) {
    pet.TryClearIntentions();
    pet.StopAndPauseMove(false);
    pet.ClearWalkPath();
    pet.SetTargetGridPos(pet.Services().gridSystem.GetGridCells().GetCellPosition(stage));
}

}  // namespace

void LeapDuring(const std::string& movement, CharControllerBase& pet, Vec3 place, float time) {
    // The start is taken once, at the call. Each step checks the movement again, so a pet that
    // plays something else stays where it is, although the tween itself runs on.
    const auto leap = [&pet, movement, start = pet.GetTransform().Position(), place](float part) {
        if (pet.Animator().SpineRenderer().IsPlaying(movement)) {
            pet.GetTransform().SetPosition(engine::Lerp(start, place, part));
        }
    };
    engine::Tween::Value(&pet, 0, 1, time, {&pet, leap});
}

void SecondParent::BringBaby(CharControllerBase& parent, const std::shared_ptr<engine::Skin>& secondLook,
                             CharControllerBase& baby, const std::string& name) {
    constexpr Vec3 BEFORE_PARENT{0, 0, -0.05f};
    constexpr Vec3 BEFORE_ALL{0, 0, -0.1f};
    constexpr float DRUM_ROLL = 1;
    isAlone = parent.IsPlacedInOccupiableObject();
    // Has to be read before the baby is moved to the stage. A parent inside an object stays there,
    // so the picture then sets out from the baby's place instead.
    const Vec3 start = (isAlone ? baby : parent).GetTransform().Position();
    const Vec3 stage = FamilyPlaces::FindStage(parent, baby);
    GetTransform().SetPosition(stage + BEFORE_PARENT);
    GetTransform().SetRotation(baby.GetTransform().Rotation());
    baby.GetTransform().SetPosition(stage + BEFORE_ALL);
    PutOnStage(baby, stage);
    if (!isAlone) {
        PutOnStage(parent, stage);
    }

    drawing->GetSkeleton().SetSkin(secondLook);
    const auto& looks = SkinManagement::DressUpSkinsManager::Of(CharType::Adult);
    cradle->GetSkeleton().SetSkin(looks.GetDefaultSkin(baby.pombitType));
    drawing->GetTransform().SetPosition(start + BEFORE_PARENT);
    // The picture starts fully white and takes on its own colours within 0.2 s.
    engine::Tween::Value(this, 1, 0, 2 * MOMENT, {this, [this](float white) {
                                                      drawing->fill = {1, 1, 1, white};
                                                  }});
    // Starts 0.6 s after the call and so leads up to the birth at 1.6 s.
    engine::Tween::Call(this, TIME_OF_BIRTH - DRUM_ROLL,
                        [this] { Sound::PlaySound(Sound::HubUISound::DrumRoll, soundsPack); });
    engine::Tween::Call(this, TIME_OF_BIRTH, [&baby] {
        baby.Services().effects.PlayEffect(Effects::EffectType::StarExplosion01, baby.GetCenterPosition());
    });
    if (!name.empty()) {
        titleText->SetText(name + "!");
        ShowName();
    }
    StartRoutine(Play(parent, baby, ChooseWay()));
}

// The way is taken by value because the routine runs on over many frames. Both pets are held by
// reference and have to exist until it ends.
engine::Routine SecondParent::Play(CharControllerBase& parent, CharControllerBase& baby, std::string way) {
    constexpr float TIME_TO_MEET = 3.55f;
    constexpr float HIGH_ENOUGH = TIME_OF_BIRTH + 0.4f;  // for a baby that nobody catches
    constexpr float LATEST_BEGINNING = 0.4f;
    float time = MOMENT;
    co_yield engine::Seconds(MOMENT);
    // Waits until 0.4 s at the latest. A parent that is still busy then gets no movement in Begin,
    // and the loops below end at once.
    while (!isAlone && !CanPlay(parent) && time < LATEST_BEGINNING) {  // it may just have been put down
        co_yield engine::NextFrame;
        time += engine::Time::Delta();
    }
    Begin(parent, baby, way);
    // Whoever is carried off may soon be gone, and another pet have its body.
    const auto areTogether = [&] {
        // After 3.9 s the queued idle may have followed the movement, so from then on the family
        // counts as together without a look at the animations.
        const bool isAtEnd = time > TIME_IN_ARMS;  // of the movements
        return isAtEnd || (IsPlaying(baby, way) && (isAlone || IsPlaying(parent, way)));
    };
    // With both parents this runs to 3.55 s, then Join follows and the next loop goes on to 4.4 s.
    // With the parent in an object it runs to 4.4 s itself, and the next loop has nothing left to
    // wait for.
    for (; time < (isAlone ? TIME : TIME_TO_MEET) && areTogether(); time += engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    Join(parent);
    for (; time < TIME && areTogether(); time += engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    LetGo(parent);
    const bool isFamily = areTogether();
    // After an interruption the baby may still be in mid-movement, so it is kept until 2 s, which
    // is 0.4 s after the birth, before it is let go and lands.
    for (; !isFamily && time < HIGH_ENOUGH && IsPlaying(baby, way); time += engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    LetGo(baby);
    if (isFamily) {
        PombitsManager::LetPlay(parent, baby);
    } else if (IsPlaying(baby, way)) {
        baby.PlayLanding();
    } else if (IsPlaying(parent, way)) {
        parent.Animator().PlayAnimation(Animation::CharAnimations::Idle, true);
    }
    // The 0.3 s outlast the 0.15 s tween of Join, which may have begun only just before.
    Owner().Destroy(MOMENT * 3);
}

void SecondParent::Begin(CharControllerBase& parent, CharControllerBase& baby, const std::string& way) {
    constexpr float TIME_TO_STAGE = 0.4f;
    drawing->Play(way + "Second");
    if (const engine::TrackEntryPtr show = cradle->Play(way + "Cradle")) {
        // The events of this animation carry names of character sounds, which the baby plays.
        show->Reached.Subscribe(this, [&baby](const std::string& event) {
            baby.TryPlaySound(engine::EnumFromName<Sound::CharacterSounds>(event));
        });
    }
    for (CharControllerBase* pet : {&parent, &baby}) {
        pet->GetTalkBubble().HideBubbleImmediate();  // it would hide the baby
        if (CanPlay(*pet)) {
            pet->Animator().SpineRenderer().Play(way);
            pet->Animator().QueueAnimation(Animation::CharAnimations::Idle, true);
            pet->Wait();
        }
    }
    const Vec3 stage = GetTransform().Position();
    // Harmless for a parent that was not free to play: LeapDuring moves it only while it plays
    // this movement.
    LeapDuring(way, parent, {stage.x, 0, stage.z}, TIME_TO_STAGE);
    drawing->GetTransform().TweenPosition(stage, TIME_TO_STAGE);
    if (isAlone) {  // the baby stands in the middle of its head
        constexpr Vec3 BELOW_BABY{-0.64f, 0, 0};
        constexpr float TIME_TO_CARRY = 0.3f;
        // The picture steps aside from 1.6 to 1.9 s and comes back from 3.3 to 3.6 s, before the
        // baby is in its arms at 3.9 s.
        drawing->GetTransform().TweenPosition(stage + BELOW_BABY, TIME_TO_CARRY).SetDelay(TIME_OF_BIRTH);
        drawing->GetTransform()
            .TweenPosition(stage, TIME_TO_CARRY)
            .SetDelay(TIME_IN_ARMS - 2 * TIME_TO_CARRY);
    }
}

void SecondParent::ShowName() {
    constexpr float DELAY = TIME_OF_BIRTH + 0.2f;
    constexpr float TIME_TO_READ = 0.95f;  // then the baby leaps there
    constexpr float TIME_TO_APPEAR = 0.3f;
    title->SetScale(0);
    title->Owner().SetActive(true);
    // Grows from 1.8 to 2.1 s and starts to shrink at 2.75 s.
    title->TweenScale(1, TIME_TO_APPEAR).SetDelay(DELAY).SetEase(engine::Ease::OutBack);
    engine::Tween::Call(this, DELAY + TIME_TO_READ,
                        [this] { title->TweenScale(0, TIME_TO_APPEAR).SetEase(engine::Ease::InBack); });
}

void SecondParent::Join(CharControllerBase& parent) {
    constexpr float TIME_TO_JOIN = 0.15f;
    constexpr float GLOW_TIME = 0.25f;
    // The parent's position is read anew at each step, so the picture arrives even if the parent
    // moves. Meanwhile it turns white, and the tint that fades on the parent afterwards carries
    // the glow over.
    const auto approach = [this, &parent, start = drawing->GetTransform().Position()](float part) {
        drawing->fill = {1, 1, 1, part};
        drawing->GetTransform().SetPosition(engine::Lerp(start, parent.GetTransform().Position(), part));
    };
    engine::Tween::Value(this, 0, 1, TIME_TO_JOIN, {this, approach}).OnComplete(this, [this, &parent] {
        drawing->Owner().SetActive(false);
        // The parent may have been put away or begun to merge during the tween. Then only the
        // picture vanishes.
        if (!parent.Owner().IsActive() || parent.IsMerging()) {
            return;
        }
        parent.PlayTintAnimation(1, 0, GLOW_TIME);
        parent.TryPlaySound(Sound::CharacterSounds::Plop);
        parent.Services().effects.PlayEffect(Effects::EffectType::StarExplosion01,
                                             parent.GetCenterPosition());
    });
}

const std::string& SecondParent::ChooseWay() const {
    std::optional<size_t>& latest = Utils::TempDataManager::Instance().latestBirth;
    // The first birth picks at random and later ones count on, so with two or more ways none comes
    // twice in a row. With three ways, a first 2 is followed by 3 % 3 = 0. The list must not be
    // empty, as its size is the divisor.
    latest = latest ? *latest + 1 : static_cast<size_t>(engine::Random::Below(static_cast<int>(ways.size())));
    return ways[*latest % ways.size()];
}

}  // namespace HubArea
