/*
 * Checks the life of objects: when their steps run, what happens when a step interferes with its
 * own object, and how parents, places, paths and references behave. Steps run in phases over a
 * whole tree: created and enabled as it becomes active, started in the next frame, disabled and
 * destroyed as it goes. The notes of the step components show that order. Objects live in one
 * shared world, so some tests replace the scene at their end to leave nothing behind.
 */
#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::Ref;
using engine::World;
using testing::ElementsAre;
using testing::IsEmpty;
using tests::RunFrames;
using tests::StepNoter;
using tests::TakeNotes;

TEST(Objects, RunTheirStepsInPhasesWhenTheyBecomeActive) {
    Object& top = Object::Create("top");
    top.SetActive(false);
    top.Add<StepNoter>();
    Object::Create("first", &top).Add<StepNoter>();
    Object::Create("second", &top).Add<StepNoter>();
    RunFrames(1);
    // Nothing has run so far, not even "created", because the components were added below an
    // object that is switched off.
    EXPECT_THAT(TakeNotes(), IsEmpty());

    top.SetActive(true);
    // Each phase goes through the whole tree, parents first, before the next one begins. So an
    // object can count on all others being created when it is enabled.
    EXPECT_THAT(TakeNotes(), ElementsAre("top created", "first created", "second created", "top enabled",
                                         "first enabled", "second enabled"));
    RunFrames(1);
    EXPECT_THAT(TakeNotes(), ElementsAre("top started", "first started", "second started"));

    top.SetActive(false);
    top.SetActive(true);
    // Created and started happen once in a life; switching off and on repeats only the other two.
    EXPECT_THAT(TakeNotes(), ElementsAre("top disabled", "first disabled", "second disabled", "top enabled",
                                         "first enabled", "second enabled"));
    RunFrames(1);
    EXPECT_THAT(TakeNotes(), IsEmpty());

    top.DestroyNow();
    EXPECT_THAT(TakeNotes(), ElementsAre("top disabled", "first disabled", "second disabled", "top destroyed",
                                         "first destroyed", "second destroyed"));
}

namespace {

// Does something to its object in one of its steps.
class Meddler : public StepNoter {
public:
    // Name of the step in which to act, as written in the overrides below. A test may change it
    // while acting.
    std::string step;
    std::function<void(Object&)> act;

protected:
    // The overrides don't call those of the base, so a meddler leaves no notes of its own.
    void OnCreated() override { Meddle("created"); }
    void OnEnabled() override { Meddle("enabled"); }
    void OnStarted() override { Meddle("started"); }
    void OnDisabled() override { Meddle("disabled"); }
    void OnDestroyed() override { Meddle("destroyed"); }

private:
    void Update() override { Meddle("update"); }
    void LateUpdate() override { Meddle("late update"); }

    void Meddle(const std::string& now) {
        if (now == step) {
            // Nothing is used after this call, as the deed may have destroyed the object or this
            // component with it.
            act(Owner());
        }
    }
};

}  // namespace

TEST(Objects, SurviveWhatTheirStepsDoToThem) {
    // Nine deeds in seven steps make 63 cases. Some run again and again, as in "update", so a deed
    // has to bear being repeated; hence the check for a parent that may be gone already.
    const std::pair<const char*, std::function<void(Object&)>> deeds[] = {
        {"DestroyNow", [](Object& object) { object.DestroyNow(); }},
        {"Destroy", [](Object& object) { object.Destroy(); }},
        {"switch off", [](Object& object) { object.SetActive(false); }},
        {"destroy the parent",
         [](Object& object) { object.Parent() ? object.Parent()->DestroyNow() : void(); }},
        {"move to the top", [](Object& object) { object.SetParent(nullptr); }},
        {"destroy and keep", [](Object& object) { object.DestroyNow(), object.KeepAcrossScenes(); }},
        {"add a component", [](Object& object) { object.Add<StepNoter>(); }},
        {"add a child", [](Object& object) { Object::Create("late", &object).Add<StepNoter>(); }},
        {"fail", [](Object&) { throw std::runtime_error("on purpose"); }},
    };
    for (const char* step :
         {"created", "enabled", "started", "update", "late update", "disabled", "destroyed"}) {
        for (const auto& [name, deed] : deeds) {
            SCOPED_TRACE(std::string(name) + " in " + step);
            Object& parent = Object::Create("parent");
            // Switched off while it is built, so no step runs before the deed is set and the
            // sibling is there.
            parent.SetActive(false);
            Object& child = Object::Create("child", &parent);
            auto& meddler = child.Add<Meddler>();
            meddler.step = step;
            meddler.act = deed;
            // Comes after the meddler in each phase, so the walk over the tree has to go on after
            // the deed.
            Object::Create("sibling", &parent).Add<StepNoter>();
            const Ref<Object> kept = parent;
            parent.SetActive(true);
            RunFrames(2);
            // In some cases the deed has destroyed the parent already, and the reference then
            // reads as none.
            if (kept) {
                kept->DestroyNow();
            }
            RunFrames(1);
            EXPECT_FALSE(kept);
        }
    }
    // Removes what the deeds have moved to the top, out of the reach of the parent's end.
    World::Instance().ReplaceScene();
}

