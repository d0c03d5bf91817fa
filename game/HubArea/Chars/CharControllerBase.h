#pragma once

#include <glm/vec2.hpp>

#include "game/Enums/CharPartyCloth.h"
#include "game/Enums/CharType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Chars/ActionRestriction.h"
#include "game/HubArea/Chars/CharEffectsHandler.h"
#include "game/HubArea/Chars/CharServices.h"
#include "game/HubArea/Chars/CharSpineAnimator.h"
#include "game/HubArea/Chars/InteractableCharBase.h"
#include "game/HubArea/Chars/States/StateMachine.h"
#include "game/HubArea/Chars/WalkType.h"
#include "game/HubArea/Grid/CellType.h"

namespace HubArea {

namespace Toys {
class GiftBox;
}
class IntentionBase;
class IntentionsManager;
class MergeHintController;
class OccupiableObject;
class Spot;
class TalkBubble;
enum class IntentionType;

using namespace Enums;

class CharControllerBase;

/// What others want of a pet. Its state machine reads them in the next frame.
struct Wishes {
    std::optional<engine::Vec3> jumpTarget;   // into an object or out of it
    std::optional<engine::Vec3> placeTarget;  // where it is put without walking
    float placeDuration = 0;
    bool eat = false;
    bool talk = false;
    bool hang = false;         // on the finger
    bool standUp = false;      // it has come down on the floor
    bool inviteMerge = false;  // another pet that it could merge with is being dragged
    bool showOff = false;      // it has just been born, or grown up
};

/// A pet of the hub, grown or baby: its body and its memory. The pet manager takes it from a pool, calls
/// Init, and then CharUpdate in every frame. It is steered by wishes: whoever wants something of it sets
/// one, and on its next frame the state machine makes a state of it. What it does over
/// several states, such as going to a friend for a chat, is its intention.
class CharControllerBase : public InteractableCharBase {
public:
    static constexpr float DEFAULT_MOVE_SPEED = 1.1f;
    static constexpr float MERGE_SEQUENCE_DURATION = 0.2f;

    CharControllerBase();
    ~CharControllerBase() override;

    /// Makes it a pet of this kind, in whatever it wears. The state is asked for only the first time: a pet
    /// from the pool begins idle.
    void Init(PombitType kind, const std::string& newClothSetId, CharState initialCharState,
              const CharServices& newServices);
    void CharUpdate();
    /// Before it goes back to its pool: ends whatever it does and gives its place free.
    void Clear();

    virtual CharType GetCharType() const = 0;
    /// How high a finger lifts the drawing.
    virtual float DragOffsetY() const = 0;
    /// From the slowest to the fastest run.
    virtual engine::Vec2 RunSpeedRange() const = 0;

    PombitType pombitType{};
    std::string clothSetId;  // empty when it wears nothing

    Wishes wishes;
    std::optional<engine::Vec3> targetPos;  // the end of its walk
    bool isDressUpShowOffAnimDone = false;
    bool isAfterMergeAnimDone = false;
    /// Ends its walk, frees its place on the grid and forgets all wishes.
    void ClearAllStateTriggers();

    // ---- What it is doing

    CharState CurrentState() const { return stateMachine.CurrentState(); }
    CharState OldState() const { return stateMachine.OldState(); }
    StateMachine& GetStateMachine() { return stateMachine; }
    bool IsMoving() const { return CurrentState() == CharState::Walk; }
    bool IsTalking() const { return CurrentState() == CharState::Talk; }
    bool IsEating() const { return CurrentState() == CharState::Eat; }
    bool IsPlacedInOccupiableObject() const { return CurrentState() == CharState::InOccupiedObject; }
    /// Whether food that is held out to it is welcome.
    bool CanBeFed() const { return !IsPlacedInOccupiableObject() && !IsTalking() && !IsEating(); }
    /// Whether it has nothing in mind, and stands or walks about.
    bool IsCharacterFree() const;

    // ---- Intentions

    void SetCurrentIntention(IntentionType type);
    void TryClearIntentions();
    IntentionType GetCurrentIntention() const;
    IntentionType GetPreviousIntention() const;
    IntentionBase* TryGetIntention(IntentionType type) const;
    IntentionsManager& Intentions() const { return *intentionsManager; }
    bool IsCelebrating() const;

