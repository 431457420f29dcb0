/*
 * Tests routines, which are iterators that a component starts and the World advances in Step.
 * Yielding null waits for the next frame, while yielding a Wait or another Routine waits for that.
 * The constructor puts a Host component into a new World; tests start small iterators such as Say,
 * After and Hide on it, step the world, and compare the words gathered in the list said. The order
 * of those words shows when each piece of code ran.
 */
using System.Runtime.CompilerServices;

namespace Rokkaku.Platform.Tests.Objects;

public class RoutineTests
{
    private const float Frame = 1 / 60f;
    private readonly World world = World.Current = new World(1);
    private readonly Host host;
    private readonly List<string> said = [];

    public RoutineTests() => host = new Node("host").Add<Host>();

    [Fact]
    public void TheFirstStepRunsInsideTheCall()
    {
        var routine = host.StartRoutine(Say("a"));
        // StartRoutine itself runs the iterator up to its first yield, so "a0" is there before any
        // step.
        Assert.Equal(["a0"], said);
        Assert.True(routine.Exists());
        world.Step(Frame);
        Assert.False(routine.Exists());
    }

    [Fact]
    public void AWaitForAnotherEndsInTheSameFrameAndAtOnceWhenItHasEnded()
    {
        var inner = host.StartRoutine(Say("inner"));
        host.StartRoutine(After(inner, "outer"));
        world.Step(Frame);
        // The waiter goes on in the very step in which the inner routine ends, without losing a
        // frame.
        Assert.Equal(["inner0", "inner1", "outer"], said);
        host.StartRoutine(After(inner, "late"));
        // Waiting for a routine that has already ended doesn't wait at all: "late" is said inside
        // StartRoutine.
        Assert.Equal("late", said[^1]);
    }

    [Fact]
    public void WaitingForAStoppedRoutineNeverEnds()
    {
        var inner = host.StartRoutine(Say("inner"));
        var outer = host.StartRoutine(After(inner, "outer"));
        inner.Stop();
        world.Step(9, Frame);
        // Stopping isn't ending. The waiter isn't released and continues to exist, unlike one
        // whose routine finished or failed.
        Assert.Equal(["inner0"], said);
        Assert.True(outer.Exists());
    }

    [Fact]
    public void HidingHaltsAndStartingAgainGoesOnWhereItStood()
    {
        var inner = host.StartRoutine(Say("inner"));
        var outer = host.StartRoutine(After(inner, "outer"));
        host.Node.SetActive(false);
        world.Step(3, Frame);
        host.Node.SetActive(true);
        world.Step(3, Frame);
        // Showing the host again isn't enough to resume; the routines stay halted until
        // UnpauseRoutine is called.
        Assert.Equal(["inner0"], said);
        Assert.True(outer.Exists());
        // Unpausing the outer routine also sets the inner one going that it waits for, since
        // "inner1" follows in the next step.
        host.UnpauseRoutine(outer);
        world.Step(Frame);
        Assert.Equal(["inner0", "inner1", "outer"], said);
    }

    [Fact]
    public void ARoutineThatHidesItselfFinishesItsStepAndItsWaiterStands()
    {
        // Hide runs to its first yield here. In the next step it hides the host, still says its
        // word and ends, but its waiter is halted by then and needs UnpauseRoutine.
        var outer = host.StartRoutine(After(host.StartRoutine(Hide()), "outer"));
        world.Step(2, Frame);
        Assert.Equal(["hidden"], said);
        host.Node.SetActive(true);
        host.UnpauseRoutine(outer);
        world.Step(Frame);
        Assert.Equal(["hidden", "outer"], said);
    }

    [Fact]
    public void RoutinesThatWereStoppedOrHidTheirOwnObjectAreNotKeptInMemory()
    {
        // The static lambdas capture nothing, so they can't hold a routine themselves.
        var (stopped, hidden) = (Start(GoOn(), static routine => routine.Stop()), Start(Hide(), static _ => { }));
        world.Step(2, Frame);
        GC.Collect();
        Assert.Equal(["hidden"], said);
        Assert.Equal((false, false), (stopped.IsAlive, hidden.IsAlive));

        // A method of its own, so that the test's stack doesn't keep the routine in memory.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Start(IEnumerator<Wait?> steps, Action<Routine> end)
        {
            var routine = host.StartRoutine(steps);
            end(routine);
            return new WeakReference(routine);
        }
    }

