/*
 * Brings a pet to its spot at a party and keeps it dancing there, dressed up if so told, with a
 * cheer after a random delay. SetUp has to come before Start, which already reads the spot. The
 * first Idle, Walk or Talk sends the pet off, and an Idle after that begins the dance. The star of
 * the party does not run: Update holds it at the spot while it is idle and starts its own dance
 * after a while. A drag frees the spot and ends the celebration.
 */
#include "game/HubArea/Chars/Intentions/CelebrationIntention.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Glowsticks.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/Spot.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;
using enum CharAnimations;
using enum ItemTypes;

namespace {

using Items = std::vector<ItemTypes>;

// The hands whose glow sticks shine in a dance.
const std::vector<Directions>& ShiningHands(CharAnimations dance) {
    // Static, because the function returns references to them.
    static const std::vector<Directions> NONE;
    static const std::vector<Directions> LEFT = {Directions::Left};
    static const std::vector<Directions> BOTH = {Directions::Left, Directions::Right};
    switch (dance) {
        case Dance1:
        case Dance2:
        case Dance3:
        case Dance5:
            return BOTH;
        case Dance6:
        case Dance8:
            return LEFT;
        default:
            return NONE;
    }
}

}  // namespace

// Only the address of the spot is kept, so the spot has to outlive the celebration.
void CelebrationIntention::SetUp(Spot& newSpot, bool isDressedUp, bool isStarOfParty) {
    spot = &newSpot;
    isCustomSkinApplied = isDressedUp;
    isPlacedOnDiscoBall = isStarOfParty;
}

void CelebrationIntention::Start() {
    IntentionBase::Start();
    intentionTimer = 0;
    // Drawn for each pet, so those that start together cheer at different times.
    soundDelay = engine::Random::Between(2.5f, 21);
    hasPlayedSound = false;
    isReadyToCelebrate = false;
    isDancing = false;
    const bool isSpotOnTheRight = spot->Position().x > character.GetTransform().Position().x;
    // Settled before the run, as the difference is gone once the pet stands on the spot. A pet at
    // x = 1 with its spot at x = 3 is on the Left.
    sideOfPet = isSpotOnTheRight ? Directions::Left : Directions::Right;
}

void CelebrationIntention::OnStateChange(CharState state) {
    switch (state) {
        case CharState::Idle:
            // Idle has two meanings: before the run it falls through and sends the pet off, after
            // it the pet has arrived and dances. The star falls through both times, and the flag
            // keeps it from being dressed twice.
            if (isReadyToCelebrate && !isPlacedOnDiscoBall) {
                isDancing = true;
                PlayCelebrateAnimation();
                break;
            }
            [[fallthrough]];
        case CharState::Walk:
        case CharState::Talk:
            if (!isReadyToCelebrate) {
                // Set before the run, so that the state changes which the run brings about do not
                // start another one.
                isReadyToCelebrate = true;
                RunToSpot();
            }
            break;
        case CharState::Drag:
            // Freed while the intention still runs, before the pet is released from it.
            spot->SetOccupiedBy(nullptr);
            character.TryClearIntentions();
            break;
        case CharState::InOccupiedObject:
            // The flag is left as it is: a pet that has not set out yet does so with its next
            // Idle, Walk or Talk, once it is out of the toy.
            character.Services().occupiableObjectsMediator.EndOccupiableObjectInteraction(character, true);
            break;
        default:
            break;
    }
}

void CelebrationIntention::RunToSpot() {
    if (isCustomSkinApplied) {
        ApplyPartyItemsSkin();
    }
    // The star is dressed but not sent anywhere, since Update sets its position.
    if (isPlacedOnDiscoBall) {
        return;
    }
    GridSystem& grid = character.Services().gridSystem;
    // Only a trial: it tells whether a way exists, and the walk itself is ordered below.
    if (grid.TryCalculatePath(character.GetTransform().Position(), spot->Position(), 0, CellType::NonWalkable,
                              CellType::NonWalkable)) {
        character.TryWalkTo(spot->Position(), CellType::NonWalkable, CellType::NonWalkable, true);
    } else {  // a toy that nobody can walk through throws it into the ring
        // What is left of an earlier walk must not compete with the jump.
        character.ClearWalkPath();
        character.SetTargetGridPos(grid.GetGridCells().GetCellPosition(spot->Position()));
        character.wishes.jumpTarget = spot->Position();
        character.TryPlaySound(CharacterSounds::JumpHappy);
    }
}

void CelebrationIntention::ApplyPartyItemsSkin() {
    static const Items LEFT_BALLOONS = {BalloonBlueLeft, BalloonPinkLeft, BalloonYellowLeft};
    static const Items RIGHT_BALLOONS = {BalloonBlueRight, BalloonPinkRight, BalloonYellowRight};
    static const int CLOTHES = static_cast<int>(engine::EnumMembers<CharPartyCloth>().size());

    // Below gives 0 to CLOTHES - 1, so the values of CharPartyCloth have to run from 0 without
    // gaps.
    character.SetCustomPartyClothSkin(static_cast<CharPartyCloth>(engine::Random::Below(CLOTHES)), false);
    // A Blob always gets two glow sticks; for the others a coin decides between these and one
    // balloon.
    if (character.GetCharType() == CharType::Blob || engine::Random::CoinToss()) {
        character.AddCustomItemToPartySkin(DrawGlowstick(Directions::Left));
        character.AddCustomItemToPartySkin(DrawGlowstick(Directions::Right));
    } else {
        // The balloon goes with the pet's side: one to the right of its spot gets a right balloon.
        character.AddCustomItemToPartySkin(
            Utils::GetRandomItem(sideOfPet == Directions::Right ? RIGHT_BALLOONS : LEFT_BALLOONS));
    }
}

