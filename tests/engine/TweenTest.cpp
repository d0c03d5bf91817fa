/*
 * Runs tweens, sequences, swings and paths in simulated time and compares positions and callbacks
 * with values worked out by hand. Most tests move the fixture's transform along x with Move, whose
 * callbacks append their moments to told, so that a single string shows both which ones came and
 * in what order. Time passes only through RunFrames, RunSeconds or Frame::Run, and tolerances
 * allow for steps of a whole frame.
 */
#include "engine/tweens/Tween.h"

#include <gmock/gmock.h>

#include "engine/objects/Transform.h"
#include "engine/tweens/Path.h"
#include "engine/tweens/Swings.h"
#include "engine/tweens/TweenRunner.h"
#include "tests/engine/Stage.h"

using engine::Ease;
using engine::Loop;
using engine::Object;
using engine::Tween;
using engine::TweenSequence;
using tests::RunFrames;
using tests::RunSeconds;

namespace {

struct TweenTest : testing::Test {
    engine::Transform& transform = Object::Create("thing").GetTransform();
    std::string told;

    float X() const { return transform.LocalPosition().x; }
    void Tell(const char* what) { told += what; }

    // Linear easing makes x proportional to time, so expected values can be calculated. The
    // returned Tween is a handle: dropping it, as many tests do, does not stop the movement.
    Tween Move(float to, float duration) {
        return transform.TweenLocalPosition(0, to, duration)
            .SetEase(Ease::Linear)
            .OnStart(&transform, [this] { Tell("start "); })
            .OnComplete(&transform, [this] { Tell("complete "); })
            .OnEnd(&transform, [this] { Tell("end "); });
    }
};

}  // namespace

TEST_F(TweenTest, TakesItsStartValueAfterItsDelayAndTellsItsMoments) {
    Move(10, 1).SetDelay(0.5f);
    RunSeconds(0.4f);
    // Moved during the delay: the tween reads its start only when the delay is over. At one second
    // it is halfway from 5 to 10, at 7.5.
    transform.SetLocalPosition({5, 0, 0});
    EXPECT_EQ(told, "");
    RunSeconds(0.6f);
    EXPECT_NEAR(X(), 7.5f, 0.1f);
    EXPECT_EQ(told, "start ");
    RunSeconds(0.6f);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_EQ(told, "start complete end ");
}

TEST_F(TweenTest, KilledEndsWhereItIs) {
    const Tween tween = Move(10, 1);
    RunSeconds(0.5f);
    EXPECT_TRUE(transform.IsTweening());
    transform.KillTweens();
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_FALSE(transform.IsTweening());
    // A kill skips "complete" but still tells "end", and x stays where it was.
    EXPECT_EQ(told, "start end ");
    RunSeconds(1);
    EXPECT_NEAR(X(), 5, 0.1f);
}

