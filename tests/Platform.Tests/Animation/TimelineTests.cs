/*
 * Checks that a TimelinePlayer poses its nodes as soon as its time is set, and that playing on
 * from there ends or loops correctly and makes the calls it passes.
 */
using Rokkaku.Platform.Animation;

namespace Rokkaku.Platform.Tests.Animation;

public class TimelineTests
{
    private readonly World world = World.Current = new World(1);

    [Theory]
    [InlineData(false, 2, false)]
    [InlineData(true, 0.25f, true)]
    public void ItPlaysFromAnyMomentToItsEndAndMakesItsCallsOnce(bool loops, float end, bool goesOn)
    {
        var stage = new Node("Stage");
        var hero = new Node("Hero", stage);
        var ear = stage.Add<Ear>();
        var player = stage.Add<TimelinePlayer>();
        player.Timeline = new Clip
        {
            Name = "demo",
            Length = 2,
            IsLooping = loops,
            Tracks = [new Track("Hero", "At", [new Keyframe(0, "0 0 0", Ease.Linear), new Keyframe(2, "20 0 0", Ease.Linear)], false, "", 0)],
            Calls = [new ClipCall(0.5f, "Hear", "1"), new ClipCall(1, "Hear", "2")],
        };
        player.Time = 1;
        Assert.Equal((10, 2), (hero.WorldPosition.X, player.Duration));
        player.Play();
        world.Step(5, 0.25f);
        // From 1 s, five steps lead to 2.25 s: held at the end 2, or 0.25 in a loop. Setting the
        // time skipped the call at 0.5, and the one exactly at the start is made once, so "2" is
        // heard.
        Assert.Equal((end, goesOn, "2"), (player.Time, player.IsPlaying, ear.Heard));
    }

    private sealed class Ear : Component
    {
        public string Heard { get; private set; } = "";

        public void Hear(int number) => Heard += number;
    }
}