TEST(Objects, MayBeTakenOutOfWhatIsAboutToGo) {
    Object& toy = Object::Create("toy");
    const Ref<Object> sparks = Object::Create("sparks", &toy);
    auto& meddler = sparks->Add<Meddler>();
    int updates = 0;
    meddler.step = "update";
    meddler.act = [&](Object&) { ++updates; };
    // Destroy only marks the toy until the frame runs. A child that is moved out before then lives
    // on and gets its update in both frames.
    toy.Destroy();
    sparks->SetParent(nullptr);
    RunFrames(2);
    ASSERT_TRUE(sparks);
    EXPECT_EQ(updates, 2);
}

TEST(Objects, CatchUpOnTheStepsThatTheyWereSparedWhileLeaving) {
    Object& toy = Object::Create("toy");
    Object& pet = Object::Create("pet", &toy);
    pet.SetActive(false);
    pet.Add<StepNoter>();
    toy.Destroy();
    // The pet is active now, but its parent is about to go, so its steps are held back. Taking the
    // notes here proves that all three come after the move.
    pet.SetActive(true);
    TakeNotes();
    pet.SetParent(nullptr);
    RunFrames(2);
    EXPECT_THAT(TakeNotes(), ElementsAre("pet created", "pet enabled", "pet started"));
}

TEST(Objects, CannotMoveToWhatIsDestroyedNorBelowThemselves) {
    Object& toy = Object::Create("toy");
    Object& pet = Object::Create("pet", &toy);
    const int errors = engine::LoggedErrors();
    // A tree can't hang below its own child; the move is logged as an error and changes nothing,
    // as the path shows.
    toy.SetParent(&pet);
    EXPECT_EQ(pet.Path(), "toy/pet");

    Object& ball = Object::Create("ball");
    toy.DestroyNow();
    ball.SetParent(&toy);
    pet.SetParent(nullptr);
    EXPECT_EQ(ball.Parent(), nullptr);
    // One error for each refused move: the toy below its pet, the ball below the destroyed toy,
    // and the pet, which was destroyed along with the toy.
    EXPECT_EQ(engine::LoggedErrors(), errors + 3);
    World::Instance().ReplaceScene();
}

TEST(Objects, DestroyedInTheirFirstStepGetNoOther) {
    Object& object = Object::Create("single");
    object.SetActive(false);
    auto& meddler = object.Add<Meddler>();
    meddler.step = "created";
    meddler.act = [](Object& self) { self.DestroyNow(); };
    // Added after the meddler, so its steps would come next. They must not, since the object is
    // gone by then.
    object.Add<StepNoter>();
    TakeNotes();
    object.SetActive(true);
    RunFrames(2);
    EXPECT_THAT(TakeNotes(), IsEmpty());
    EXPECT_EQ(World::Instance().Find("single"), nullptr);
}

