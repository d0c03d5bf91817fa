/*
 * Lets a pet rest at a tree, with one animation after another drawn by weight. BeginInteraction
 * starts the routine Rest, which draws from the table for the pet's type and side, waits for the
 * animation's length and draws again until StopInteraction ends it. What was played last is
 * remembered beyond a single rest, so it also bears on the first draw of the next one. Touches
 * work apart from this: they move the tree, release petals and, unless it is interrupted, call for
 * a tap answer.
 */
#include "game/HubArea/Toys/SakuraTree.h"

#include <numeric>

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using Animation::CharAnimations;
using Sound::CharacterSounds;

namespace {

constexpr float SOUND_VOLUME = 0.5f;

struct WeightedAnimationAndSound {
    CharAnimations animation{};
    // Empty where an animation has no sound, as with the blob's tree sleeps.
    std::optional<CharacterSounds> sound;
    // A share of the list's sum, not a percentage: in the adult's full list of 13, a weight of 5
    // comes up 5 times in 13.
    int weight = 0;
};
using Choices = std::vector<WeightedAnimationAndSound>;

const Choices& ChoicesOf(CharType type, bool isRight) {
    using enum CharAnimations;
    constexpr CharacterSounds ADULT_SLEEP = CharacterSounds::AdultSleep;
    constexpr CharacterSounds BLOB_SLEEP = CharacterSounds::BlobSleep;
    constexpr CharacterSounds DRINK = CharacterSounds::AdultDrinkCoconut;
    static const Choices ADULT_LEFT{{TreeSleepLeft01, ADULT_SLEEP, 1},
                                    {TreeSleepLeft02, ADULT_SLEEP, 1},
                                    {DrinkCoconutSittingLeft, DRINK, 2},
                                    {SleepSittingLeft01, ADULT_SLEEP, 4},
                                    {SleepSittingLeft02, ADULT_SLEEP, 5}};
    static const Choices ADULT_RIGHT{{TreeSleepRight01, ADULT_SLEEP, 1},
                                     {TreeSleepRight02, ADULT_SLEEP, 1},
                                     {DrinkCoconutSittingRight, DRINK, 2},
                                     {SleepSittingRight01, ADULT_SLEEP, 4},
                                     {SleepSittingRight02, ADULT_SLEEP, 5}};
    static const Choices BLOB_LEFT{
        {TreeSleepLeft01, {}, 2}, {TreeSleepLeft02, {}, 1}, {SleepSittingLeft01, BLOB_SLEEP, 5}};
    static const Choices BLOB_RIGHT{
        {TreeSleepRight01, {}, 2}, {TreeSleepRight02, {}, 1}, {SleepSittingRight01, BLOB_SLEEP, 5}};
    if (type == CharType::Adult) {
        return isRight ? ADULT_RIGHT : ADULT_LEFT;
    }
    return isRight ? BLOB_RIGHT : BLOB_LEFT;
}

/// Heavier ones come more often. Only the heaviest may come twice in a row.
WeightedAnimationAndSound Choose(Choices choices, std::optional<CharAnimations> last) {
    // The list must not be empty, because the heaviest is read at once. It is a copy, so the
    // removal below leaves the shared tables whole.
    const auto heaviest = std::ranges::max_element(choices, {}, &WeightedAnimationAndSound::weight);
    if (heaviest->animation != last) {
        std::erase_if(choices, [&](const auto& each) { return each.animation == last; });
    }
    const auto addWeight = [](int sum, const auto& each) { return sum + each.weight; };
    // After SleepSittingLeft01 an adult's weights are 1, 1, 2 and 5, with a sum of 9. A draw of 3
    // falls to 2, 1 and then -1, which picks DrinkCoconutSittingLeft.
    int left = engine::Random::Below(std::accumulate(choices.begin(), choices.end(), 0, addWeight));
    for (const auto& each : choices) {
        left -= each.weight;
        if (left < 0) {
            return each;
        }
    }
    return choices.back();
}

}  // namespace

void SakuraTree::Init() {
    OccupiableObject::Init();
    animator->PlayAnimationOnTrack(SakuraTreeAnimation::Idle, 0, true);
}

void SakuraTree::BeginInteraction(CharControllerBase& pet) {
    OccupiableObject::BeginInteraction(pet);
    // A rest still under way would go on choosing animations beside the new one.
    rest.Stop();
    rest = StartRoutine(Rest(pet));
}

engine::Routine SakuraTree::Rest(engine::Ref<CharControllerBase> pet) {
    // Looked at before each choice, so the routine ends by itself once the reference holds no pet.
    while (pet) {
        const auto choice = Choose(ChoicesOf(pet->GetCharType(), sleepRightSide), lastAnimation);
        lastAnimation = choice.animation;
        pet->TryPlaySound(choice.sound, SOUND_VOLUME);
        const auto sleep = pet->Animator().PlayAnimation(choice.animation);
        if (!sleep) {
            // There is no length to wait for here, and without this pause the loop would try again
            // within the same frame without end.
            co_yield engine::NextFrame;
            continue;
        }
        sleep->Reached.Subscribe(this, [pet](const std::string& name) {
            if (name == "sneeze") {
                pet->TryPlaySound(CharacterSounds::BlobSleepInterrupt, SOUND_VOLUME);
            }
        });
        co_yield engine::Seconds(sleep->Length());
    }
}

void SakuraTree::StopInteraction(CharControllerBase& pet, bool immediately) {
    // Comes before the base class ends the interaction, so that the routine starts no further
    // animation on the pet.
    rest.Stop();
    animator->PlayAnimationOnTrack(SakuraTreeAnimation::Idle, 0, true);
    OccupiableObject::StopInteraction(pet, immediately);
}

void SakuraTree::InterruptInteraction() {
    OccupiableObject::InterruptInteraction();
    TapAnswer::End(*this, animator->SpineRenderer());
}

void SakuraTree::ReinitializeState() {
    OccupiableObject::ReinitializeState();
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        // A rest is not carried over: the routine is stopped first, and then the pet gives up its
        // place.
        StopInteraction(*pet, false);
        pet->UnoccupyObject(false);
    }
}

void SakuraTree::OnTouchEnd() {
    OccupiableObject::OnTouchEnd();
    animator->PlayAnimationOnTrack(SakuraTreeAnimation::Click, 0);
    // Queued behind the click on the same track, so the tree goes back to its loop by itself.
    animator->QueueAnimationOnTrack(SakuraTreeAnimation::Idle, 0, true);
    petals->Play();
    if (!IsInterrupted()) {
        TapAnswer::Give(*this, animator->SpineRenderer(), "Wake");
    }
}

}  // namespace HubArea::Toys