    [Fact]
    public void ARoutineIsUnderWayWhileItIsAdvanced()
    {
        Routine? outer = null;
        IEnumerator<Wait?> AskBetween()
        {
            yield return host.StartRoutine(Say("inner"));
            // Outer is assigned when StartRoutine returns, which is after the first yield. This
            // line runs in a later step, so it is no longer null.
            said.Add($"{outer!.IsRunning}");
            yield return host.StartRoutine(GoOn());
        }
        outer = host.StartRoutine(AskBetween());
        world.Step(Frame);
        Assert.Equal(["inner0", "inner1", "True"], said);
        Assert.True(outer.IsRunning);
        host.Node.SetActive(false);
        // IsRunning is false while a routine is halted, after it was stopped, and also while it
        // waits for one that was stopped.
        Assert.False(outer.IsRunning);
        host.Node.SetActive(true);
        host.UnpauseRoutine(outer);
        Assert.True(outer.IsRunning);
        host.StopAllRoutines();
        Assert.False(outer.IsRunning);
        var inner = host.StartRoutine(GoOn());
        outer = host.StartRoutine(After(inner, "never"));
        inner.Stop();
        Assert.False(outer.IsRunning);
    }

    [Fact]
    public void WhatItHoldsIsGivenBackAlsoWhenItStopsItself()
    {
        IEnumerator<Wait?> Hold()
        {
            try
            {
                yield return null;
                // The routine stops itself while its own code is running, so this step still goes
                // on to the next yield. That yield isn't resumed, so the finally block can run
                // only because the iterator is disposed.
                host.StopAllRoutines();
                yield return null;
            }
            finally
            {
                said.Add("given back");
            }
        }
        host.StartRoutine(Hold());
        world.Step(Frame);
        Assert.Equal(["given back"], said);
    }

    [Fact]
    public void AConditionThatThrowsEndsItsOwnRoutineOnly()
    {
        world.FailureHandler = (failure, _) => said.Add(failure.Message);
        IEnumerator<Wait?> Ask()
        {
            using var held = new Held(said);
            yield return Wait.Until(static () => throw new InvalidOperationException("no"));
            said.Add("never");
        }
        var asking = host.StartRoutine(Ask());
        host.StartRoutine(After(asking, "waiter"));
        host.StartRoutine(Say("other"));
        world.Step(2, Frame);
        // "other0" comes first, as the condition isn't asked during StartRoutine. In the step the
        // failure is reported, held things are given back, and the waiter goes on in the same
        // frame, before "other" is advanced.
        Assert.Equal(["other0", "no", "given back", "waiter", "other1"], said);
        Assert.True(asking is { HasFailed: true, IsGone: true });
    }

    [Fact]
    public void SecondsAreScaledAndFramesAreNot()
    {
        host.StartRoutine(SayLater(Wait.Seconds(0.5f), "half"));
        host.StartRoutine(SayLater(null, "frame"));
        // With time standing still, 60 frames add nothing to the half second, yet a yield of null
        // passes after one frame.
        world.TimeScale = 0;
        world.Step(60, Frame);
        Assert.Equal(["frame"], said);
        world.TimeScale = 1;
        // 29 frames are 0.483 seconds, just too few; the 30th completes the half second.
        world.Step(29, Frame);
        Assert.Single(said);
        world.Step(Frame);
        Assert.Equal("half", said[^1]);
    }

    [Fact]
    public void TheLogNamesOnlyStuckRoutines()
    {
        (world.IsDeveloperBuild, world.Log) = (true, said.Add);
        // GoOn runs forever but advances in each frame, so neither it nor its waiter counts as
        // stuck.
        host.StartRoutine(After(host.StartRoutine(GoOn()), "never"));
        // A condition that stays false does count. After 20 seconds of frames one message names
        // SayLater, and its waiter adds no second one.
        host.StartRoutine(After(host.StartRoutine(SayLater(Wait.Until(static () => false), "never")), "never"));
        world.Step(20 * 60, Frame);
        Assert.Contains("SayLater", Assert.Single(said));
    }

    [Fact]
    public void TheEndOfTheFrameComesAfterDrawing()
    {
        world.DrawRequested += () => said.Add("drawn");
        // The routine is started before the step draws, yet "end" has to follow "drawn".
        host.StartRoutine(SayLater(Wait.EndOfFrame, "end"));
        world.Step(Frame);
        Assert.Equal(["drawn", "end"], said);
    }

    /// <summary>
    /// Says word0 during StartRoutine and word1 when it is advanced the next time, so the two words
    /// mark both moments.
    /// </summary>
    private IEnumerator<Wait?> Say(string word)
    {
        said.Add(word + 0);
        yield return null;
        said.Add(word + 1);
    }

    private IEnumerator<Wait?> SayLater(Wait? wait, string word)
    {
        yield return wait;
        said.Add(word);
    }

    private IEnumerator<Wait?> After(Routine other, string word)
    {
        yield return other;
        said.Add(word);
    }

    private static IEnumerator<Wait?> GoOn()
    {
        while (true) yield return null;
    }

    /// <summary>
    /// The first yield puts the hiding into a step instead of the StartRoutine call. "hidden" is
    /// said after SetActive, which shows that the step is finished.
    /// </summary>
    private IEnumerator<Wait?> Hide()
    {
        yield return null;
        host.Node.SetActive(false);
        said.Add("hidden");
    }

    private sealed class Host : Component;

    private sealed class Held(List<string> said) : IDisposable
    {
        public void Dispose() => said.Add("given back");
    }
}