TEST(Objects, ThatCouldNotBeCreatedTakeNoPartInTheGame) {
    Object& object = Object::Create("half");
    object.SetActive(false);
    auto& meddler = object.Add<Meddler>();
    meddler.step = "created";
    int calls = 0;
    meddler.act = [&](Object&) {
        ++calls;
        // Tries to get in again before it fails: it switches itself on and asks for updates. If
        // any update came, the number of calls would rise above 1.
        meddler.SetEnabled(true);
        meddler.step = "update";
        throw std::runtime_error("no wheels");
    };
    const Ref<Meddler> kept = meddler;
    object.Add<StepNoter>();
    std::vector<std::string> log;
    engine::LogWritten().Subscribe(&object, [&](const engine::LogLine& line) { log.push_back(line.text); });
    TakeNotes();
    // The second round shows that a failed component isn't created again when its object comes
    // back.
    for (int i = 0; i < 2; ++i) {
        object.SetActive(true);
        RunFrames(2);
        object.SetActive(false);
    }
    EXPECT_EQ(calls, 1);
    // The component that failed is gone, but its object and the components beside it go on as
    // usual.
    EXPECT_FALSE(kept);
    EXPECT_THAT(
        log, ElementsAre(testing::HasSubstr("of half: no wheels"), testing::HasSubstr("of half stays out")));
    // These come from the other component alone. It is started only once, although it is enabled
    // twice.
    EXPECT_THAT(TakeNotes(), ElementsAre("half created", "half enabled", "half started", "half disabled",
                                         "half enabled", "half disabled"));
    object.DestroyNow();
}

TEST(Objects, AreFoundByPathsThatLeaveOutWhatLiesBetween) {
    // Both places have a door, so the name alone would not tell which one is meant.
    Object& shop = Object::Create("shop");
    Object& kiosk = Object::Create("kiosk");
    Object& door = Object::Create("door", &Object::Create("front", &kiosk));
    Object::Create("door", &shop);
    EXPECT_EQ(World::Instance().Find("kiosk/door"), &door);
    EXPECT_EQ(World::Instance().Find("kiosk/front/door"), &door);
    // Steps may be left out of a path, but each one that is named has to exist: the shop has a
    // door and no front.
    EXPECT_EQ(World::Instance().Find("shop/front/door"), nullptr);
    World::Instance().ReplaceScene();
}

TEST(Objects, ReferencesReadAsNoneOnlyAfterAllDestroyedSteps) {
    Object& a = Object::Create("a");
    Object& b = Object::Create("b");
    const Ref<Object> toB = b;
    bool couldStillReach = false;
    auto& meddler = a.Add<Meddler>();
    meddler.step = "destroyed";
    // Runs while the scene is being destroyed. The other object goes in the same sweep, yet it can
    // still be reached, so steps may say goodbye to each other in any order.
    meddler.act = [&](Object&) { couldStillReach = static_cast<bool>(toB); };
    World::Instance().ReplaceScene();
    EXPECT_TRUE(couldStillReach);
    EXPECT_FALSE(toB);
    // Once all is over, using the reference throws instead of touching an object that is gone.
    EXPECT_THROW(toB->Name(), engine::DeadReference);
}

TEST(Objects, KeepTheirPlaceInTheWorldWhenMoved) {
    Object& parent = Object::Create("parent");
    parent.GetTransform().SetPosition({1, 2, 3});
    parent.GetTransform().SetEuler({0, 0, 90});
    parent.GetTransform().SetScale(2);
    Object& child = Object::Create("child");
    child.GetTransform().SetPosition({5, 5, 5});
    // Keeps the place in the world, so the local values have to make up for the parent: under a
    // scale of 2 the local scale becomes 0.5.
    child.SetParent(&parent);
    const engine::Vec3 place = child.GetTransform().Position();
    EXPECT_NEAR(place.x, 5, 1e-4);
    EXPECT_NEAR(place.y, 5, 1e-4);
    EXPECT_NEAR(child.GetTransform().LocalScale().x, 0.5, 1e-4);

    // The parent moves by (-1, -2, -3) and takes the child along, from x = 5 to x = 4.
    parent.GetTransform().SetPosition({0, 0, 0});
    EXPECT_NEAR(child.GetTransform().Position().x, 4, 1e-4);
    EXPECT_EQ(child.Path(), "parent/child");
}

