/*
 * Turns the fill of the gauge into a mood, a size and one-off movements of a skeleton. The mood is
 * an index into a table, and it picks the movement that loops whenever nothing else plays.
 * Whole-body movements replace that loop for a while, whereas gulps and the feeling of charge run
 * on tracks above it. A second skeleton, the bolt, shows the food in flight.
 */
#include "game/Shared/Interface/Battery/BatteryFace.h"

#include "game/Shared/Data/SkinNames.h"
#include "game/Sound/HearMovement.h"

namespace Shared {

namespace {

constexpr int MOUTH_TRACK = 1;
constexpr int BOLT_TRACK = 2;  // on its head

struct Mood {
    float fill;  // from which on it is like this
    const char* beginning;
    const char* movement;
};
constexpr std::array MOODS{Mood{0, "Burps", "Hungry"}, Mood{0.25f, "GetsCheerful", "Cheerful"},
                           Mood{0.5f, "GetsChubby", "Chubby"}, Mood{0.8f, "GetsBursting", "Bursting"},
                           Mood{1, "GetsFull", "Full"}};

size_t FindMood(float fill) {
    const auto isReached = [fill](const Mood& mood) { return fill >= mood.fill; };
    // Counts the thresholds reached, so they must stay in rising order: 0.6 reaches three, which
    // gives index 2, "Chubby". A fill below 0 still gets the first mood.
    return static_cast<size_t>(std::max<ptrdiff_t>(1, std::ranges::count_if(MOODS, isReached)) - 1);
}

}  // namespace

void BatteryFace::Begin(float fill) {
    mood = FindMood(fill);
    // Goes straight to the loop, without the movement that leads into a mood.
    face->Play(MOODS[mood].movement, true);
    GetTransform().SetScale(engine::Lerp(1.0f, fattest, fill));
}

void BatteryFace::SetFill(float fill) {
    // The new mood is stored before anything plays, because Play returns to the loop of the
    // current mood.
    const size_t moodBefore = std::exchange(mood, FindMood(fill));
    if (mood > moodBefore) {
        Play(MOODS[mood].beginning);
    } else if (mood < moodBefore) {
        face->Play(MOODS[mood].movement, true);
    }
    Swell(fill);
}

// It takes a deep breath before it shrinks.
void BatteryFace::Swell(float fill) {
    constexpr float TIME = 0.45f;
    const float size = engine::Lerp(1.0f, fattest, fill);
    // Compared with the size it has right now, which may be halfway through an earlier swelling.
    const bool isGrowing = size >= GetTransform().LocalScale().x;
    GetTransform().KillTweens();
    GetTransform().TweenScale(size, TIME).SetEase(isGrowing ? engine::Ease::OutBack : engine::Ease::InBack);
}

void BatteryFace::Swallow() {
    // Gulp and dessert share the bolt's skeleton, and a dessert in flight is not interrupted.
    if (bolt->IsPlaying("Dessert")) {
        return;
    }
    bolt->PlayOnce("Gulp", "Still");
    // The mouth joins in only while the face is in its resting loop and no gulp is under way;
    // otherwise the bolt flies alone.
    const bool isFree = face->IsPlaying(MOODS[mood].movement);
    if (isFree && !face->IsPlaying("Gulp", MOUTH_TRACK)) {
        PlayAbove("Gulp", MOUTH_TRACK);
    }
}

void BatteryFace::Gobble() {
    bolt->PlayAnew("Gulp", "Still");
    PlayAbove("Gulp", MOUTH_TRACK);
    // The crunch falls on the moment of the bite, for which the battery also waits before it adds
    // the bar.
    engine::Tween::Call(this, TIME_TO_BITE,
                        [this] { Sound::PlaySound(Sound::CharacterSounds::Crunch, soundsPack); });
}

void BatteryFace::PlayAbove(std::string_view movement, int track) {
    constexpr float MIX_DURATION = 0.15f;
    face->Play(movement, false, track);
    // The empty movement that follows frees the track, so the loop below is seen in full again.
    face->Animations().QueueEmpty(track, MIX_DURATION);
}

void BatteryFace::EatDessert(FoodType food) {
    bolt->GetSkeleton().SetSkin(GetFoodSkinName(food));
    bolt->PlayAnew("Dessert", "Still");
    Play("EatsDessert");
}

void BatteryFace::FeelCharge() {
    // On a track of its own, so a gulp can go on beside it.
    PlayAbove("FeelsCharge", BOLT_TRACK);
}

void BatteryFace::Burp() {
    const bool isFull = MOODS[mood].fill >= 1;
    // Only the last mood starts at 1; there the movement of getting full takes the place of the
    // burp.
    Play(isFull ? MOODS[mood].beginning : "Burps");
}

void BatteryFace::Play(std::string_view movement) {
    if (face->PlayAnew(movement, MOODS[mood].movement)) {
        Sound::HearMovement<Sound::CharacterSounds>(face->Animations().Current(0), this, soundsPack);
    }
}

}  // namespace Shared