CharAnimations CelebrationIntention::DrawDance() const {
    static const std::vector<CharAnimations> ADULT = {Dance1, Dance2, Dance3, Dance4,
                                                      Dance5, Dance6, Dance7, Dance8};
    // Dance6 to Dance8 are drawn for adults only.
    static const std::vector<CharAnimations> BLOB = {Dance1, Dance2, Dance3, Dance4, Dance5};
    return Utils::GetRandomItem(character.GetCharType() == CharType::Adult ? ADULT : BLOB);
}

void CelebrationIntention::PlayCelebrateAnimation() {
    CharSpineAnimator& animator = character.Animator();
    const CharAnimations dance = DrawDance();
    if (character.GetCharType() == CharType::Adult) {
        animator.PlayAnimation(dance, true);
        // Puts the slots back to their setup, so that nothing an earlier animation has shown stays
        // visible in the dance.
        animator.SpineRenderer().GetSkeleton().ResetSlots();
    } else {
        // Whoever is not an adult first plays a bump on its own side of the spot, and the dance
        // loops after it.
        animator.PlayAnimation(sideOfPet == Directions::Right ? BumpIntoRight02 : BumpIntoLeft02);
        animator.QueueAnimation(dance, true);
    }
    if (isCustomSkinApplied) {
        for (const Directions hand : ShiningHands(dance)) {
            character.EffectsHandler().PlayGlowsticksEffect(hand);
        }
    }
}

void CelebrationIntention::Join(CharAnimations dance) {
    // Only a pet that already dances on its spot joins in; the star and those still under way are
    // left alone. Afterwards each draws a dance of its own again.
    if (isDancing && !isPlacedOnDiscoBall && character.CurrentState() == CharState::Idle) {
        character.Animator().PlayAnimation(dance);
        character.Animator().QueueAnimation(DrawDance(), true);
    }
}

void CelebrationIntention::Update() {
    constexpr float DISCO_BALL_DANCE_DELAY = 5;
    if (character.CurrentState() == CharState::Idle) {
        if (isPlacedOnDiscoBall) {
            // Counted from Start, not from when the pet became idle.
            if (!isDancing && intentionTimer >= DISCO_BALL_DANCE_DELAY) {
                isDancing = true;
                PlayDiscoBallDance();
            }
            constexpr engine::Vec3 BEFORE_BALL{0, 0, -0.15f};
            // Set anew on each frame, so the pet follows the spot when it moves; the small offset
            // in z keeps it in front.
            character.GetTransform().SetPosition(spot->Position() + BEFORE_BALL);
        }
        if (!hasPlayedSound && intentionTimer >= soundDelay) {
            Cheer();
        }
    }
    // Runs in every state, also on the way. With a delay of 4 seconds and a run of 6, the pet
    // cheers as soon as it is idle at its spot.
    intentionTimer += engine::Time::Delta();
}

void CelebrationIntention::PlayDiscoBallDance() {
    constexpr float DANCE_MIX = 0.4f;
    CharSpineAnimator& animator = character.Animator();
    // The sitting starts from a reset pose instead of blending out of what the pet did before.
    animator.ClearTrackAndResetPose(0);
    animator.PlayAnimation(DiscoBallSit01);
    if (const engine::TrackEntryPtr dance = animator.QueueAnimation(DiscoBallSit02, true)) {
        dance->mixDuration = DANCE_MIX;
    }
    character.TryPlaySound(CharacterSounds::AdultShout);
    // The shout stands for a cheer that is still due. With a delay of 3 seconds the star has
    // cheered already and is heard twice.
    hasPlayedSound = true;
}

void CelebrationIntention::Cheer() {
    constexpr float LAUGH_CHANCE = 0.42f;
    constexpr float ADULT_VOLUME = 0.6f;
    constexpr float BLOB_VOLUME = 0.45f;
    // One cheer for each start; only Start clears this.
    hasPlayedSound = true;
    if (character.GetCharType() == CharType::Blob) {
        character.TryPlaySound(CharacterSounds::BlobHappy, BLOB_VOLUME);
    } else {
        // An adult laughs in 42 of 100 cases and shouts in the other 58.
        const bool isLaughing = engine::Random::Unit() < LAUGH_CHANCE;
        character.TryPlaySound(isLaughing ? CharacterSounds::AdultLaugh : CharacterSounds::AdultShout,
                               ADULT_VOLUME);
    }
}

void CelebrationIntention::End() {
    // Goes by what SetUp was told, so the skin is also reset when the pet is called away before it
    // has dressed.
    if (isCustomSkinApplied) {
        character.SetInitialSkin(true);
    }
    if (character.IsMoving()) {
        // A pet stopped on its way may still have triggers set for the movement, which would act
        // on whatever it does next.
        character.ClearAllStateTriggers();
    }
    character.SetWalkType(WalkType::Normal);
    StandStill();
    IntentionBase::End();
}

}  // namespace HubArea