    /// These begin at once, where the player has dropped the pet.
    bool TryTalk(CharControllerBase& other);
    bool TryBubbleBlowAtChar(CharControllerBase& other);
    void TryOpenGiftBox(Toys::GiftBox& giftBox);
    void CelebrateAtSpot(Spot& spot, bool applyCustomSkin, bool isPlacedOnUniqueSpot);

    // ---- Walking

    /// A free place to which it can walk, so near and so far.
    engine::Vec3 FindPlaceBeside(engine::Vec2 minMaxDistance) const;
    /// Sets out for targetPos, or for somewhere by chance. Without a way there it loses its intention.
    bool TrySetWalkStatePath(bool isRunning);
    /// The pet may neither end on the first types of cells nor cross the others.
    bool TryWalkTo(engine::Vec3 position, CellType restrictedTargetCellTypes,
                   CellType restrictedWalkCellTypes, bool isRunning = false);
    /// Gives the world position of the cell.
    std::optional<engine::Vec3> TryWalkTo(glm::ivec2 cell, CellType restrictedTargetCellTypes,
                                          CellType restrictedWalkCellTypes, bool isRunning = false);
    /// So far along x and z, or near there. Gives the place.
    std::optional<engine::Vec3> TryWalkToDirection(engine::Vec2 direction, float distance,
                                                   CellType restrictedTargetCellTypes,
                                                   CellType restrictedWalkCellTypes, bool isRunning = false);
    /// Sets out for anywhere nearby. Without a way there it at least leaves a place where nobody may stand.
    bool TryForceWalk();
    /// Only from where nobody may stand. Gives the place.
    std::optional<engine::Vec3> TryWalkToNearestWalkableCell(bool resetIntention);

    /// The floor has changed since it set out. Without another way it keeps the one that it has.
    bool TryFindNewWay();

    const std::vector<engine::Vec3>& WalkPath() const { return walkPath; }
    void SetWalkPath(const std::vector<engine::Vec3>& path);
    void ClearWalkPath() { SetWalkPath({}); }

    void StopAndPauseMove(bool changeIntention);
    void ResumeMove(bool clearIntentions);
    bool IsMovementPaused() const { return isMovementPaused; }
    bool IsAtTargetPosition() const;

    void SetWalkType(WalkType type);
    WalkType CurrentWalkType() const { return currentWalkType; }
    Animation::CharAnimations GetCurrentWalkAnim(Directions direction) const;
    float moveSpeed = DEFAULT_MOVE_SPEED;  // in world units a second

    // ---- Its place on the grid

    /// Moves it there over a time, whatever it does.
    void SetPos(engine::Vec3 position, float moveDuration);
    /// How it comes down on the floor after that.
    void PlayLanding();
    /// Puts it there at once, or near there. It reserves the cell that was asked for, also when it stands
    /// beside it.
    void SetPosToNearestWalkableCell(engine::Vec3 position);
    /// The cell that it has reserved: the end of its walk, or where it stands.
    const std::optional<glm::ivec2>& TryGetTargetGridPos() const { return targetGridPos; }
    void SetTargetGridPos(glm::ivec2 cell);
    /// Tells the grid whether somebody stands on the reserved cell.
    void MarkTargetGridPos(bool isOccupied);
    void TryRemoveFromAreaGrid();
    bool IsCurrentCellNonWalkable() const;

    // ---- Objects that it plays in

    void OccupyObject(OccupiableObject& object, bool setIntention);
    /// It jumps out, or just stands there at once.
    void UnoccupyObject(bool immediately);
    bool IsCurrentOccupiableObjectSet() const { return currentOccupiableObjectSet; }
    void ResetTimeInToy() { TimeInToyReset.Raise(); }

    // ---- What it must not do

    void SetRestrictedActions(ActionRestriction actions) { restrictedActions = actions; }
    void ClearRestrictedActions() { restrictedActions = ActionRestriction::None; }
    /// All of them.
    bool IsActionRestricted(ActionRestriction actions) const {
        return (restrictedActions & actions) == actions;
    }

    // ---- Touch

    void OnTouchStart() override;
    void OnTouchEnd() override;
    /// Nobody can touch it for so many seconds.
    void DisableInteractableCollider(float time);
    void EnableInteractableCollider();
    void StopTweensAndDisableCollider();

    // ---- Merging

