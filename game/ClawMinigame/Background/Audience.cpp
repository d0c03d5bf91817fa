/*
 * Turns the course of a grab into animations and sounds for all spectators. HoldBreath resets the
 * state, Notice collects the best catch, and the See methods show it once, with isWaiting guarding
 * against a repeat. Every reaction goes through Show, which puts it off while a blast lasts.
 */
#include "game/ClawMinigame/Background/Audience.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/tweens/Tween.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

void Audience::Arrive() {
    std::optional<size_t>& first = Utils::TempDataManager::Instance().firstArrivalOfAudience;
    // Random on the first visit, one further on each later one. With three arrivals and a first of
    // 2, the spectators take 2, 0, 1, and next time 0, 1, 2.
    first =
        first ? *first + 1 : static_cast<size_t>(engine::Random::Below(static_cast<int>(arrivals.size())));
    for (size_t i = 0; i < spectators.size(); ++i) {
        spectators[i]->PlayOnce(arrivals[(*first + i) % arrivals.size()], engine::NameOf(Mood::Watch));
    }
}

// ---- A grab

void Audience::HoldBreath() {
    isWaiting = true;
    best = Mood::Nothing;
    for (const auto& each : spectators) {
        each->Play(engine::NameOf(Mood::Suspense));
    }
}

void Audience::Notice(const ItemBase& item) {
    if (item.IsObtainable()) {
        // Relies on the order of Mood: a small catch after a treasure leaves the treasure
        // standing.
        best = std::max(best, Rate(item));
    } else if (item.Type() == ItemType::Balloon) {
        constexpr float TIME = 0.8f;
        blastEnd = engine::Time::Now() + TIME;
        isWaiting = true;  // also whoever had seen what comes, since now that may be more
        for (const auto& each : spectators) {
            each->PlayOnce(engine::NameOf(Mood::Blast), engine::NameOf(Mood::Suspense));
        }
    }
}

Mood Audience::Rate(const ItemBase& item) const {
    if (std::ranges::find(treasures, item.Key()) != treasures.end()) {
        return Mood::Treasure;
    }
    return item.Size() == ItemSize::Big ? Mood::Catch : Mood::SmallCatch;
}

void Audience::SeeWhatComes() {
    if (isWaiting && best != Mood::Nothing) {
        Show(best);
    }
}

void Audience::SeeWhatWasWon(bool isAnything) {
    if (!isAnything) {
        // Resetting this also keeps WaveGoodbye from playing the farewell after a loss.
        best = Mood::Nothing;  // also when it has slipped away
        Show(best);
    } else if (isWaiting) {
        Show(best);
    }
}

void Audience::WaveGoodbye() {
    constexpr float UNTIL_ADMIRED = 1.9f;
    if (best != Mood::Nothing) {
        engine::Tween::Call(this, UNTIL_ADMIRED, [this] { Show(Mood::Farewell); });
    }
}

void Audience::Show(Mood mood) {
    // Cleared before any postponement, so that a reaction still waiting for the blast to end isn't
    // ordered a second time.
    isWaiting = false;
    if (const auto rest = static_cast<float>(blastEnd - engine::Time::Now()); rest > 0) {
        engine::Tween::Call(this, rest, [this, mood] { Show(mood); });
        return;
    }
    if (const auto* sound = sounds.Find(mood)) {
        Sound::PlaySound(*sound, soundsPack);
    }
    for (const auto& each : spectators) {
        each->PlayOnce(engine::NameOf(mood), engine::NameOf(Mood::Watch));
    }
}

}  // namespace ClawMinigame
