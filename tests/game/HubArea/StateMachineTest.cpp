/*
 * Drives a StateMachine whose states write into one shared string, so that the order of leaving,
 * entering and executing can be compared as text. The conditions in the transition table read two
 * wishes of the pet, which the update lambda sets before each step.
 */
#include "game/HubArea/Chars/States/StateMachine.h"

#include <gmock/gmock.h>

#include "game/HubArea/Chars/BlobCharController.h"

using namespace HubArea;

namespace {

/// Writes down what happens to it.
class Diary : public IState {
public:
    // Keeps a reference, so the string must outlive the machine that owns the diaries; the test
    // declares it first for that.
    Diary(std::string& text, char name) : text(text), name(name) {}

    void Enter() override { (text += '+') += name; }
    void Execute() override { (text += ' ') += name; }
    void Exit() override { (text += '-') += name; }

private:
    std::string& text;
    char name;
};

using Pet = const CharControllerBase&;

// An entry without a source state applies in every state and goes before those of the current one.
// Drag's own way out is always open, so only the first entry keeps a pet there while it hangs.
constexpr StateTransition TRANSITIONS[]{
    {std::nullopt, CharState::Drag, [](Pet pet) { return pet.wishes.hang; }},
    {CharState::Idle, CharState::Walk, [](Pet pet) { return pet.wishes.talk; }},
    {CharState::Walk, CharState::Idle, [](Pet pet) { return !pet.wishes.talk; }},
    {CharState::Drag, CharState::Idle, [](Pet) { return true; }},
};

}  // namespace

TEST(StateMachine, GoesOverOncePerFrameAndFirstToWhatMayComeFromEverywhere) {
    std::string text;
    engine::Object& object = engine::Object::Create("pet");
    object.SetActive(false);
    auto& pet = object.Add<BlobCharController>();
    StateMachine machine(pet, TRANSITIONS);
    machine.AddState(CharState::Idle, std::make_unique<Diary>(text, 'i'));
    machine.AddState(CharState::Walk, std::make_unique<Diary>(text, 'w'));
    machine.AddState(CharState::Drag, std::make_unique<Diary>(text, 'd'));
    const auto update = [&](bool walks, bool hangs) {
        text.clear();
        pet.wishes.talk = walks;
        pet.wishes.hang = hangs;
        machine.UpdateManually();
        return text;
    };

    machine.SetState(CharState::Idle);
    EXPECT_EQ(update(false, false), " i");
    // Idle could also go to Walk here, but the entry for every state wins. The new state already
    // executes in the same step.
    EXPECT_EQ(update(true, true), "-i+d d");
    EXPECT_EQ(update(true, true), " d");  // its own list waits until the finger lets go
    EXPECT_EQ(update(true, false), "-d+i i");
    // Walking was wished for in the step before as well, but a step makes one transition at most,
    // so Drag reaches Walk by way of Idle.
    EXPECT_EQ(update(true, false), "-i+w w");
    EXPECT_EQ(machine.OldState(), CharState::Idle);

    text.clear();
    machine.SetState(CharState::Walk);
    machine.RefreshState(CharState::Walk);
    machine.Stop();
    // Of the two calls for the state that it is already in, only one leaves and enters it again;
    // the last exit comes from Stop.
    EXPECT_EQ(text, "-w+w-w");
    EXPECT_EQ(update(false, true), "");  // a pet that was put away stays as it is
}
