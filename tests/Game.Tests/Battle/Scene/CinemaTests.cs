/*
 * Plays the game's dialogue scenes in a theatre and checks that they come to an end, with and
 * without taps. The constructor loads the assets and the talk texts. Begin then makes a controller
 * and starts its CoPlay routine, and the tests step the world, with Tap or without, until the
 * routine is gone. Progress counts the lines shown so far, which is how a test knows whether any
 * were left out.
 */
using Rokkaku.Game.Battle.Scene;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Tests.Battle.Scene;

public class CinemaTests
{
    private readonly World world = Screens.Open();
    private readonly CinemaData[] scenes = RecordSerializer.Read<CinemaData[]>(Table("TheaterParam"))!;

    public CinemaTests()
    {
        world.Assets.AddSource(AssetSource.FromFolder(Path.Combine(GameFiles.Content, "bundles/battle")));
        var state = GameFiles.ReadTables();
        state.Master.CharacterDatabase.Talks.SetupCinemaTalkData(Table("TheaterText"));
        ResourceManager.SetPlayerState(state);
    }

    [Fact]
    public void EveryPlayOfTheGameIsReadLineByLine()
    {
        foreach (var scene in scenes)
        {
            var (theatre, play) = Begin(scene);
            // The limit turns a play that hangs into a failed test instead of an endless one.
            for (var frame = 0; frame < 4000 && !play.IsGone; frame++)
            {
                Tap();
                // At most one of these two balloons may ask for a tap at a time.
                Assert.False(theatre is { TopLeft.TapHint.IsActive: true, LowerBalloon.TapHint.IsActive: true },
                    $"two speak at once in {scene.CinemaId}");
            }
            Assert.True(play.IsGone, $"{scene.CinemaId} has no end");
            // Progress must equal the number of lines in all the talks of the scene. A talk
            // without data counts as 0 lines.
            Assert.Equal(
                scene.TalkParam.Sum(talk => ResourceManager.CharacterDatabase.Talks.GetCinemaTalkData(talk)?.Talk.Length ?? 0),
                theatre.Progress);
            // The next scene gets a theatre of its own, so the old one has to leave the world.
            theatre.Node.Destroy();
        }
    }

    [Fact]
    public void ASkippedPlayShowsNoFurtherLines()
    {
        var (theatre, play) = Begin(Array.Find(scenes, static scene => scene.IsContinued)!);
        // Forty frames of taps bring the play into its lines before it is skipped.
        for (var frame = 0; frame < 40; frame++) Tap();
        Screens.Press(theatre, "Skip");
        world.Step(Screens.Frame);
        var lines = theatre.Progress;
        // A line that is still on its way when the player skips must neither count nor open a
        // balloon again.
        theatre.AddProgress(1);
        Assert.Equal(("OUT", lines, false), (theatre.Anim!.GetCurrentStateName(), theatre.Progress, theatre.TopLeft!.Node.IsActive));
        for (var frame = 0; frame < 200 && !play.IsGone; frame++) world.Step(Screens.Frame);
        Assert.True(play.IsGone);
    }

    [Fact]
    public void AMissingAnimationLayerDoesntStopThePlay()
    {
        var (_, play) = Begin(new CinemaData { CharaId = [10010000], AnimationLayer = ["Nowhere"], TalkParam = [10111] });
        for (var frame = 0; frame < 200 && !play.IsGone; frame++) world.Step(Screens.Frame);
        Assert.True(play.IsGone);
    }

    [Fact]
    public void TheBalloonHangsStraightAgainAfterAThreat()
    {
        var balloon = Screens.Make<CinemaController>(world, "CinemaController").TopLeft!;
        // The order matters: the same balloon is tilted first, and the next mood must set it
        // straight.
        Assert.NotEqual(0, TiltOf("Threat"));
        Assert.Equal(0, TiltOf("Enemy"));

        float TiltOf(string mood)
        {
            balloon.BeginLine(10010000, new CharacterTalk { Text = "まて！", Window = mood });
            world.Step(Screens.Frame);
            return balloon.Paper!.Node.LocalAngles.Z;
        }
    }

    private static string Table(string name) => File.ReadAllText(Path.Combine(GameFiles.Content, "master", name + ".json"));

    private (CinemaController Theatre, Routine Play) Begin(CinemaData scene)
    {
        var theatre = Screens.Make<CinemaController>(world, "CinemaController");
        return (theatre, theatre.StartRoutine(theatre.CoPlay(scene, [])));
    }

    /// <summary>
    /// Taps once in four frames. In frame 8 touch 2 begins, in frame 9 it ends, and frames 10 and
    /// 11 have no touch. Each tap has its own number.
    /// </summary>
    private void Tap()
    {
        var frame = (int)world.Frame;
        world.Input.NextFrame(world.RealTime);
        if (frame % 4 < 2) world.Input.ReportTouch(frame / 4, frame % 4 == 0 ? TouchPhase.Began : TouchPhase.Ended, new(320, 500));
        world.Step(Screens.Frame);
    }
}
