/*
 * Plays a short movement on a thing's skeleton when it is tapped, on a track apart from its other
 * animations, and lets the pets in it join. Give either starts a movement or speeds up the present
 * one. The events of the movement carry animation names, which LetPetsJoin passes on to Join for
 * each pet. End blends both sides out.
 */
#include "game/HubArea/Toys/TapAnswer.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys::TapAnswer {

namespace {

constexpr int TRACK = 2;
constexpr int PET_TRACK = static_cast<int>(Animation::CharAnimationTracks::Emotion);
constexpr float MIX_DURATION = 0.25f;

template <class Visit>
void ForEachPet(const OccupiableObject& thing, const Visit& visit) {
    for (const Entry entry : {Entry::Main, Entry::Secondary}) {
        if (CharControllerBase* pet = thing.TryGetChar(entry)) {
            visit(*pet);
        }
    }
}

void Hurry(const engine::TrackEntryPtr& entry) {
    constexpr float STEP = 0.15f;
    constexpr float FASTEST = 1.6f;
    if (entry && entry->animation) {
        // From a speed of 1, taps lead to 1.15, 1.3, 1.45 and 1.6, where it stays.
        entry->timeScale = std::min(FASTEST, entry->timeScale + STEP);
    }
}

}  // namespace

engine::TrackEntryPtr Give(OccupiableObject& thing, engine::SkeletonRenderer& drawing,
                           std::string_view movement) {
    constexpr float SHARE_OF_BEST = 0.8f;
    const engine::TrackEntryPtr present = drawing.Animations().Current(TRACK);
    // In a movement of 1 second, a tap before 0.8 seconds only hurries it and the pets; a later
    // one starts the next movement.
    if (present && present->animation && present->trackTime < present->Length() * SHARE_OF_BEST) {
        Hurry(present);
        ForEachPet(thing, [](CharControllerBase& pet) {
            Hurry(pet.Animator().SpineRenderer().Animations().Current(PET_TRACK));
        });
        return nullptr;
    }
    const engine::TrackEntryPtr answer = drawing.Play(movement, false, TRACK);
    if (answer) {
        drawing.Animations().QueueEmpty(TRACK, MIX_DURATION);
        LetPetsJoin(thing, answer);
    }
    return answer;
}

void LetPetsJoin(OccupiableObject& thing, const engine::TrackEntryPtr& movement) {
    // The speed is read when the event comes, so a pet that joins after some taps starts as fast
    // as the thing already moves.
    movement->Reached.Subscribe(&thing, [&thing, playing = movement.get()](const std::string& name) {
        ForEachPet(thing, [&](CharControllerBase& pet) { Join(pet, name, playing->timeScale); });
    });
}

void Join(CharControllerBase& pet, std::string_view movement, float speed) {
    engine::SkeletonRenderer& body = pet.Animator().SpineRenderer();
    // Event names that the pet's skeleton has no animation for are passed over.
    if (!pet.IsPlacedInOccupiableObject() || !body.Data()->FindAnimation(movement)) {
        return;
    }
    if (const auto joining = body.Play(movement, false, PET_TRACK)) {
        joining->timeScale = speed;
        body.Animations().QueueEmpty(PET_TRACK, MIX_DURATION);
    }
}

void End(OccupiableObject& thing, engine::SkeletonRenderer& drawing) {
    drawing.Animations().SetEmpty(TRACK, MIX_DURATION);
    ForEachPet(thing,
               [](CharControllerBase& pet) { pet.Animator().SetEmptyAnimation(PET_TRACK, MIX_DURATION); });
}

}  // namespace HubArea::Toys::TapAnswer