TEST(Objects, FindThemselvesInTheirNewPlaceInTheirFirstStep) {
    Object& parent = Object::Create("parent");
    parent.GetTransform().SetPosition({10, 0, 0});
    Object& hidden = Object::Create("hidden");
    hidden.SetActive(false);
    for (const auto& [keep, place] :
         {std::pair(Object::Keep::LocalPlace, 11), {Object::Keep::WorldPlace, 1}}) {
        // Waits under a parent that is switched off, so "created" runs only when SetParent brings
        // the child below an active one.
        Object& child = Object::Create("child", &hidden);
        child.GetTransform().SetPosition({1, 0, 0});
        auto& meddler = child.Add<Meddler>();
        float x = 0;
        meddler.step = "created";
        meddler.act = [&](Object& self) { x = self.GetTransform().Position().x; };
        child.SetParent(&parent, keep);
        // The step must already see the final place: keeping the local one gives 10 + 1 = 11,
        // keeping the one in the world gives 1.
        EXPECT_EQ(x, place);
    }
}

TEST(Objects, AreNamedWithTheirComponentInTheLog) {
    Object& object = Object::Create("seesaw", &Object::Create("toys"));
    auto& meddler = object.Add<Meddler>();
    meddler.step = "started";
    meddler.act = [](Object&) {
        engine::LogWarning("It creaks");
        // Using an empty reference throws, and the step's caller logs the error with the component
        // and the path of the object.
        Ref<StepNoter>()->Name();
    };
    std::vector<engine::LogLine> log;
    engine::LogWritten().Subscribe(&object, [&](const engine::LogLine& line) { log.push_back(line); });
    RunFrames(2);
    // Exactly two lines after two frames, so the step that failed isn't tried again.
    ASSERT_EQ(log.size(), 2);
    EXPECT_THAT(log[0].source, testing::EndsWith("Meddler of toys/seesaw"));
    EXPECT_THAT(log[1].text,
                testing::MatchesRegex(".*Meddler of toys/seesaw: A reference to a tests::StepNoter .*"));
    World::Instance().ReplaceScene();
}

TEST(Objects, ComeThroughParentsWithoutSizeAndMirrors) {
    Object& popup = Object::Create("popup");
    popup.GetTransform().SetScale(0);
    Object& guest = Object::Create("guest");
    guest.GetTransform().SetScale({-2, 2, 2});
    // A parent of scale 0 has no inverse, so no local scale could keep the size in the world. The
    // guest keeps its own scale instead.
    guest.SetParent(&popup);
    // Below such a parent every local position ends up in the same point, so this place can't be
    // reached. The position has to stay a plain zero and not become infinite.
    guest.GetTransform().SetPosition({1, 2, 3});
    popup.GetTransform().SetScale(1);
    EXPECT_EQ(guest.GetTransform().Position(), engine::Vec3(0));
    EXPECT_EQ(guest.GetTransform().WorldScale(), engine::Vec3(-2, 2, 2));
    guest.SetParent(nullptr);
    // The mirrored x has to come out with its sign, which the length of a matrix column alone
    // would lose.
    EXPECT_EQ(guest.GetTransform().LocalScale(), engine::Vec3(-2, 2, 2));
}

TEST(Objects, StandAtTheIndexThatWasAskedFor) {
    Object& parent = Object::Create("parent");
    for (const char* name : {"a", "b", "c", "d"}) {
        Object::Create(name, &parent);
    }
    const auto order = [&] {
        std::string names;
        for (const auto& child : parent.Children()) {
            names += child->Name();
        }
        return names;
    };
    // The index counts in the finished order: a is taken out of "abcd" and put in at 2, which
    // gives "bcad".
    parent.FindChild("a")->SetSiblingIndex(2);
    EXPECT_EQ(order(), "bcad");
    parent.FindChild("d")->SetSiblingIndex(0);
    EXPECT_EQ(order(), "dbca");
    // The front is the end of the list, as later siblings are drawn above earlier ones.
    parent.FindChild("b")->MoveToFront();
    EXPECT_EQ(order(), "dcab");
}