    /// From the drop until it is replaced by what comes of the merge. Nobody can hold it meanwhile, and it
    /// takes part in no other merge.
    bool IsMerging() const { return isMerging; }
    void SetMerging(bool isOn);
    bool CanMergePombits(const CharControllerBase& other) const;
    void OnMergeOverlapStart(bool isDragged);
    void OnMergeOverlapEnd(bool isDragged);
    bool IsMergeOverlapActive() const { return mergeOverlapActive; }
    void ToggleMergeHint(bool isOn);
    bool IsHintEnabled() const;
    /// It turns white; with a target it also moves there. Gives the tween of what takes the pet along.
    engine::Tween PlayMergeSequence(engine::Vec3 position);
    engine::Tween PlayMergeSequence();
    engine::Tween PlayTintAnimation(float from, float to, float duration);

    // ---- Food

    void OnFoodHoverBegin();
    void OnFoodHoverEnd();
    void EatFood(FoodType food, bool isPlacedOnSeat);
    /// For a pet on a seat, which does the rest.
    void EatFoodWithoutStateChange(FoodType food, bool isPlacedOnSeat);
    engine::Vec3 TopOfHead() const;
    /// Heads back a ball, or food that it can't eat now, whatever else it does.
    void HeadBack();
    /// Gives the seconds until it has eaten up.
    float PlayEating();

    // ---- Looks and sounds

    void SetInitialSkin(bool fxEnabled);
    void SetCustomFoodSkin(FoodType food);
    void SetCustomItemSkin(ItemTypes item);
    void SetCustomItemSkin(const std::string& customSkinName, ItemTypes item);
    void AddItemToCustomSkin(const std::string& customSkinName, ItemTypes item);
    void SetCustomPartyClothSkin(CharPartyCloth cloth, bool fxEnabled);
    void AddCustomItemToPartySkin(ItemTypes item);
    void TryPlaySound(std::optional<Sound::CharacterSounds> sound, float volume = 1);
    void OnWaterEntered(const engine::Bounds& waterBounds) override;
    void OnWaterExited() override;

    // ---- Its parts

    CharSpineAnimator& Animator() const { return *animator; }
    /// What a finger lifts, while the pet itself stays on the floor.
    engine::Transform& Drawing() const { return animator->SpineRenderer().GetTransform(); }
    void SetDrawingHeight(float height);
    engine::SpriteRenderer& Shadow() const { return *shadow; }
    TalkBubble& GetTalkBubble() const { return *talkBubble; }
    MergeHintController& HintController() const { return *hintController; }
    CharEffectsHandler& EffectsHandler() { return *charEffectsHandler; }
    const CharServices& Services() const { return *services; }

    // ---- Seen and put aside

    bool IsVisible() const { return animator->SpineRenderer().IsVisible(); }
    bool isToBeStashed = false;  // it goes into the stash as soon as nobody sees it

    engine::Event<void(CharControllerBase&)> BecameInvisible;
    engine::Event<void(bool isDragged)> MergeOverlapStarted;
    engine::Event<void(bool isDragged)> MergeOverlapEnded;
    engine::Event<void()> TimeInToyReset;
    engine::Event<void()> WalkPathUpdated;

    FIELDS(CharControllerBase, InteractableCharBase, animator, shadow, middle, talkBubble, hintController,
           effectParts)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void FirstInit(CharState initialCharState);
    void RefreshChar();
    void HandleVisibilityChange(bool isVisible);
    void UpdateColliderPlace();
    void UpdateColliderTime();
    void UpdateFoodEffect();

    engine::Ref<CharSpineAnimator> animator;
    engine::Ref<engine::SpriteRenderer> shadow;  // shown while it is off the floor
    engine::Ref<engine::Transform> middle;       // of its drawing
    engine::Ref<TalkBubble> talkBubble;
    engine::Ref<MergeHintController> hintController;
    CharEffectParts effectParts;

    const CharServices* services = nullptr;  // none before Init
    StateMachine stateMachine;
    std::unique_ptr<IntentionsManager> intentionsManager;
    std::optional<CharEffectsHandler> charEffectsHandler;

    WalkType currentWalkType{};
    std::vector<engine::Vec3> walkPath;
    std::optional<glm::ivec2> targetGridPos;
    CellType restrictedTargetCellTypes{};
    CellType restrictedWalkCellTypes{};
    bool isMovementPaused = false;

    bool currentOccupiableObjectSet = false;
    bool mergeOverlapActive = false;
    bool isMerging = false;
    ActionRestriction restrictedActions{};
    float collidersDisabledTime = 0;      // until it can be touched again
    FoodType meal{};                      // the last one
    std::optional<float> foodEffectTime;  // how long the effect of a premium food has been shown
    engine::Tween tintTweener;
};

}  // namespace HubArea