TEST_F(TweenTest, EndsWithItsTarget) {
    const Tween tween = Move(10, 1);
    transform.Owner().DestroyNow();
    RunFrames(2);
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(TweenTest, CountsLegs) {
    // Three legs lead from 0 to 10, back to 0 and to 10 again. At 1.5 seconds the second leg is
    // halfway. The moments are told once for the whole tween, not per leg.
    Move(10, 1).SetLoops(3, Loop::Yoyo);
    RunSeconds(1.5f);
    EXPECT_NEAR(X(), 5, 0.1f);
    RunSeconds(0.5f);
    EXPECT_NEAR(X(), 0, 0.2f);
    RunSeconds(1.1f);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_EQ(told, "start complete end ");
}

TEST_F(TweenTest, WithoutDurationStillCompletes) {
    Move(3, 0);
    // With no duration, start, end value and all three moments fit into one frame.
    RunFrames(1);
    EXPECT_FLOAT_EQ(X(), 3);
    EXPECT_EQ(told, "start complete end ");
}

TEST_F(TweenTest, MayBeReplacedFromItsOwnCallback) {
    // Kills and adds tweens while the runner is in the middle of this one's callback. The new
    // tween then takes x back to 0.
    Move(10, 0.1f).OnComplete(&transform, [this] {
        transform.KillTweens();
        transform.TweenLocalPosition(0, 0, 0.1f);
    });
    RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(X(), 0);
}

TEST_F(TweenTest, InASequenceBeginsWhereTheLastOneEndedAndIgnoresKills) {
    // The parts begin at these seconds: first move 0, delay 1, second move and the joined y
    // together 1.5, call 2.5. The second move starts from 10, so at 2 seconds x is 15 while y has
    // already arrived at 7.
    TweenSequence::Make(nullptr)
        .Append(Move(10, 1))
        .AppendDelay(0.5f)
        .Append(Move(20, 1))
        .Join(transform.TweenLocalPosition(1, 7, 0.5f))
        .Append(Tween::Call(&transform, 0, [this] { Tell("done "); }));
    // Tweens in a sequence belong to it, so killing those of their target leaves them running.
    transform.KillTweens();
    RunSeconds(1.25f);
    EXPECT_FLOAT_EQ(X(), 10);
    RunSeconds(0.75f);
    EXPECT_NEAR(X(), 15, 0.2f);
    EXPECT_FLOAT_EQ(transform.LocalPosition().y, 7);
    RunSeconds(0.6f);
    EXPECT_FLOAT_EQ(X(), 20);
    // Parts complete in their turn, but their "end" waits until the whole sequence is over, after
    // "done".
    EXPECT_EQ(told, "start complete start complete done end end ");
}

TEST_F(TweenTest, ASequenceRunsBackwardsThroughItsParts) {
    TweenSequence sequence = TweenSequence::Make(nullptr);
    sequence.Append(Move(10, 1)).Append(Move(20, 1));
    sequence.SetLoops(2, Loop::Yoyo);
    // One round lasts 2 seconds. Half a second into the way back x has gone from 20 to 15; a
    // second later the first move is being undone, at 5.
    RunSeconds(2.5f);
    EXPECT_NEAR(X(), 15, 0.2f);
    RunSeconds(1);
    EXPECT_NEAR(X(), 5, 0.2f);
    RunSeconds(0.6f);
    EXPECT_NEAR(X(), 0, 0.2f);
    EXPECT_FALSE(sequence.IsRunning());
}

TEST_F(TweenTest, ASequenceTellsItsWholeStoryInEveryRound) {
    for (const Loop loop : {Loop::Restart, Loop::Yoyo}) {
        SCOPED_TRACE(static_cast<int>(loop));
        told.clear();
        const auto call = [this](const char* what) {
            return Tween::Call(&transform, 0, [this, what] { Tell(what); });
        };
        TweenSequence::Make(nullptr)
            .Append(call("a"))
            .Append(transform.TweenLocalPosition(0, 5, 0.25f))
            .Append(call("b"))
            .SetLoops(loop == Loop::Restart ? 3 : 5, loop);
        RunSeconds(1.5f);
        EXPECT_EQ(told, "ababab");
    }
}

TEST_F(TweenTest, ASequenceGoesOnWithoutTheTargetsThatAreGone) {
    Object& guest = Object::Create("guest");
    TweenSequence::Make(nullptr)
        .Append(guest.GetTransform().TweenLocalPosition({5, 5, 5}, 0.5f))
        .Join(transform.TweenLocalPosition(0, 5, 0.5f));
    RunSeconds(0.1f);
    // The joined part must reach its end although its neighbour has lost its target in mid-run.
    guest.Destroy();
    RunSeconds(0.5f);
    EXPECT_FLOAT_EQ(X(), 5);
}

TEST_F(TweenTest, MayBeCompletedAtAnyMoment) {
    Tween tween = Move(10, 1);
    // Completes the tween from inside its own update; the moments must still come once each and in
    // order.
    tween.OnUpdate(&transform, [&] { tween.Complete(); });
    RunFrames(2);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_EQ(told, "start complete end ");

    Object& guest = Object::Create("guest");
    Tween orphan = guest.GetTransform().TweenLocalPosition({5, 5, 5}, 1);
    guest.Destroy();
    RunFrames(1);
    // The target is gone by now, so completing may only end the tween.
    orphan.Complete();
    EXPECT_FALSE(orphan.IsRunning());
}

TEST_F(TweenTest, ASequenceMayEndInTheFrameThatMadeIt) {
    // Kills the sequence before any frame has run it. The tweens made later must work undisturbed,
    // and three on one transform, one per axis, must not overwrite each other's axes.
    TweenSequence::Make(nullptr).Append(Move(10, 1)).Kill();
    RunSeconds(0.1f);
    for (int axis = 0; axis < 3; ++axis) {
        transform.TweenLocalPosition(axis, 5, 0.1f);
    }
    RunSeconds(0.2f);
    EXPECT_EQ(transform.LocalPosition(), engine::Vec3(5));
}

TEST_F(TweenTest, SwingsComeToRestWhereTheyBeganInEveryRound) {
    transform.SetScale({4, 1, 1});
    Object& shaken = Object::Create("shaken");
    for (Tween tween : {engine::PunchScale(transform, {1, 0, 0}, 0.5f, {3, 1}),
                        engine::ShakeRotation(transform, {0, 0, 1}, 0.5f, 0),
                        engine::ShakePosition(shaken.GetTransform(), {1, 0, 0}, 0.5f, 10, false)}) {
        tween.SetLoops(3);
    }
    float before = 0;
    // Three rounds of half a second make 90 frames. Each round has to return to rest, or the
    // shaken x would jump where the next one starts. The check in frame 10 makes sure that the
    // scale swings at all.
    for (int frame = 0; frame < 90; ++frame) {
        RunFrames(1);
        const float x = shaken.GetTransform().LocalPosition().x;
        ASSERT_LT(std::abs(x - before), 0.6f) << "jumps in frame " << frame;
        before = x;
        EXPECT_TRUE(frame != 10 || transform.LocalScale().x != 4);
    }
    RunFrames(3);
    EXPECT_FLOAT_EQ(transform.LocalScale().x, 4);
    EXPECT_FLOAT_EQ(transform.LocalEuler().z, 0);
    EXPECT_FLOAT_EQ(shaken.GetTransform().LocalPosition().x, 0);
}

TEST_F(TweenTest, CompletesAtItsEnd) {
    Tween call = Tween::Call(&transform, 5, [this] { Tell("call "); });
    call.OnComplete(&transform, [this] { Tell("complete "); });
    // No frame is run: Complete makes the call itself, five seconds early, before telling
    // "complete".
    call.Complete();
    EXPECT_EQ(told, "call complete ");
}

TEST_F(TweenTest, EndsWithTheOneThatItMovesWhateverItsTarget) {
    Object& other = Object::Create("other");
    // SetTarget names another object, yet the tween must also end with the transform that it
    // writes to.
    Tween tween = transform.TweenLocalPosition({1, 1, 1}, 1).SetTarget(&other);
    transform.Owner().DestroyNow();
    RunFrames(2);
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(TweenTest, TurnsOnPastAFullTurn) {
    transform.SetLocalEuler({0, 0, 90});
    // A quarter of 720 degrees is 180, so z goes from 90 to 270. One frame turns by 12 degrees,
    // hence the tolerance of 13. The end, 810, is the same angle as 90.
    transform.TweenTurn({0, 0, 720}, 1).SetEase(Ease::Linear);
    RunSeconds(0.25f);
    EXPECT_NEAR(transform.LocalEuler().z, 270, 13);
    RunSeconds(0.75f);
    EXPECT_NEAR(transform.LocalEuler().z, 90, 0.1f);
}

TEST_F(TweenTest, FollowsTheCurveThatADesignerDrew) {
    // The curve reaches 2 at half time, so x overshoots to twice the way, 20, before it settles at
    // 10.
    const engine::Curve curve({{0, 0}, {0.5f, 2, 0}, {1, 1}});
    transform.TweenLocalPosition(0, 10, 1).SetEase(curve);
    RunSeconds(0.5f);
    EXPECT_NEAR(X(), 20, 0.1f);
    RunSeconds(0.6f);
    EXPECT_FLOAT_EQ(X(), 10);
}

TEST_F(TweenTest, ASequenceTellsEveryRoundOfALongFrame) {
    int calls = 0;
    TweenSequence::Make(nullptr)
        .AppendDelay(0.1f)
        .Append(Tween::Call(&transform, 0, [&] { ++calls; }))
        .SetLoops(10);
    for (int frame = 0; frame < 4; ++frame) {
        // Each frame of 0.33 seconds spans about three rounds of 0.1. None may be skipped, and
        // after ten the sequence stops, though 1.32 seconds have passed.
        engine::Frame::Run(0.33f);
    }
    EXPECT_EQ(calls, 10);
}

TEST_F(TweenTest, RunsAlongPathsOfEveryKindAtAnEvenPace) {
    using engine::Path;
    using engine::PathKind;
    using engine::Vec3;
    const Vec3 start(0);
    const std::vector<Vec3> corners{{1, 0, 0}, {1, 3, 0}};
    const Path straight(start, corners, PathKind::Straight);
    // The sides are 1 and 3 long, so half of the way is 2: all of the first side and 1 up the
    // second. Counting corners instead of length would give y = 0.
    EXPECT_NEAR(straight.At(0.5f).y, 1, 0.01f);
    EXPECT_EQ(straight.At(1), corners[1]);

    const Path closed(start, corners, PathKind::Smooth, true);
    EXPECT_EQ(closed.At(0), closed.At(1));
    // Four steps per section put index 4 on the first corner: a smooth path passes through its
    // corners.
    EXPECT_EQ(closed.Points(4)[4], corners[0]);

    // For a curve with handles the end comes first, then the two handles. Halfway y is 3/8 + 3/8 =
    // 0.75.
    const Path arc(start, {{2, 0, 0}, {0, 1, 0}, {2, 1, 0}}, PathKind::Handles);
    EXPECT_NEAR(arc.At(0.5f).y, 0.75f, 0.01f);
    EXPECT_THAT(arc.Points(2), testing::SizeIs(3));
    // Without corners the path stays at its start.
    EXPECT_EQ(Path(start, {}, PathKind::Smooth).At(0.5f), start);

    engine::TweenPath(transform, {{-4, 0, 0}}, 1, {.isFacingAlong = true}).SetEase(Ease::Linear);
    RunSeconds(0.5f);
    EXPECT_NEAR(X(), -2, 0.1f);
    EXPECT_LT(transform.ToWorld({1, 0, 0}).x, X()) << "looks where it goes";
    // Facing left must not turn the object upside down, as a half turn about z would.
    EXPECT_GT(transform.ToWorld({0, 1, 0}).y, 0) << "stands upright";
}
