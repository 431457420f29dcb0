/*
 * Feeds touches and keys to Input and checks what a game reads from it, frame by frame. The clock
 * moves only in Next, by 0.016 seconds a frame, so pauses are made by adding to time before the
 * next frame. Tests begin with Next to open a first frame, report what the system would report,
 * and then mostly read through PhaseThenNext, which closes the frame. xUnit creates the class anew
 * for each case, so neither touches nor time carry over.
 */
namespace Rokkaku.Platform.Tests.Windowing;

public class InputTests
{
    private readonly Input input = new();
    private double time;

    [Fact]
    public void ATapWithinOneFrameIsSeenToBeginAndToEnd()
    {
        Next();
        Tap(new Vector2(5, 6));
        Tap(new Vector2(5, 6));

        // Four reports arrived in one frame, and each gets a frame of its own. If only the latest
        // were kept, a game that polls would miss both taps.
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended], Enumerable.Range(0, 4).Select(_ => PhaseThenNext()));
        Assert.Equal(0, input.TouchCount);
    }

    /// <summary>The system doesn't always report the end of a touch.</summary>
    [Fact]
    public void ATouchWithoutAnEndDoesntBlockTheNextOne()
    {
        Next();
        input.ReportTouch(0, TouchPhase.Began, default);
        Next();
        // Finger 0 is still down for Input, so the first thing seen after this tap is an end. Only
        // after that is a tap seen whole again.
        Tap(default);
        Assert.Equal(TouchPhase.Ended, PhaseThenNext());
        Tap(default);
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], [PhaseThenNext(), PhaseThenNext()]);
    }

    [Fact]
    public void ADragShorterThanAFrameBeginsWhereItBegan()
    {
        Next();
        input.ReportTouch(0, TouchPhase.Began, new Vector2(1, 1));
        input.ReportTouch(0, TouchPhase.Moved, new Vector2(90, 1));
        input.ReportTouch(0, TouchPhase.Ended, new Vector2(99, 1));
        // The later reports are already in, yet the position stays that of the beginning. The move
        // gets no frame of its own: the next one shows the end, at 99.
        Assert.Equal(new Vector2(1, 1), input.GetTouch(0).Position);
        Assert.Equal(TouchPhase.Began, PhaseThenNext());
        Assert.Equal(new Vector2(99, 1), input.GetTouch(0).Position);
        Assert.Equal(TouchPhase.Ended, PhaseThenNext());
    }

    [Fact]
    public void ATouchRestsMovesAndEndsOnce()
    {
        Next();
        input.ReportTouch(0, TouchPhase.Began, new Vector2(1, 1));
        Assert.Equal(TouchPhase.Began, PhaseThenNext());
        Assert.Equal(TouchPhase.Stationary, PhaseThenNext());
        input.ReportTouch(0, TouchPhase.Moved, new Vector2(4, 1));
        // A report for a resting touch shows at once, without a call of Next.
        Assert.Equal(new Vector2(4, 1), input.GetTouch(0).Position);
        Assert.Equal(TouchPhase.Moved, PhaseThenNext());
        // Code that has already read the touches of this frame must learn of the cancellation, too.
        input.CancelAll();
        Next();
        Assert.Equal(TouchPhase.Cancelled, PhaseThenNext());
        Assert.Equal(0, input.TouchCount);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 5)]
    public void OnlyMultiTouchTakesMoreFingers(bool isMultiTouch, int count)
    {
        input.IsMultiTouchEnabled = isMultiTouch;
        Next();
        for (var finger = 0; finger < 7; finger++) input.ReportTouch(finger, TouchPhase.Began, default);

        Assert.Equal(count, input.TouchCount);
    }

    /// <summary>
    /// Two taps 0.2 seconds apart count as two, but a second apart they don't. A distance of 50 is
    /// too far at scale 1 and near enough at scale 2, so the limit grows with WindowScale.
    /// </summary>
    [Theory]
    [InlineData(0.2, 0, 1, 2)]
    [InlineData(1, 0, 1, 1)]
    [InlineData(0.2, 50, 1, 1)]
    [InlineData(0.2, 50, 2, 2)]
    public void QuickTapsOnOneSpotAreCounted(double pause, float away, float windowScale, int count)
    {
        input.WindowScale = windowScale;
        Next();
        Tap(default);
        Next();
        time += pause;
        // The first Next moved the tap on to its end. This one clears it away and brings the pause
        // into the clock.
        Next();
        input.ReportTouch(0, TouchPhase.Began, new Vector2(away, 0));

        Assert.Equal(count, input.GetTouch(0).TapCount);
    }

    /// <summary>What happened during a long frame is reported after it, all at once.</summary>
    [Theory]
    [InlineData(0.1, 0.9, 1)]
    [InlineData(0.9, 1.1, 2)]
    public void TapsAreCountedByWhenTheFingerCameDown(double first, double second, int count)
    {
        time = 1;
        Next();
        Report(first, TouchPhase.Began, TouchPhase.Ended);
        // Only the second case jumps: 1.1 lies after the clock's 1.016, so the frame ends past 3
        // seconds. The taps at 0.9 and 1.1 still count as two, being 0.2 apart, while 0.1 and 0.9
        // are too far apart.
        if (second > time) time += 2;
        Next();
        Next();
        Report(second, TouchPhase.Began);
        Assert.Equal((TouchPhase.Began, count), (input.GetTouch(0).Phase, input.GetTouch(0).TapCount));

        void Report(double at, params TouchPhase[] phases) => Array.ForEach(phases, phase => input.ReportTouch(0, phase, default, at));
    }

    [Fact]
    public void AHeldKeyRepeatsForTextOnlyAndIsReleasedOnce()
    {
        Next();
        input.PressKey(Key.Escape);
        Next();
        input.PressKey(Key.Escape, isRepeat: true);
        Assert.True(input.IsKeyHeld(Key.Escape) && input.KeyStrokes.Peek().Key == Key.Escape);
        // The key went down a frame earlier, and a repeat is no new press, so a game action bound
        // to it doesn't fire again.
        Assert.False(input.WasKeyJustPressed(Key.Escape));
        input.ReleaseKey(Key.Escape);
        Assert.True(input.WasKeyJustReleased(Key.Escape));
        Next();
        Assert.False(input.WasKeyJustReleased(Key.Escape) || input.IsKeyHeld(Key.Escape));
    }

    private void Tap(Vector2 position)
    {
        input.ReportTouch(0, TouchPhase.Began, position);
        input.ReportTouch(0, TouchPhase.Ended, position);
    }

    /// <summary>
    /// Reads the phase before the frame changes, because Next may already put the following phase
    /// in its place.
    /// </summary>
    private TouchPhase PhaseThenNext()
    {
        var phase = input.GetTouch(0).Phase;
        Next();
        return phase;
    }

    private void Next() => input.NextFrame(time += 0.016);
}
