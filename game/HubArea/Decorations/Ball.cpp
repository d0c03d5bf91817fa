/*
 * Runs the ball's game with nearby pets as a routine that a tap can stop. The pets are held where
 * they are or, for a new ball, called to it; then PlayGame sends it from head to head and home.
 * The steps share the list of players, which ChoosePlayers adds to and LetPlayersGo empties.
 */
#include "game/HubArea/Decorations/Ball.h"

#include "engine/base/Time.h"
#include "game/HubArea/Decorations/BallAnimator.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Decorations {

using engine::Vec3;

namespace {

bool IsReady(const engine::Ref<CharControllerBase>& pet) {
    return pet && pet->IsWaiting() && pet->CurrentState() == CharState::Idle;
}

}  // namespace

void Ball::PlayTapEffect() {
    Sound::PlaySound(Sound::HubSound::Tap, soundsPack);
}

void Ball::Play() {
    // The routine must stop first, because PlayGame walks through the list that LetPlayersGo
    // empties.
    game.Stop();
    LetPlayersGo();
    // The flag flips even if no game comes about: after a first tap with nobody near, the second
    // shows a trick without looking for pets.
    if (std::exchange(isTrickNext, !isTrickNext) || !TryBeginGame()) {
        PlayfulDecoration::Play();
    }
}

bool Ball::TryBeginGame() {
    constexpr float REACH = 8;
    ChoosePlayers(REACH);
    for (const auto& pet : players) {
        pet->ClearWalkPath();
        pet->Wait();
    }
    if (!players.empty()) {
        game = StartRoutine(PlayGame());
    }
    return !players.empty();
}

void Ball::Introduce() {
    constexpr float REACH = 16;
    Animator().PlayClickAnimation();
    ChoosePlayers(REACH);
    game = StartRoutine(CallPlayers());
}

void Ball::ChoosePlayers(float reach) {
    constexpr size_t MOST = 3;
    const auto distance = [place = GetTransform().Position()](const auto& pet) {
        return glm::distance(pet->GetTransform().Position(), place);
    };
    for (CharControllerBase* pet : Pets().Pombits()) {
        if (pet->IsCharacterFree() && distance(pet) < reach) {
            players.emplace_back(*pet);
        }
    }
    std::ranges::sort(players, {}, distance);
    players.resize(std::min(players.size(), MOST));
}

void Ball::LetPlayersGo() {
    for (const auto& pet : std::exchange(players, {})) {
        if (pet && pet->IsWaiting()) {
            pet->TryClearIntentions();
        }
    }
}

engine::Routine Ball::CallPlayers() {
    constexpr std::array AROUND{Vec3(2.4f, 0, 1.2f), Vec3(-2.4f, 0, 1.2f), Vec3(0.4f, 0, 3)};
    constexpr float TRICK = 2.4f;  // meanwhile it makes them curious
    constexpr float PATIENCE = 9;  // some come from the other end of the rugs
    // A pet uses up its place even if it can't run there, so AROUND needs no fewer places than
    // ChoosePlayers picks pets, which is 3.
    auto place = AROUND.begin();
    std::erase_if(players,
                  [&](const auto& pet) { return !pet->RunToWait(GetTransform().Position() + *place++); });
    const auto isRunning = [](const auto& pet) { return pet && pet->IsRunningToWait(); };
    // Lasts at least 2.4 seconds, then up to 9 while somebody still runs: if the last one arrives
    // after 5, the game starts then.
    for (float time = 0; time < TRICK || (time < PATIENCE && std::ranges::any_of(players, isRunning));) {
        co_yield engine::NextFrame;
        time += engine::Time::Delta();
    }
    for (const engine::Wait wait : PlayGame()) {
        co_yield wait;
    }
}

engine::Routine Ball::PlayGame() {
    constexpr float FLIGHT = 0.6f;
    constexpr float DUCK = 0.12f;  // before the head meets the ball
    auto& ball = GetAnimatorOfType<BallAnimator>();
    for (const auto& pet : players) {
        if (IsReady(pet)) {
            ball.FlyTo(pet->TopOfHead(), FLIGHT);
            // The flight is split into 0.48 and 0.12 seconds; the pet is checked again because it
            // may have left meanwhile.
            co_yield engine::Seconds(FLIGHT - DUCK);
            if (IsReady(pet)) {
                pet->HeadBack();
            }
            co_yield engine::Seconds(DUCK);
        }
    }
    ball.FlyTo(GetTransform().Position(), FLIGHT);
    co_yield engine::Seconds(FLIGHT);
    ball.Land();
    LetPlayersGo();
    Pets().DanceBeside(GetTransform().Position());
}

}  // namespace HubArea::Decorations
