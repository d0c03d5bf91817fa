/*
 * Registers the toy classes with the engine's type registry, each under a group name, along with
 * the helper components, animators and animation data holders that belong to them. It is a plain
 * list of calls that share no state with each other.
 */
#include "game/HubArea/Toys/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Toys/Basketball.h"
#include "game/HubArea/Toys/Bath.h"
#include "game/HubArea/Toys/Cactus.h"
#include "game/HubArea/Toys/DancePad.h"
#include "game/HubArea/Toys/FlowerPool.h"
#include "game/HubArea/Toys/Hammock.h"
#include "game/HubArea/Toys/Karaoke.h"
#include "game/HubArea/Toys/SakuraTree.h"
#include "game/HubArea/Toys/SkyGlider.h"
#include "game/HubArea/Toys/Slide.h"
#include "game/HubArea/Toys/Speaker.h"
#include "game/HubArea/Toys/Spinner.h"
#include "game/HubArea/Toys/Swing.h"
#include "game/HubArea/Toys/TaikoDrums.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/Toys/Trampoline.h"
#include "game/HubArea/Toys/Treadmill.h"
#include "game/HubArea/Toys/VolleyballCourt.h"
#include "game/HubArea/Toys/WardrobeAccessory.h"
#include "game/HubArea/Toys/WardrobeController.h"

// A toy that has a skeleton is usually listed with the two types that SPINE_ANIMATOR is given for
// it: the animator and its data holder. A new toy of that kind needs all three here.
void HubArea::Toys::RegisterTypes() {
    using engine::Types::Register;
    Register<ToysManager, ToyData, ToyEffectsData, GiftBox, EnergyMeter, CharDropHint>("Toys");
    // The wardrobe's own animator is not listed here but with the accessory's types in the next
    // call.
    Register<WardrobeController>("Toys");
    // These types are declared in HubArea itself rather than in HubArea::Toys, hence the other
    // group. They need no qualification, because name lookup goes on to the enclosing namespace.
    Register<WardrobeAccessory, WardrobeAccessoryAnimator, WardrobeAccessoryAnimationsDataHolder,
             WardrobeAnimator, WardrobeAnimationsDataHolder>("HubArea");
    Register<Cactus, CactusSpineAnimator, CactusAnimationsDataHolder>("Toys");
    Register<Speaker, SpeakerSpineAnimator, SpeakerAnimationsDataHolder>("Toys");
    Register<Trampoline, TrampolineSpineAnimator, TrampolineAnimationsDataHolder>("Toys");
    Register<Treadmill, TreadmillSpineAnimator, TreadmillAnimationsDataHolder>("Toys");
    Register<Spinner, SpinnerSpineAnimator, SpinnerAnimationsDataHolder>("Toys");
    Register<Swing, SwingSpineAnimator, SwingAnimationsDataHolder>("Toys");
    Register<Bath, BathSpineAnimator, BathAnimationsDataHolder>("Toys");
    Register<Basketball, BasketballSpineAnimator, BasketballAnimationsDataHolder>("Toys");
    Register<Hammock, HammockSpineAnimator, HammockAnimationsDataHolder>("Toys");
    Register<FlowerPool, FlowerPoolSpineAnimator, FlowerPoolAnimationsDataHolder>("Toys");
    // The data holder's name lacks the word Court, unlike that of the animator beside it.
    Register<VolleyballCourt, VolleyballCourtSpineAnimator, VolleyballAnimationsDataHolder>("Toys");
    // Slide is registered without an animator or data holder, as TaikoDrums is further down.
    Register<Slide>("Toys");
    Register<Karaoke, KaraokeSpineAnimator, KaraokeAnimationsDataHolder, KaraokeLightsController>("Toys");
    Register<LightsBallAnimator, LightsBallSpineAnimator, LightsBallAnimationsDataHolder>("Toys");
    Register<DancePad, DancePadSpineAnimator, DancePadAnimationsDataHolder>("Toys");
    Register<SkyGlider, BallsController, BallAnimator>("Toys");
    Register<TaikoDrums>("Toys");
    Register<SakuraTree, SakuraTreeSpineAnimator, SakuraTreeAnimationsDataHolder>("Toys");
}
